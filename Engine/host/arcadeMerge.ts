import { own } from '../own';
import type { ArcadeFile, ArcadeScoreEntry, SharksState } from './arcadeFile';
import { flag, listOf, mapOf, number, numbersByName, orNull, record, text, texts } from './shape';

const scoreEntry = record<ArcadeScoreEntry>(
  { score: number, player: orNull(text), saveLabel: orNull(text), timestamp: text },
  ['score'],
);

const mergeShape = record(
  {
    scores: mapOf(listOf(scoreEntry)),
    sharks: record<Partial<SharksState>>({ collection: numbersByName, deck: texts, starterGranted: flag }),
    stats: orNull(mapOf(numbersByName)),
  },
  ['scores', 'sharks'],
);

/**
 * The record to write after the server has merged `sent`; null when the response is damaged. A merge only
 * adds, so a board, statistic or card that the response omits stays as it was.
 */
export function mergedArcade(sent: ArcadeFile, merge: unknown): ArcadeFile | null {
  if (!mergeShape.fits(merge)) return null;
  const stats = { ...sent.stats };
  for (const [gameId, values] of Object.entries(merge.stats ?? {})) {
    stats[gameId] = { ...own(sent.stats, gameId), ...values };
  }
  const collection = { ...sent.sharks.collection, ...merge.sharks.collection };
  return {
    ...merge,
    scores: { ...sent.scores, ...merge.scores },
    sharks: { ...sent.sharks, ...merge.sharks, collection },
    stats,
  };
}
