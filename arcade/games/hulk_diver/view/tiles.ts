/*
 * Draws the solid part of the map in two passes: first the hull tiles in view, then the cells of
 * the breakable blocks over them. Nothing is stored between frames; look and shade follow from the
 * tile's position, and a block's state picks its sprite.
 */
import { clamp, hashNoise } from '../../../frame/maths';
import { mixColor, WHITE } from '../../../frame/palette';
import type { HulkBreakable, Terrain } from '../rules/terrain';
import type { HulkDeck } from '../tables/decks';
import type { Camera } from './camera';
import { DOOR } from './colors';
import type { HulkPen, SpriteName } from './sprites';

/** Slightly oversized, so that no gap shows between neighbours. */
const TILE_SIDE = 1.03;

/** The lit edge of whatever can be stood on. */
const LIP_COLORS: Readonly<Record<HulkDeck['id'], number>> = { hulk: 0x6484bc, reactor: 0xb0786a };
const LIP_HEIGHT = 0.09;

/** The hull darkens over this many tiles away from the deck. */
const SHADOW_DEPTH = 6;
const SHADOW_TINT = 0x585860;

/**
 * The noise depends only on the position, so a tile keeps its look from frame to frame. If the
 * values spread evenly over 0 to 1, 8% are vents, 32% riveted and 60% plain.
 */
function tileSprite(c: number, r: number): SpriteName {
  const noise = hashNoise(c, r);
  if (noise < 0.08) return 'tileVent';
  return noise < 0.4 ? 'tileRiveted' : 'tile';
}

function drawTile(pen: HulkPen, name: SpriteName, c: number, r: number, tint = WHITE): void {
  // A stamp is placed by its centre. Adding half the enlarged side keeps the upper left corner at
  // (c, r), so the extra 0.03 spills to the right and down.
  pen.stamp(name, c + TILE_SIDE / 2, r + TILE_SIDE / 2, TILE_SIDE, TILE_SIDE, tint);
}

/** Tiles beyond the map are drawn as hull too: a phone shows them behind its buttons. */
export function drawTiles(pen: HulkPen, camera: Camera, terrain: Terrain, time: number): void {
  const { deck, solid, mapW } = terrain;
  for (let r = Math.floor(camera.top) - 1; r <= Math.ceil(camera.bottom); r++) {
    for (let c = Math.floor(camera.left) - 1; c <= Math.ceil(camera.right); c++) {
      // The bounds check has to come first: column -1 of row 1 would otherwise read the last cell
      // of row 0.
      if (terrain.contains(c, r) && solid[r * mapW + c] === 0) continue;
      // Negative inside the deck, which the clamp turns into no shadow. Three columns left of the
      // map gives 3 / 6, half of the tint, unless the row lies deeper still.
      const depth = Math.max(-c, -r, r - deck.floorRow);
      drawTile(pen, tileSprite(c, r), c, r, mixColor(WHITE, SHADOW_TINT, clamp(depth / SHADOW_DEPTH, 0, 1)));
      drawLip(pen, terrain, c, r);
    }
  }
  for (const block of terrain.breakables) {
    if (block.hp <= 0) continue;
    for (const cell of block.cells) {
      // Undoes r * mapW + c: with a width of 40, cell 85 is column 5 of row 2.
      const [c, r] = [cell % mapW, Math.floor(cell / mapW)];
      // The 2 leaves room for a door's glow, which reaches 1.1 tiles beyond its cell.
      if (camera.sees(c, r, 2)) drawBlockCell(pen, terrain, block, c, r, time);
    }
  }
}

function drawLip(pen: HulkPen, terrain: Terrain, c: number, r: number): void {
  if (!terrain.isSolid(c, r - 1)) pen.rect(c, r, TILE_SIDE, LIP_HEIGHT, LIP_COLORS[terrain.deck.id]);
}

function drawBlockCell(
  pen: HulkPen,
  terrain: Terrain,
  block: HulkBreakable,
  c: number,
  r: number,
  time: number,
): void {
  const flashing = block.hit > 0;
  switch (block.kind) {
    case 'door': {
      const pulse = 0.5 + 0.5 * Math.sin(4 * time);
      // The lamp shrinks with the door's strength, from 0.46 when whole to 0.26 at half, and stays
      // above 0.06 while the door stands.
      const lamp = 0.4 * (block.hp / block.maxHp) + 0.06;
      pen.glow(c + 0.5, r + 0.5, 1.6, DOOR.body, 0.25 + 0.3 * pulse);
      drawTile(pen, flashing ? 'doorFlash' : 'door', c, r);
      // 0.515 is the middle of an enlarged tile, so the lamp shrinks evenly from both ends.
      pen.rect(c + 0.315, r + 0.515 - lamp / 2, 0.4, lamp, DOOR.lamp);
      break;
    }
    case 'bomb':
      drawTile(pen, flashing ? 'plateFlash' : 'plate', c, r);
      break;
    case 'fake':
      drawTile(pen, flashing ? 'falseFloorFlash' : 'falseFloor', c, r);
      // The block's tile has just covered this strip, so the lip is drawn on top to keep it
      // looking like ordinary floor.
      drawLip(pen, terrain, c, r);
      if (block.hp < block.maxHp) drawTile(pen, 'cracks', c, r);
      break;
  }
}
