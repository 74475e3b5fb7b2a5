export interface MachineDef {
  readonly id: string;
  readonly name: string;
  readonly blurb: string;
  readonly color: number;
  /** Each from 1 to 5. */
  readonly stats: { readonly speed: number; readonly accel: number; readonly weight: number };
}

/** In the order of the select screen; the first is the default. */
export const RACER_MACHINES: readonly [MachineDef, ...MachineDef[]] = [
  {
    id: 'stockwork',
    name: 'STOCKWORK',
    blurb: 'Yard-standard. Good at all of it, best at none.',
    color: 0x4a90d9,
    stats: { speed: 3, accel: 3, weight: 3 },
  },
  {
    id: 'thin_whistle',
    name: 'THIN WHISTLE',
    blurb: 'Fastest thing on the deck. Anything that touches you wins.',
    color: 0x6ad8e8,
    stats: { speed: 5, accel: 3, weight: 1 },
  },
  {
    id: 'kickplate',
    name: 'KICKPLATE',
    blurb: 'Off the line before the lights finish. Runs out of road.',
    color: 0xffb040,
    stats: { speed: 2, accel: 5, weight: 2 },
  },
  {
    id: 'slaghammer',
    name: 'SLAGHAMMER',
    blurb: 'Slow, wide, and the last one still running.',
    color: 0xd85a4a,
    stats: { speed: 2, accel: 2, weight: 5 },
  },
  {
    id: 'cinder_moth',
    name: 'CINDER MOTH',
    blurb: 'Quick everywhere and built out of nothing.',
    color: 0xc07ae0,
    stats: { speed: 4, accel: 4, weight: 1 },
  },
  {
    id: 'drayhorse',
    name: 'DRAYHORSE',
    blurb: 'Takes a lap to wind up, then it will not be moved.',
    color: 0x8aca6a,
    stats: { speed: 4, accel: 1, weight: 4 },
  },
];

/** `x` runs forward in nose lengths, `y` to the right in half widths. */
export interface HullPoint {
  readonly x: number;
  readonly y: number;
}

export type HullOutline = readonly HullPoint[];

export const HULL_POINTS = 7;

/** The nose, down the right side to the tail, and back up the left side. */
export function mirrorHull(...side: readonly (readonly [x: number, y: number])[]): HullOutline {
  const right = side.map(([x, y]) => ({ x, y }));
  return [{ x: 1, y: 0 }, ...right, ...right.toReversed().map(({ x, y }) => ({ x, y: -y }))];
}

export const DEFAULT_HULL = mirrorHull([0.32, 0.6], [-0.28, 1], [-0.7, 0.58]);

export const HULL_OUTLINES: Readonly<Record<string, HullOutline>> = {
  stockwork: DEFAULT_HULL,
  thin_whistle: mirrorHull([0.5, 0.4], [-0.5, 1], [-0.68, 0.3]),
  kickplate: mirrorHull([0.66, 0.8], [0.05, 1], [-0.55, 0.9]),
  slaghammer: mirrorHull([0.78, 1], [-0.05, 0.94], [-0.72, 0.78]),
  cinder_moth: mirrorHull([0.05, 0.66], [-0.62, 1], [-0.72, 0.26]),
  drayhorse: mirrorHull([0.52, 0.72], [-0.15, 1], [-0.85, 0.95]),
};

export interface RivalDef {
  readonly name: string;
  readonly color: number;
  /** Added to the fraction of top speed that the rival aims for. */
  readonly skill: number;
  /** How readily the rival rams the player. */
  readonly aggr: number;
  readonly machineId: string;
}

/** In grid order, which also breaks ties in the standings. */
export const RACER_RIVALS: readonly RivalDef[] = [
  { name: 'CRIMSON', color: 0xff4444, skill: 0.16, aggr: 0.3, machineId: 'slaghammer' },
  { name: 'AURUM', color: 0xffe04a, skill: 0.14, aggr: 0.06, machineId: 'thin_whistle' },
  { name: 'EMBER', color: 0xffa040, skill: 0.12, aggr: 0.22, machineId: 'drayhorse' },
  { name: 'VERDANT', color: 0x40d060, skill: 0.09, aggr: 0.1, machineId: 'stockwork' },
  { name: 'AZURE', color: 0x40c8d8, skill: 0.07, aggr: 0.04, machineId: 'cinder_moth' },
  { name: 'VIOLET', color: 0x9b59b6, skill: 0.05, aggr: 0.14, machineId: 'kickplate' },
  { name: 'FUCHSIA', color: 0xd645b8, skill: 0.02, aggr: 0.02, machineId: 'stockwork' },
];
