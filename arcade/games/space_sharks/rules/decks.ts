import { at } from '../../../frame/lists';
import { clamp } from '../../../frame/maths';
import { type RandomSource, shuffleBag } from '../../../frame/random';
import {
  cardOf,
  isCard,
  SHARK_CARDS,
  SHARKS_DECK_SIZE,
  SHARKS_MAX_COPIES,
  type SharkCardRecord,
  strengthOf,
} from '../tables';

/** Copies owned, by card id. */
export type Collection = Readonly<Record<string, number>>;

/** The share of a rival's deck that is neither starters nor Evo-Sharks. */
const PLAIN_SHARE = { perWave: 0.2, most: 0.6 };
/** From this wave on, the plain cards come from the strongest few. */
const STRONGEST_PLAIN = { fromWave: 5, cards: 6 };
const EVO_TIERS = [
  { fromWave: 4, count: 3, maxCost: 1 },
  { fromWave: 6, count: 4, maxCost: 2 },
  { fromWave: 7, count: 5, maxCost: 3 },
];

export function shuffleCards(list: readonly string[], rand: RandomSource): string[] {
  return shuffleBag(list, rand);
}

export const copiesIn = (deck: readonly string[], id: string) => deck.filter((card) => card === id).length;
export const copyLimit = (collection: Collection, id: string) =>
  Math.min(SHARKS_MAX_COPIES, collection[id] ?? 0);

export function isDeckValid(deck: readonly string[], collection: Collection): boolean {
  return (
    deck.length === SHARKS_DECK_SIZE &&
    deck.every((id) => isCard(id) && copiesIn(deck, id) <= copyLimit(collection, id))
  );
}

/** The order of the cards does not count. */
export function isSameDeck(a: readonly string[], b: readonly string[]): boolean {
  return a.length === b.length && a.every((id) => copiesIn(a, id) === copiesIn(b, id));
}

/** The owned cards by attribute, then from the cheapest and weakest up. */
export function ownedCards(collection: Collection): SharkCardRecord[] {
  return Object.keys(collection)
    .filter((id) => isCard(id) && copyLimit(collection, id) > 0)
    .map(cardOf)
    .sort(
      (a, b) =>
        a.attribute.localeCompare(b.attribute) ||
        a.evoCost - b.evoCost ||
        a.attack + a.defense - (b.attack + b.defense),
    );
}

/** Deals round and round a shuffled pool, so a small pool gives fewer than `count` cards. */
export function pickCards(pool: readonly SharkCardRecord[], count: number, rand: RandomSource): string[] {
  const ids = shuffleBag(pool, rand).map(({ id }) => id);
  const length = Math.min(count, ids.length * SHARKS_MAX_COPIES);
  return Array.from({ length }, (_, i) => at(ids, i % ids.length));
}

export function rivalDeck(wave: number, rand: RandomSource): string[] {
  const cards = Object.values(SHARK_CARDS);
  const starters = cards.filter(({ starter }) => starter);

  const plain = cards
    .filter(({ starter, evoCost }) => !starter && evoCost === 0)
    .sort((a, b) => strengthOf(b) - strengthOf(a));
  const plainPool = wave >= STRONGEST_PLAIN.fromWave ? plain.slice(0, STRONGEST_PLAIN.cards) : plain;
  const plainShare = clamp((wave - 1) * PLAIN_SHARE.perWave, 0, PLAIN_SHARE.most);

  const { count = 0, maxCost = 1 } = EVO_TIERS.findLast(({ fromWave }) => wave >= fromWave) ?? {};
  const evoPool = cards
    .filter(({ evoCost }) => evoCost > 0 && evoCost <= maxCost)
    .sort((a, b) => a.evoCost - b.evoCost);

  const picked = [
    ...pickCards(evoPool, count, rand),
    ...pickCards(plainPool, Math.round(SHARKS_DECK_SIZE * plainShare), rand),
    ...pickCards(starters, SHARKS_DECK_SIZE, rand),
  ];
  return shuffleCards(picked.slice(0, SHARKS_DECK_SIZE), rand);
}
