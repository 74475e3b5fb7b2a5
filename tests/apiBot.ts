import { isDeepStrictEqual } from 'node:util';
import { lcgRandom } from '../arcade/frame/random';
import { DataStore } from '../Engine/datalayer';
import { isFields } from '../Engine/datalayer/fields';
import { pickByShare } from '../Engine/draws';
import type { GameSession } from '../Engine/gameplayloop';
import type { ApiResponse } from '../Engine/host/api';
import { launch } from '../Engine/host/testHost';
import { ItemsData } from '../Engine/itemsdata';
import { addXp } from '../Engine/leveltables';
import { Rng } from '../Engine/rng';
import { changeMember, companyOf, loadMember } from '../Engine/services/members';
import { Sockets } from '../Engine/sockets';
import { apiMoves } from './apiMoves';
import { KINDS_OF_GAME, movesOf, NOT_IN_A_FIGHT } from './botMoves';
import { BROKEN_TEXT, findBadNumber, RunCheck } from './runCheck';

/** Random play alone would never reach the late game. */
const GIFT_EVERY = 150;
const RESTART_EVERY = 500;
const CHANGE_RUN_EVERY = 400;

/** These may load another run, or an older state of this one. */
const OF_ANOTHER_RUN = new Set(['init', 'loadFromSlot']);

type Call = readonly [name: string, ...args: readonly unknown[]];

/**
 * Plays at random through the game API, as the UI does. Now and then the app is killed and restarted from its
 * files, and nothing may be lost.
 */
export async function playThroughApi(seed: string, isOver: (operations: number) => boolean) {
  const findings: string[] = [];
  const played: Record<string, number> = {};
  let operations = 0;
  let games = 0;

  Rng.setSeed(seed);
  /** The bot's own random source, so its choices do not consume the game's draws. */
  const draw = lcgRandom(Rng.getState());
  const oneOf = <T>(list: readonly T[]): T | undefined => list[Math.floor(draw() * list.length)];

  let { api, host, files } = await launch();
  /** The run that waits in `slot_left` while another one is played. */
  let left: ReturnType<typeof lasting> | null = null;
  const orders: Call[] = [];
  /** A view of the session for the moves, which records the calls that they choose. */
  const orderBook = new Proxy(Object.create(null), {
    get: (_, name) => {
      if (typeof name !== 'string') return undefined;
      if (name.startsWith('get') && Object.hasOwn(host.game, name)) return Reflect.get(host.game, name);
      return (...args: readonly unknown[]) => {
        orders.push([name, ...args]);
      };
    },
  });
  const moves = Object.entries({
    ...movesOf(orderBook, draw, (argument) => argument),
    ...apiMoves(orderBook, orderBook, draw),
    init: [0.2, () => orderBook.init(oneOf(KINDS_OF_GAME))] as const,
  }).filter(([name]) => Object.hasOwn(api, name));

  async function call(...[name, ...args]: Call): Promise<void> {
    played[name] = (played[name] ?? 0) + 1;
    if (name === 'init') games++;
    const report = (problem: string) =>
      findings.push(`${operations} ${name}(${JSON.stringify(args).slice(1, -1)}): ${problem}`);
    const before = host.playing?.getSave();
    const check = before && !OF_ANOTHER_RUN.has(name) ? new RunCheck(before) : null;
    try {
      const response: Partial<ApiResponse> | null = await Reflect.apply(Reflect.get(api, name), api, args);
      const broken = response?.messages?.find((line) => BROKEN_TEXT.test(line));
      if (broken) report(`printed "${broken}"`);
      const odd = findBadNumber(response, 'response');
      if (odd) report(odd);
      const save = host.game.getSave();
      if (check && save)
        for (const fault of check.faults(save, response?.messages ?? [], name, args)) report(fault);
    } catch (error) {
      report(error instanceof Error ? (error.stack ?? error.message) : String(error));
      await begin();
    }
  }

  const begin = (): Promise<void> => call('init', oneOf(KINDS_OF_GAME));

  async function playOne(): Promise<void> {
    const state = host.game.getCurrentState();
    if (state === 'game_over') return begin();
    const open = moves.filter(([name]) => state !== 'in_combat' || !NOT_IN_A_FIGHT.test(name));
    const total = open.reduce((sum, [, [weight]]) => sum + weight, 0);
    pickByShare(open, ([, [weight]]) => weight, draw() * total)?.[1][1]();
    for (const chosen of orders.splice(0)) await call(...chosen);
  }

  /** Grants coin, goods, experience and access to zones. */
  async function gift(): Promise<void> {
    const slot = host.activeSlotId;
    for (const { instanceId } of host.game.getSave()?.party ?? []) {
      changeMember(instanceId, (member) => addXp(member, Math.floor(draw() * 3000 * member.level)));
    }
    await api.markTutorialSeen('gift');
    const save = DataStore.read(`saves/save_${slot}`);
    if (!save) return;
    let gifted = { ...save, currency: Math.floor(10 ** (draw() * 8)) };
    for (let item = 0; item < 12; item++) {
      gifted = {
        ...gifted,
        ...Sockets.grantItem(gifted, oneOf(Object.keys(ItemsData.items)) ?? '', 1 + item),
      };
    }
    const flags = { ...gifted.flags, rath_arc_complete: true, lodestone_arc_complete: true };
    DataStore.write(`saves/save_${slot}`, { ...gifted, flags });
    await call('loadFromSlot', slot);
  }

  /** The run in a slot, as it is once it has been loaded. */
  async function load(slot: string) {
    await api.loadFromSlot(slot);
    return lasting(host.game);
  }

  const compare = (when: string, before: unknown, after: unknown): void => {
    const changed = findDifference(before, after, 'run');
    if (changed) findings.push(`${operations} ${when}: ${changed}`);
  };

  /** Kills and relaunches the app: the game resumes from its last save. */
  async function restart(): Promise<void> {
    await api.markTutorialSeen('restart');
    if (host.game.getCurrentState() === 'game_over') return;
    const slot = host.activeSlotId;
    const before = await load(slot);
    ({ api, host } = await launch(files));
    compare('restart', before, await load(slot));
  }

  /** Leaves the run for another one, or goes back to it. */
  async function changeRun(): Promise<void> {
    if (host.game.getCurrentState() === 'game_over') return;
    if (left !== null) {
      compare('after another run', left, await load('slot_left'));
      left = null;
      return;
    }
    // Whatever waits is given up, since nothing is saved in an encounter.
    await load(host.activeSlotId);
    await api.saveToSlot('slot_left');
    // A hardcore run cannot be copied.
    if (host.activeSlotId !== 'slot_left') return;
    left = await load('slot_left');
    await begin();
  }

  await begin();
  while (!isOver(operations)) {
    operations++;
    if (operations % GIFT_EVERY === 0) await gift();
    if (operations % RESTART_EVERY === 0) await restart();
    if (operations % CHANGE_RUN_EVERY === 0) await changeRun();
    await playOne();
  }
  return { findings, played, operations, games };
}

/** What must not change when the app is closed or another run is played. */
function lasting(game: GameSession) {
  const save = game.getSave();
  const company = save ? companyOf(save).map(({ instanceId }) => loadMember(instanceId)) : [];
  const asStored = { ...save, combatMode: game.getCombatMode(), playtime: 0, timestamp: '', _savedAt: '' };
  return { save: asStored, company };
}

/** Where two records differ first, whatever the order of their keys. */
function findDifference(one: unknown, other: unknown, path: string): string | null {
  if (isDeepStrictEqual(one, other)) return null;
  if (!isFields(one) || !isFields(other)) return `${path}: ${JSON.stringify([one, other])}`;
  const field =
    Object.keys({ ...one, ...other }).find((key) => !isDeepStrictEqual(one[key], other[key])) ?? '';
  return findDifference(one[field], other[field], `${path}.${field}`);
}
