/*
 * Draws every enemy of a run in list order, with one function per kind. The main loop works out
 * radius, tint and facing once and passes them on, so the functions for the kinds only add shape
 * and motion. Swaying and spinning mostly run off the enemy's own `born` value instead of a shared
 * clock, which keeps enemies of different age out of step. Under the body go the portal glow and
 * the veteran rings; the health bar goes on top.
 */
import { clamp, lerp } from '../../../frame/maths';
import { ARCADE_PALETTE, WHITE } from '../../../frame/palette';
import { BURROW, type EnemyKindId, type ExoEnemy } from '../rules/bodies';
import { ENEMY_KINDS } from '../rules/foes/enemyKinds';
import type { ExoRun } from '../rules/state';
import { EXO_COLORS as C } from '../tables/colors';
import { EXO_TUNING as T } from '../tables/tuning';
import { ICON_COLORS } from './fixtures';
import type { TilePen } from './tilePen';

/** `facing` is where it walks, or the direction of the crawler while it is still. */
type EnemyDrawing = (pen: TilePen, enemy: ExoEnemy, r: number, color: number, facing: number) => void;

const SENTRY_WARNING = 0.5;
export const DRILL_CORE = 0xff8a3c;

/** A running body stretches with its speed. */
export function stretchRadius({ vx, vy }: ExoEnemy): number {
  // The stretch is capped at 0.18, reached at a speed of about 0.082. A speed of 0.05 gives 1.11.
  return 1 + Math.min(0.18, 2.2 * Math.hypot(vx, vy));
}

const drawRat: EnemyDrawing = (pen, enemy, r, color, facing) => {
  const { x, born } = enemy;
  const y = enemy.y + 0.08 * r * Math.sin(16 * born);
  const angle = facing + 0.14 * Math.sin(20 * born);
  // Body and marks are two sprites that must share place, angle and stretch, or the marks would
  // slide off. Only the body takes the tint; the marks keep their own colours.
  pen.sprite('rat', x, y, r, color, 1, angle, stretchRadius(enemy));
  pen.sprite('ratMarks', x, y, r, WHITE, 1, angle, stretchRadius(enemy));
};

/**
 * The kind and the sprite called `crawler` are this enemy, not the player's crawler.
 */
const drawBeetle: EnemyDrawing = (pen, { x, y, born }, r, color, facing) => {
  const headX = x + r * Math.cos(facing);
  const headY = y + r * Math.sin(facing);
  for (const side of [-1, 1]) {
    // Adding `side` inside the sine puts the two feelers out of time with each other. They start
    // one radius ahead of the centre and are drawn before the body.
    const angle = facing + side * 0.6 + 0.3 * Math.sin(9 * born + side);
    pen.line(
      headX,
      headY,
      headX + 1.1 * r * Math.cos(angle),
      headY + 1.1 * r * Math.sin(angle),
      0.2 * r,
      0xc9a35c,
    );
  }
  const angle = facing + 0.1 * Math.sin(22 * born);
  pen.sprite('crawler', x, y, r, color, 1, angle);
  pen.sprite('crawlerMarks', x, y, r, WHITE, 1, angle);
};

const drawHulk: EnemyDrawing = (pen, { x, y, born }, r, color, facing) => {
  const angle = facing + 0.22 * Math.sin(5 * born);
  pen.sprite('hulk', x, y, r, color, 1, angle);
  pen.sprite('hulkMarks', x, y, r, WHITE, 1, angle);
};

const drawSentry: EnemyDrawing = (pen, { x, y, fireT }, r, color, facing) => {
  // Stays 0 until fireT drops below the warning time, then climbs to 1 at the shot. With fireT at
  // 0.25 it is 0.5: the core has grown to 0.45 r, and the ring is at 1.9 r with half its strength
  // gone.
  const charge = clamp(1 - fireT / SENTRY_WARNING, 0, 1);
  pen.sprite('sentry', x, y, r, color, 1, facing);
  pen.disc(x, y, r * (0.3 + 0.3 * charge), charge > 0 ? C.eBolt : C.dark);
  if (charge > 0) pen.ring(x, y, r * (1.3 + 1.2 * charge), C.eBolt, 0.9 * (1 - charge));
};

const drawTick: EnemyDrawing = (pen, { x, y, fuse, born }, r, color) => {
  // A negative fuse means unlit; 0 already counts as armed.
  const armed = fuse >= 0;
  if (armed) pen.glow(x, y, 6 * r, C.cell, 0.5 + 0.35 * Math.sin(45 * born));
  pen.sprite('tick', x, y, r, color, 1, 0.25 * Math.sin(24 * born));
  pen.disc(x, y, 0.5 * r, armed ? WHITE : 0x2c4208);
};

const drawSnatcher: EnemyDrawing = (pen, { x, y, vx, born, carrying }, r, color) => {
  // Leans with its sideways speed only and ignores the facing it is given.
  const lean = 3 * vx + 0.1 * Math.sin(18 * born);
  pen.sprite('snatcher', x, y, r, color, 1, lean);
  pen.sprite('snatcherMarks', x, y, r, WHITE, 1, lean);
  if (!carrying) return;
  pen.disc(x + 1.1 * r, y - r, 0.5 * r, ICON_COLORS[carrying]);
  pen.ring(x, y, 2 * r, ICON_COLORS[carrying], 0.35);
};

const drawBorer: EnemyDrawing = (pen, { x, y, state, stateT, born }, r, color) => {
  // The mound shows in every state but the surfaced one, so an emerging borer is drawn on top of
  // it and a submerged one is the mound alone.
  if (state !== BURROW.surfaced)
    pen.sprite('mound', x, y, r * (1.2 + 0.15 * Math.sin(12 * born)), WHITE, 0.9, born);
  if (state === BURROW.submerged) return;
  // Grows from 0.3 r to r as stateT falls from the emerge time to 0.
  const size = r * (state === BURROW.emerging ? lerp(1, 0.3, stateT / T.borerEmerge) : 1);
  pen.sprite('borer', x, y, size, color, 1, 9 * born);
  pen.disc(x, y, 0.55 * size, C.dark);
  pen.disc(x, y, 0.38 * size, DRILL_CORE);
};

const ENEMY_DRAWINGS: Readonly<Record<EnemyKindId, EnemyDrawing>> = {
  rat: drawRat,
  crawler: drawBeetle,
  hulk: drawHulk,
  sentry: drawSentry,
  tick: drawTick,
  snatcher: drawSnatcher,
  borer: drawBorer,
};

function tintOf(enemy: ExoEnemy): number {
  // A hit outranks the slow effect, so the flash also shows on a frosted enemy.
  if (enemy.hitT > 0) return WHITE;
  return enemy.slowT > 0 ? C.frost : ENEMY_KINDS[enemy.kind].color;
}

function facingOf(run: ExoRun, { kind, x, y, vx, vy }: ExoEnemy): number {
  // A sentry turns to the crawler whatever its velocity. The others do so only when both velocity
  // parts are exactly 0, where atan2 would give 0 and turn them all to the right.
  const walks = kind !== 'sentry' && (vx !== 0 || vy !== 0);
  return walks ? Math.atan2(vy, vx) : Math.atan2(run.py - y, run.px - x);
}

function drawHealthBar(pen: TilePen, { x, y, hp, maxHp }: ExoEnemy, r: number): void {
  const height = pen.pixels(3);
  const top = y - 1.6 * r - height;
  pen.rect(x - 1.1 * r, top, 2.2 * r, height, C.dark, 0.8);
  pen.rect(x - 1.1 * r, top, (2.2 * r * hp) / maxHp, height, ARCADE_PALETTE.red);
}

export function drawEnemies(pen: TilePen, run: ExoRun): void {
  for (const enemy of run.enemies) {
    const { x, y, kind } = enemy;
    // A positive popT swells the enemy: 0.1 gives 1.16 times the radius. Negative values count as
    // 0, so it never shrinks below its normal size. Rings and health bar use the same radius and
    // follow.
    const r = ENEMY_KINDS[kind].r * (1 + 1.6 * Math.max(0, enemy.popT));
    // The dark kinds would sink into the floor without the light of their portal on them.
    pen.glow(x, y, 2.4 * r, ENEMY_KINDS[kind].portal, 0.25);
    if (enemy.veteran) {
      pen.ring(x, y, 1.32 * r, C.veteran, 0.85);
      pen.ring(x, y, 1.55 * r, C.veteran, 0.3);
    }
    ENEMY_DRAWINGS[kind](pen, enemy, r, tintOf(enemy), facingOf(run, enemy));
    // Kinds with 3 hp or less never get a bar, and the others only once they are hurt.
    if (enemy.maxHp > 3 && enemy.hp < enemy.maxHp) drawHealthBar(pen, enemy, r);
  }
}
