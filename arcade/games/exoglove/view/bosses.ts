/*
 * Draws the bosses and the daemon straight from the run's state and keeps nothing between calls.
 * For a boss, a coloured glow goes down first, then the drawing registered under its id, then a
 * white flash while its hit timer runs. The charge warning and the health bar are separate calls
 * that read the same entry of the kind table, so the caller decides what lies above or below the
 * body. The daemon has its own path, fed by its position and its trail in the run. Positions and
 * sizes are in tiles, and `t` is in milliseconds.
 */
import { drawOutline } from '../../../frame/draw/outline';
import { lerp, TAU, wrap } from '../../../frame/maths';
import { ARCADE_PALETTE, WHITE } from '../../../frame/palette';
import type { BossId, ExoBoss } from '../rules/bodies';
import { BOSS_KINDS, DRILLHEAD, OVERSEER } from '../rules/foes/bossKinds';
import { DAEMON_TRAIL_LENGTH } from '../rules/foes/daemon';
import { blockedAt } from '../rules/geometry';
import type { ExoRun } from '../rules/state';
import { EXO_COLORS as C } from '../tables/colors';
import { DRILL_CORE } from './enemies';
import type { TilePen } from './tilePen';

type BossDrawing = (pen: TilePen, boss: ExoBoss, r: number, toCrawler: number, t: number) => void;

/**
 * Both are in tiles. The upper limit also ends the search for a wall when nothing blocks the way.
 */
const CHARGE_LINE = { step: 0.5, longest: 20 } as const;
const BAR = { tiles: 2.6, heightPx: 6, gapPx: 12, immune: 0x4a6070 } as const;
const DAEMON = { r: 0.5, points: 14, body: 0x14060a, ringMs: 900 } as const;

export function drawBossTelegraph(pen: TilePen, run: ExoRun, boss: ExoBoss): void {
  const spec = BOSS_KINDS[boss.id];
  // A kind without a telegraph and a boss that is not winding up both give null, and then nothing
  // is drawn.
  const progress = spec.telegraph?.(boss) ?? null;
  if (progress === null) return;
  const { x, y, dirX, dirY } = boss;
  // Probes along the charge direction until a point is blocked, so the line ends at a multiple of
  // the step, up to half a tile inside the wall. With a wall 2.2 tiles away it tries 0.5, 1, 1.5
  // and 2, then stops at 2.5.
  let length = CHARGE_LINE.step;
  while (length < CHARGE_LINE.longest && !blockedAt(run, x + dirX * length, y + dirY * length))
    length += CHARGE_LINE.step;
  const endX = x + dirX * length;
  const endY = y + dirY * length;
  // The faint line is as wide as the boss and shows the lane its body will sweep. The thin one
  // over it marks the middle, and the disc runs along it, halfway out at a progress of 0.5.
  pen.line(x, y, endX, endY, 2 * spec.radius, C.veteran, 0.07 + 0.1 * progress);
  pen.line(x, y, endX, endY, pen.pixels(2), C.veteran, 0.3 + 0.55 * progress);
  pen.disc(lerp(x, endX, progress), lerp(y, endY, progress), 0.16, C.veteran);
}

const drawHulkPrime: BossDrawing = (pen, { x, y, state, dirX, dirY }, r, toCrawler, t) => {
  const roams = state === 'roam';
  // Outside the roaming state it looks along dirX and dirY, the direction the telegraph line uses,
  // so the body agrees with the warning.
  const facing = roams ? toCrawler + 0.12 * Math.sin(t / 220) : Math.atan2(dirY, dirX);
  if (state === 'charge') {
    // After-images are drawn from the farthest to the nearest, so the stronger ones lie on top:
    // 1.2 tiles back at alpha 0.1, then 0.8 at 0.2, then 0.4 at 0.3.
    for (let i = 3; i > 0; i--)
      pen.sprite('hulkPrime', x - 0.4 * i * dirX, y - 0.4 * i * dirY, r, WHITE, 0.4 - 0.1 * i, facing);
  }
  const pulse = state === 'tele' ? 0.5 + 0.5 * Math.sin(t / 45) : 0;
  if (state === 'tele') pen.ring(x, y, r * (1.4 + 0.2 * pulse), C.veteran, 0.5 + 0.5 * pulse);
  pen.sprite('hulkPrime', x, y, r * (1 + 0.1 * pulse), roams ? 0xdddddd : WHITE, 1, facing);
  if (!roams) pen.glow(x, y, 1.3 * r, C.veteran, 0.3);
};

const drawOverseer: BossDrawing = (pen, { x, y, state, angle }, r, toCrawler, t) => {
  const { color } = BOSS_KINDS.overseer;
  if (state === 'volley') {
    // One spoke per bolt of the ring, evenly spaced from the boss's own angle. They are drawn
    // before the body, which covers their inner ends.
    for (let k = 0; k < OVERSEER.ringBolts; k++) {
      const spoke = angle + (k * TAU) / OVERSEER.ringBolts;
      pen.line(x, y, x + 1.9 * r * Math.cos(spoke), y + 1.9 * r * Math.sin(spoke), 0.08, C.eBolt, 0.7);
    }
  }
  pen.sprite('overseer', x, y, r);
  for (let i = 0; i < 6; i++) {
    const orbit = t / 600 + (i * TAU) / 6;
    pen.disc(x + 1.4 * r * Math.cos(orbit), y + 1.4 * r * Math.sin(orbit), 0.09, color);
  }
  const core = state === 'shield' ? C.frost : ARCADE_PALETTE.red;
  // The pupil moves 1.7 times as far as the iris, which makes the eye look at the crawler. It
  // stays inside: its far edge is at 0.204 r + 0.13 r = 0.334 r, and that of the iris at 0.42 r.
  const lookX = 0.12 * r * Math.cos(toCrawler);
  const lookY = 0.12 * r * Math.sin(toCrawler);
  pen.glow(x, y, 0.9 * r, core, 0.6);
  pen.disc(x + lookX, y + lookY, 0.3 * r, core);
  pen.disc(x + 1.7 * lookX, y + 1.7 * lookY, 0.13 * r, C.dark);
  if (state !== 'shield') return;
  const bubble = r * (1.7 + 0.07 * Math.sin(t / 120));
  pen.disc(x, y, bubble, C.frost, 0.16);
  pen.ring(x, y, bubble, C.frost, 0.9);
};

const drawDrillhead: BossDrawing = (pen, { x, y, state, stateT }, r, _toCrawler, t) => {
  // The mound also stays while the drill rises, so the body comes up on top of it.
  if (state !== 'up') {
    pen.sprite('mound', x, y, r * (0.9 + 0.06 * Math.sin(t / 70)), WHITE, 0.95, t / 900);
    for (let i = 0; i < 7; i++) {
      const angle = t / 200 + (i * TAU) / 7;
      pen.glow(
        x + 1.1 * r * Math.cos(angle),
        y + 1.1 * r * Math.sin(angle),
        0.3,
        BOSS_KINDS.drillhead.color,
        0.6,
      );
    }
  }
  if (state === 'under') return;
  // The size grows as stateT falls: 0.3 r when stateT equals the rise time, 0.65 r halfway and the
  // full r at 0.
  const size = r * (state === 'rise' ? lerp(1, 0.3, stateT / DRILLHEAD.riseTime) : 1);
  // Body and teeth turn opposite ways, the teeth more than eight times as fast.
  pen.sprite('drillhead', x, y, size, WHITE, 1, -t / 1100);
  pen.sprite('drillTeeth', x, y, size, WHITE, 1, t / 130);
  pen.glow(x, y, 0.8 * size, DRILL_CORE, 0.8);
  pen.disc(x, y, 0.24 * size, DRILL_CORE);
  pen.disc(x, y, 0.11 * size, C.veteran);
};

/**
 * Keyed by every BossId, so a new boss does not compile until it has a drawing here.
 */
const BOSS_DRAWINGS: Readonly<Record<BossId, BossDrawing>> = {
  hulk_prime: drawHulkPrime,
  overseer: drawOverseer,
  drillhead: drawDrillhead,
};

export function drawBoss(pen: TilePen, run: ExoRun, boss: ExoBoss, t: number): void {
  const { x, y, id, hitT } = boss;
  const { radius, color } = BOSS_KINDS[id];
  pen.glow(x, y, 2.6 * radius, color, 0.35);
  BOSS_DRAWINGS[id](pen, boss, radius, Math.atan2(run.py - y, run.px - x), t);
  if (hitT > 0) pen.glow(x, y, 1.5 * radius, WHITE, 0.55);
}

export function drawBossBar(pen: TilePen, boss: ExoBoss): void {
  const spec = BOSS_KINDS[boss.id];
  const vulnerable = spec.vulnerable(boss);
  // Height and gap are set in pixels and stay the same on screen at any tile size, while the width
  // is fixed in tiles. The gap starts at the hit radius, not at the drawn one.
  const height = pen.pixels(BAR.heightPx);
  const left = boss.x - BAR.tiles / 2;
  const top = boss.y - spec.hitRadius - pen.pixels(BAR.gapPx);
  pen.rect(left, top, BAR.tiles, height, C.dark, 0.85);
  // The fill is the plain share of hp: half the hp gives 1.3 of the 2.6 tiles. It is not clamped
  // here, so hp has to stay between 0 and maxHp.
  pen.rect(
    left,
    top,
    (BAR.tiles * boss.hp) / boss.maxHp,
    height,
    vulnerable ? ARCADE_PALETTE.red : BAR.immune,
  );
  drawOutline(pen, left, top, BAR.tiles, height, pen.pixels(1), vulnerable ? C.dark : C.frost);
}

/** Its outline is a ring of lumps, each drawn in red and then covered but for the rim. */
function drawDaemonBody(pen: TilePen, x: number, y: number, t: number, rim: number, color: number): void {
  for (let i = 0; i < DAEMON.points; i++) {
    const angle = (i * TAU) / DAEMON.points;
    // The phase step of 2.4 per lump puts neighbours out of time, so the outline seethes. Each
    // lump's centre swings between 0.52 and 0.92 of the daemon's radius.
    const reach = DAEMON.r * (0.72 + 0.2 * Math.sin(t / 130 + 2.4 * i));
    pen.disc(x + reach * Math.cos(angle), y + reach * Math.sin(angle), 0.3 * DAEMON.r + rim, color);
  }
}

export function drawDaemon(pen: TilePen, { daemon, daemonTrail }: ExoRun, t: number): void {
  if (!daemon) return;
  const { x, y } = daemon;
  pen.glow(x, y, 1.6, C.daemon, 0.35 + 0.12 * Math.sin(t / 160));
  daemonTrail.forEach((point, i) => {
    // The first point of the trail is the largest and strongest. The fade stays above 0 only while
    // the trail is no longer than DAEMON_TRAIL_LENGTH.
    const fade = 1 - i / DAEMON_TRAIL_LENGTH;
    pen.disc(point.x, point.y, DAEMON.r * (0.5 + 0.5 * fade), DAEMON.body, 0.3 * fade);
  });
  for (const offset of [0, 0.5]) {
    // Two hoops half a cycle apart, so one is always under way. At t = 225 their ages are 0.25 and
    // 0.75, which gives radii of 0.8 and 1.4 tiles, and the older one is fainter.
    const age = wrap(t / DAEMON.ringMs + offset, 1);
    pen.sprite('hoop', x, y, DAEMON.r + 1.2 * age, C.daemon, 0.7 * (1 - age));
  }
  // The whole rim pass must come before the body pass. Drawn lump by lump, the rim of each would
  // cut across the dark body of the one before.
  drawDaemonBody(pen, x, y, t, 0.05, C.daemon);
  drawDaemonBody(pen, x, y, t, 0, DAEMON.body);
  // Fills the middle, which the lumps leave open: at full swing their inner edge is 0.62 of the
  // radius from the centre, well within this disc.
  pen.disc(x, y, 0.75 * DAEMON.r, DAEMON.body);
  for (const side of [-1, 1])
    pen.sprite('dot', x + 0.17 * side, y - 0.06, 0.085, C.daemon, 1, -0.5 * side, 1.4);
  if (daemon.stunT > 0) pen.ring(x, y, 1.5 * DAEMON.r, WHITE, 0.9);
}
