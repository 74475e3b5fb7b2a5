import { TAU, wrap } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { GodBoard } from '../rules/board';
import { obeliskTile } from '../tables/maps';
import { COLORS, GOD_DEFENSE_SKIES } from './colors';
import { cellCenterPx, type Layout, toPx } from './layout';
import type { GodPen } from './sprites';
import { CRACKS, obeliskStone } from './sprites/stones';
import { GOD_DEFENSE_VISUALS as V } from './tuning';

const { gold, goldDim, red } = ARCADE_PALETTE;

/** What every part of the board is drawn from in one frame. */
export interface WorldFrame {
  readonly pen: GodPen;
  readonly layout: Layout;
  readonly sim: GodBoard;
  /** Seconds of real time, whatever the game speed. */
  readonly t: number;
}

/** Dashes that run along the lanes and brighten towards the Obelisk. */
export function drawFlow({ pen, layout, sim, t }: WorldFrame): void {
  const period = V.flowDashLen + V.flowGapLen;
  const width = Math.max(1.5, 0.09 * layout.tile);
  const { pathGlow } = GOD_DEFENSE_SKIES[sim.map.sky];
  for (const [lane, { len }] of sim.lanes.entries()) {
    for (let start = wrap(V.flowSpeed * t, period) - period; start < len; start += period) {
      const end = Math.min(len, start + V.flowDashLen);
      const alpha = V.flowAlpha * (0.25 + (0.75 * end) / len);
      // A dash is split where it crosses the centre of a tile, since the lane may turn there.
      for (let from = Math.max(0, start); from < end; from = Math.floor(from) + 1) {
        const a = toPx(layout, sim.posAt(lane, from));
        const b = toPx(layout, sim.posAt(lane, Math.min(end, Math.floor(from) + 1)));
        pen.line(a.x, a.y, b.x, b.y, width, pathGlow, alpha);
      }
    }
  }
}

export function drawMaws({ pen, layout, sim, t }: WorldFrame, flare: number): void {
  const { warp } = GOD_DEFENSE_SKIES[sim.map.sky];
  for (let lane = 0; lane < sim.laneCount; lane++) {
    const { x, y } = toPx(layout, sim.posAt(lane, 0));
    const r = V.mawRadius * layout.tile * (1 + 0.5 * flare + 0.05 * Math.sin(2.1 * t + lane));
    pen.stamp('maw', x, y, 3.2 * r, 3.2 * r, warp);
    for (let ring = 0; ring < V.mawRings; ring++) {
      const angle = V.mawSpinRadPerSec * t * (ring % 2 === 0 ? 1 : -1) + 1.7 * ring;
      const side = 2 * r * (0.45 + 0.28 * ring);
      pen.stamp('mawRing', x, y, side, side, warp, 0.5 + 0.4 * flare, angle);
    }
  }
}

/** Its glow shrinks and its cracks open as it loses integrity. */
export function drawObelisk({ pen, layout, sim, t }: WorldFrame): void {
  const { tile } = layout;
  const { height, halfW } = obeliskStone(tile);
  const { x, y } = toPx(layout, sim.obelisk);
  const base = y + 0.42 * tile;
  const middle = base - height / 2;
  const share = sim.integrityShare;
  const danger = share <= V.obeliskDangerAt;
  const pulse = danger ? 0.5 + 0.5 * Math.sin(TAU * V.obeliskPulseHz * t) : 0;
  const color = danger ? red : gold;

  pen.glow(
    x,
    base - 0.45 * height,
    V.obeliskGlowFrac * tile * (0.45 + 0.55 * share),
    color,
    0.25 + 0.45 * share,
  );
  pen.sprite('obelisk', x, middle);
  pen.sprite('obeliskRim', x, middle, { tint: danger ? red : COLORS.stoneLight, alpha: 0.4 + 0.4 * pulse });
  const [scaleX, scaleY] = [1.4 * halfW, 0.4 * height];
  for (const crack of CRACKS.slice(0, Math.round(V.obeliskCracks * (1 - share)))) {
    for (const [i, [x1, y1]] of crack.entries()) {
      const [x0, y0] = crack[i - 1] ?? [x1, y1];
      pen.line(
        x + x0 * scaleX,
        middle + y0 * scaleY,
        x + x1 * scaleX,
        middle + y1 * scaleY,
        1.4,
        danger ? 0xff6a5a : 0x120e0a,
        0.85,
      );
    }
  }
  const [gemY, gemW] = [base - 0.58 * height, 0.45 * halfW];
  pen.stamp('gem', x, gemY, 2 * gemW, 3.2 * gemW, color, 0.35 + 0.65 * share);
  pen.glow(x, gemY, 2.2 * gemW, color, (0.2 + 0.4 * share) * (danger ? 0.5 + pulse : 1));
}

/** An empty plot right behind the Obelisk would be overlooked, so its outline is drawn again in front. */
export function drawHiddenPlot({ pen, layout, sim }: WorldFrame): void {
  const [cx, cy] = obeliskTile(sim.map);
  if (!sim.isPlot(cx, cy - 1) || sim.towerAt(cx, cy - 1)) return;
  const { x, y } = cellCenterPx(layout, cx, cy - 1);
  drawSquare(pen, x, y, layout.tile - 5, 1.5, goldDim);
}

/** The outline of a square around a point. */
export function drawSquare(
  pen: GodPen,
  x: number,
  y: number,
  side: number,
  width: number,
  color: number,
): void {
  const [left, top] = [x - side / 2, y - side / 2];
  for (const edge of [0, side - width]) {
    pen.rect(left, top + edge, side, width, color);
    pen.rect(left + edge, top + width, width, side - 2 * width, color);
  }
}
