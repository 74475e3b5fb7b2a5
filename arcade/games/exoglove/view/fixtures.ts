/*
 * Draws the doors, the exit, spawners, pedestals, pickups, mines and scorch marks from the run's
 * lists, with no state of its own. Cell-based things are moved by half a tile to the middle of
 * their cell, while decals and mines carry free positions. Movement comes from the clock, often
 * shifted by the column so that neighbours do not move in step. Pedestals and pickups share one
 * icon routine and one colour table, so an item looks the same on sale and on the floor.
 */
import { TAU, wrap } from '../../../frame/maths';
import { ARCADE_PALETTE, WHITE } from '../../../frame/palette';
import { cellOfKey, isWall } from '../rules/floors/grid';
import { ENEMY_KINDS } from '../rules/foes/enemyKinds';
import type { ExoRun } from '../rules/state';
import { EXO_COLORS as C } from '../tables/colors';
import { GLOVE_MOD_BY_ID } from '../tables/mods';
import type { PickupIcon } from '../tables/shop';
import { EXO_TUNING as T } from '../tables/tuning';
import { ICON_RADIUS } from './sprites/props';
import type { TilePen } from './tilePen';

/** What does not move on a floor. Pens are in tiles, and `t` is the drawing clock in milliseconds. */

const DECAL_ALPHA = 0.55;
/**
 * Within its last three seconds of life a mine is shown and hidden in turn, 150 ms each.
 */
const MINE_BLINK = { lastSeconds: 3, slotMs: 150 } as const;

export const ICON_COLORS: Readonly<Record<PickupIcon, number>> = {
  food: C.food,
  treasure: C.treasure,
  key: C.keycard,
  cell: C.cell,
  plating: ARCADE_PALETTE.gold,
  mod: C.mod,
};

export function drawDecals(pen: TilePen, { decals }: ExoRun): void {
  for (const { x, y, r, color } of decals) {
    // The position serves as the angle, so each mark gets its own turn and keeps it from frame to
    // frame. The coloured mark on top uses y instead of x, so the two seldom line up.
    pen.sprite('scorch', x, y, r, C.scorch, DECAL_ALPHA, 7 * x);
    pen.sprite('scorch', x, y, 0.55 * r, color, 0.22 * DECAL_ALPHA, 7 * y);
  }
}

/**
 * Walls to the left and right of a cell mean that the way through it runs up and down.
 */
function isVerticalPassage({ level }: ExoRun, cx: number, cy: number): boolean {
  return isWall(level.walls, cx - 1, cy) && isWall(level.walls, cx + 1, cy);
}

export function drawDoors(pen: TilePen, run: ExoRun): void {
  for (const key of run.doors) {
    const { cx, cy } = cellOfKey(key);
    pen.sprite('door', cx + 0.5, cy + 0.5, 0.5, WHITE, 1, isVerticalPassage(run, cx, cy) ? 0 : Math.PI / 2);
  }
}

export function drawDoorOpening(pen: TilePen, run: ExoRun): void {
  if (!run.opening) return;
  // Squaring makes the door spring open and then ease out: at t = 0.5 only 0.25 is left, and each
  // leaf is 0.125 tiles wide.
  const left = (1 - run.opening.t) ** 2;
  const half = left / 2;
  for (const { cx, cy } of run.opening.cells) {
    // One leaf clings to each side of the cell, the second starting at 1 - half, so the gap opens
    // from the middle and the leaves seem to slide into the walls beside the passage.
    for (const start of [0, 1 - half]) {
      if (isVerticalPassage(run, cx, cy)) pen.rect(cx + start, cy, half, 1, C.door, left);
      else pen.rect(cx, cy + start, 1, half, C.door, left);
    }
    pen.ring(cx + 0.5, cy + 0.5, 1.1 - 0.9 * left, C.keycard, left);
  }
}

export function drawExit(pen: TilePen, { level, exitActive }: ExoRun, t: number): void {
  const x = level.exit.cx + 0.5;
  const y = level.exit.cy + 0.5;
  const color = exitActive ? C.exit : C.exitDim;
  if (exitActive) pen.glow(x, y, 1.4, color, 0.35);
  pen.sprite('shaft', x, y, 0.5, color);
  for (let i = 0; i < 3; i++) {
    // Three chevrons a third of a cycle apart sink into the shaft, each taking 1200 ms. They fade
    // in over the first sixth and are gone at the end, which hides the jump back to the top.
    const depth = wrap((t / 400 + i) / 3, 1);
    const alpha = Math.min(1, 6 * depth) * (1 - depth) * (exitActive ? 1.3 : 0.6);
    pen.sprite('chevron', x, y - 0.22 + 0.52 * depth, 0.5 * (1 - 0.6 * depth), color, alpha);
  }
}

export function drawSpawners(pen: TilePen, { spawners }: ExoRun, t: number): void {
  const pulse = 0.75 + 0.25 * Math.sin(t / 200);
  for (const { cx, cy, kind, hp, hitT } of spawners) {
    const x = cx + 0.5;
    const y = cy + 0.5;
    const color = hitT > 0 ? WHITE : ENEMY_KINDS[kind].portal;
    // For as long as hitT runs, the portal turns white and a third larger, but its base stays as
    // it is.
    const swell = hitT > 0 ? 1.35 : 1;
    pen.glow(x, y, 1.1, color, 0.35 * pulse);
    pen.sprite('spawnerBase', x, y, 0.5);
    pen.sprite('vortex', x, y, 0.5 * swell, color, pulse, t / 260 + cx);
    pen.ring(x, y, 0.36 * swell, color, pulse);
    pen.disc(x, y, 0.11 * swell, color);
    // The dark ring shows the damage: invisible at full hp, alpha 0.45 at half.
    pen.ring(x, y, 0.38, C.dark, 0.9 * (1 - hp / T.spawnerHp));
  }
}

/** Only the mod icon takes a colour. */
export function drawPickupIcon(
  pen: TilePen,
  icon: PickupIcon,
  x: number,
  y: number,
  color = ICON_COLORS[icon],
  size = 1,
): void {
  pen.glow(x, y, 0.7, color, 0.28);
  // `size` scales the icon but not its glow. The glow takes the colour for every kind, even where
  // the icon itself stays white.
  pen.sprite(icon, x, y, ICON_RADIUS * size, icon === 'mod' ? color : WHITE);
}

function bob(t: number, cx: number): number {
  return 0.06 * Math.sin(t / 320 + cx);
}

export function drawPedestals(pen: TilePen, { pedestals }: ExoRun, t: number): void {
  for (const { cx, cy, item, bought } of pedestals) {
    // A bought pedestal stays in place, greyed, without glow or icon.
    if (!bought) pen.glow(cx + 0.5, cy + 0.5, 1.2, ARCADE_PALETTE.gold, 0.25);
    pen.sprite('pedestal', cx + 0.5, cy + 0.5, 0.5, bought ? 0x808080 : WHITE);
    if (!bought) drawPickupIcon(pen, item.icon, cx + 0.5, cy + 0.2 + bob(t, cx));
  }
}

export function drawPickups(pen: TilePen, { pickups }: ExoRun, t: number): void {
  for (const { cx, cy, kind, modId } of pickups) {
    const x = cx + 0.5;
    const y = cy + 0.5;
    const pulse = Math.sin(t / 240 + cx);
    // Undefined for pickups that match no mod. That skips the ring, and passing it on makes
    // drawPickupIcon fall back to the kind's own colour, since a default also applies to an
    // explicit undefined.
    const color = GLOVE_MOD_BY_ID.get(modId ?? '')?.color;
    if (color !== undefined) pen.ring(x, y, 0.55 + 0.06 * pulse, color, 0.35);
    drawPickupIcon(
      pen,
      kind,
      x,
      kind === 'mod' ? y + bob(t, cx) : y,
      color,
      kind === 'treasure' ? 0.92 + 0.1 * pulse : 1,
    );
  }
}

export function drawMines(pen: TilePen, { mines }: ExoRun, t: number): void {
  for (const { x, y, arm, life, radius } of mines) {
    // The slot number comes from the shared clock, so all expiring mines blink together. The skip
    // drops the whole mine, its range ring included.
    if (life < MINE_BLINK.lastSeconds && Math.floor(t / MINE_BLINK.slotMs) % 2 === 1) continue;
    const armed = arm <= 0;
    pen.disc(x, y, 0.28, C.dark);
    pen.ring(x, y, 0.28, C.cell, armed ? 1 : 0.4);
    pen.disc(x, y, armed ? 0.12 + 0.04 * Math.sin(t / 110) : 0.1, C.cell, armed ? 1 : 0.4);
    // The ring at the mine's true radius and the circling sparks appear only once the arming time
    // has run out.
    if (!armed) continue;
    pen.wideRing(x, y, radius, pen.pixels(1), C.cell, 0.2);
    for (let i = 0; i < 3; i++) {
      const angle = t / 300 + (i * TAU) / 3;
      pen.disc(x + 0.45 * Math.cos(angle), y + 0.45 * Math.sin(angle), 0.05, C.cell);
    }
  }
}
