/*
 * Gathers the paintings from the sibling modules, adds one for each breach of each deck, and puts
 * them all into a single sheet. The type SpriteName covers both groups, so pens accept fixed names
 * as well as composed breach names.
 */
import type { Pen } from '../../../../frame/draw/pen';
import { SPECKS, type Speck } from '../../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../../frame/draw/spriteSheet';
import { WHITE } from '../../../../frame/palette';
import { HULK_DECKS, type HulkDeck } from '../../tables/decks';
import { breachSprite } from './breach';
import { CREATURE_SPRITES } from './creatures';
import { DIVER_SPRITES } from './diver';
import { HULL_SPRITES } from './hull';
import { ITEM_SPRITES } from './items';
import { sprite } from './sprite';

/**
 * With spreads, a later group silently replaces an equal key from an earlier one, so names must be
 * unique across the modules.
 */
const SPRITES = {
  ...HULL_SPRITES,
  ...ITEM_SPRITES,
  ...CREATURE_SPRITES,
  ...DIVER_SPRITES,
  circle: sprite(2.5, 2.5, (brush) => brush.oval(0, 0, 1.21).stroke(WHITE, 0.06)),
};

export type SpriteName = keyof typeof SPRITES | `breach:${HulkDeck['id']}:${number}`;

/** Draws in tiles. */
export type HulkPen = Pen<SpriteName>;

/**
 * Object.keys yields plain strings; this narrows their type and drops none of them.
 */
function isFixedSprite(name: string): name is keyof typeof SPRITES {
  return Object.hasOwn(SPRITES, name);
}

export function paintSprites(): SpriteSheet<SpriteName | Speck> {
  const paintings = new Map<SpriteName | Speck, Painting>(SPECKS);
  for (const name of Object.keys(SPRITES).filter(isFixedSprite)) paintings.set(name, SPRITES[name]);
  for (const { id, breaches } of HULK_DECKS) {
    // The number is the breach's position in its deck's list, so whoever looks up the sprite has
    // to count in the same order.
    for (const [i, breach] of breaches.entries()) paintings.set(`breach:${id}:${i}`, breachSprite(breach, i));
  }
  return new SpriteSheet(paintings, 1);
}

/** An outline whose width grows with its radius. `ring` counts its pieces for pixels, not for tiles. */
export function drawCircle(
  pen: HulkPen,
  x: number,
  y: number,
  r: number,
  color: number,
  alpha: number,
): void {
  // The painted ring nearly fills its sprite, with its outer edge at 1.24 of 1.25, so a size of 2r
  // puts it at about 0.99r.
  pen.stamp('circle', x, y, 2 * r, 2 * r, color, alpha);
}
