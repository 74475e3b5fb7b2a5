import type { ManualCombatView, PartyMemberView } from '../../../Engine/host/api';
import type { PlayerAction } from '../../../Engine/types';
import type { PartyUnit } from './abilities';

/** What a unit is to do this turn. */
export type Order =
  | { readonly abilityId: string; readonly targetId: string }
  | { readonly type: 'use_item'; readonly itemId: string }
  | { readonly cancel: true };

/** The turn being composed: orders by unit id, in the order in which they were given. */
export type Orders = ReadonlyMap<string, Order>;
export const NO_ORDERS: Orders = new Map();

export function toActions(orders: Orders): PlayerAction[] {
  return [...orders].map(([actorId, order]) => ({ actorId, ...order }));
}

export const isCasting = ({ castQueue }: PartyUnit): boolean => castQueue.length > 0;

/** The units that take the player's orders. */
export function controllableUnits(fight: ManualCombatView | null): readonly PartyUnit[] {
  return (fight?.partyUnits ?? []).filter(
    ({ alive, isPet, aiControlled }) => alive && !isPet && !aiControlled,
  );
}

/** Nobody is left to command, while others, such as a garrison, fight on. */
export function playsItself(fight: ManualCombatView | null): boolean {
  return fight !== null && controllableUnits(fight).length === 0;
}

/** A unit is ready when it has an order or is continuing a cast. */
export function readyCount(units: readonly PartyUnit[], orders: Orders): number {
  return units.filter((unit) => orders.has(unit.id) || isCasting(unit)).length;
}

/** The index of the next member that needs an order, searching from `start` and wrapping; none if all are ready. */
export function nextToOrder(
  party: readonly PartyMemberView[],
  fight: ManualCombatView | null,
  orders: Orders,
  start: number,
): number | undefined {
  const units = new Map(fight?.partyUnits.map((unit) => [unit.id, unit]));
  return party
    .map((_, step) => (start + step) % party.length)
    .find((place) => {
      const unit = units.get(party[place]?.instanceId ?? '');
      return unit?.alive && !orders.has(unit.id) && !isCasting(unit);
    });
}
