// A real fight driven by keyboard, with every order recorded instead of executed.
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import '../../assets/style.css';
import type { ManualCombatView } from '../../Engine/host/api';
import type { CombatMode, PlayerAction } from '../../Engine/types';
import { playGalleryGame } from '../../tools/gallery/game';
import { ignoreStrayTaps } from '../../ui/kit/device';
import { settled } from '../../ui/kit/settled.fixture';
import { CombatView, type CombatViewProps } from '../../ui/screens/combat';

/** Gralor is down and Wedge is casting; Viza and Biggs are waiting for orders. */
function staged(fight: ManualCombatView): ManualCombatView {
  const spell = { abilityId: 'phantasmal_force', turnsRemaining: 1 };
  return {
    ...fight,
    partyUnits: fight.partyUnits.map((unit) => ({
      ...unit,
      alive: unit.id !== 'gralor',
      castQueue: unit.id === 'wedge' ? [spell] : [],
      cooldowns: {},
    })),
  };
}

async function openFight() {
  const { moments, itemCatalog } = await playGalleryGame();
  const { manualCombat, ...now } = moments.fight;
  if (!manualCombat) throw new Error('There is no fight to show.');
  const sent: (readonly PlayerAction[])[] = [];
  const noop = () => {};
  const told: string[] = [];
  let confirm: (() => void) | null = null;
  let props: CombatViewProps = {
    ...now,
    gameState: now.state,
    manualCombat: staged(manualCombat),
    itemCatalog,
    inventory: [],
    currency: 0,
    loading: false,
    turtle: false,
    floatEvents: null,
    confirmTurnKey: ' ',
    onEngage: noop,
    onFlee: noop,
    onChooseNegotiator: (instanceId) => told.push(instanceId),
    onAttackFromNegotiation: () => told.push('attack'),
    onSetCombatMode: noop,
    onSkipCombat: noop,
    onUseItem: noop,
    onRez: noop,
    onExecuteAction: (orders) => sent.push(orders),
    onRegisterConfirmTurn: (ready) => {
      confirm = ready;
    },
  };
  const pane = document.body.appendChild(document.createElement('div'));
  const root = createRoot(pane);
  const text = (selector: string) => pane.querySelector(selector)?.textContent.trim();
  const card = (name: string) =>
    [...pane.querySelectorAll('.member')].find((member) => member.textContent.includes(name));
  const show = async (change: Partial<CombatViewProps> = {}) => {
    props = { ...props, ...change };
    flushSync(() => root.render(<CombatView {...props} />));
    await settled();
  };
  await show();
  return {
    show,
    sent,
    told,
    /** A parley, while Biggs and Wedge are down. */
    parley: () => {
      const { partyInstances } = moments.afterDefeat;
      const { negotiation } = moments.parley;
      return show({ gameState: 'negotiation_pending', negotiation, partyInstances });
    },
    press: async (key: string) => {
      document.body.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
      await settled();
    },
    click: async (selector: string, name = '') => {
      const place = name ? card(name) : pane;
      place?.querySelector<HTMLElement>(selector)?.click();
      await settled();
    },
    /** A hit that ends the fight, on a unit whose card is then removed. */
    lastBlow: () => {
      const unitId = props.manualCombat?.enemyUnits[0]?.id ?? '';
      return show({ gameState: 'home', floatEvents: [{ unitId, kind: 'damage', amount: 7 }] });
    },
    /** As when another tab covers the fight for a moment. */
    reopen: () => {
      flushSync(() => root.render(null));
      return show();
    },
    numbers: () => pane.querySelectorAll('.float').length,
    firstAbility: () => text('.ability-name'),
    selected: () => text('[data-selected] .unit-name'),
    orderOf: (name: string) => card(name)?.querySelector('.unit-order')?.textContent.trim(),
    queued: () => text('.queue-bar > span'),
    confirm: async () => {
      confirm?.();
      await settled();
      return confirm !== null;
    },
    /** Nobody but Viza has learned anything. */
    noviceParty: () =>
      props.partyInstances.map((member) => {
        const { instanceId, name, sheet } = member;
        return instanceId === 'player_main' ? member : { instanceId, name, sheet };
      }),
    /** A bag full of whatever can be used in a fight. */
    fightingGoods: () =>
      Object.values(itemCatalog).flatMap(({ id, onUse }) =>
        onUse && !onUse.outOfCombatOnly ? [{ itemId: id, qty: 9 }] : [],
      ),
    nextTurn: (fallen?: string) => {
      const { manualCombat: fight } = props;
      if (!fight) return Promise.resolve();
      const partyUnits = fight.partyUnits.map((unit) => ({
        ...unit,
        alive: unit.alive && unit.id !== fallen,
      }));
      return show({ manualCombat: { ...fight, turn: fight.turn + 1, partyUnits } });
    },
    /** Everybody is casting, at enemies who are back. */
    castAll: () => {
      const castQueue = [{ abilityId: 'phantasmal_force', turnsRemaining: 1 }];
      const partyUnits = manualCombat.partyUnits.map((unit) => ({ ...unit, castQueue }));
      return show({ manualCombat: { ...manualCombat, partyUnits } });
    },
    meet: (names: readonly string[]) => {
      const [enemy] = manualCombat.enemyUnits;
      const enemyUnits = enemy ? names.map((name) => ({ ...enemy, id: name, name })) : [];
      return show({ manualCombat: { ...manualCombat, enemyUnits } });
    },
    banishAll: () => {
      const { manualCombat: fight } = props;
      if (!fight) return Promise.resolve();
      const enemyUnits = fight.enemyUnits.map((unit) => ({ ...unit, banished: true }));
      return show({ manualCombat: { ...fight, enemyUnits } });
    },
  };
}

const actors = (orders: readonly PlayerAction[] | undefined) => orders?.map(({ actorId }) => actorId);

export async function orderByKeys() {
  const fight = await openFight();
  const first = fight.selected();
  await fight.show({ covered: true });
  await fight.press('1');
  await fight.show({ covered: false });
  // The key press that closes the card arrives after the card has unmounted.
  const use = (press: Event) => press.preventDefault();
  window.addEventListener('keydown', use, { capture: true, once: true });
  await fight.press('1');
  const whileCovered = fight.queued();

  await fight.press('ArrowRight');
  await fight.press('ArrowRight');
  const thirteenth = fight.firstAbility();
  await fight.press('1');
  const afterFirst = {
    order: fight.orderOf('Viza') === thirteenth,
    next: fight.selected(),
    queued: fight.queued(),
  };
  const tooEarly = await fight.confirm();
  await fight.press('1');
  const afterLast = { next: fight.selected(), queued: fight.queued() };
  await fight.confirm();
  const manual = actors(fight.sent.at(-1));

  await fight.click('.unit-name', 'Wedge');
  await fight.click('.queue-bar > .btn:not(.btn--primary)');
  const broken = { order: fight.orderOf('Wedge'), selected: fight.selected() };

  await fight.banishAll();
  await fight.click('.unit-name', 'Viza');
  await fight.press('1');
  const atNobody = { order: fight.orderOf('Viza'), queued: fight.queued() };

  const streamlined: CombatMode = 'streamlined';
  await fight.show({ combatMode: streamlined, gameState: 'home' });
  await fight.press('1');
  const between = fight.sent.length;
  await fight.show({ gameState: 'in_combat' });
  await fight.press('1');
  const passed = fight.sent.slice(between);

  await fight.castAll();
  const queued = fight.queued();
  await fight.confirm();
  const allCasting = { queued, passed: fight.sent.slice(between + passed.length) };
  return {
    first,
    whileCovered,
    afterFirst,
    tooEarly,
    afterLast,
    manual,
    broken,
    atNobody,
    between,
    passed,
    allCasting,
  };
}

export async function orderWhileSending() {
  const fight = await openFight();
  await fight.press('1');
  await fight.press('1');
  // Another member is selected before the cards re-render without the orders.
  await Promise.all([fight.confirm(), fight.click('.unit-name', 'Viza')]);
  return { sent: fight.sent.length, queued: fight.queued() };
}

/** Every order plays a turn, and Viza is to order again until he falls in the third. */
export async function playStreamlined() {
  ignoreStrayTaps();
  const fight = await openFight();
  const play = async (orders: readonly PlayerAction[]) => {
    fight.sent.push(orders);
    await settled();
    await fight.nextTurn(fight.sent.length === 3 ? 'player_main' : undefined);
  };
  await fight.show({
    combatMode: 'streamlined',
    partyInstances: fight.noviceParty(),
    inventory: fight.fightingGoods(),
    onExecuteAction: play,
  });
  Object.assign(globalThis, { sent: fight.sent });
}

/** The first order makes everybody cast, which "Confirm Turn" would end. */
export async function castStreamlined() {
  ignoreStrayTaps();
  const fight = await openFight();
  const play = async (orders: readonly PlayerAction[]) => {
    fight.sent.push(orders);
    await settled();
    await (fight.sent.length === 1 ? fight.castAll() : fight.nextTurn());
  };
  await fight.show({ combatMode: 'streamlined', onExecuteAction: play });
  Object.assign(globalThis, { sent: fight.sent });
}

export async function fightAgain() {
  const fight = await openFight();
  await fight.lastBlow();
  await settled();
  await fight.show({ gameState: 'in_combat' });
  // Floating numbers appear and disappear two frames later.
  await settled();
  return fight.numbers();
}

export async function lookAway() {
  const fight = await openFight();
  await fight.show({ floatEvents: [{ unitId: 'player_main', kind: 'damage', amount: 7 }] });
  await settled();
  const risen = fight.numbers();
  await fight.reopen();
  await settled();
  return [risen, fight.numbers()];
}

export async function answerParley() {
  const fight = await openFight();
  await fight.parley();
  for (const key of ['1', '2', '3', '4', '5']) await fight.press(key);
  return fight.told;
}

/** Which names end in "…" and which have a word broken in two, when these five share a row. */
export async function meetFactions() {
  // Without it a phone lays out a wider page than its screen.
  document.head.insertAdjacentHTML('beforeend', '<meta name="viewport" content="width=device-width">');
  const fight = await openFight();
  await fight.meet([
    'Darkmoon Quartermaster',
    'Darkmoon Whipsecond',
    'Korribak Linebreaker',
    'Verge Raider Skirmisher',
    'Verge Raider Houndmaster',
  ]);
  await document.fonts.ready;
  const names = [...document.querySelectorAll('.foe .unit-name')];
  const namesWith = (isFaulty: (name: Element) => boolean) =>
    names.filter(isFaulty).map(({ textContent }) => textContent);
  return {
    shown: names.length,
    cut: namesWith((name) => name.scrollHeight > name.clientHeight + 1),
    broken: namesWith(hasBrokenWord),
  };
}

/** The same with text size "Huge". */
export function meetFactionsInHugeText() {
  document.body.style.zoom = '1.3';
  return meetFactions();
}

function hasBrokenWord({ lastChild }: Element): boolean {
  const range = document.createRange();
  return [...(lastChild?.textContent ?? '').matchAll(/\S+/g)].some(({ 0: word, index }) => {
    if (!lastChild) return false;
    range.setStart(lastChild, index);
    range.setEnd(lastChild, index + word.length);
    return range.getClientRects().length > 1;
  });
}
