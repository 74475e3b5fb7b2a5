import type { CombatMode, CombatState, CombatUnit, PlayerAction, StepResult, TurnOptions } from '../types';
import { advanceCasts, choose, type Play, perform } from './act';
import { abilityById } from './catalogue';
import { endTurn, outcomeOf } from './endofturn';
import { Field } from './field';
import { applyItem, isAbilityOrder, isItemOrder, refusal } from './orders';
import { computeInitiative } from './start';
import { fightTallies } from './tallies';
import { unitWith } from './unit';

interface OrderedPlay extends Play {
  readonly orders: readonly PlayerAction[];
  readonly mode: CombatMode;
}

/** One turn of the whole fight: everybody acts once, then effects tick and run out. */
export function stepTurn(
  state: Pick<CombatState, 'party' | 'enemies' | 'turn'>,
  orders: readonly PlayerAction[] = [],
  { mode = 'streamlined', priorEncounterVictory = false }: TurnOptions = {},
): StepResult {
  const turn = state.turn + 1;
  const lines = [`\n── T${turn}`];
  const field = new Field(state);
  const play: OrderedPlay = { field, lines, context: { turn, priorEncounterVictory }, orders, mode };

  for (const { id, isEnemy } of computeInitiative(state.party, state.enemies)) {
    const unit = field.find(id, isEnemy);
    if (!unit?.alive) continue;
    if (field.isDecided()) break;
    takeTurn(unit, play);
  }

  endTurn(field, lines);
  const outcome = outcomeOf(field, lines);
  const { party, enemies } = field;
  return { party, enemies, turn, stepLogs: lines, outcome, ...fightTallies() };
}

function takeTurn(unit: CombatUnit, play: OrderedPlay): void {
  const { field, lines, orders } = play;
  if (unit.ccState.stunned) {
    lines.push(`  ${unit.name} is stunned`);
    return;
  }
  const order = unit.isEnemy ? undefined : orders.find(({ actorId }) => actorId === unit.id);
  if (unit.castQueue.length === 0) {
    carryOut(order, unit, play);
  } else if (order) {
    lines.push(`  ${unit.name} cancels their cast`);
    const free = unitWith(unit, { castQueue: [] });
    field.put(free);
    carryOut(order, free, play);
  } else {
    advanceCasts(unit, play);
  }
}

function carryOut(order: PlayerAction | undefined, unit: CombatUnit, play: OrderedPlay): void {
  const { field, lines, mode } = play;
  if (isItemOrder(order)) {
    applyItem(order, unit, field, lines);
  } else if (isAbilityOrder(order)) {
    const ability = abilityById(order.abilityId);
    const refused = ability && refusal(ability, unit);
    if (refused) lines.push(refused);
    else perform(order, unit, play);
  } else if (!order && (actsAlone(unit) || mode !== 'full_manual')) {
    perform(choose(unit, play), unit, play);
  }
}

/** In manual mode only party members wait for orders. */
function actsAlone({ isEnemy, isPet, aiControlled }: CombatUnit): boolean {
  return isEnemy || isPet === true || aiControlled === true;
}
