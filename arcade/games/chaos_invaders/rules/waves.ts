import { ARCADE_PALETTE } from '../../../frame/palette';
import { placeOfWave } from '../tables/fronts';
import { EYE_COLOR } from '../tables/kinds';
import { NO_MUTATOR, pickMutator } from '../tables/mutators';
import { INVADER_TUNING } from '../tables/tuning';
import { spawnBoss } from './boss';
import { applyBunkerMutator, buildBunkers, restoreBunkers } from './bunkers';
import type { InvadersField } from './field';
import { spawnFleet } from './fleet';

const NEW_BUNKERS_EVERY = 3;
/** `line` is the height of the popup as a fraction of the field's; `notes` lengthen the tally's sound. */
const ACCURACY = { minShots: 6, points: 250, line: 0.42, notes: 4 } as const;
const PERFECT = { points: 200, line: 0.49, notes: 3 } as const;
const BANNER_SECS = { wave: 1.6, front: 2.4, mutator: 2 } as const;

function getsNewBunkers(wave: number): boolean {
  return (wave - 1) % NEW_BUNKERS_EVERY === 0;
}

/** Sets up the field for `field.wave`. The cannon, its power-ups and the rift carry over. */
export function spawnWave(field: InvadersField): void {
  field.place = placeOfWave(field.wave);
  field.mutator = pickMutator(field.wave, field.place.isBoss, field.rng, field.lastMutatorId);
  restoreBunkers(field);
  if (getsNewBunkers(field.wave)) buildBunkers(field);
  applyBunkerMutator(field);
  clearWave(field);
  if (field.place.isBoss) spawnBoss(field);
  else spawnFleet(field);

  if (field.mutator === NO_MUTATOR) return;
  const { id, label, blurb } = field.mutator;
  field.lastMutatorId = id;
  field.fx.push({ t: 'flash', text: `${label}\n${blurb}`, secs: BANNER_SECS.mutator });
  field.cue('mutator');
}

function clearWave(field: InvadersField): void {
  field.demons = [];
  field.aliveCount = 0;
  field.boss = null;
  field.escorts = [];
  field.bombs = [];
  field.shots = [];
  field.drops = [];
  field.stepAcc = 0;
  field.stepNote = 0;
  field.animFrame = 0;
  field.reviveCount = 0;
  field.waveShots = 0;
  field.waveHits = 0;
  field.waveLostLife = false;
  field.waveLostChunk = false;
  field.bombTimer = field.bombEvery;
}

/** Pays for the wave just won, still under its mutator, and begins the next. */
export function nextWave(field: InvadersField): void {
  field.addScore(INVADER_TUNING.waveClearBonus);
  const notes = 1 + payAccuracy(field) + payPerfect(field);
  field.cue('tally', notes);
  field.wave++;
  announceWave(field);
  spawnWave(field);
}

/** Returns the notes that it adds to the tally. Piercing shots can take the ratio above 1. */
function payAccuracy(field: InvadersField): number {
  if (field.waveShots < ACCURACY.minShots) return 0;
  const ratio = field.waveHits / field.waveShots;
  const bonus = Math.round(ACCURACY.points * ratio);
  if (bonus === 0) return 0;
  field.addScore(bonus);
  const text = `ACCURACY ${Math.round(100 * ratio)}%  +${bonus}`;
  field.fx.push({ t: 'popup', x: field.w / 2, y: ACCURACY.line * field.h, text, color: EYE_COLOR });
  return Math.round(ACCURACY.notes * ratio);
}

/** Returns the notes that it adds to the tally. */
function payPerfect(field: InvadersField): number {
  if (field.waveLostLife || field.waveLostChunk) return 0;
  field.addScore(PERFECT.points);
  const text = `PERFECT  +${PERFECT.points}`;
  field.fx.push({ t: 'popup', x: field.w / 2, y: PERFECT.line * field.h, text, color: ARCADE_PALETTE.green });
  return PERFECT.notes;
}

function announceWave(field: InvadersField): void {
  const { wave } = field;
  const { def, cycle, waveInFront } = placeOfWave(wave);
  if (waveInFront === 1) {
    const lap = cycle > 0 ? `  ·  LAP ${cycle + 1}` : '';
    field.fx.push({ t: 'flash', text: `${def.name}${lap}`, secs: BANNER_SECS.front });
    field.cue('frontEnter');
    return;
  }
  const restored = getsNewBunkers(wave) ? ' — BUNKERS RESTORED' : '';
  field.fx.push({ t: 'flash', text: `WAVE ${wave}${restored}`, secs: BANNER_SECS.wave });
  field.cue('waveClear', wave);
}
