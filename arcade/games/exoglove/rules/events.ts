import type { CrawlerClass } from '../tables/crawlers';

/** Sounds that are heard the same wherever they happen. */
export type PlainCue =
  | CrawlerClass['fireCue']
  | 'chomp'
  | 'shotFood'
  | 'key'
  | 'unlock'
  | 'cellUp'
  | 'modUp'
  | 'punch'
  | 'parry'
  | 'descend'
  | 'hurt'
  | 'shieldUp'
  | 'shieldBreak'
  | 'heart'
  | 'breath'
  | 'hullAlarm'
  | 'klaxon'
  | 'daemonGone'
  | 'bossRoar'
  | 'bossDie'
  | 'windup'
  | 'slam'
  | 'shieldRaise'
  | 'volleyCharge'
  | 'burrow'
  | 'surface'
  | 'minePlace'
  | 'mineArmed'
  | 'buy'
  | 'denied'
  | 'uiTick'
  | 'clear'
  | 'gameOver';

/** Sounds that come from a point of the level. */
export type PlacedCue =
  | CrawlerClass['hitCue']
  | 'die'
  | 'dieVeteran'
  | 'spawnerDown'
  | 'spawnerHurt'
  | 'sentryFire'
  | 'tickArm'
  | 'boom'
  | 'snatch'
  | 'borerRise'
  | 'borerDive'
  | 'mineTick';

/** Sounds whose pitch follows a number. */
export type PitchedCue = 'treasure' | 'step' | 'streakUp';

/** Positions are in tiles. */
export type ExoEvent =
  | { readonly kind: 'cue'; readonly cue: PlainCue }
  | { readonly kind: 'placedCue'; readonly cue: PlacedCue; readonly x: number; readonly y: number }
  | { readonly kind: 'pitchedCue'; readonly cue: PitchedCue; readonly value: number }
  | {
      readonly kind: 'particles';
      readonly x: number;
      readonly y: number;
      readonly color: number;
      readonly count: number;
      readonly speed: number;
      /** The middle of a spray; null for a burst in all directions. */
      readonly angle: number | null;
    }
  | {
      readonly kind: 'popup';
      readonly x: number;
      readonly y: number;
      readonly text: string;
      readonly color: number;
      readonly size: number;
    }
  | { readonly kind: 'shake'; readonly magnitude: number }
  | { readonly kind: 'overcharge' }
  /** The crawler has arrived on a floor, at the start of the run or through a drop shaft. */
  | { readonly kind: 'floor'; readonly floor: number }
  | { readonly kind: 'gameOver'; readonly score: number };
