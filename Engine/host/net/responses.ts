import type { RunFlag } from '../../types';

/** What every online call resolves to. The message is a finished sentence for the player. */
export type NetResult<Data extends object = object> = ({ readonly ok: true } & Data) | NetFailure;

export interface NetFailure {
  readonly ok: false;
  readonly code: string;
  readonly message: string;
  /** True when no server was reached. */
  readonly offline: boolean;
  /** The copy on the server that an upload would have replaced. */
  readonly current?: CloudSaveEntry;
}

export interface NetStatus {
  /** Whether there is a server address at all. */
  readonly configured: boolean;
  readonly baseUrl: string;
  readonly signedIn: boolean;
  readonly account: Account | null;
  readonly providers: readonly string[];
  readonly recoveryCodesLeft: number | null;
  /** Null until a request has gone out. */
  readonly reachable: boolean | null;
  readonly lastError: string | null;
}

export interface Account {
  readonly name?: string;
  readonly createdAt?: string;
}

export type Ladder = 'normal' | 'hardcore';

/** Which part of a board to show. */
export interface BoardQuery {
  readonly mode?: Ladder;
  readonly limit?: number;
  /** Only runs that carry all these flags. */
  readonly filter?: readonly RunFlag[];
}

export interface ArcadeBoard {
  readonly id: string;
  readonly gameId: string;
  readonly title?: string;
}

interface BoardRow {
  readonly rank?: number;
  readonly player: string;
  readonly characterName?: string | null;
  readonly saveLabel?: string | null;
  /** Run flags, possibly some that this version does not know. */
  readonly modifiers?: readonly string[];
  readonly isSelf?: boolean;
}

/** The server may omit any field of a board. */

export interface ArcadeBoardView {
  readonly entries?: readonly (BoardRow & { readonly value: number; readonly achievedAt?: string })[];
  /** Null when signed out. */
  readonly me?: {
    /** Null outside the ranked top. */
    readonly rank?: number | null;
    readonly value?: number;
    /** A score that is held for review, and why. */
    readonly flaggedValue?: number | null;
    readonly flagReason?: string | null;
  } | null;
  readonly total?: number;
  readonly maxRanked?: number;
}

export interface SkillBoardSummary {
  readonly skillId: string;
  readonly skillName?: string;
  readonly top?: {
    readonly player: string;
    readonly characterName?: string | null;
    readonly level: number;
    readonly paragon?: number;
  } | null;
  readonly players?: number;
}

export interface SkillBoardView {
  readonly board?: { readonly skillName?: string };
  readonly filtered?: boolean;
  readonly entries?: readonly (BoardRow & { readonly level: number; readonly paragon?: number })[];
  readonly me?: { readonly rank?: number | null; readonly level?: number; readonly paragon?: number } | null;
  readonly total?: number;
  readonly maxRanked?: number;
  readonly maxLevel?: number;
}

export type CountKind = 'item' | 'kill';

export interface CountBoardSummary {
  readonly kind: CountKind;
  readonly entityId: string;
  readonly entityName?: string;
  readonly top?: { readonly player: string; readonly count: number } | null;
  readonly players?: number;
}

export interface CountBoardView {
  readonly board?: { readonly entityName?: string };
  readonly entries?: readonly (BoardRow & { readonly count: number })[];
  readonly me?: { readonly rank?: number | null; readonly count?: number } | null;
  readonly maxRanked?: number;
}

/** The player's own ranks by skill, creature and item id. */
export interface OwnRanks {
  readonly skills?: Readonly<Record<string, number>>;
  readonly kills?: Readonly<Record<string, number>>;
  readonly items?: Readonly<Record<string, number>>;
}

export interface AchievementBoardSummary {
  readonly boardId: string;
  /** Empty for the overall board. */
  readonly category?: string;
  readonly top?: { readonly player: string; readonly points: number } | null;
  readonly players?: number;
  readonly maxPoints?: number;
}

export interface AchievementBoardView {
  readonly board?: { readonly maxPoints?: number };
  readonly entries?: readonly (BoardRow & { readonly points: number; readonly title?: string | null })[];
  readonly me?: { readonly rank?: number | null; readonly points?: number } | null;
}

export interface AchievementRarity {
  readonly id: string;
  readonly pct: number;
}

export interface TitleRow {
  readonly achievementId: string;
  readonly title: string;
  readonly achievementName?: string;
  readonly worn?: boolean;
}

/** The titles that the player has earned, and the one displayed. */
export interface Titles {
  readonly titles: readonly TitleRow[];
  readonly worn: string | null;
}

export interface ScoreReceipt {
  readonly rank?: number | null;
  readonly flagged?: boolean;
}

export interface ProgressReceipt {
  readonly improved?: readonly unknown[];
  readonly skillsFound?: number;
  readonly mode?: string;
  /** Run flags, possibly some that this version does not know. */
  readonly modifiers?: readonly string[];
  /** Problems that the server found in the save, unrelated to the boards. */
  readonly otherFindings?: number;
  readonly countsFound?: number;
  readonly countsImproved?: number;
  readonly achievementPoints?: number;
  readonly achievementsImproved?: number;
}

export type ReportReason = 'name' | 'label' | 'cheating' | 'other';

export interface UploadOptions {
  /** Replaces the copy on the server, even if another device has uploaded it. */
  readonly force?: boolean;
  /** Replaces only the copy with this revision: the player has not seen a newer one. */
  readonly revision?: number;
}

/** One copy of a slot on the server. */
export interface CloudSaveEntry {
  readonly slot: string;
  readonly revision: number;
  readonly saveName?: string | null;
  readonly playerName?: string | null;
  readonly playerLevel?: number | null;
  readonly mode?: Ladder;
  readonly playtime?: number;
  readonly deviceLabel?: string | null;
  readonly updatedAt?: string;
  /** The run has ended: the copy is its memorial and cannot be restored. */
  readonly dead?: boolean;
}
