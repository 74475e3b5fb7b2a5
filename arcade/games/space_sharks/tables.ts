import sharkItems from '../../../Data/items/shark_card.json';
import type { ItemTemplate, SharkAttribute, SharkCard, SharkCardAbility } from '../../../Engine/types';

export const SHARKS_DECK_SIZE = 20;
export const SHARKS_MAX_COPIES = 3;
export const SHARKS_FIELD_SLOTS = 5;
export const SHARKS_START_LP = 1000;
export const SHARKS_STAT_CAP = 999;
export const SHARKS_OPENING_HAND = 5;
export const SHARKS_TURN_DRAW = 1;
export const SHARKS_HAND_LIMIT = 8;
/** What a battle lost by attribute costs when the winner's number is not the higher one. */
export const SHARKS_ATTRIBUTE_WIN_LP = 100;
/** The first reshuffle costs this many LP, the second twice as many, and so on. */
export const SHARKS_FATIGUE_STEP = 100;

export const SHARK_ATTRIBUTES = {
  water: { main: '#6aa9e0', dark: '#2f4a6e', label: 'Water' },
  fire: { main: '#e0713a', dark: '#6e3018', label: 'Fire' },
  nature: { main: '#7bd88f', dark: '#2e5e3a', label: 'Nature' },
  order: { main: '#c8a951', dark: '#5e4d1e', label: 'Order' },
  chaos: { main: '#a060ff', dark: '#43287a', label: 'Chaos' },
} as const satisfies Record<SharkAttribute, unknown>;

const BEATS: Partial<Record<SharkAttribute, SharkAttribute>> = {
  water: 'fire',
  fire: 'nature',
  nature: 'water',
};

/** 1 when `a` beats `b`, -1 when `b` beats `a`. Order and Chaos are outside the triangle. */
export function attributeEdge(a: SharkAttribute, b: SharkAttribute): -1 | 0 | 1 {
  if (BEATS[a] === b) return 1;
  return BEATS[b] === a ? -1 : 0;
}

export type SharkBodyKind = NonNullable<SharkCard['body']>;

export interface SharkCardRecord {
  readonly id: string;
  readonly name: string;
  readonly attack: number;
  readonly defense: number;
  readonly attribute: SharkAttribute;
  /** How many of the owner's sharks are tributed to summon it. Above 0 it is an Evo-Shark. */
  readonly evoCost: number;
  readonly abilities: readonly SharkCardAbility[];
  readonly body?: SharkBodyKind;
  readonly value: number;
  /** Starters fill the rival's early decks. */
  readonly starter: boolean;
  readonly description: string;
}

function cardsOf({ id, name, sharkCard, value = 0, tags = [], description = '' }: ItemTemplate) {
  if (!sharkCard) return [];
  const { evoCost = 0, abilities = [] } = sharkCard;
  const starter = tags.includes('starter');
  return [{ ...sharkCard, id, name, evoCost, abilities, value, starter, description }];
}

export const SHARK_CARDS: Readonly<Record<string, SharkCardRecord>> = Object.fromEntries(
  Object.values(sharkItems.items)
    .flatMap(cardsOf)
    .map((card) => [card.id, card]),
);

/** Ids from a saved collection or deck may be unknown. */
export const isCard = (id: string) => Object.hasOwn(SHARK_CARDS, id);

/** The card with an id that is known to exist: a duel starts only with a valid deck. */
export function cardOf(id: string): SharkCardRecord {
  const card = SHARK_CARDS[id];
  if (!card) throw new Error(`Unknown shark card: ${id}`);
  return card;
}

export function strengthOf({ attack, defense }: { readonly attack: number; readonly defense: number }) {
  return Math.max(attack, defense);
}

const FINNED_FROM = 250;

export function sharkBodyOf(card: SharkCardRecord): SharkBodyKind {
  if (card.body) return card.body;
  if (card.evoCost >= 3) return 'eternal';
  if (card.evoCost === 2) return 'titan';
  if (card.evoCost === 1) return 'maw';
  return strengthOf(card) >= FINNED_FROM ? 'finned' : 'pup';
}
