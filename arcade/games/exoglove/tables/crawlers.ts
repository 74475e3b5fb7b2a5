/**
 * Defines the playable crawlers and the numbers they start with. The ids in the order list give
 * the type CrawlerId, and the class table is keyed by it, so a new id does not compile until it
 * has a class. The part in BaseStats is what gloveStats copies and the mods then change; the rest
 * of a class stays outside their reach.
 */
export const CRAWLER_ORDER = ['sephir', 'gob', 'trob'] as const;
export type CrawlerId = (typeof CRAWLER_ORDER)[number];

/** The values of a crawler that its glove mods start from. */
export interface BaseStats {
  speed: number;
  /**
   * Seconds between shots, so a smaller value fires faster.
   */
  fireInterval: number;
  /**
   * Per bolt, so a shot with a spread of 3 can deal it three times.
   */
  boltDmg: number;
  /** Extra bodies that a bolt passes. */
  pierce: number;
  /** Bolts per shot. */
  spread: number;
  range: number;
  boltSpeed: number;
  boltRadius: number;
  boltKnock: number;
  punchDmg: number;
  punchKnock: number;
}

/**
 * Read-only, because the class objects are shared by all runs; mods work on the copy that
 * gloveStats makes.
 */
export interface CrawlerClass extends Readonly<BaseStats> {
  readonly id: CrawlerId;
  readonly race: string;
  readonly glove: string;
  readonly blurb: string;
  /**
   * Not part of BaseStats: no glove mod changes it, and a run keeps a maxHull of its own.
   */
  readonly maxHull: number;
  /** Its bolts are drawn in the heavy colour. */
  readonly heavy: boolean;
  /**
   * Names of entries in EXO_SOUNDS.
   */
  readonly fireCue: 'fire' | 'fireSpread' | 'fireHeavy';
  readonly hitCue: 'hitLight' | 'hitNormal' | 'hitHeavy';
  readonly stepPitch: number;
  readonly gloveColor: number;
  /** The glove's radius as a fraction of the body's. */
  readonly gloveScale: number;
  readonly skin: number;
  readonly eye: number;
  readonly body: 'tall' | 'round' | 'broad';
  /** Ratings on its card, 0 to 5. */
  readonly bars: { readonly spd: number; readonly pow: number; readonly hul: number };
}

/**
 * Damage per second, if all bolts hit one target, is boltDmg * spread / fireInterval: about 9 for
 * sephir, 19 for gob and 12 for trob. The bars are written by hand, so a change to a stat does not
 * move them.
 */
export const CRAWLER_CLASSES: Readonly<Record<CrawlerId, CrawlerClass>> = {
  sephir: {
    id: 'sephir',
    race: 'SEPHIR',
    glove: 'ARCLANCE',
    blurb: 'The classic crawler. Arclance bolts punch through one extra body.',
    speed: 4.4,
    maxHull: 100,
    fireInterval: 0.22,
    boltDmg: 2,
    pierce: 1,
    spread: 1,
    range: 99,
    boltSpeed: 14,
    boltRadius: 0.107,
    boltKnock: 0,
    heavy: false,
    punchDmg: 2,
    punchKnock: 1.6,
    fireCue: 'fire',
    hitCue: 'hitNormal',
    stepPitch: 1,
    gloveColor: 0x6ad9ff,
    gloveScale: 0.36,
    skin: 0xd9dcf5,
    eye: 0x1b6fe0,
    body: 'tall',
    bars: { spd: 3, pow: 3, hul: 3 },
  },
  gob: {
    id: 'gob',
    race: 'GOB',
    glove: 'SCATTERVOLT',
    blurb: 'Quick little looter. Scattervolt hoses three pellets — short reach, thin hull.',
    speed: 5.3,
    maxHull: 80,
    fireInterval: 0.16,
    boltDmg: 1,
    pierce: 0,
    spread: 3,
    range: 5.5,
    boltSpeed: 13,
    boltRadius: 0.089,
    boltKnock: 0,
    heavy: false,
    punchDmg: 2,
    punchKnock: 1.6,
    fireCue: 'fireSpread',
    hitCue: 'hitLight',
    stepPitch: 1.5,
    gloveColor: 0xbfff3a,
    gloveScale: 0.36,
    skin: 0x5fd07a,
    eye: 0xffe85c,
    body: 'round',
    bars: { spd: 5, pow: 2, hul: 2 },
  },
  trob: {
    id: 'trob',
    race: 'TROB',
    glove: 'PILEDRIVER',
    blurb: 'Walking bulkhead. Piledriver slugs pierce the whole line and knock it back.',
    speed: 3.6,
    maxHull: 130,
    fireInterval: 0.5,
    boltDmg: 6,
    pierce: 99,
    spread: 1,
    range: 99,
    boltSpeed: 10,
    boltRadius: 0.18,
    boltKnock: 0.9,
    heavy: true,
    punchDmg: 5,
    punchKnock: 2.6,
    fireCue: 'fireHeavy',
    hitCue: 'hitHeavy',
    stepPitch: 0.62,
    gloveColor: 0xffc23a,
    gloveScale: 0.46,
    skin: 0x62a8b8,
    eye: 0xffc23a,
    body: 'broad',
    bars: { spd: 2, pow: 5, hul: 5 },
  },
};
