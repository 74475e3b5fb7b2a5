/*
 * Builds the state of a deck and moves a dive on through time, cutting each drawn frame into fixed
 * steps. A frame first advances the descent, then runs steps while the run is live, and last
 * counts down what must go on after a death, such as the hold before the score. A step takes the
 * input, moves the diver, then lets enemies, bombs, shots and pickups act on the result. All of it
 * works on one shared HulkRun, which carries news outwards through its event queue and its `hum`
 * level.
 */
import { at } from '../../../frame/lists';
import type { RandomSource } from '../../../frame/random';
import { HULK_DECKS } from '../tables/decks';
import { isEnemyKind } from '../tables/enemies';
import {
  DESCENT,
  ENERGY,
  KEYS,
  LANDING,
  ROLL_HUM,
  RUN,
  STEP_SECONDS,
  TURN_THRESHOLD,
} from '../tables/tuning';
import { aimScreenDir } from './aim';
import { mkEnemy, stepEnemies } from './enemies';
import { Diver } from './entities';
import { checkItems } from './items';
import { setRolled, steer, stepFootfall, stepJump, stepMotion, tryUnroll } from './movement';
import { stepShots } from './shots';
import { type HulkControls, HulkRun, tickTimer } from './state';
import { Terrain } from './terrain';
import { dropBomb, fire, stepBombs } from './weapons';

/** A fresh run, at the start of the first deck. */
export function reset(rng: RandomSource): HulkRun {
  const run = new HulkRun(rng);
  loadDeck(run, 0, false);
  return run;
}

/** `carry` means that the diver arrives by a descent. */
export function loadDeck(run: HulkRun, index: number, carry: boolean): void {
  const deck = at(HULK_DECKS, index);
  // Read before the diver is replaced below, so that he looks the same way on the new deck.
  const { facing } = run.diver;
  run.deckIndex = index;
  run.terrain = new Terrain(deck);
  run.diver = new Diver();
  run.diver.facing = facing;
  run.enemies = [];
  run.items = [];
  run.shots = [];
  run.bombs = [];
  for (const { type, c, r } of deck.features) {
    if (type === 'player') run.diver.standAt(c, r);
    else if (isEnemyKind(type)) run.enemies.push(mkEnemy(type, c, r, run.rng));
    else run.items.push({ type, c, r, taken: false });
  }
  run.showBanner(deck.name, 3.4);
  if (carry) {
    run.fadeIn = DESCENT.fadeIn;
    run.refillEnergy();
  }
  run.events.push({ kind: 'deckLoaded', carry });
}

/** One frame. */
export function advance(run: HulkRun, dt: number, controls: HulkControls): void {
  // Comes first, so that a deck loaded here already gets its steps in this frame.
  stepDescent(run, dt);
  // Tested once a frame: the steps still due in the frame of a death or a descent run on.
  if (run.live) run.steps.run(dt, controls.pressed, (pressed) => sim(run, STEP_SECONDS, controls, pressed));
  // Steps set the hum, and none run now, so the last level would otherwise sound on through a
  // descent or after death.
  if (!run.live) run.hum = null;

  // The guard makes the score go out once: after the hold has reached 0, this block is skipped.
  if (run.endHold > 0) {
    run.endHold = tickTimer(run.endHold, dt);
    if (run.endHold === 0) run.events.push({ kind: 'gameOver', score: run.pendingScore });
  }
  // Scaled by the recovery rate of 5, a full squash of 1 is gone in 0.2 seconds.
  run.diver.landSquash = tickTimer(run.diver.landSquash, LANDING.recovery * dt);
  run.diver.muzzle = tickTimer(run.diver.muzzle, dt);
}

function stepDescent(run: HulkRun, dt: number): void {
  run.transition = tickTimer(run.transition, dt);
  // The timer is also 0 in ordinary play, so the pending deck is what marks a descent.
  if (run.transition === 0 && run.pendingDeck !== null) {
    loadDeck(run, run.pendingDeck, true);
    run.pendingDeck = null;
  }
  run.fadeIn = tickTimer(run.fadeIn, dt);
}

function has(keys: ReadonlySet<string>, action: keyof typeof KEYS): boolean {
  const [first, second] = KEYS[action];
  return keys.has(first) || keys.has(second);
}

/** One fixed step; `pressed` holds the presses that no step has seen yet. */
export function sim(run: HulkRun, dt: number, controls: HulkControls, pressed: ReadonlySet<string>): void {
  const { diver } = run;
  const { held } = controls;
  const wantJump = has(pressed, 'jump');
  const wantMorph = has(pressed, 'morph');
  // Timers run before the trigger is read, so a cooldown that ends in this step allows a shot in
  // the same step.
  stepTimers(run, dt);

  if (wantMorph && run.hasRoll) {
    if (diver.rolled) tryUnroll(run);
    else setRolled(run, true);
  }
  const aimX = aimScreenDir(run, controls).x;
  if (Math.abs(aimX) > TURN_THRESHOLD) diver.facing = aimX < 0 ? -1 : 1;
  // Holding both keys gives 1 - 1 = 0, which is no steering.
  steer(diver, Number(has(held, 'right')) - Number(has(held, 'left')), dt);
  stepJump(run, wantJump, has(held, 'jump'), dt);
  stepMotion(run, dt);
  // Reads held keys, not presses, so the cooldowns alone set the rate of fire.
  if (controls.pointerDown || has(held, 'fire')) pullTrigger(run, controls);

  stepFootfall(run, dt);
  stepEnemies(run, dt);
  stepBombs(run, dt);
  stepShots(run, dt);
  checkItems(run);
  stepAmbientAudio(run, dt);
}

function stepTimers(run: HulkRun, dt: number): void {
  const { diver } = run;
  run.elapsed += dt;
  run.bannerTime = tickTimer(run.bannerTime, dt);
  if (run.bannerTime === 0) run.banner = '';
  diver.iframe = tickTimer(diver.iframe, dt);
  diver.beamCd = tickTimer(diver.beamCd, dt);
  diver.bombCd = tickTimer(diver.bombCd, dt);
  for (const block of run.terrain.breakables) block.hit = tickTimer(block.hit, dt);
}

function pullTrigger(run: HulkRun, controls: HulkControls): void {
  const { rolled, beamCd, bombCd } = run.diver;
  // The aim is taken anew because the diver has moved since `sim` turned him.
  if (!rolled && beamCd <= 0) fire(run, aimScreenDir(run, controls));
  if (rolled && run.hasBomb && bombCd <= 0) dropBomb(run);
}

/** The hum of the rolling ball and the low-energy beep. */
export function stepAmbientAudio(run: HulkRun, dt: number): void {
  const { diver, energy } = run;
  const speed = Math.abs(diver.vx);
  const rolling = diver.rolled && speed > ROLL_HUM.minSpeed;
  if (rolling) diver.ballSpin += (diver.vx / (diver.pw / 2)) * dt;
  // Grows with speed up to a cap: 4.5 of 9 tiles a second gives 0.5 * 0.55 = 0.275.
  run.hum = rolling ? Math.min(1, speed / RUN.rolledSpeed) * ROLL_HUM.maxLevel : null;

  // Clearing the timer here makes the first beep sound in the very step that finds the energy low.
  if (energy <= 0 || energy > ENERGY.low) {
    run.lowBeep = 0;
    return;
  }
  run.lowBeep = tickTimer(run.lowBeep, dt);
  if (run.lowBeep > 0) return;
  run.lowBeep = energy === 1 ? ENERGY.lastBeepGap : ENERGY.beepGap;
  run.events.push({ kind: 'lowEnergy', energy });
}
