import { ARCADE_PALETTE } from '../../../frame/palette';

export type BombId = 'bolt' | 'wobbler' | 'shell';
export type DemonId = 'imp' | 'howler' | 'shelled' | 'warden' | 'possessor' | 'spitter';
export type PowerupId = 'twin' | 'pierce' | 'shield' | 'patch' | 'nova';

export interface InvaderDemonKind {
  readonly id: DemonId;
  readonly points: number;
  readonly hp: number;
  readonly color: number;
  readonly shape: DemonId;
  readonly bomb: BombId;
  /** Its relative chance of dropping the fleet's next bomb. */
  readonly bombWeight: number;
  /** Shots glance off on every other march step. */
  readonly guards?: boolean;
  /** Seconds that it takes to drag a fallen demon back to life. */
  readonly reviveSec?: number;
}

function demon(id: DemonId, stats: Omit<InvaderDemonKind, 'id' | 'shape'>): InvaderDemonKind {
  return { id, shape: id, ...stats };
}

export const INVADER_DEMONS: Readonly<Record<DemonId, InvaderDemonKind>> = {
  imp: demon('imp', { points: 10, hp: 1, color: 0xd645b8, bomb: 'bolt', bombWeight: 1 }),
  howler: demon('howler', { points: 30, hp: 1, color: ARCADE_PALETTE.purple, bomb: 'bolt', bombWeight: 1.3 }),
  shelled: demon('shelled', { points: 60, hp: 2, color: 0xd8cfae, bomb: 'bolt', bombWeight: 0.7 }),
  warden: demon('warden', {
    points: 90,
    hp: 3,
    color: 0x4adcff,
    bomb: 'bolt',
    bombWeight: 0.5,
    guards: true,
  }),
  possessor: demon('possessor', {
    points: 120,
    hp: 2,
    color: 0x7bd44a,
    bomb: 'wobbler',
    bombWeight: 0.8,
    reviveSec: 4.5,
  }),
  spitter: demon('spitter', { points: 75, hp: 1, color: 0xff7a44, bomb: 'shell', bombWeight: 1.1 }),
};

export interface InvaderBombKind {
  readonly id: BombId;
  /** A factor on the fall speed. */
  readonly speed: number;
  readonly color: number;
  /** The sideways amplitude, in cells. */
  readonly wobble: number;
  /** Radians of wobble per 0.9 cell of fall. */
  readonly wobbleHz: number;
  /** The radius of its damage to a bunker, in chunks. */
  readonly blast: number;
  /** It can be shot down. */
  readonly fragile: boolean;
}

export const INVADER_BOMBS: Readonly<Record<BombId, InvaderBombKind>> = {
  bolt: { id: 'bolt', speed: 1, color: 0xd645b8, wobble: 0, wobbleHz: 0, blast: 0, fragile: false },
  wobbler: {
    id: 'wobbler',
    speed: 0.82,
    color: 0x7bd44a,
    wobble: 0.55,
    wobbleHz: 2.4,
    blast: 0,
    fragile: true,
  },
  shell: { id: 'shell', speed: 0.66, color: 0xff7a44, wobble: 0, wobbleHz: 0, blast: 1, fragile: true },
};

export interface InvaderPowerup {
  readonly id: PowerupId;
  readonly label: string;
  readonly color: number;
  /** 0 for those that act at once. */
  readonly secs: number;
}

export const INVADER_POWERUPS: Readonly<Record<PowerupId, InvaderPowerup>> = {
  twin: { id: 'twin', label: 'TWIN', color: ARCADE_PALETTE.blue, secs: 12 },
  pierce: { id: 'pierce', label: 'PIERCE', color: ARCADE_PALETTE.gold, secs: 10 },
  shield: { id: 'shield', label: 'WARD', color: 0x4adcff, secs: 0 },
  patch: { id: 'patch', label: 'PATCH', color: ARCADE_PALETTE.green, secs: 0 },
  nova: { id: 'nova', label: 'NOVA', color: ARCADE_PALETTE.red, secs: 0 },
};

/** In the order in which a random draw picks them. */
export const POWERUP_IDS: readonly PowerupId[] = ['twin', 'pierce', 'shield', 'patch', 'nova'];

export const ESCORT_COLOR = 0xffb0e8;
/** The glow of a demon's eyes, and of everything else that says "shoot here". */
export const EYE_COLOR = 0xffe08a;
