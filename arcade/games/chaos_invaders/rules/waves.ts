import { ARCADE_PALETTE } from '../../../frame/palette';
import { placeOfWave } from '../tables/fronts';
import { EYE_COLOR } from '../tables/kinds';
import { NO_MUTATOR, pickMutator } from '../tables/mutators';
import { INVADER_TUNING } from '../tables/tuning';
import { spawnBoss } from './boss';
import { applyBunkerMutator, buildBunkers, restoreBunkers } from './bunkers';
import { spawnFleet } from './fleet';
import type { InvadersState } from './state';

const NEW_BUNKERS_EVERY = 3;
/** `line` is the height of the popup as a fraction of the field's; `notes` lengthen the tally's sound. */
const ACCURACY = { minShots: 6, points: 250, line: 0.42, notes: 4 } as const;
const PERFECT = { points: 200, line: 0.49, notes: 3 } as const;
const BANNER_SECS = { wave: 1.6, front: 2.4, mutator: 2 } as const;

function getsNewBunkers(wave: number): boolean {
  return (wave - 1) % NEW_BUNKERS_EVERY === 0;
}

/** Sets up the field for `state.wave`. The cannon, its power-ups and the rift carry over. */
export function spawnWave(state: InvadersState): void {
  state.place = placeOfWave(state.wave);
  state.mutator = pickMutator(state.wave, state.place.isBoss, state.rng, state.lastMutatorId);
  restoreBunkers(state);
  if (getsNewBunkers(state.wave)) buildBunkers(state);
  applyBunkerMutator(state);
  clearWave(state);
  if (state.place.isBoss) spawnBoss(state);
  else spawnFleet(state);

  if (state.mutator === NO_MUTATOR) return;
  const { id, label, blurb } = state.mutator;
  state.lastMutatorId = id;
  state.fx.push({ t: 'flash', text: `${label}\n${blurb}`, secs: BANNER_SECS.mutator });
  state.cue('mutator');
}

function clearWave(state: InvadersState): void {
  state.demons = [];
  state.aliveCount = 0;
  state.boss = null;
  state.escorts = [];
  state.bombs = [];
  state.shots = [];
  state.drops = [];
  state.stepAcc = 0;
  state.stepNote = 0;
  state.animFrame = 0;
  state.reviveCount = 0;
  state.waveShots = 0;
  state.waveHits = 0;
  state.waveLostLife = false;
  state.waveLostChunk = false;
  state.bombTimer = state.bombEvery;
}

/** Pays for the wave just won, still under its mutator, and begins the next. */
export function nextWave(state: InvadersState): void {
  state.addScore(INVADER_TUNING.waveClearBonus);
  const notes = 1 + payAccuracy(state) + payPerfect(state);
  state.cue('tally', notes);
  state.wave++;
  announceWave(state);
  spawnWave(state);
}

/** Returns the notes that it adds to the tally. Piercing shots can take the ratio above 1. */
function payAccuracy(state: InvadersState): number {
  if (state.waveShots < ACCURACY.minShots) return 0;
  const ratio = state.waveHits / state.waveShots;
  const bonus = Math.round(ACCURACY.points * ratio);
  if (bonus === 0) return 0;
  state.addScore(bonus);
  const text = `ACCURACY ${Math.round(100 * ratio)}%  +${bonus}`;
  state.fx.push({ t: 'popup', x: state.w / 2, y: ACCURACY.line * state.h, text, color: EYE_COLOR });
  return Math.round(ACCURACY.notes * ratio);
}

/** Returns the notes that it adds to the tally. */
function payPerfect(state: InvadersState): number {
  if (state.waveLostLife || state.waveLostChunk) return 0;
  state.addScore(PERFECT.points);
  const text = `PERFECT  +${PERFECT.points}`;
  state.fx.push({ t: 'popup', x: state.w / 2, y: PERFECT.line * state.h, text, color: ARCADE_PALETTE.green });
  return PERFECT.notes;
}

function announceWave(state: InvadersState): void {
  const { wave } = state;
  const { def, cycle, waveInFront } = placeOfWave(wave);
  if (waveInFront === 1) {
    const lap = cycle > 0 ? `  ·  LAP ${cycle + 1}` : '';
    state.fx.push({ t: 'flash', text: `${def.name}${lap}`, secs: BANNER_SECS.front });
    state.cue('frontEnter');
    return;
  }
  const restored = getsNewBunkers(wave) ? ' — BUNKERS RESTORED' : '';
  state.fx.push({ t: 'flash', text: `WAVE ${wave}${restored}`, secs: BANNER_SECS.wave });
  state.cue('waveClear', wave);
}
