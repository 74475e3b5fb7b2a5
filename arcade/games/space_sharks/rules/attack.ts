/*
 * Carries out a shark's switch or attack by changing the duel state in place. Both spend the
 * shark's one action through `acted`, and a call that the rules refuse returns without a change.
 * An attack either goes straight at the opponent's LP or becomes a battle, in which retaliation,
 * deaths, LP loss and kill abilities follow in that order; the check for the end of the duel comes
 * last.
 */
import { cardOf } from '../tables';
import { effectiveStats, resolveBattle } from './battle';
import {
  addLog,
  checkDuelOver,
  type DuelState,
  destroyShark,
  isTurnOf,
  loseLp,
  otherPosition,
  otherSide,
  type SharkInstance,
  type Who,
} from './state';

export function switchPosition(state: DuelState, side: Who, slot: number): void {
  const shark = state[side].field[slot];
  if (!isTurnOf(state, side) || !shark || shark.acted) return;
  shark.position = otherPosition(shark.position);
  shark.acted = true;
  state.events.push({ kind: 'switch', who: side, slot });
  addLog(state, `${cardOf(shark.cardId).name} switches to ${shark.position}.`);
}

export function isReadyToAttack(shark: SharkInstance | null | undefined): boolean {
  // An empty slot gives undefined here and so counts as not ready.
  return shark?.position === 'attack' && !shark.acted;
}

/** A target of null is a direct attack, which needs an empty opposing field. */
export function canAttack(state: DuelState, side: Who, slot: number, targetSlot: number | null): boolean {
  if (!isTurnOf(state, side) || !isReadyToAttack(state[side].field[slot])) return false;
  const { field } = state[otherSide(side)];
  // An empty target slot and an index past the end both come out as false.
  return targetSlot === null ? field.every((shark) => !shark) : Boolean(field[targetSlot]);
}

export function attackWith(state: DuelState, side: Who, slot: number, targetSlot: number | null): void {
  const attacker = state[side].field[slot];
  if (!attacker || !canAttack(state, side, slot, targetSlot)) return;
  attacker.acted = true;
  state.events.push({ kind: 'attack', who: side, slot });
  if (targetSlot === null) attackDirectly(state, side, attacker);
  else fight(state, side, slot, targetSlot);
  // Waits until the losses of both sides are in, since retaliation and battle can bring both to 0
  // LP in one attack.
  checkDuelOver(state);
}

function attackDirectly(state: DuelState, side: Who, attacker: SharkInstance): void {
  const opponent = otherSide(side);
  // Auras count here too, so the loss can differ from the attack printed on the card.
  const { name, attack } = effectiveStats(attacker, state[side].field, state[opponent].field);
  loseLp(state, opponent, attack);
  state.events.push({ kind: 'direct', who: opponent });
  addLog(state, `${name} attacks directly (−${attack} LP)!`);
}

function fight(state: DuelState, side: Who, slot: number, targetSlot: number): void {
  const opponent = otherSide(side);
  const [ownField, opponentField] = [state[side].field, state[opponent].field];
  const [attacker, target] = [ownField[slot], opponentField[targetSlot]];
  if (!attacker || !target) return;

  // Comes before the battle and whatever its outcome, so a target that dies still strikes back.
  retaliate(state, side, target);
  // Both stats are taken before a slot is cleared, so the auras of sharks about to die still
  // count.
  const outcome = resolveBattle(
    effectiveStats(attacker, ownField, opponentField),
    effectiveStats(target, opponentField, ownField),
    target.position,
  );
  if (outcome.defenderDies) destroyShark(state, opponent, targetSlot);
  if (outcome.attackerDies) destroyShark(state, side, slot);
  loseLp(state, side, outcome.lpToAttackerOwner);
  loseLp(state, opponent, outcome.lpToDefenderOwner);
  addLog(state, outcome.note);
  // Against a shark in attack position the overflow has already been dealt.
  const overflow = target.position === 'defense' ? outcome.pierceOverflow : 0;
  // Works from the `attacker` reference, so its abilities fire even when it has just been
  // destroyed too. A lead of 170 over a shark in defense arrives here as an overflow of 170.
  if (outcome.defenderDies) applyKillAbilities(state, opponent, attacker, overflow);
}

function retaliate(state: DuelState, victim: Who, target: SharkInstance): void {
  const { name, abilities } = cardOf(target.cardId);
  for (const ability of abilities) {
    if (ability.trigger !== 'attacked') continue;
    loseLp(state, victim, ability.amount);
    addLog(state, `${name} retaliates (−${ability.amount} LP)!`);
  }
}

function applyKillAbilities(state: DuelState, victim: Who, attacker: SharkInstance, overflow: number): void {
  const { name, abilities } = cardOf(attacker.cardId);
  for (const ability of abilities) {
    // A pierce without overflow leaves no line in the log.
    if (ability.effect === 'pierce' && overflow > 0) {
      loseLp(state, victim, overflow);
      addLog(state, `${name} pierces through (−${overflow} LP)!`);
    } else if (ability.effect === 'burnOnKill') {
      loseLp(state, victim, ability.amount);
      addLog(state, `${name} burns for ${ability.amount} LP!`);
    }
  }
}
