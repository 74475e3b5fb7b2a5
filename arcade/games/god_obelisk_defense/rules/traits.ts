/*
 * Lets foes use their special powers. Each wave step runTraits counts down every living foe's
 * timer and, when it runs out, calls the action listed for its trait; a boss has a second timer
 * for its shock. The actions change foes or lock towers directly on the board and report through
 * events. Both kinds of lock go through lockTower.
 */
import { distance } from '../../../frame/maths';
import { FOES, type FoeTrait } from '../tables/foes';
import { GOD_DEFENSE_TUNING as TUNING } from '../tables/tuning';
import type { GodBoard } from './board';
import { tileCenter } from './lanes';
import type { GodFoe, GodTower } from './types';

/** The period of a trait that never acts. */
const NEVER = 999;

export function lockTower(board: GodBoard, tower: GodTower, seconds: number): void {
  // Relief is the share of the lock that is spared: 4 seconds with a relief of 0.25 last 3. A new
  // lock replaces the old end time and does not add to it.
  tower.lockedUntil = board.clock + seconds * (1 - board.lockRelief(tower.cx, tower.cy));
  board.events.push({ k: 'lock', ...tileCenter(tower.cx, tower.cy) });
}

function blink(board: GodBoard, foe: GodFoe): void {
  // Kept for the event, which needs both ends of the jump, because foe.pos is replaced below.
  const from = foe.pos;
  foe.progress = Math.min(board.laneLen(foe.lane), foe.progress + TUNING.foe.blinkTiles);
  foe.pos = board.posAt(foe.lane, foe.progress);
  board.events.push({ k: 'blink', ...from, tx: foe.pos.x, ty: foe.pos.y });
}

function heal(board: GodBoard, { pos }: GodFoe): void {
  const { healRadius, healFrac, healTick } = TUNING.foe;
  const hurt = board.foesNear(pos.x, pos.y, healRadius).filter(({ hp, maxHp }) => hp < maxHp);
  // The healFrac share is per second, so it is multiplied by the seconds between two heals. The
  // healer can mend itself too, as nothing excludes it.
  for (const foe of hurt) foe.hp = Math.min(foe.maxHp, foe.hp + foe.maxHp * healFrac * healTick);
  if (hurt.length > 0) board.events.push({ k: 'heal', ...pos });
}

/** Of two towers equally near, the one built later is locked. */
function lockNearest(board: GodBoard, { pos }: GodFoe): void {
  let nearest: GodTower | undefined;
  let reach: number = TUNING.foe.lockRadius;
  for (const tower of board.towers) {
    const away = distance(pos, tileCenter(tower.cx, tower.cy));
    // The reach shrinks to the best distance so far, and an equal distance still passes. Locked
    // towers are skipped, so a second foe locks another tower instead of the same one.
    if (away > reach || board.isLocked(tower)) continue;
    nearest = tower;
    reach = away;
  }
  if (nearest) lockTower(board, nearest, TUNING.lock.baseSec);
}

function plateNearby(board: GodBoard, { pos }: GodFoe): void {
  const near = board.foesNear(pos.x, pos.y, TUNING.foe.platingAuraRadius);
  const gaining = near.filter(({ plates }) => plates < TUNING.plating.maxPlates);
  for (const foe of gaining) foe.plates++;
  if (gaining.length > 0) board.events.push({ k: 'plate', ...pos, off: false });
}

function bossShock(board: GodBoard, { pos }: GodFoe): void {
  // Unlike lockNearest this takes in towers that are already locked, and their lock starts again.
  const struck = board.towers.filter(
    ({ cx, cy }) => distance(pos, tileCenter(cx, cy)) <= TUNING.foe.bossShockRadius,
  );
  if (struck.length === 0) return;
  for (const tower of struck) lockTower(board, tower, TUNING.lock.baseSec);
  board.events.push({ k: 'banner', text: 'STONE-LOCKED', secs: 1 });
  board.events.push({ k: 'shake', amount: 7 });
}

interface TimedTrait {
  readonly period: number;
  act(board: GodBoard, foe: GodFoe): void;
}

const TIMED_TRAITS: { readonly [Trait in FoeTrait]?: TimedTrait } = {
  blink: { period: TUNING.foe.blinkEvery, act: blink },
  heal: { period: TUNING.foe.healTick, act: heal },
  lock: { period: TUNING.foe.lockEvery, act: lockNearest },
  plateAura: { period: TUNING.foe.platingAuraEvery, act: plateNearby },
};

export function traitPeriod(trait: FoeTrait): number {
  return TIMED_TRAITS[trait]?.period ?? NEVER;
}

export function runTraits(board: GodBoard, dt: number): void {
  for (const foe of board.foes) {
    const trait = TIMED_TRAITS[FOES[foe.type].trait];
    // This also guards the boss shock below, so a boss needs a timed trait for its shock to run.
    // Foes without health stay on the board until reap and must not act meanwhile.
    if (!trait || foe.hp <= 0) continue;
    foe.traitCd -= dt;
    if (foe.traitCd <= 0) {
      // Restarted from the full period, so a trait acts at most once in a step, however long the
      // step is.
      foe.traitCd = trait.period;
      trait.act(board, foe);
    }
    if (foe.type !== 'boss') continue;
    foe.traitCd2 -= dt;
    if (foe.traitCd2 <= 0) {
      foe.traitCd2 = TUNING.foe.bossShockEvery;
      bossShock(board, foe);
    }
  }
}
