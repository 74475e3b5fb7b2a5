/*
 * Works out sharks' numbers and the result of a battle without changing the duel state.
 * `effectiveStats` folds card, modifiers and the auras of both fields into one attack and one
 * defense, and `resolveBattle` compares two such results. What it returns is a verdict with its
 * log line; deaths and LP loss are left for the caller to apply.
 */
import type { SharkAttribute } from '../../../../Engine/types';
import { clamp } from '../../../frame/maths';
import { attributeEdge, cardOf, SHARKS_ATTRIBUTE_WIN_LP, SHARKS_STAT_CAP } from '../tables';
import { type Position, type SharkField, type SharkInstance, sharksOn } from './state';

/** A field shark's numbers with its modifiers and all auras applied. */
export interface EffectiveStats {
  readonly cardId: string;
  readonly name: string;
  readonly attribute: SharkAttribute;
  readonly attack: number;
  readonly defense: number;
}

export interface BattleOutcome {
  readonly attackerDies: boolean;
  readonly defenderDies: boolean;
  readonly lpToAttackerOwner: number;
  readonly lpToDefenderOwner: number;
  readonly pierceOverflow: number;
  /** The battle's line in the log. */
  readonly note: string;
}

export function effectiveStats(
  instance: SharkInstance,
  ownField: SharkField,
  opponentField: SharkField,
): EffectiveStats {
  const { id, name, attribute, attack, defense } = cardOf(instance.cardId);
  const total = { attack: attack + instance.atkMod, defense: defense + instance.defMod };
  // Runs once per field. `aimedAt` is the side as the holder sees it: its own field for 'self',
  // this shark's field for 'opponent'.
  const addAuras = (field: SharkField, aimedAt: 'self' | 'opponent') => {
    for (const { shark: holder } of sharksOn(field)) {
      for (const aura of cardOf(holder.cardId).abilities) {
        if (aura.trigger !== 'static' || aura.side !== aimedAt) continue;
        if (aura.attribute && aura.attribute !== attribute) continue;
        // A holder is left out of its own aura unless the scope is 'all'. Comparing uids rather
        // than card ids lets a second copy of the card still profit.
        if (holder.uid !== instance.uid || aura.scope === 'all') total[aura.stat] += aura.amount;
      }
    }
  };
  addAuras(ownField, 'self');
  addAuras(opponentField, 'opponent');
  // Clamped after the sum, so raises and drops cancel out first: 100 with −150 and +80 gives 30,
  // not 80.
  return {
    cardId: id,
    name,
    attribute,
    attack: clamp(total.attack, 0, SHARKS_STAT_CAP),
    defense: clamp(total.defense, 0, SHARKS_STAT_CAP),
  };
}

/** The occupied slots of a field, each with its shark's effective stats. */
export function fightersOn(field: SharkField, opponentField: SharkField) {
  return sharksOn(field).map(({ slot, shark }) => ({
    slot,
    position: shark.position,
    stats: effectiveStats(shark, field, opponentField),
  }));
}

export type Fighter = ReturnType<typeof fightersOn>[number];

/** The member with the highest score; the first one on a tie. */
export function highest<T>(list: readonly T[], score: (member: T) => number): T | undefined {
  // Sorts a copy, and the stable sort keeps ties in list order; an empty list gives undefined.
  return list.toSorted((a, b) => score(b) - score(a))[0];
}

const NO_HARM = {
  attackerDies: false,
  defenderDies: false,
  lpToAttackerOwner: 0,
  lpToDefenderOwner: 0,
  pierceOverflow: 0,
};

/** Between Order and Chaos the attacker always wins. */
function attackerEdge(attacker: SharkAttribute, defender: SharkAttribute): number {
  const pair = [attacker, defender];
  return pair.includes('order') && pair.includes('chaos') ? 1 : attributeEdge(attacker, defender);
}

/** Only a win by attribute can have a lead of 0 or less. */
const lpForLead = (lead: number) => (lead > 0 ? lead : SHARKS_ATTRIBUTE_WIN_LP);

export function resolveBattle(
  attacker: EffectiveStats,
  defender: EffectiveStats,
  defenderPosition: Position,
): BattleOutcome {
  const [a, d] = [attacker.name, defender.name];
  const isExposed = defenderPosition === 'attack';
  // The position doubles as the name of the stat that defends.
  const lead = attacker.attack - defender[defenderPosition];
  // An attribute edge outweighs any lead, and the lead decides when the edge is 0. Order with 100
  // beats Chaos with 900 in spite of a lead of −800.
  const advantage = attackerEdge(attacker.attribute, defender.attribute) || lead;

  if (advantage > 0) {
    // A win over a shark in defense costs its owner nothing here; the lead goes out as
    // `pierceOverflow`, with 0 in place of a negative one.
    const lp = isExposed ? lpForLead(lead) : 0;
    const note = isExposed ? `${a} defeats ${d} (−${lp} LP)!` : `${a} defeats ${d}!`;
    return { ...NO_HARM, defenderDies: true, lpToDefenderOwner: lp, pierceOverflow: Math.max(0, lead), note };
  }
  if (advantage < 0) {
    // The attacker's owner pays in either position, but the attacker dies only against a shark in
    // attack position. 100 against 350 costs 250 LP.
    const lp = lpForLead(-lead);
    const note = `${d} repels ${a} (−${lp} LP)!`;
    return { ...NO_HARM, attackerDies: isExposed, lpToAttackerOwner: lp, note };
  }
  const note = isExposed ? `${a} and ${d} destroy each other!` : `${a} can't get past ${d}.`;
  return { ...NO_HARM, attackerDies: isExposed, defenderDies: isExposed, note };
}
