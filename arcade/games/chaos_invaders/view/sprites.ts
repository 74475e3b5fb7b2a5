import type { Quads } from '../../../frame/draw/quads';
import { SPECKS, type Speck } from '../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../frame/draw/spriteSheet';
import type { InvadersField } from '../rules/field';
import { type DemonId, POWERUP_IDS, type PowerupId } from '../tables/kinds';
import { type BossLook, bossFigure } from './bossFigures';
import { type Figure, toPainting } from './brush';
import { demonFigure, shellFigure } from './demonFigures';
import { cannonFigure, dropFigure, ESCORT_FIGURE, ridgeFigure, riftFigure } from './figures';
import { frontPalette, type InvaderPalette } from './palettes';

export type DemonPose = 'raised' | 'lowered';
type FigureName =
  | `${DemonId} ${DemonPose}`
  | `boss ${BossLook}`
  | `drop ${PowerupId}`
  | 'shell'
  | 'cannon'
  | 'escort'
  | 'rift'
  | 'ridge';

/** The sprites of one front, painted for the size at which they are shown. */
export class InvaderSprites {
  readonly palette: InvaderPalette;
  readonly sheet: SpriteSheet<FigureName | Speck>;
  private readonly figures = new Map<FigureName, Figure>();
  private readonly cell: number;

  /** `scale` is the number of screen pixels per pixel of the field. */
  constructor({ place, mutator, cell }: InvadersField, scale: number) {
    const { figures } = this;
    const dark = mutator.dark ?? false;
    this.cell = cell;
    this.palette = frontPalette(place.index, place.cycle);
    figures.set('ridge', ridgeFigure(place.index, this.palette));
    for (const look of ['open', 'shut', 'struck'] as const) {
      figures.set(`boss ${look}`, bossFigure(place.def.boss, look));
    }
    for (const id of place.def.rows) {
      figures.set(`${id} raised`, demonFigure(id, true, dark));
      figures.set(`${id} lowered`, demonFigure(id, false, dark));
    }
    for (const id of POWERUP_IDS) figures.set(`drop ${id}`, dropFigure(id));
    figures.set('shell', shellFigure(dark));
    figures.set('cannon', cannonFigure(this.palette));
    figures.set('escort', ESCORT_FIGURE);
    figures.set('rift', riftFigure(this.palette));

    const paintings = new Map<FigureName | Speck, Painting>(SPECKS);
    for (const [name, figure] of figures) paintings.set(name, toPainting(figure, cell * scale));
    this.sheet = new SpriteSheet(paintings);
  }

  /** Draws a figure with its origin at a point of the field. */
  draw(layer: Quads, name: FigureName, x: number, y: number, stretchY = 1): void {
    const figure = this.figures.get(name);
    if (!figure) return;
    const { bounds } = figure;
    const unitX = figure.unit * this.cell;
    const unitY = unitX * stretchY;
    layer.draw(
      this.sheet.of(name),
      x + bounds.x * unitX,
      y + bounds.y * unitY,
      bounds.w * unitX,
      bounds.h * unitY,
    );
  }
}

/** What the drawing functions of a frame share. */
export interface Scene {
  readonly sim: InvadersField;
  readonly sprites: InvaderSprites;
  /** Solid things, and above them the light that they give off. */
  readonly solid: Quads;
  readonly light: Quads;
  /** Seconds shown so far. */
  readonly t: number;
}
