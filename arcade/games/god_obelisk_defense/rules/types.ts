import type { Point } from '../../../frame/maths';
import type { BranchId, CasteId, TargetMode } from '../tables/castes';
import type { FoeType } from '../tables/foes';

export type Phase = 'build' | 'wave' | 'boon' | 'over';

export interface GodTower {
  readonly cx: number;
  readonly cy: number;
  readonly type: CasteId;
  level: number;
  branch: BranchId | null;
  /** Seconds until it may fire. */
  cooldown: number;
  /** Shards paid for building and upgrading it. */
  invested: number;
  target: TargetMode;
  /** The clock time at which its stone-lock ends. */
  lockedUntil: number;
  readonly ley: boolean;
  /** Seconds of muzzle glow left. */
  flash: number;
}

export interface GodFoe {
  readonly id: number;
  readonly type: FoeType;
  readonly lane: number;
  hp: number;
  readonly maxHp: number;
  /** Tiles walked along its lane. */
  progress: number;
  /** The clock time at which its slow ends. */
  slowUntil: number;
  plates: number;
  /** A sideways offset from -1 to 1, for drawing only. */
  readonly jitter: number;
  /** Seconds until its trait acts. */
  traitCd: number;
  /** Seconds until a boss's shock. */
  traitCd2: number;
  /** Born from a split. */
  readonly spawned: boolean;
  /** Seconds of hit flash left. */
  hitFlash: number;
  pos: Point;
}

interface Aimed extends Point {
  readonly tx: number;
  readonly ty: number;
}

export type GodEvent = Readonly<
  | ({ k: 'spawn'; type: FoeType } & Point)
  | ({ k: 'fire'; tower: CasteId; level: number; splash: number } & Aimed)
  | ({ k: 'hit'; plated: boolean } & Point)
  | ({ k: 'plate'; off: boolean } & Point)
  | ({ k: 'kill'; type: FoeType; reward: number } & Point)
  | ({ k: 'leak'; amount: number } & Point)
  | ({ k: 'blink' } & Aimed)
  | ({ k: 'lock' | 'heal' | 'pulseRing' | 'branch' | 'sell' } & Point)
  | ({ k: 'build'; tower: CasteId } & Point)
  | ({ k: 'upgrade'; level: number } & Point)
  | { k: 'mend' | 'shake'; amount: number }
  | { k: 'waveStart'; n: number; boss: boolean; elite: boolean }
  | { k: 'waveClear'; n: number; clean: boolean; bonus: number }
  | { k: 'boonTake'; pact: boolean }
  | { k: 'banner'; text: string; secs: number }
  | { k: 'boonOffer' | 'over' }
>;
