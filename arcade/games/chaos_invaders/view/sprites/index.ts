/*
 * Gathers the paintings of a wave under their names and makes one sheet of them. The template
 * types spell out the names that drawing code may ask for, and the loops below build the same
 * strings. Which sprites exist depends on the front: its boss, and the demons in its rows.
 */
import type { Pen } from '../../../../frame/draw/pen';
import { SPECKS, type Speck } from '../../../../frame/draw/specks';
import { type Painting, paintResolution, SpriteSheet } from '../../../../frame/draw/spriteSheet';
import type { InvadersState } from '../../rules/state';
import { type DemonId, POWERUP_IDS, type PowerupId } from '../../tables/kinds';
import { frontPalette } from '../colors';
import { type BossLook, bossFigure } from './bosses';
import { demonFigure, shellFigure } from './demons';
import { cannonFigure, dropFigure, escortFigure, ridgeFigure, riftFigure } from './props';

type SpriteName =
  | `${DemonId} ${'raised' | 'lowered'}`
  | `boss ${BossLook}`
  | `drop ${PowerupId}`
  | 'shell'
  | 'cannon'
  | 'escort'
  | 'rift'
  | 'ridge';

export type InvaderSprites = SpriteSheet<SpriteName | Speck>;
export type InvadersPen = Pen<SpriteName>;

/** The sprites of the current wave, sharp at `scale` screen pixels per pixel of the field. */
export function paintSprites({ place, mutator, cell, demonW }: InvadersState, scale: number): InvaderSprites {
  const dark = mutator.dark ?? false;
  const palette = frontPalette(place.index, place.cycle);
  // Copies the shared specks into a new map, so adding sprites leaves SPECKS unchanged.
  const paintings = new Map<SpriteName | Speck, Painting>(SPECKS);
  paintings.set('ridge', ridgeFigure(cell, place.index, palette));
  for (const look of ['open', 'shut', 'struck'] as const) {
    paintings.set(`boss ${look}`, bossFigure(cell, place.def.boss, look));
  }
  // An id that appears in several rows is painted again and replaces its equal, so duplicates do
  // no harm. A demon absent from the rows gets no sprite.
  for (const id of place.def.rows) {
    paintings.set(`${id} raised`, demonFigure(demonW, id, true, dark));
    paintings.set(`${id} lowered`, demonFigure(demonW, id, false, dark));
  }
  for (const id of POWERUP_IDS) paintings.set(`drop ${id}`, dropFigure(cell, id));
  paintings.set('shell', shellFigure(demonW, dark));
  paintings.set('cannon', cannonFigure(cell, palette));
  paintings.set('escort', escortFigure(cell));
  paintings.set('rift', riftFigure(cell, palette));
  // At a scale of 1.5 and a paint resolution of 2, the paintings are made at 3 pixels per field
  // pixel.
  return new SpriteSheet(paintings, scale * paintResolution());
}
