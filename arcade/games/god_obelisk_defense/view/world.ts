import { TAU, wrap } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { GodBoard } from '../rules/board';
import { HIT_FLASH_SEC } from '../rules/horde';
import type { GodFoe } from '../rules/types';
import { isChampion } from '../tables/foes';
import { obeliskTile } from '../tables/maps';
import { cellCenterPx, type Layout, toPx } from './layout';
import { COLORS, FOE_LOOKS, GOD_DEFENSE_SKIES, GOD_DEFENSE_VISUALS as V } from './looks';
import type { Pen } from './pen';
import { CRACKS, obeliskStone } from './stones';

const { gold, goldDim, red, blue, green, border, textBright } = ARCADE_PALETTE;

/** What every part of the board is drawn from in one frame. */
export interface WorldFrame {
  readonly pen: Pen;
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
    pen.round('maw', x, y, 1.6 * r, warp, 1);
    for (let ring = 0; ring < V.mawRings; ring++) {
      const angle = V.mawSpinRadPerSec * t * (ring % 2 === 0 ? 1 : -1) + 1.7 * ring;
      pen.round('mawRing', x, y, r * (0.45 + 0.28 * ring), warp, 0.5 + 0.4 * flare, angle);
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

  pen.round(
    'glow',
    x,
    base - 0.45 * height,
    V.obeliskGlowFrac * tile * (0.45 + 0.55 * share),
    color,
    0.25 + 0.45 * share,
  );
  pen.sprite('obelisk', x, middle);
  pen.sprite('obeliskRim', x, middle, 0, danger ? red : COLORS.stoneLight, 0.4 + 0.4 * pulse);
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
  pen.gem(x, gemY, gemW, 1.6 * gemW, color, 0.35 + 0.65 * share);
  pen.round('glow', x, gemY, 2.2 * gemW, color, (0.2 + 0.4 * share) * (danger ? 0.5 + pulse : 1));
}

/** An empty plot right behind the Obelisk would be overlooked, so its outline is drawn again in front. */
export function drawHiddenPlot({ pen, layout, sim }: WorldFrame): void {
  const [cx, cy] = obeliskTile(sim.map);
  if (!sim.isPlot(cx, cy - 1) || sim.towerAt(cx, cy - 1)) return;
  const { x, y } = cellCenterPx(layout, cx, cy - 1);
  pen.square(x, y, layout.tile - 5, 1.5, goldDim);
}

export function drawFoes(frame: WorldFrame): void {
  for (const foe of frame.sim.foes) drawFoe(frame, foe);
}

function drawFoe({ pen, layout, sim, t }: WorldFrame, foe: GodFoe): void {
  const look = FOE_LOOKS[foe.type];
  const r = look.r * layout.tile;
  const heading = sim.headingAt(foe.lane, foe.progress);
  const aside = foe.jitter * 0.22 * layout.tile;
  const onLane = toPx(layout, foe.pos);
  const x = onLane.x - Math.sin(heading) * aside;
  const groundY = onLane.y + Math.cos(heading) * aside;
  const y = groundY + Math.sin(9 * foe.progress) * 0.12 * r;

  pen.sprite(foe.type, x, y, heading);
  if (look.shape === 'caller')
    pen.round('ring', x, y, 1.35 * r * (1 + 0.12 * Math.sin(4 * t + foe.id)), look.color, 0.55);
  if (foe.hitFlash > 0)
    pen.round('disc', x, y, 1.05 * r, COLORS.white, (0.55 * foe.hitFlash) / HIT_FLASH_SEC);
  if (sim.isSlowed(foe)) pen.round('ring', x, y, r + 3, blue, 0.8);
  for (let plate = 0; plate < foe.plates; plate++) {
    pen.round('plate', x, y, r + 4 + 2.5 * plate, textBright, 0.85 - 0.15 * plate, heading);
  }
  if (foe.hp < foe.maxHp || isChampion(foe.type)) {
    const barY = Math.max(0, groundY - r - 7);
    pen.rect(x - r, barY, 2 * r, 3, border, 0.9);
    pen.rect(x - r, barY, 2 * r * Math.max(0, foe.hp / foe.maxHp), 3, green);
  }
}
