/*
 * Paints the bunkers chunk by chunk from the simulation's current state, colouring a chunk by its
 * remaining hit points and darkening its edges where no chunk stands beside it.
 */
import type { Quads } from '../../../frame/draw/quads';
import { clamp } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';
import { chunkHp, type InvaderBunker } from '../rules/pieces';
import type { Scene } from './scene';

const MORTAR_PX = 0.5;
/** `depth` is a fraction of the chunk's width or height. */
const BEVEL = { depth: 0.22, color: 0x1a1016, alpha: 0.55 } as const;

export function drawBunkers(scene: Scene, layer: Quads): void {
  for (const [index, bunker] of scene.sim.bunkers.entries())
    drawBunker(scene, layer, bunker, scene.sim.bunkerX(index));
}

function drawBunker({ sim, palette }: Scene, layer: Quads, bunker: InvaderBunker, left: number): void {
  const { chunkW, chunkH, bunkerY } = sim;
  const { bunkerLow, bunkerFull } = palette;
  // Maps the last hit point to 0 and a whole chunk to 1: with a bunkerHp of 4 the range is 3, so
  // 4, 3, 2 and 1 hit points give 1, 0.67, 0.33 and 0. The floor of 1 avoids a division by zero
  // when bunkerHp is 1.
  const hpRange = Math.max(1, sim.place.def.bunkerHp - 1);
  const [w, h] = [chunkW - MORTAR_PX, chunkH - MORTAR_PX];
  const [edgeW, edgeH] = [BEVEL.depth * chunkW, BEVEL.depth * chunkH];
  const { color, alpha } = BEVEL;
  for (const [row, chunks] of bunker.cells.entries()) {
    for (const [col, hp] of chunks.entries()) {
      if (hp <= 0) continue;
      const [x, y] = [left + col * chunkW, bunkerY + row * chunkH];
      layer.rect(x, y, w, h, mixColor(bunkerLow, bunkerFull, clamp((hp - 1) / hpRange, 0, 1)));
      // The bevels follow the chunk's own rectangle because they darken it. On the border of the
      // grid these calls ask for column or row -1, so chunkHp has to accept places outside it.
      if (chunkHp(bunker, col - 1, row) <= 0) layer.rect(x, y, edgeW, h, color, alpha);
      if (chunkHp(bunker, col + 1, row) <= 0) layer.rect(x + w - edgeW, y, edgeW, h, color, alpha);
      if (chunkHp(bunker, col, row - 1) <= 0) layer.rect(x, y, w, edgeH, color, alpha);
      if (chunkHp(bunker, col, row + 1) <= 0) layer.rect(x, y + h - edgeH, w, edgeH, color, alpha);
    }
  }
}
