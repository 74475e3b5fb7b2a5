import { clamp, type Point } from '../../../frame/maths';

/** Something for the view to show, in pixels of the field. */
export type InvaderFx =
  | ({ readonly t: 'muzzle' | 'ricochet' | 'wreck' } & Point)
  | ({ readonly t: 'shards'; readonly n: number; readonly color: number } & Point)
  | ({ readonly t: 'popup'; readonly text: string; readonly color: number } & Point)
  | ({ readonly t: 'ring'; readonly color: number } & Point)
  | { readonly t: 'shake'; readonly amount: number }
  | { readonly t: 'flash'; readonly text: string; readonly secs: number };

/** Every sound cue with its arguments. */
export interface CueArgs {
  march: [step: number, notes: readonly number[], interval: number, dread: number];
  lastOne: [step: number, notes: readonly number[], interval: number];
  fire: [pan: number];
  fireTwin: [pan: number];
  kill: [points: number, pan: number];
  armour: [pan: number];
  ricochet: [pan: number];
  bombDrop: [pan: number, heavy: boolean];
  bombFall: [depth: number, pan: number, heavy: boolean];
  bombShot: [pan: number];
  bunkerChunk: [integrity: number, pan: number];
  bunkerGone: [pan: number];
  shellBlast: [pan: number];
  riftWarble: [progress: number];
  riftKill: [pan: number];
  drop: [pan: number];
  grab: [pan: number];
  expire: [];
  nova: [];
  patch: [];
  wardBreak: [];
  revive: [pan: number];
  bossEnter: [];
  bossHit: [open: boolean, pan: number];
  bossOpen: [];
  bossShut: [];
  bossDeath: [];
  playerDeath: [];
  waveClear: [wave: number];
  frontEnter: [];
  extraLife: [];
  tally: [count: number];
  mutator: [];
  gameOver: [];
}

export type CueName = keyof CueArgs;

/** A happening that can be heard. `gameOver` is the last one of a run. */
export interface InvaderCue<Name extends CueName = CueName> {
  readonly t: 'cue';
  readonly name: Name;
  readonly args: CueArgs[Name];
}

export type InvaderEvent = InvaderFx | InvaderCue;

const EDGE_PAN = 0.7;

/** The stereo position of a point of the field. */
export function panOfX(x: number, width: number): number {
  return width <= 0 ? 0 : clamp(((x / width) * 2 - 1) * EDGE_PAN, -1, 1);
}
