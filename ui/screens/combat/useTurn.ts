import { useEffect, useEffectEvent, useState } from 'react';
import type { Ability } from '../../../Engine/types';
import { usePageKeys } from '../../kit/device';
import {
  ABILITIES_PER_PAGE,
  ABILITY_HOTKEYS,
  type AbilityEntry,
  abilitiesOf,
  canUse,
  type PartyUnit,
} from './abilities';
import type { CombatViewProps } from './CombatView';
import {
  controllableUnits,
  isCasting,
  NO_ORDERS,
  nextToOrder,
  type Order,
  readyCount,
  toActions,
} from './orders';

const ALLY_TARGETING: ReadonlySet<Ability['targeting']> = new Set(['single_ally', 'single_ally_dead']);

interface Choices {
  /** The game state that these choices were made for. */
  readonly state: CombatViewProps['gameState'];
  readonly turn: number | null;
  /** Indices into the party. */
  readonly member: number;
  readonly friend: number;
  readonly enemyId: string | null;
  readonly orders: ReadonlyMap<string, Order>;
  /** "Confirm Turn" was shown when the last turn was sent. */
  readonly wasAsked: boolean;
  readonly page: number;
}

/** The selected member, its target, and the turn being composed. */
export function useTurn({
  partyInstances: party,
  gameState,
  loading,
  combatMode,
  manualCombat: fight,
  itemCatalog,
  covered = false,
  onExecuteAction,
  onRegisterConfirmTurn,
}: CombatViewProps) {
  const inCombat = gameState === 'in_combat';
  const takesOrders = combatMode !== 'auto';
  const inManual = inCombat && combatMode === 'full_manual';
  const turn = inCombat && fight ? fight.turn : null;

  const [choices, setChoices] = useState<Choices>({
    state: null,
    turn: null,
    member: 0,
    friend: 0,
    enemyId: null,
    orders: NO_ORDERS,
    wasAsked: false,
    page: 0,
  });
  const [sent] = useState(() => new WeakSet<Choices>());
  /** Sent orders count as cleared, even if the cards have not re-rendered since. */
  const ordersNow = () => (sent.has(choices) ? NO_ORDERS : choices.orders);
  const change = (more: Partial<Choices>) => {
    const turnsTo = more.member !== undefined && more.member !== choices.member;
    // Every member's abilities start on the first page.
    setChoices({ ...choices, orders: ordersNow(), ...more, ...(turnsTo && { page: 0 }) });
  };
  if (choices.state !== gameState || choices.turn !== turn) {
    const fresh = choices.state !== gameState && { orders: NO_ORDERS, enemyId: null, wasAsked: false };
    const first = turn === null ? undefined : nextToOrder(party, fight, NO_ORDERS, 0);
    const wasAsked = choices.wasAsked || sent.has(choices);
    change({ state: gameState, turn, wasAsked, ...fresh, ...(first !== undefined && { member: first }) });
  }

  const place = Math.min(choices.member, party.length - 1);
  const friendPlace = Math.min(choices.friend, party.length - 1);
  const member = party[place];
  const unit = inCombat ? fight?.partyUnits.find(({ id }) => id === member?.instanceId) : undefined;
  const targets = (fight?.enemyUnits ?? []).filter(({ alive, banished }) => alive && !banished);
  const target = targets.find(({ id }) => id === choices.enemyId) ?? targets[0];

  const abilities = member ? abilitiesOf(member, unit, itemCatalog) : [];
  const pages = Math.max(1, Math.ceil(abilities.length / ABILITIES_PER_PAGE));
  const page = Math.min(choices.page, pages - 1);
  const shown = abilities.slice(page * ABILITIES_PER_PAGE, (page + 1) * ABILITIES_PER_PAGE);

  const units = controllableUnits(inCombat ? fight : null);
  // With every enemy banished most abilities have no target, and the turn must be able to pass without orders.
  const ready = target ? readyCount(units, choices.orders) : units.length;
  const allReady = units.length > 0 && ready === units.length;
  const canConfirm = takesOrders && allReady && !loading;
  // In streamlined mode an order sends the turn, unless nobody needs one: any order would break off a cast.
  const asksToConfirm = inManual || (takesOrders && allReady);

  const give = (actor: PartyUnit, order: Order) => {
    if (combatMode === 'streamlined') {
      onExecuteAction([{ actorId: actor.id, ...order }]);
      change({ member: nextToOrder(party, fight, NO_ORDERS, place + 1) ?? place, wasAsked: asksToConfirm });
      return;
    }
    const orders = new Map(ordersNow()).set(actor.id, order);
    change({ orders, member: nextToOrder(party, fight, orders, place + 1) ?? place });
  };
  const mayOrder = inCombat && takesOrders && unit?.alive;

  const orderAbility = ({ ability }: AbilityEntry) => {
    // A hotkey must not waste the turn on an ability whose button is disabled.
    if (!mayOrder || !canUse(ability, unit)) return;
    const targetId = ALLY_TARGETING.has(ability.targeting) ? party[friendPlace]?.instanceId : target?.id;
    if (targetId !== undefined) give(unit, { abilityId: ability.id, targetId });
    else if (combatMode === 'streamlined') onExecuteAction([]);
  };
  const orderItem = (itemId: string) => {
    if (mayOrder) give(unit, { type: 'use_item', itemId });
  };
  const cancelCast = () => {
    if (unit) change({ orders: new Map(ordersNow()).set(unit.id, { cancel: true }) });
  };
  const confirm = () => {
    if (!canConfirm || sent.has(choices)) return;
    sent.add(choices);
    onExecuteAction(toActions(choices.orders));
    // The response usually arrives before the next frame and clears the orders. If not, clear them now.
    setTimeout(() =>
      setChoices((now) => (now === choices ? { ...now, orders: NO_ORDERS, wasAsked: true } : now)),
    );
  };
  const turnPage = (next: number) => change({ page: next });

  const register = useEffectEvent(onRegisterConfirmTurn);
  useEffect(() => register(canConfirm ? confirm : null));
  useEffect(() => () => register(null), []);

  usePageKeys((key) => {
    // A parley uses the same hotkeys for its own options.
    if (covered || gameState === 'negotiation_pending') return false;
    const step = { ArrowLeft: -1, ArrowRight: 1 }[key];
    const entry = shown[ABILITY_HOTKEYS.indexOf(key)];
    if (step !== undefined && page + step >= 0 && page + step < pages) turnPage(page + step);
    else if (entry) orderAbility(entry);
    else return false;
    return true;
  });

  return {
    inCombat,
    takesOrders,
    inManual,
    place,
    friendPlace,
    member,
    unit,
    target,
    orders: choices.orders,
    order: unit && choices.orders.get(unit.id),
    /** The member goes on with a cast unless somebody orders otherwise. */
    casting: unit !== undefined && isCasting(unit) && !choices.orders.has(unit.id),
    abilities: shown,
    page,
    pages,
    ready,
    needed: units.length,
    asksToConfirm,
    /** The queue bar has come or gone, and other abilities lie where the last press was. */
    hasShifted: !inManual && (asksToConfirm || choices.wasAsked),
    canConfirm,
    selectMember: (next: number) => change({ member: next }),
    befriend: (next: number) => change({ friend: next }),
    aimAt: (enemyId: string) => change({ enemyId }),
    turnPage,
    orderAbility,
    orderItem,
    cancelCast,
    confirm,
  };
}

export type Turn = ReturnType<typeof useTurn>;
