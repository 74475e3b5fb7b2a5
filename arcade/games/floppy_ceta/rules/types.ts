export interface Pillar {
  readonly type: 'pillar';
  /** The left edge. */
  x: number;
  /** The top edge of the gap. */
  readonly gapY: number;
  readonly gapH: number;
  scored: boolean;
  /** The whale's closest approach to either lip so far. */
  minClear: number;
  readonly seed: number;
  readonly hull: boolean;
}

export interface Mote {
  readonly type: 'mote';
  x: number;
  readonly y: number;
  taken: boolean;
  readonly phase: number;
}

/** A rock that drifts up and down between the belts. */
export interface Drifter {
  readonly type: 'drifter';
  x: number;
  y: number;
  vy: number;
  readonly r: number;
  readonly seed: number;
  warned: boolean;
}

export type CetaHazard = Pillar | Mote | Drifter;

export interface CetaWorldInput {
  /** A new press in this frame. */
  readonly flap: boolean;
  readonly hold: boolean;
  /** A new sing press in this frame. */
  readonly pulse: boolean;
}

export type DeathCause = 'belt' | 'pillar' | 'drifter';

export type CetaEvent = Readonly<
  | { kind: 'flap'; x: number; y: number }
  | { kind: 'glide'; on: boolean }
  | { kind: 'pillar'; x: number; y: number; skim: boolean; chain: number; gain: number }
  | { kind: 'sector'; index: number; cycle: number; name: string }
  | { kind: 'song_full' }
  | { kind: 'mote'; x: number; y: number; overflow: boolean }
  | { kind: 'pulse'; x: number; y: number }
  | { kind: 'shatter'; x: number; y: number; r: number }
  | { kind: 'drifter_near'; x: number; y: number }
  | { kind: 'death'; x: number; y: number; cause: DeathCause }
  | { kind: 'game_over'; score: number }
>;
