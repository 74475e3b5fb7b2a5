/*
 * Sets up a duel and starts its turns, with the card draw that turns and entry abilities share.
 * `newDuel` shuffles and deals both sides, then `startTurn` gives the first side its turn and its
 * draw. An empty deck is refilled from the discard at a rising cost in LP, which `drawCards` takes
 * and returns for its caller to report.
 */
import type { RandomSource } from '../../../frame/random';
import {
  SHARKS_FATIGUE_STEP,
  SHARKS_FIELD_SLOTS,
  SHARKS_HAND_LIMIT,
  SHARKS_OPENING_HAND,
  SHARKS_START_LP,
  SHARKS_TURN_DRAW,
} from '../tables';
import { shuffleCards } from './decks';
import { addLog, checkDuelOver, type DuelSide, type DuelState, sharksOn, type Who } from './state';

export function newDuelSide(deck: readonly string[], rand: RandomSource): DuelSide {
  const cards = shuffleCards(deck, rand);
  return {
    lp: SHARKS_START_LP,
    hand: cards.slice(0, SHARKS_OPENING_HAND),
    deck: cards.slice(SHARKS_OPENING_HAND),
    field: Array.from({ length: SHARKS_FIELD_SLOTS }, () => null),
    discard: [],
    summoned: false,
    reshuffles: 0,
  };
}

export interface DuelOptions {
  readonly rand?: RandomSource;
  /** Decided by a coin flip when absent. */
  readonly playerFirst?: boolean;
}

/**
 * Defaults are evaluated in order, so `playerFirst` can use `rand`, and the coin flip takes its
 * number before the shuffles. The side that starts draws at once: from a 20-card deck it holds 5 +
 * 1 = 6 cards.
 */
export function newDuel(
  playerDeck: readonly string[],
  enemyDeck: readonly string[],
  { rand = Math.random, playerFirst = rand() < 0.5 }: DuelOptions = {},
): DuelState {
  const state: DuelState = {
    player: newDuelSide(playerDeck, rand),
    enemy: newDuelSide(enemyDeck, rand),
    turn: 'player',
    over: null,
    log: [playerFirst ? 'You win the coin flip and go first.' : 'Opponent wins the coin flip.'],
    events: [],
    nextUid: 1,
    rand,
  };
  startTurn(state, playerFirst ? 'player' : 'enemy');
  return state;
}

/** An empty deck is rebuilt from the discard. That costs LP at once; the caller reports it. */
export function drawCards(side: DuelSide, count: number, rand: RandomSource) {
  let drawn = 0;
  let fatigue = 0;
  while (drawn < count && side.hand.length < SHARKS_HAND_LIMIT) {
    // Tested only when a card is about to be drawn: taking the deck's last card costs nothing
    // until the next draw, and a full hand pays nothing.
    if (side.deck.length === 0 && side.discard.length > 0) fatigue += reshuffle(side, rand);
    const card = side.deck.shift();
    if (card === undefined) break;
    side.hand.push(card);
    drawn++;
  }
  return { drawn, fatigue };
}

/** Returns its cost in LP. */
function reshuffle(side: DuelSide, rand: RandomSource): number {
  // Raised before the cost is worked out, so the first reshuffle counts as 1. Four of them cost
  // 100 + 200 + 300 + 400 = 1000 LP.
  side.reshuffles++;
  side.deck = shuffleCards(side.discard, rand);
  side.discard = [];
  const cost = SHARKS_FATIGUE_STEP * side.reshuffles;
  side.lp = Math.max(0, side.lp - cost);
  return cost;
}

export function reportFatigue(state: DuelState, who: Who, amount: number, line: string): void {
  addLog(state, line);
  state.events.push({ kind: 'fatigue', who }, { kind: 'lp', who, amount });
}

export function startTurn(state: DuelState, side: Who): void {
  state.turn = side;
  state[side].summoned = false;
  for (const { shark } of sharksOn(state[side].field)) shark.acted = false;
  const { fatigue } = drawCards(state[side], SHARKS_TURN_DRAW, state.rand);
  // Fatigue is the only LP loss in this function, so without it the duel cannot end here.
  if (fatigue === 0) return;
  const reshuffles = side === 'player' ? 'You reshuffle' : 'Opponent reshuffles';
  reportFatigue(state, side, fatigue, `${reshuffles} — fatigue costs ${fatigue} LP!`);
  checkDuelOver(state);
}
