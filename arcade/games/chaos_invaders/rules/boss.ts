/*
 * Runs the boss from its entry to its death. spawnBoss fills state.boss, stepBoss moves it, fires
 * and advances its phases, and hitBoss turns shots into damage while it is open. A null state.boss
 * means that there is none, and both stepping and hit tests then do nothing. The timers live on
 * the boss and count down in seconds.
 */
import { clamp, countDown, type Point } from '../../../frame/maths';
import { type InvaderBossPhase, scaledBossHp } from '../tables/bosses';
import { launchBomb } from './bombs';
import { launchEscort } from './escorts';
import { type InvaderBossState, phaseOf } from './pieces';
import type { InvadersState } from './state';

/** The height of its top, and the gap that it keeps to the sides, in cells. */
const BASE_LINE = 1.4;
const SIDE_GAP = 0.4;
/** Its sideways speed in each move, as a multiple of its own. */
export const BOSS_PACE = { hover: 0, sweep: 1, lunge: 2.4, dive: 0.5 } as const;
/** Rates are in radians per second, the drift in field widths per second, the bob in cells. */
const HOVER = { driftRate: 0.9, drift: 0.04, bobRate: 1.3, bob: 0.22 } as const;
/** Between the bombs of an aimed volley, in cells. */
const FAN_PITCH = 0.7;
const VOLLEY_EDGE_PX = 4;
const FLASH_SECS = 0.12;
const NAME_BANNER_SECS = 2.2;
const DEATH_SHAKE = 9;
/** As a fraction of the field's height. */
const DOWN_POPUP_LINE = 0.35;

export function spawnBoss(state: InvadersState): void {
  const def = state.place.def.boss;
  const hp = scaledBossHp(def, state.place.cycle);
  const y = BASE_LINE * state.cell;
  // The first phase supplies the starting timers, so a boss needs at least one phase.
  const [{ dur, rate }] = def.phases;
  const timers = { phaseT: dur, fireT: rate, escortT: def.escortEvery, flashT: 0 };
  state.boss = { def, hp, maxHp: hp, x: state.w / 2, y, baseY: y, dir: 1, phase: 0, ...timers };
  // The lower edge of the boss, in cells: a height of 3 gives 1.4 + 3 = 4.4.
  state.dreadTopV = BASE_LINE + def.hCells;
  state.fx.push({ t: 'flash', text: def.name, secs: NAME_BANNER_SECS });
  state.cue('bossEnter');
}

export function stepBoss(state: InvadersState, dt: number): void {
  const { boss } = state;
  if (!boss) return;
  // Read once, with nextPhase left to the end, so the step in which a phase runs out still moves
  // and fires by that phase.
  const phase = phaseOf(boss);
  boss.flashT = countDown(boss.flashT, dt);
  move(state, boss, phase, dt);
  if (phase.fire !== 'none') {
    boss.fireT -= dt;
    if (boss.fireT <= 0) bossVolley(state, boss, phase);
  }
  if (boss.def.escortEvery > 0) {
    boss.escortT -= dt;
    if (boss.escortT <= 0) {
      boss.escortT = boss.def.escortEvery;
      launchEscort(state, boss.x, boss.y + state.bossRect(boss).h);
    }
  }
  boss.phaseT -= dt;
  if (boss.phaseT <= 0) nextPhase(state, boss);
}

function move(state: InvadersState, boss: InvaderBossState, phase: InvaderBossPhase, dt: number): void {
  const { cell, t, w } = state;
  if (phase.move === 'hover') {
    // Sideways the sine is a speed added to x, so hovering goes on from wherever the boss is. The
    // height is set outright from baseY and gathers no drift.
    boss.x += Math.sin(HOVER.driftRate * t) * HOVER.drift * w * dt;
    boss.y = boss.baseY + Math.sin(HOVER.bobRate * t) * HOVER.bob * cell;
    return;
  }
  const body = state.bossRect(boss);
  const margin = body.w / 2 + SIDE_GAP * cell;
  const x = boss.x + boss.dir * w * boss.def.speed * BOSS_PACE[phase.move] * dt;
  boss.x = clamp(x, margin, w - margin);
  // The direction comes from the side that was reached, not from a flip, so a boss held at the
  // margin cannot turn back and forth on the spot.
  if (boss.x !== x) boss.dir = x < margin ? 1 : -1;
  // Half-way through a dive the boss touches the top of the bunkers.
  const depth = phase.move === 'dive' ? 1 - Math.abs(1 - (2 * boss.phaseT) / phase.dur) : 0;
  // With a dur of 4, a phaseT of 4 gives depth 0, 2 gives 1, and 1 gives 0.5. Other moves keep
  // depth 0 and stay on the base line.
  boss.y = boss.baseY + depth * (state.bunkerY - boss.baseY - body.h);
}

function bossVolley(
  state: InvadersState,
  boss: InvaderBossState,
  { fire, n, bomb, rate }: InvaderBossPhase,
): void {
  const { cell, w } = state;
  const body = state.bossRect(boss);
  // A spread aims at the centres of n equal slices of the body: 4 bombs under a width of 100 fall
  // at 12.5, 37.5, 62.5 and 87.5. Rain picks a random x at least one cell from the sides.
  // Otherwise the fan is centred on the cannon, so 3 bombs go to -0.7, 0 and +0.7 cells from it.
  const aim = (i: number) => {
    if (fire === 'spread') return body.x + (body.w * (i + 0.5)) / n;
    if (fire === 'rain') return cell + state.rng() * (w - 2 * cell);
    return state.playerX + (i - (n - 1) / 2) * FAN_PITCH * cell;
  };
  boss.fireT = rate;
  for (let i = 0; i < n; i++) {
    launchBomb(state, clamp(aim(i), VOLLEY_EDGE_PX, w - VOLLEY_EDGE_PX), body.y + body.h, bomb);
  }
}

function nextPhase(state: InvadersState, boss: InvaderBossState): void {
  const wasOpen = phaseOf(boss).open;
  boss.phase = (boss.phase + 1) % boss.def.phases.length;
  const { dur, rate, open } = phaseOf(boss);
  boss.phaseT = dur;
  boss.fireT = rate;
  // Neighbouring phases may both be open or both shut, and then no cue sounds.
  if (open !== wasOpen) state.cue(open ? 'bossOpen' : 'bossShut');
}

/** Returns true when the point is on the boss, whether the shot hurt it or glanced off. */
export function hitBoss(state: InvadersState, at: Point): boolean {
  const { boss, bossOpen } = state;
  if (!boss) return false;
  const { x, y, w, h } = state.bossRect(boss);
  if (at.x < x || at.x > x + w || at.y < y || at.y > y + h) return false;
  state.cue('bossHit', bossOpen, state.pan(at.x));
  if (bossOpen) {
    state.waveHits++;
    state.shards(at, 4, boss.def.eye);
    hurtBoss(state, boss, 1);
  } else {
    state.fx.push({ t: 'ricochet', x: at.x, y: at.y });
  }
  return true;
}

/**
 * Does not ask whether the boss is open; hitBoss makes that check before it calls.
 */
export function hurtBoss(state: InvadersState, boss: InvaderBossState, damage: number): void {
  boss.hp -= damage;
  boss.flashT = FLASH_SECS;
  if (boss.hp <= 0) killBoss(state, boss);
}

function killBoss(state: InvadersState, boss: InvaderBossState): void {
  const { name, points, color, eye } = boss.def;
  state.addScore(points);
  state.shards({ x: boss.x, y: boss.y + state.bossRect(boss).h / 2 }, 40, color);
  state.fx.push({ t: 'shake', amount: DEATH_SHAKE });
  const text = `${name} DOWN  +${points}`;
  state.fx.push({ t: 'popup', x: state.w / 2, y: DOWN_POPUP_LINE * state.h, text, color: eye });
  state.cue('bossDeath');
  // From here on stepBoss and hitBoss return early, and the escorts and bombs vanish along with
  // the boss.
  state.boss = null;
  state.escorts = [];
  state.bombs = [];
}
