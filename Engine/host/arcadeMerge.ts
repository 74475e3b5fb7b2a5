import { own } from '../own';
import type { ArcadeFile, ArcadeScoreEntry, SharksState } from './arcadeFile';
import { best, currentGameId, isDeck, STARTER_DECK } from './arcadeRecord';
import { count, flag, listOf, mapOf, numbersByName, orNull, record, text, texts } from './shape';

const scoreEntry = record<ArcadeScoreEntry>(
  { score: count, player: orNull(text), saveLabel: orNull(text), timestamp: text },
  ['score'],
);

const mergeShape = record(
  {
    scores: mapOf(listOf(scoreEntry)),
    sharks: record<Partial<SharksState>>({ collection: mapOf(count), deck: texts, starterGranted: flag }),
    stats: orNull(mapOf(numbersByName)),
  },
  ['scores', 'sharks'],
);

/**
 * The record to write after the server has merged `sent`; null when the response is damaged. A merge only adds: where
 * the response has less than the device, the device's part stays.
 */
export function mergedArcade(sent: ArcadeFile, merge: unknown): ArcadeFile | null {
  if (!mergeShape.fits(merge)) return null;
  const { sharks, stats } = merge;
  const collection = join(sent.sharks.collection, sharks.collection, Math.max);
  // Whoever owns the starters must not be given them again, even if the server has no deck.
  const decks = [sharks.deck, sent.sharks.deck, STARTER_DECK];
  const deck = decks.find((cards) => isDeck(cards, { collection })) ?? [];
  const scores = { ...sent.scores };
  for (const [id, board] of Object.entries(merge.scores)) {
    const gameId = currentGameId(id);
    scores[gameId] = joinBoards(own(scores, gameId) ?? [], board);
  }
  return {
    scores,
    sharks: { collection, deck, starterGranted: sent.sharks.starterGranted || deck.length > 0 },
    stats: join(sent.stats, stats, (ours, theirs) => join(ours, theirs, Math.max)),
  };
}

/** Both maps' entries; `choose` decides where both have one. */
function join<T>(
  ours: Readonly<Record<string, T>>,
  theirs: Readonly<Record<string, T>> | null | undefined,
  choose: (ours: T, theirs: T) => T,
): Readonly<Record<string, T>> {
  const joined = { ...ours };
  for (const [name, value] of Object.entries(theirs ?? {})) {
    const known = own(ours, name);
    joined[name] = known === undefined ? value : choose(known, value);
  }
  return joined;
}

/** A score that is on both boards counts once, even if the server has changed its other fields. */
function joinBoards(
  ours: readonly ArcadeScoreEntry[],
  theirs: readonly ArcadeScoreEntry[],
): readonly ArcadeScoreEntry[] {
  const scores = theirs.map(({ score }) => score);
  const missing = ours.filter(({ score }) => {
    const place = scores.indexOf(score);
    if (place >= 0) scores.splice(place, 1);
    return place < 0;
  });
  return best([...theirs, ...missing]);
}
