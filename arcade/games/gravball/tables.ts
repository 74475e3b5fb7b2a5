/** A gravity well. Places and distances are fractions of the court, frequencies radians per second. */
export interface WellSpec {
  readonly nx: number;
  readonly ny: number;
  /** The vertical sway. */
  readonly driftAmp: number;
  readonly driftFreq: number;
  /** The circle around (nx, ny). */
  readonly orbitR: number;
  readonly orbitFreq: number;
  readonly phase: number;
  /** Positive pulls, negative pushes. */
  readonly strength: number;
  /** How much the strength breathes. */
  readonly pulseAmp: number;
  readonly pulseFreq: number;
}

/** Halfway between the rails, as a fraction of the height. */
export const COURT_MIDDLE = 0.52;

export function makeWell(spec: Partial<WellSpec>): WellSpec {
  return {
    nx: 0.5,
    ny: COURT_MIDDLE,
    driftAmp: 0,
    driftFreq: 0.5,
    orbitR: 0,
    orbitFreq: 0,
    phase: 0,
    strength: 1,
    pulseAmp: 0,
    pulseFreq: 0,
    ...spec,
  };
}

export interface WellEra {
  /** The number of sets won with which it begins. */
  readonly from: number;
  readonly banner: string | null;
  /** `reach` scales sway and orbits: 0.5 in the era's first set, 1 afterwards. */
  wells(reach: number): readonly WellSpec[];
}

const orbitingPair = (spec: Partial<WellSpec>) => [0, Math.PI].map((phase) => makeWell({ ...spec, phase }));

export const GRAVBALL_WELL_ERAS: readonly [WellEra, ...WellEra[]] = [
  { from: 0, banner: null, wells: (reach) => [makeWell({ driftAmp: 0.15 * reach })] },
  {
    from: 3,
    banner: 'A SECOND WELL OPENS',
    wells: (reach) => orbitingPair({ strength: 0.72, orbitR: 0.16 * reach, orbitFreq: 0.34 }),
  },
  {
    from: 5,
    banner: 'A REPULSOR LIGHTS',
    wells: (reach) => [
      makeWell({ nx: 0.4, ny: 0.46, driftAmp: 0.11 * reach, driftFreq: 0.47 }),
      makeWell({
        nx: 0.64,
        ny: 0.6,
        driftAmp: 0.13 * reach,
        driftFreq: 0.61,
        phase: Math.PI,
        strength: -0.55,
      }),
    ],
  },
  {
    from: 7,
    banner: 'THE WELL BREATHES',
    wells: (reach) => [
      ...orbitingPair({
        strength: 0.9,
        orbitR: 0.13 * reach,
        orbitFreq: 0.4,
        pulseAmp: 0.55,
        pulseFreq: 0.8,
      }),
      makeWell({ strength: -0.42, pulseAmp: 0.7, pulseFreq: 0.55, phase: Math.PI / 2 }),
    ],
  },
];

/** A playing style of the house. They take turns, set by set. */
export interface HouseProfile {
  readonly tag: string;
  readonly speedMul: number;
  readonly leadMul: number;
  readonly wobbleMul: number;
  readonly foresightAdd: number;
  readonly centrePull: number;
}

export const GRAVBALL_HOUSE_PROFILES: readonly HouseProfile[] = [
  { tag: 'over-leads', speedMul: 1, leadMul: 1.75, wobbleMul: 1, foresightAdd: 0, centrePull: 0 },
  { tag: 'holds centre', speedMul: 1.18, leadMul: 0.55, wobbleMul: 0.7, foresightAdd: 0, centrePull: 0.38 },
  { tag: 'reads early', speedMul: 0.86, leadMul: 1, wobbleMul: 0.55, foresightAdd: 0.28, centrePull: 0 },
];

/** `slingshot` and `press` are the most that each bonus pays. */
export const POINTS = { return: 5, whip: 15, goal: 50, slingshot: 60, press: 25, set: 200 } as const;

export const GOALS_PER_SET = 2;

export const SECONDS = { serve: 1, hold: 1.2, whipCooldown: 0.7, banner: 2 } as const;

/** The shard's speed is kept between these multiples of the target speed. */
export const SPEED_BAND = { min: 0.8, max: 1.35 } as const;

/** How far a full press takes the paddle up the court, as a fraction of the width. */
export const PRESS_REACH = 0.17;

/** Gravity goes by the height and speed by the width: on a higher court the wells would trap the shard. */
export const MAX_HEIGHT_PER_WIDTH = 2 / 3;
