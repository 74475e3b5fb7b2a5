import { cardOf, type SharkCardRecord, strengthOf } from '../tables';
import { attackWith, switchPosition } from './attack';
import { type EffectiveStats, type Fighter, fightersOn, highest, resolveBattle } from './battle';
import { type DuelSide, type DuelState, newShark, otherSide, type Position, type Who } from './state';
import { canAfford, summonShark } from './summon';
import { startTurn } from './turns';

interface SummonAction {
  readonly type: 'summon';
  readonly handIndex: number;
  readonly position: Position;
  readonly tributeSlots: readonly number[];
}

/** One step of a turn. The player's moves have the same form. */
export type RivalAction =
  | SummonAction
  | { readonly type: 'attack'; readonly slot: number; readonly targetSlot: number | null }
  | { readonly type: 'switch'; readonly slot: number }
  | { readonly type: 'end' };

/** From this wave on the rival makes no hopeless attacks. */
const SMART_WAVE = 4;
const EVO_PREFERENCE = 50;
/** In the choice of a target, a point of LP counts as much as this many points of its attack. */
const LP_WEIGHT = 10;
const IMAGINED_UID = -1;

/** The number with which a shark meets an attack. */
const defendingValue = ({ stats, position }: Fighter) => stats[position];

/** The whole turn, planned at its start and never revised. */
export function rivalPlan(me: DuelSide, opponent: DuelSide, wave: number): RivalAction[] {
  const isSmart = wave >= SMART_WAVE;
  const field = [...me.field];
  const plan: RivalAction[] = [];

  const choice = me.summoned ? undefined : chooseCard(me);
  if (choice) {
    const { card, handIndex } = choice;
    const position = choosePosition(card, fightersOn(opponent.field, field), isSmart);
    const tributeSlots = fightersOn(field, opponent.field)
      .sort((a, b) => defendingValue(a) - defendingValue(b))
      .slice(0, card.evoCost)
      .map(({ slot }) => slot);
    plan.push({ type: 'summon', handIndex, position, tributeSlots });
    for (const slot of tributeSlots) field[slot] = null;
    field[field.indexOf(null)] = newShark(IMAGINED_UID, card.id, position);
  }

  const attacks = planAttacks(fightersOn(field, opponent.field), fightersOn(opponent.field, field), isSmart);
  return [...plan, ...attacks, { type: 'end' }];
}

function chooseCard({ hand, field }: DuelSide) {
  const candidates = hand
    .map((id, handIndex) => ({ card: cardOf(id), handIndex }))
    .filter(({ card }) => canAfford(field, card.evoCost));
  return highest(candidates, ({ card }) => strengthOf(card) + (card.evoCost > 0 ? EVO_PREFERENCE : 0));
}

function choosePosition(card: SharkCardRecord, opponents: readonly Fighter[], isSmart: boolean): Position {
  const isOutmatched = opponents.some(
    ({ position, stats }) => position === 'attack' && stats.attack > card.attack,
  );
  const hides = isSmart && isOutmatched && card.defense >= card.attack;
  return card.attack >= card.defense && !hides ? 'attack' : 'defense';
}

function planAttacks(
  own: readonly Fighter[],
  opponents: readonly Fighter[],
  isSmart: boolean,
): RivalAction[] {
  const attackers = own
    .filter(({ position }) => position === 'attack')
    .sort((a, b) => b.stats.attack - a.stats.attack);
  let unclaimed = opponents;
  return attackers.flatMap(({ slot, stats }): RivalAction[] => {
    const weakest = highest(unclaimed, (target) => -defendingValue(target));
    if (!weakest) return [{ type: 'attack', slot, targetSlot: null }];
    const prey = choosePrey(stats, unclaimed);
    if (prey) {
      unclaimed = unclaimed.filter((target) => target !== prey);
      return [{ type: 'attack', slot, targetSlot: prey.slot }];
    }
    if (!isSmart) return [{ type: 'attack', slot, targetSlot: weakest.slot }];
    return stats.defense > stats.attack ? [{ type: 'switch', slot }] : [];
  });
}

/** The best of the targets that the attacker destroys and survives. */
export function choosePrey(attacker: EffectiveStats, targets: readonly Fighter[]): Fighter | undefined {
  const kills = targets
    .map((target) => ({ target, ...resolveBattle(attacker, target.stats, target.position) }))
    .filter(({ defenderDies, attackerDies }) => defenderDies && !attackerDies);
  return highest(kills, (kill) => LP_WEIGHT * kill.lpToDefenderOwner + kill.target.stats.attack)?.target;
}

/** Carries out one action. An attack whose target is gone becomes a direct one, if the rules allow that. */
export function takeAction(state: DuelState, side: Who, action: RivalAction): void {
  switch (action.type) {
    case 'summon':
      summonShark(state, side, action.handIndex, action.position, action.tributeSlots);
      break;
    case 'attack': {
      const { slot, targetSlot } = action;
      const hasTarget = targetSlot !== null && state[otherSide(side)].field[targetSlot];
      attackWith(state, side, slot, hasTarget ? targetSlot : null);
      break;
    }
    case 'switch':
      switchPosition(state, side, action.slot);
      break;
    case 'end':
      startTurn(state, otherSide(side));
  }
}
