/*
 * Moves the enemies: the living fall, run and recover, while the dead stay in the list until their
 * squash time is over. Runs are set up separately by scurryGrekins, which stores a start and a
 * target, and the following steps carry them out. Falls use the same support search as blocks.
 */
import { retain } from '../../../frame/lists';
import { countDown, lerp } from '../../../frame/maths';
import { GRAVITY, GROUND_Y, LAUNCH, MAX_FALL_SPEED } from '../tables/world';
import { hitEnemy } from './damage';
import { supportUnder } from './geometry';
import type { Siege } from './state';
import type { Enemy } from './types';

/**
 * Small differences in height within this slack do not start a fall.
 */
const FOOTING_SLACK = 3;
const HARMLESS_FALL = 70;
const SCURRY_SECONDS = 0.6;
const SHIVER_SECONDS = 0.75;
const SLICK_REACH = 8;
/** A grekin hides `gap` to the right of a block that is tall enough, within `from` to `to`. */
const COVER = { minHeight: 40, gap: 12, from: 390, to: 860, spacing: 18, nearEnough: 8 } as const;

export function stepEnemies(sim: Siege, dt: number): void {
  for (const enemy of sim.enemies) {
    if (!enemy.dead) {
      stepLiving(sim, enemy, dt);
      continue;
    }
    enemy.squash -= dt;
    if (enemy.kind === 'orc') topple(sim, enemy, dt);
  }
  retain(sim.enemies, ({ dead, squash }) => !dead || squash > 0);
}

function stepLiving(sim: Siege, enemy: Enemy, dt: number): void {
  enemy.shiver = countDown(enemy.shiver, dt);
  enemy.taunt = countDown(enemy.taunt, dt);
  if (enemy.scurryT < 1) {
    enemy.scurryT = Math.min(1, enemy.scurryT + dt / SCURRY_SECONDS);
    // The position is worked out from both ends of the run, so it finishes exactly on the target
    // after 0.6 s.
    enemy.x = lerp(enemy.sx, enemy.tx, enemy.scurryT);
  }

  // Taken before the move, as for a block.
  const support = supportUnder(sim.blocks, enemy.x - enemy.w / 2, enemy.w, enemy.y);
  if (!enemy.falling) {
    if (enemy.y >= support - FOOTING_SLACK) return;
    enemy.falling = true;
    enemy.vy = 0;
    // The drop is measured from here: landing 70 lower is harmless, and anything beyond costs 1
    // hp.
    enemy.fallFrom = enemy.y;
  }
  enemy.vy = Math.min(enemy.vy + GRAVITY * dt, MAX_FALL_SPEED);
  enemy.y = Math.min(enemy.y + enemy.vy * dt, support);
  if (enemy.y < support) return;
  enemy.falling = false;
  if (enemy.y - enemy.fallFrom > HARMLESS_FALL) hitEnemy(sim, enemy, 1);
}

/** A dead orc keels over, away from the launcher, and bounces if it comes down hard. */
function topple(sim: Siege, orc: Enemy, dt: number): void {
  const flat = (orc.x > LAUNCH.x ? 1 : -1) * (Math.PI / 2);
  // A spring pulls the body towards lying flat, and damping takes speed away. The factor is held
  // at 0 or more, so a long step cannot reverse the motion.
  orc.toppleV = (orc.toppleV + 55 * (flat - orc.topple) * dt) * Math.max(0, 1 - 5 * dt);
  orc.topple += orc.toppleV * dt;
  if (Math.abs(orc.topple) < Math.PI / 2) return;
  const bounces = Math.abs(orc.toppleV) > 2.5;
  orc.topple = flat;
  // Coming down at 3 it rises again at 0.9. At 2.5 or less it stays flat, with no thud.
  orc.toppleV = bounces ? -0.3 * orc.toppleV : 0;
  if (bounces) sim.events.push({ kind: 'thud', x: orc.x });
}

export function liveGrekins(sim: Siege): Enemy[] {
  return sim.enemies.filter(({ kind, dead }) => kind === 'grekin' && !dead);
}

/** Each grekin on the ground runs for the nearest free cover, unless a slick holds it. */
export function scurryGrekins(sim: Siege): void {
  // Cover must stand within 8 units of the ground. A block at x 500 with width 20 offers a place
  // at 532.
  let places = sim.blocks
    .filter(({ dead, y, h }) => !dead && h >= COVER.minHeight && y + h >= GROUND_Y - 8)
    .map(({ x, w }) => x + w + COVER.gap)
    .filter((x) => x >= COVER.from && x <= COVER.to);

  for (const grekin of liveGrekins(sim)) {
    const { x, y } = grekin;
    if (y < GROUND_Y - FOOTING_SLACK) continue;
    // The reach widens the slick by 8 on both sides. A held grekin takes no place from the others.
    if (sim.slicks.some(({ x0, x1 }) => x >= x0 - SLICK_REACH && x <= x1 + SLICK_REACH)) {
      grekin.shiver = SHIVER_SECONDS;
      continue;
    }
    // Sorts a copy, since places is still needed for the next grekin. Those earlier in the list
    // choose first.
    const [nearest] = [...places].sort((a, b) => Math.abs(a - x) - Math.abs(b - x));
    if (nearest === undefined || Math.abs(nearest - x) <= COVER.nearEnough) continue;
    // Also removes places closer than 18 to the chosen one, so two grekins do not crowd together.
    places = places.filter((place) => Math.abs(place - nearest) >= COVER.spacing);
    grekin.sx = x;
    grekin.tx = nearest;
    grekin.scurryT = 0;
  }
}
