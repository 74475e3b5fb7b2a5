/*
 * Puts a shark from a hand onto the field and runs what its card does on entry. `summonShark` asks
 * `canSummon` first, then takes the card from the hand, clears the tributes, fills the first empty
 * slot and hands the new shark to the entry abilities. These change LP, hands, modifiers and the
 * field in place, and the check for the end of the duel follows the last of them.
 */
import type { SharkCardAbility } from '../../../../Engine/types';
import { at } from '../../../frame/lists';
import { cardOf, strengthOf } from '../tables';
import { fightersOn, highest } from './battle';
import {
  addLog,
  checkDuelOver,
  type DuelState,
  destroyShark,
  discardShark,
  gainLp,
  isTurnOf,
  loseLp,
  newShark,
  otherSide,
  POSITION_SIGNS,
  type Position,
  type SharkField,
  type SharkInstance,
  SIDE_LABELS,
  sharksOn,
  type Who,
} from './state';
import { drawCards, reportFatigue } from './turns';

/** A plain card needs an empty slot, an Evo-Shark enough sharks to tribute. */
export function canAfford(field: SharkField, evoCost: number): boolean {
  return evoCost > 0 ? sharksOn(field).length >= evoCost : field.includes(null);
}

export function canSummon(
  state: DuelState,
  side: Who,
  handIndex: number,
  tributeSlots: readonly number[] = [],
): boolean {
  const { hand, field, summoned } = state[side];
  const cardId = hand[handIndex];
  if (!isTurnOf(state, side) || summoned || cardId === undefined) return false;
  const { evoCost } = cardOf(cardId);
  if (evoCost === 0) return field.includes(null);
  // Empty slots drop out and a slot named twice counts once, so at cost 2 the list [1, 1] fails
  // and [1, 3] passes if both are occupied. Too many tributes fail as well.
  return new Set(tributeSlots.filter((slot) => field[slot])).size === evoCost;
}

export function summonShark(
  state: DuelState,
  side: Who,
  handIndex: number,
  position: Position,
  tributeSlots: readonly number[] = [],
): void {
  if (!canSummon(state, side, handIndex, tributeSlots)) return;
  const owner = state[side];
  const { id, name, evoCost } = cardOf(at(owner.hand, handIndex));
  owner.hand.splice(handIndex, 1);
  // Tributes leave before the search for an empty slot, which would give -1 on a full field. They
  // cause no `destroy` event.
  if (evoCost > 0) for (const slot of tributeSlots) discardShark(owner, slot);

  const slot = owner.field.indexOf(null);
  const shark = newShark(state.nextUid++, id, position);
  owner.field[slot] = shark;
  owner.summoned = true;
  state.events.push({ kind: 'summon', who: side, slot, evoCost });

  const plays = side === 'player' ? 'You play' : 'Opponent plays';
  const tributes = evoCost > 0 ? ` — ${evoCost} tribute${evoCost > 1 ? 's' : ''}` : '';
  addLog(state, `${plays} ${name} (${POSITION_SIGNS[position]})${tributes}.`);
  applyEntryAbilities(state, side, shark);
}

export function applyEntryAbilities(state: DuelState, side: Who, shark: SharkInstance): void {
  for (const ability of cardOf(shark.cardId).abilities) {
    if (ability.trigger === 'entry') applyEntryAbility(state, side, shark, ability);
  }
  // The check waits for all abilities: an owner brought to 0 LP by one and healed by the next
  // stays in the duel.
  checkDuelOver(state);
}

type EntryAbility = Extract<SharkCardAbility, { trigger: 'entry' }>;

function applyEntryAbility(state: DuelState, owner: Who, shark: SharkInstance, ability: EntryAbility): void {
  const { name } = cardOf(shark.cardId);
  // An ability without a `side` works on the owner.
  const target = 'side' in ability && ability.side === 'opponent' ? otherSide(owner) : owner;
  switch (ability.effect) {
    case 'dealLp': {
      const victim = `${SIDE_LABELS[target]}${target === owner ? ' (self)' : ''}`;
      loseLp(state, target, ability.amount);
      addLog(state, `${name} deals ${ability.amount} LP to ${victim}.`);
      break;
    }
    case 'healLp':
      gainLp(state, target, ability.amount);
      addLog(state, `${name} restores ${ability.amount} LP.`);
      break;
    case 'drawCard': {
      const { drawn, fatigue } = drawCards(state[target], ability.amount, state.rand);
      // `drawCards` has already taken the LP, so this only reports the loss; `loseLp` here would
      // charge it twice.
      if (fatigue > 0) reportFatigue(state, target, fatigue, `Reshuffle fatigue costs ${fatigue} LP!`);
      if (drawn > 0) addLog(state, `${name} draws ${drawn}.`);
      break;
    }
    case 'buffSelf': {
      const { amount, stat } = ability;
      shark[stat === 'defense' ? 'defMod' : 'atkMod'] += amount;
      addLog(state, `${name} gains ${amount < 0 ? '' : '+'}${amount} ${stat === 'defense' ? 'DEF' : 'ATK'}.`);
      break;
    }
    case 'destroyWeakest': {
      const fighters = fightersOn(state[target].field, state[otherSide(target)].field);
      // Negated strengths make `highest` find the weakest. Strength is the larger of the two
      // numbers, so a 200/250 shark goes before a 300/50 one. On the owner's side the new shark is
      // a candidate too.
      const weakest = highest(fighters, ({ stats }) => -strengthOf(stats));
      if (!weakest) break;
      destroyShark(state, target, weakest.slot);
      addLog(state, `${name} destroys ${weakest.stats.name}.`);
    }
  }
}
