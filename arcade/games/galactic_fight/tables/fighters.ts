import type { FightFeature } from './bodies';

/** A rival's special behaviour; the rules for each are in `rules/rival.ts` and `rules/combat.ts`. */
export type FightQuirk =
  'dash' | 'airRaider' | 'counterAttack' | 'parry' | 'whiffPunish' | 'backdash' | 'armor' | 'rage';

export interface FighterSpec {
  readonly name: string;
  readonly skin: number;
  readonly accent: number;
  readonly feature: FightFeature;
  readonly scale: number;
  /** Health on the first lap. */
  readonly hp: number;
  /** Multiplies the walking speed. */
  readonly walk: number;
  readonly reachMul: number;
  readonly dmgMul: number;
  /** An id of `FIGHT_AI_PROFILES`. */
  readonly aiProfile: string;
  /** Never acts for the player, whichever fighter is picked. */
  readonly quirk: FightQuirk;
  /** A name of `FIGHT_VENUES`: where this rival is fought. */
  readonly venue: string;
}

export const FIGHT_PLAYER: FighterSpec = {
  name: 'Sephir',
  skin: 0x2f3a58,
  accent: 0x6aa9e0,
  feature: 'sephir',
  scale: 1,
  hp: 100,
  walk: 1,
  reachMul: 1,
  dmgMul: 1,
  aiProfile: 'balanced',
  quirk: 'dash',
  venue: 'Meyn-Sephir',
};

/** In ladder order. */
export const FIGHT_RIVALS: readonly [FighterSpec, ...FighterSpec[]] = [
  {
    name: 'Gob',
    skin: 0x43473a,
    accent: 0xe0c05a,
    feature: 'ears',
    scale: 0.82,
    hp: 85,
    walk: 1.3,
    reachMul: 0.86,
    dmgMul: 0.85,
    aiProfile: 'rushdown',
    quirk: 'dash',
    venue: 'Rath',
  },
  {
    name: 'Mudgin',
    skin: 0x6a4a5e,
    accent: 0xe8d060,
    feature: 'mudgin',
    scale: 0.9,
    hp: 78,
    walk: 1.35,
    reachMul: 0.84,
    dmgMul: 0.8,
    aiProfile: 'hopper',
    quirk: 'airRaider',
    venue: 'Maalarssa',
  },
  {
    name: 'Trob',
    skin: 0x3b4a3f,
    accent: 0x7bd88f,
    feature: 'tusks',
    scale: 1.12,
    hp: 115,
    walk: 0.85,
    reachMul: 1.04,
    dmgMul: 1.1,
    aiProfile: 'bruiser',
    quirk: 'counterAttack',
    venue: 'Sepulchre',
  },
  {
    name: 'Korribak',
    skin: 0x7a2b28,
    accent: 0xff7a4d,
    feature: 'tendrils',
    scale: 1,
    hp: 95,
    walk: 1.1,
    reachMul: 1,
    dmgMul: 0.95,
    aiProfile: 'counter',
    quirk: 'parry',
    venue: 'Korribak Prime',
  },
  {
    name: 'Orc',
    skin: 0x6a8a44,
    accent: 0xd05555,
    feature: 'jaw',
    scale: 1.05,
    hp: 100,
    walk: 1,
    reachMul: 1,
    dmgMul: 1,
    aiProfile: 'balanced',
    quirk: 'whiffPunish',
    venue: 'Terranova Prime',
  },
  {
    name: 'Primok',
    skin: 0x4a4038,
    accent: 0xc99a4a,
    feature: 'crest',
    scale: 1.1,
    hp: 105,
    walk: 0.9,
    reachMul: 1.13,
    dmgMul: 1,
    aiProfile: 'zoner',
    quirk: 'backdash',
    venue: "Ceta'Canaashen",
  },
  {
    name: 'Glut',
    skin: 0xa8607e,
    accent: 0xf0c060,
    feature: 'glut',
    scale: 1.22,
    hp: 130,
    walk: 0.72,
    reachMul: 0.95,
    dmgMul: 1.05,
    aiProfile: 'turtle',
    quirk: 'armor',
    venue: 'Lodestone Station',
  },
  {
    name: 'Dizozuv',
    skin: 0x5b5346,
    accent: 0xe0a15a,
    feature: 'horn',
    scale: 1.18,
    hp: 125,
    walk: 0.78,
    reachMul: 1.15,
    dmgMul: 1.2,
    aiProfile: 'bruiser',
    quirk: 'rage',
    venue: 'Meyn-Sephir',
  },
];

/** Everyone on the select screen. A rival can be picked once it has been beaten. */
export const FIGHT_ROSTER: readonly FighterSpec[] = [FIGHT_PLAYER, ...FIGHT_RIVALS];

/** The rival who follows `wins` won matches. The ladder starts over after its last rival. */
export function rivalAt(wins: number): FighterSpec {
  return FIGHT_RIVALS[wins % FIGHT_RIVALS.length] ?? FIGHT_RIVALS[0];
}
