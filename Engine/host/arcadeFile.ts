/** The player's arcade record. It belongs to the device, not to one game. */
export interface ArcadeFile {
  readonly scores: ArcadeScores;
  readonly sharks: SharksState;
  /** Game id to the best value of each of its statistics; higher is better. */
  readonly stats: Readonly<Record<string, ArcadeStats>>;
}

/** Game id to its ten best, the highest first. */
export type ArcadeScores = Readonly<Record<string, readonly ArcadeScoreEntry[]>>;
export type ArcadeStats = Readonly<Record<string, number>>;

export interface ArcadeScoreEntry {
  readonly score: number;
  readonly player: string | null;
  readonly saveLabel: string | null;
  readonly timestamp: string;
}

/** The card game's cards. */
export interface SharksState {
  /** Card id to copies owned. */
  readonly collection: Readonly<Record<string, number>>;
  /** Twenty cards once the starters have been given. */
  readonly deck: readonly string[];
  readonly starterGranted: boolean;
}
