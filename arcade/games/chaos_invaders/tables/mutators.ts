import { pick, type RandomSource } from '../../../frame/random';

/** A change of the rules for one wave. An absent field changes nothing. */
export interface InvaderMutator {
  readonly id: string;
  readonly label: string;
  readonly blurb: string;
  /** A factor on every award of the wave. */
  readonly pay: number;
  /** A factor on the time between march steps. */
  readonly march?: number;
  /** A factor on the time between the fleet's bombs. */
  readonly bombEvery?: number;
  /** A factor on the descent at an edge. */
  readonly drop?: number;
  /** Added to the hit points of every demon. */
  readonly hp?: number;
  /** Added to the cap on bombs in the air. */
  readonly bombMax?: number;
  /** A factor on the hit points of the bunkers' chunks; 0 removes the bunkers. */
  readonly bunkerHp?: number;
  /** A factor on the time between rifts. */
  readonly rift?: number;
  readonly dark?: boolean;
  /** Two shots may be in the air. */
  readonly twin?: boolean;
  /** A factor on the fall speed of bombs. */
  readonly bombSpeed?: number;
  /** How many of the formation's bottom rows are left out. */
  readonly cull?: number;
}

export const NO_MUTATOR: InvaderMutator = { id: 'none', label: '', blurb: '', pay: 1 };

export const MUTATORS: readonly InvaderMutator[] = [
  {
    id: 'double_time',
    label: 'DOUBLE-TIME',
    blurb: 'they march fast and drop little',
    pay: 1.25,
    march: 0.62,
    bombEvery: 1.5,
  },
  {
    id: 'held_breath',
    label: 'HELD BREATH',
    blurb: 'almost nothing falls — but they come down hard',
    pay: 1.2,
    bombEvery: 2,
    drop: 1.7,
  },
  {
    id: 'carapace',
    label: 'CARAPACE',
    blurb: 'everything takes one more hit, and moves like it',
    pay: 1.4,
    hp: 1,
    march: 1.35,
  },
  {
    id: 'hail',
    label: 'HAIL',
    blurb: 'the sky fills up, and the ranks barely move',
    pay: 1.5,
    bombMax: 3,
    bombEvery: 0.7,
    march: 1.5,
  },
  {
    id: 'no_cover',
    label: 'NO COVER',
    blurb: 'no bunkers — nothing between you and it',
    pay: 1.6,
    bunkerHp: 0,
  },
  { id: 'brittle', label: 'BRITTLE LINE', blurb: 'the wall is paper this wave', pay: 1.25, bunkerHp: 0.34 },
  { id: 'rift_storm', label: 'RIFT STORM', blurb: 'the tear will not close', pay: 0.9, rift: 0.3 },
  { id: 'the_dark', label: 'THE DARK', blurb: 'the field goes unlit', pay: 1.35, dark: true },
  { id: 'twin_issue', label: 'TWIN ISSUE', blurb: 'two in the air, all wave', pay: 0.8, twin: true },
  {
    id: 'heavy_air',
    label: 'HEAVY AIR',
    blurb: 'fewer, faster, and they hit like they meant it',
    pay: 1.2,
    bombSpeed: 1.45,
    bombMax: -1,
  },
  {
    id: 'slow_ordnance',
    label: 'SLOW ORDNANCE',
    blurb: 'more of it, and all of it drifting',
    pay: 1.15,
    bombSpeed: 0.7,
    bombEvery: 0.75,
  },
  { id: 'thin_ranks', label: 'THIN RANKS', blurb: 'a rank short — and quick with it', pay: 1, cull: 1 },
];

const FIRST_MUTATED_WAVE = 3;

/** Never the same mutator twice in a row. */
export function pickMutator(
  wave: number,
  isBoss: boolean,
  random: RandomSource,
  lastId: string,
): InvaderMutator {
  if (isBoss || wave < FIRST_MUTATED_WAVE) return NO_MUTATOR;
  const candidates = MUTATORS.filter(({ id }) => id !== lastId);
  return pick(candidates, random);
}
