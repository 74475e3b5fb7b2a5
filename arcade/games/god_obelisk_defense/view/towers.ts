/*
 * Draws the towers and what surrounds them on the board: aura circles with their threads, range
 * rings for a selected plot, and the tower sprites with their gems. Each exported function takes
 * the frame's `WorldFrame`, reads tower state from `sim`, turns tiles into pixels with
 * `cellCenterPx` and draws through `pen`. Stone sizes come from `towerStone`, which the sprite
 * painter uses too, so gems and chevrons land on the painted stone.
 */
import { TAU } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { MUZZLE_FLASH_SEC, readiness } from '../rules/towers';
import type { GodTower } from '../rules/types';
import { CASTE_IDS, CASTES } from '../tables/castes';
import type { Tile } from '../tables/maps';
import { CASTE_COLORS, COLORS } from './colors';
import { cellCenterPx } from './layout';
import { towerStone } from './sprites/stones';
import { GOD_DEFENSE_VISUALS as V } from './tuning';
import { drawSquare, type WorldFrame } from './world';

const { gold } = ARCADE_PALETTE;

/** Each matron's breathing circle, with a thread to every tower that she speeds up. */
export function drawAuras({ pen, layout, sim, t }: WorldFrame): void {
  // Swings between 0.97 and 1.03 of the true range, so the ring drawn is only roughly the reach
  // that `covers` tests.
  const breath = 1 + 0.03 * Math.sin(TAU * V.auraBreathHz * t);
  for (const matron of sim.towers) {
    if (!CASTES[matron.type].aura) continue;
    const { x, y } = cellCenterPx(layout, matron.cx, matron.cy);
    const r = sim.towerRange(matron) * layout.tile * breath;
    const color = CASTE_COLORS[matron.type];
    const locked = sim.isLocked(matron);
    pen.stamp('aura', x, y, 2 * r, 2 * r, color, locked ? 0.02 : V.auraFillAlpha);
    pen.ring(x, y, r, 1, locked ? COLORS.lock : color, V.auraRingAlpha);
    for (const { type, cx, cy } of sim.towers) {
      // Towers with an aura of their own get no thread, which also leaves out the matron herself.
      if (CASTES[type].aura || !sim.covers(matron, cx, cy)) continue;
      const to = cellCenterPx(layout, cx, cy);
      // Adding `to.x` shifts the phase, so threads to different columns flicker out of step,
      // between 0.4 and 1 of the thread alpha.
      pen.line(x, y, to.x, to.y, 1.2, color, V.auraThreadAlpha * (0.7 + 0.3 * Math.sin(3 * t + to.x)));
    }
  }
}

/** The selected plot with its tower's range, or with the range that each caste would have there. */
export function drawSelection({ pen, layout, sim }: WorldFrame, [cx, cy]: Tile): void {
  const { x, y } = cellCenterPx(layout, cx, cy);
  const tower = sim.towerAt(cx, cy);
  drawSquare(pen, x, y, layout.tile, 2, gold);
  if (tower) {
    pen.ring(x, y, sim.towerRange(tower) * layout.tile, 1, CASTE_COLORS[tower.type]);
    return;
  }
  for (const caste of CASTE_IDS) {
    pen.ring(x, y, sim.baseRange(caste, sim.isLey(cx, cy)) * layout.tile, 1, CASTE_COLORS[caste], 0.32);
  }
}

/** From the back row to the front, since a tower is taller than its tile. */
export function drawTowers(frame: WorldFrame): void {
  // `toSorted` returns a copy, so the simulation's own tower order is left alone.
  for (const tower of frame.sim.towers.toSorted((a, b) => a.cy - b.cy)) drawTower(frame, tower);
}

function drawTower({ pen, layout, sim, t }: WorldFrame, tower: GodTower): void {
  const { tile } = layout;
  const { height, halfW } = towerStone(tile, tower.level);
  const locked = sim.isLocked(tower);
  const center = cellCenterPx(layout, tower.cx, tower.cy);
  const x = center.x + (locked ? Math.sin(34 * t + tower.cx) * V.lockShakePx : 0);
  const base = center.y + 0.34 * tile;
  // The same 0.56 of the height at which `paintTower` puts the socket. The gem, `halfW` by 1.5
  // `halfW`, fills it up to its dark margin.
  const gemY = base - 0.56 * height;
  const color = locked ? COLORS.lock : CASTE_COLORS[tower.type];

  if (tower.ley) {
    pen.glow(x, base - 0.3 * height, 0.75 * tile, COLORS.ley, 0.5 + 0.2 * Math.sin(TAU * V.leyPulse * t));
  }
  pen.sprite(`${locked ? 'locked' : tower.type} ${tower.level}`, x, base - height / 2);
  const charge = locked ? 0.15 : 0.4 + 0.6 * readiness(sim, tower);
  pen.stamp('gem', x, gemY, halfW, 1.5 * halfW, color, charge);
  if (tower.flash > 0) pen.glow(x, gemY, 1.6 * halfW, color, (0.55 * tower.flash) / MUZZLE_FLASH_SEC);
  if (tower.branch) {
    // The first branch goes on the left: `side` is -1, which both mirrors the chevron and moves it
    // 1.1 half widths to that side.
    const side = tower.branch === CASTES[tower.type].branches[0].id ? -1 : 1;
    const pose = { scaleX: side, tint: locked ? COLORS.lock : gold, alpha: 0.9 };
    pen.sprite('chevron', x + 1.1 * side * halfW, gemY, pose);
  }
}
