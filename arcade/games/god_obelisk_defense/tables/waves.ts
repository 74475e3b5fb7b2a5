/*
 * Turns a wave number and a random source into the list of foes to spawn, and that list into the
 * line that announces it. The kind of wave follows from divisibility alone and decides the count,
 * the pace and the champion at the end. Foe types are drawn by weights that shift from wave to
 * wave; newcomers and champions are then added by rule. Nothing is stored between calls, so the
 * same number and the same random sequence give the same roster. Waves count from 1.
 */
import { drawWeighted, type RandomSource } from '../../../frame/random';
import { FOE_INTRO_LINES, FOE_TYPES, FOES, type FoeType } from './foes';
import { GOD_DEFENSE_TUNING } from './tuning';

const { wave, plating, act } = GOD_DEFENSE_TUNING;
const MIN_WEIGHT = 0.02;
/**
 * Leaves out the champions, so neither the draw nor introTypes can yield one.
 */
const WEIGHTED_TYPES = FOE_TYPES.filter((type) => FOES[type].weight > 0);

/** One foe of a roster. */
export interface WaveEntry {
  readonly type: FoeType;
  readonly plates: number;
}

export interface FoeCount {
  readonly type: FoeType;
  readonly count: number;
}

export const isBossWave = (n: number) => n % wave.bossEvery === 0;
/**
 * Boss waves take precedence: 20 is divisible by 4 but is no swarm. As 20 is also the first number
 * divisible by both 4 and 5, a wave is never swarm and elite at once.
 */
export const isSwarmWave = (n: number) => !isBossWave(n) && n % wave.swarmEvery === 0;
export const isEliteWave = (n: number) => !isBossWave(n) && n % wave.eliteEvery === 0;
/**
 * Without the first test wave 0 would count, since 0 % 5 is 0.
 */
export const isActWave = (n: number) => n > 0 && n % act.everyWaves === 0;

/** Scales the horde's health and the damage of the Pulse alike. */
export function waveHpFactor(n: number): number {
  // 1 in wave 1, 1.12 in wave 2 and about 3.11 in wave 11.
  return wave.hpScale ** (n - 1);
}

export function spawnInterval(n: number): number {
  return isSwarmWave(n) ? wave.swarmSpawnInterval : wave.spawnInterval;
}

export function foeWeights(n: number): { readonly type: FoeType; readonly weight: number }[] {
  return WEIGHTED_TYPES.filter((type) => FOES[type].fromWave <= n).map((type) => {
    const { weight, weightPerWave, fromWave } = FOES[type];
    // Grekin lose 0.02 a wave and reach the floor in wave 50; without it their weight would go on
    // to 0 and below.
    return { type, weight: Math.max(MIN_WEIGHT, weight + weightPerWave * (n - fromWave)) };
  });
}

export function pickFoeType(n: number, rng: RandomSource): FoeType {
  return drawWeighted(foeWeights(n), ({ weight }) => weight, rng)?.type ?? 'grekin';
}

/** The types that first appear in wave `n`. */
export function introTypes(n: number): FoeType[] {
  return WEIGHTED_TYPES.filter((type) => FOES[type].fromWave === n);
}

function entryOf(type: FoeType, extraPlates = 0): WaveEntry {
  // The cap holds for born and added plates together.
  return { type, plates: Math.min(plating.maxPlates, FOES[type].plates + extraPlates) };
}

/** The foes of wave `n` in spawn order. It draws once per foe, and once more for each that may be plated. */
export function buildWaveRoster(n: number, rng: RandomSource): WaveEntry[] {
  // Wave 4 is a swarm: (6 + 8) * 1.35 = 18.9, so 19 foes. Newcomers and champions added below come
  // on top of this length.
  const length = Math.round(
    (wave.baseCount + wave.countPerWave * n) * (isSwarmWave(n) ? wave.swarmCountMul : 1),
  );
  const roster = Array.from({ length }, () => {
    const type = pickFoeType(n, rng);
    // The call to rng stands last so that a grekin or an early wave uses up no number. Moving it
    // forward would shift all later draws of a seeded run.
    const rolled = n >= plating.fromWave && type !== 'grekin' && rng() < plating.chance;
    return entryOf(type, rolled ? plating.rolledPlates : 0);
  });
  // Makes sure that a type announced as new really appears. One added here gets no plate roll and
  // uses no random number.
  for (const type of introTypes(n)) {
    if (!roster.some((entry) => entry.type === type)) roster.push(entryOf(type));
  }
  // Must stay after the newcomers, as the champion closes the wave.
  if (isBossWave(n)) roster.push(entryOf('boss'));
  else if (isEliteWave(n)) roster.push(entryOf('miniboss'));
  return roster;
}

export function countByType(roster: readonly WaveEntry[]): FoeCount[] {
  return FOE_TYPES.map((type) => ({
    type,
    count: roster.filter((entry) => entry.type === type).length,
  })).filter(({ count }) => count > 0);
}

export function waveBriefing(n: number, roster: readonly WaveEntry[]): string {
  const entries = countByType(roster).map(({ type, count }) => `${count} ${FOES[type].label}`);
  const plated = roster.filter(({ plates }) => plates > 0).length;
  if (plated > 0) entries.push(`${plated} plated`);
  const parts = [`Next: ${entries.join(', ')}`];
  if (isSwarmWave(n)) parts.push('RUSH');
  // Types without a line vanish here, as flatMap drops the empty array. Of several newcomers with
  // a line, the first one speaks.
  const [intro] = introTypes(n).flatMap((type) => FOE_INTRO_LINES[type] ?? []);
  // The hint about plating gives way to an introduction, so the line carries at most one hint.
  if (intro) parts.push(intro);
  else if (plated > 0) parts.push('Craftsman prises plating off');
  return parts.join('  ·  ');
}
