import { type Fields, isFields } from '../datalayer/fields';
import { own } from '../own';
import type { NetResult } from './api';
import type { ArcadeFile, ArcadeScoreEntry, ArcadeScores, ArcadeStats, SharksState } from './arcadeFile';
import type { DeviceSaveStore } from './deviceSaveStore';
import { messageOf } from './saveFiles';
import { SerialQueue } from './serialQueue';

const ARCADE_TOP_N = 10;

/** Former ids of renamed games. */
const LEGACY_ARCADE_IDS = {
  snake: 'space_snakes',
  brick_breaker: 'planet_breaker',
  jewels: 'space_jewels',
} as const;

export const currentGameId = (gameId: string): string => own(LEGACY_ARCADE_IDS, gameId) ?? gameId;

export const SHARKS_DECK_SIZE = 20;
/** Also how many of each starter card are given. */
export const SHARKS_MAX_COPIES = 3;
const SHARKS_STARTERS = [
  'puddle_pup',
  'drizzlefin',
  'tidenip',
  'emberpup',
  'sparkfin',
  'cindersnap',
  'sproutfin',
  'mosspup',
  'bramblebite',
  'tallyfin',
  'warp_pup',
];
const SINGLE_STARTERS = ['tallyfin', 'warp_pup'];
export const STARTER_DECK = SHARKS_STARTERS.flatMap((card) =>
  SINGLE_STARTERS.includes(card) ? [card] : [card, card],
);

const NO_CARDS: SharksState = { collection: {}, deck: [], starterGranted: false };

/** Pure, since it is made twice while the server merges the record. */
type Change = (file: ArcadeFile) => ArcadeFile;
type Merge = NetResult<{ readonly arcade: ArcadeFile }>;

/**
 * The arcade's scores, statistics and cards. Changes go through a queue, so that none overwrites another; reads do not
 * wait.
 */
export class ArcadeRecord {
  readonly #storage: DeviceSaveStore;
  readonly #queue = new SerialQueue();
  readonly #merges = new SerialQueue();
  /** The changes since the record was sent to the server; null when no merge is awaited. */
  #sinceSent: Change[] | null = null;

  constructor(storage: DeviceSaveStore) {
    this.#storage = storage;
  }

  async readArcadeFile(): Promise<ArcadeFile> {
    return withoutLegacyIds(arcadeFileFrom(await this.#storage.read('arcade')));
  }

  /** A failed write must not interrupt a game: it resolves to false. */
  async writeArcadeFile(file: unknown): Promise<boolean> {
    try {
      await this.#storage.write('arcade', file);
      return true;
    } catch (error) {
      console.error('[writeArcadeFile] failed:', messageOf(error));
      return false;
    }
  }

  /**
   * Replaces the record with the server's merge of it. Scores and cards do not wait for the server: they are written
   * at once, and added to the merge. Only a second merge waits, since it would already contain some of them.
   */
  mergeWith(askServer: (sent: ArcadeFile) => Promise<Merge>): Promise<Merge> {
    return this.#merges.run(async () => {
      const changes: Change[] = [];
      const sent = await this.#queue.run(() => {
        this.#sinceSent = changes;
        return this.readArcadeFile();
      });
      const response = await askServer(sent);
      return this.#queue.run(async () => {
        this.#sinceSent = null;
        if (!response.ok) return response;
        const arcade = changes.reduce((file, change) => change(file), response.arcade);
        await this.writeArcadeFile(arcade);
        return { ok: true, arcade };
      });
    });
  }

  async readArcadeScores(): Promise<ArcadeScores> {
    return (await this.readArcadeFile()).scores;
  }

  async readArcadeStats(gameId: string): Promise<ArcadeStats> {
    return own((await this.readArcadeFile()).stats, gameId) ?? {};
  }

  async submitArcadeScore(
    gameId: string,
    score: number,
    player?: string | null,
    saveLabel?: string | null,
  ): Promise<ArcadeScores> {
    const entry: ArcadeScoreEntry = {
      score: Math.floor(score),
      player: player ?? null,
      saveLabel: saveLabel ?? null,
      timestamp: new Date().toISOString(),
    };
    const { file } = await this.#change((before) => {
      if (!isName(gameId) || !Number.isFinite(score) || score < 0) return before;
      const board = best([...(own(before.scores, gameId) ?? []), entry]);
      return { ...before, scores: { ...before.scores, [gameId]: board } };
    });
    return file.scores;
  }

  async submitArcadeStat(gameId: string, stat: string, value: number): Promise<ArcadeStats> {
    const { file } = await this.#change((before) => {
      const stats = own(before.stats, gameId) ?? {};
      const stored = own(stats, stat) ?? Number.NEGATIVE_INFINITY;
      if (!isName(gameId) || !isName(stat) || !Number.isFinite(value) || value <= stored) return before;
      return {
        ...before,
        stats: { ...before.stats, [gameId]: { ...stats, [stat]: Math.floor(value) } },
      };
    });
    return own(file.stats, gameId) ?? {};
  }

  /** The first call grants the starter cards. */
  async getSharksState(): Promise<SharksState> {
    const { sharks } = await this.readArcadeFile();
    if (sharks.starterGranted) return sharks;
    const { file } = await this.#change((before) => {
      if (before.sharks.starterGranted) return before;
      const starters = SHARKS_STARTERS.map((itemId) => ({ itemId, qty: SHARKS_MAX_COPIES }));
      const collection = withCards(before.sharks.collection, starters);
      return { ...before, sharks: { collection, deck: STARTER_DECK, starterGranted: true } };
    });
    return file.sharks;
  }

  async saveSharksDeck(deck: readonly string[]): Promise<SharksState> {
    const { file } = await this.#change((before) =>
      isDeck(deck, before.sharks) ? { ...before, sharks: { ...before.sharks, deck: [...deck] } } : before,
    );
    return file.sharks;
  }

  /** False when the cards could not be written. */
  async addSharkCards(
    cards: readonly { readonly itemId?: string; readonly qty?: number }[],
  ): Promise<boolean> {
    const { isWritten } = await this.#change((before) => {
      const collection = withCards(before.sharks.collection, cards);
      return { ...before, sharks: { ...before.sharks, collection } };
    });
    return isWritten;
  }

  /** Writes only if `change` returns a new record. */
  #change(change: Change): Promise<{ readonly file: ArcadeFile; readonly isWritten: boolean }> {
    return this.#queue.run(async () => {
      const before = await this.readArcadeFile();
      const file = change(before);
      const isWritten = file !== before && (await this.writeArcadeFile(file));
      if (isWritten) this.#sinceSent?.push(change);
      return { file, isWritten };
    });
  }
}

const isName = (text: unknown): boolean => typeof text === 'string' && text !== '';

/** The highest first; of equal scores, the one that came first. */
export const best = (entries: readonly ArcadeScoreEntry[]): ArcadeScoreEntry[] =>
  entries.toSorted((a, b) => b.score - a.score).slice(0, ARCADE_TOP_N);

function withCards(
  collection: SharksState['collection'],
  cards: readonly { readonly itemId?: string; readonly qty?: number }[],
): SharksState['collection'] {
  const owned = { ...collection };
  for (const { itemId, qty } of cards) {
    if (typeof itemId !== 'string' || qty === undefined || !Number.isFinite(qty) || qty <= 0) continue;
    owned[itemId] = (own(owned, itemId) ?? 0) + Math.floor(qty);
  }
  return owned;
}

export function isDeck(
  deck: unknown,
  { collection }: Pick<SharksState, 'collection'>,
): deck is SharksState['deck'] {
  if (!Array.isArray(deck) || deck.length !== SHARKS_DECK_SIZE) return false;
  return deck.every((card) => {
    const copies = deck.filter((other) => other === card).length;
    return typeof card === 'string' && copies <= Math.min(SHARKS_MAX_COPIES, own(collection, card) ?? 0);
  });
}

/** Parses the file, dropping invalid parts. The oldest format holds only the boards. */
function arcadeFileFrom(file: unknown): ArcadeFile {
  const record: Fields = isFields(file) ? file : {};
  const { scores, stats, sharks }: Fields = 'scores' in record ? record : { scores: record };
  return {
    scores: mapFields(scores, (board) => (Array.isArray(board) ? board.flatMap(scoreEntryFrom) : undefined)),
    sharks: isFields(sharks) ? sharksFrom(sharks) : NO_CARDS,
    stats: mapFields(stats, numbersIn),
  };
}

function scoreEntryFrom(entry: unknown): ArcadeScoreEntry | [] {
  if (!isFields(entry) || typeof entry.score !== 'number') return [];
  const text = (value: unknown) => (typeof value === 'string' ? value : null);
  const { score, player, saveLabel, timestamp } = entry;
  return { score, player: text(player), saveLabel: text(saveLabel), timestamp: text(timestamp) ?? '' };
}

const sharksFrom = ({ collection, deck, starterGranted }: Fields): SharksState => ({
  collection: numbersIn(collection),
  deck: Array.isArray(deck) ? deck.filter((card) => typeof card === 'string') : [],
  starterGranted: starterGranted === true,
});

const numbersIn = (value: unknown): Record<string, number> =>
  mapFields(value, (inner) => (typeof inner === 'number' ? inner : undefined));

/** Drops the fields that `read` rejects. */
function mapFields<T>(value: unknown, read: (inner: unknown) => T | undefined): Record<string, T> {
  const found: Record<string, T> = {};
  for (const [field, inner] of Object.entries(isFields(value) ? value : {})) {
    const known = read(inner);
    if (known !== undefined) found[field] = known;
  }
  return found;
}

/** Merges boards under a legacy id into those under the current one. */
function withoutLegacyIds(file: ArcadeFile): ArcadeFile {
  const scores = { ...file.scores };
  for (const [oldId, newId] of Object.entries(LEGACY_ARCADE_IDS)) {
    const old = own(scores, oldId);
    if (!old) continue;
    scores[newId] = best([...old, ...(own(scores, newId) ?? [])]);
    delete scores[oldId];
  }
  return { ...file, scores };
}
