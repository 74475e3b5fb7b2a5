/** Plays the game at random and reports what broke: node tools/run.mjs tests/bot.ts [seed] [operations]. */
import { lcgRandom, type RandomSource } from '../arcade/frame/random';
import { DataStore, Validator } from '../Engine/datalayer';
import { pickByShare } from '../Engine/draws';
import { type GameSession, HomeScreen, SyntheticGameData } from '../Engine/gameplayloop';
import { addXp } from '../Engine/leveltables';
import { Rng } from '../Engine/rng';
import { changeMember } from '../Engine/services/members';
import { grantSkill, SKILL_DEFS } from '../Engine/skills';
import { Sockets } from '../Engine/sockets';
import type { Save } from '../Engine/types';
import { usefulGoods } from './belongings';
import { KINDS_OF_GAME, type Move, movesOf, NOT_IN_A_FIGHT } from './botMoves';
import { BROKEN_TEXT, findBadNumber, RunCheck } from './runCheck';

type NamedMove = readonly [operation: string, move: Move];
const NOTHING: NamedMove = ['nothing', [0, () => undefined]];

/** The operations to favour in each state or kind of zone; uniform choice would rarely pick them. */
const HABITS: Readonly<Record<string, RegExp>> = {
  combat_pending: /^(engageCombat|tryFlee|useItem)$/,
  in_combat: /^(executePlayerAction|skipCombat|tryFlee|useItem|setCombatMode|setMemberAiProfile)$/,
  negotiation_pending: /Negotiat/,
  event_pending: /Event/,
  shop: /^(buyItem|buyShip|sellItem|openTurnIn|advanceScene)$/,
  battlefield: /^(bf|ship|.*SpaceBattle)/,
  combat: /^(runEncounter|advanceScene|chooseSceneOption)$/,
};

/** Random play alone would never reach the late game, so a windfall comes this often. */
const WINDFALL_EVERY = 100;
const SETTLE_EVERY = 50;
const NEW_GAME_EVERY = 2000;

/** Plays one game after another and checks the invariants. */
export class Bot {
  /** Invariant violations, with the step and the operation that caused them. */
  readonly findings: string[] = [];
  /** How often each operation was played. */
  readonly played: Record<string, number> = {};
  readonly zones = new Set<string>();
  games = 0;

  private step = 0;
  /** The bot's own random source, so its choices do not consume the game's draws. */
  private readonly draw: RandomSource;
  private game: GameSession = HomeScreen.createSession();
  private moves: readonly NamedMove[] = [];
  private told: unknown[] = [];

  constructor(seed: string) {
    Rng.setSeed(seed);
    this.draw = lcgRandom(Rng.getState());
    this.begin();
  }

  play(operations: number): this {
    for (let left = operations; left > 0; left--) {
      this.step++;
      const over = this.game.getCurrentState() === 'game_over';
      if (over || this.step % NEW_GAME_EVERY === 0) this.begin();
      if (this.step % WINDFALL_EVERY === 0) this.windfall();
      if (this.step % SETTLE_EVERY === 0) this.settle();
      this.playOne();
    }
    return this;
  }

  private oneOf<T>(list: readonly T[]): T | undefined {
    return list[Math.floor(this.draw() * list.length)];
  }

  private readonly tell = <T>(argument: T): T => {
    this.told.push(argument);
    return argument;
  };

  private begin(): void {
    this.games++;
    SyntheticGameData.seed(this.oneOf(KINDS_OF_GAME));
    this.game = HomeScreen.createSession();
    this.game.init();
    this.moves = Object.entries(movesOf(this.game, this.draw, this.tell));
  }

  private get save(): Save {
    const save = this.game.getSave();
    if (!save) throw new Error('No game is loaded.');
    return save;
  }

  private playOne(): void {
    const open = this.openMoves();
    const total = open.reduce((sum, [, [weight]]) => sum + weight, 0);
    const [operation, [, move]] = pickByShare(open, ([, [weight]]) => weight, this.draw() * total) ?? NOTHING;
    this.played[operation] = (this.played[operation] ?? 0) + 1;
    this.told = [];
    const check = new RunCheck(this.save);
    const lines = this.attempt(operation, move);
    this.checkSave(operation);
    if (lines)
      for (const fault of check.faults(this.save, lines, operation, this.told)) this.report(operation, fault);
  }

  private openMoves(): readonly NamedMove[] {
    const state = this.game.getCurrentState();
    const zone = DataStore.read(`templates/zones/${this.save.currentZone}`);
    const habit = HABITS[state === 'home' ? (zone?.zoneType ?? 'combat') : state];
    if (habit && this.draw() < 0.6) return this.moves.filter(([operation]) => habit.test(operation));
    return this.moves.filter(([operation]) => state !== 'in_combat' || !NOT_IN_A_FIGHT.test(operation));
  }

  /** Runs the operation and collects the output, as the host does. */
  private attempt(operation: string, move: () => unknown): readonly string[] | null {
    try {
      move();
      this.game.sweepAchievements();
      const lines = this.game.flush();
      const broken = lines.find((line) => BROKEN_TEXT.test(line));
      if (broken) this.report(operation, `printed "${broken}"`);
      this.game.flushCombatEvents();
      return lines;
    } catch (error) {
      this.report(operation, error instanceof Error ? (error.stack ?? error.message) : String(error));
      this.begin();
      return null;
    }
  }

  private checkSave(operation: string): void {
    const { save, game } = this;
    this.zones.add(save.currentZone ?? 'nowhere');
    if (!((save.currency ?? 0) >= 0)) this.report(operation, `purse at ${save.currency}`);
    const { errors } = Validator.validateNamed(save, 'save');
    if (errors.length > 0) this.report(operation, `save: ${errors.join('; ')}`);
    const odd = findBadNumber(save, 'save');
    if (odd) this.report(operation, odd);
    for (const { instanceId } of [...save.party, ...(save.roster ?? [])]) {
      const member = DataStore.read(`instances/companions/${instanceId}`);
      const faults = member ? Validator.validateNamed(member, 'companionInstance').errors : ['no record'];
      if (faults.length > 0) this.report(operation, `${instanceId}: ${faults.join('; ')}`);
    }
    const waits: Readonly<Record<string, unknown>> = {
      in_combat: game.getManualCombatState(),
      negotiation_pending: game.getPendingNegotiation(),
      event_pending: game.getPendingEvent(),
    };
    const state = game.getCurrentState();
    if (waits[state] === null) this.report(operation, `nothing waits in ${state}`);
  }

  /** Checks that whatever is pending can be finished. */
  private settle(): void {
    const endings: Readonly<Record<string, () => void>> = {
      combat_pending: () => this.game.engageCombat(),
      in_combat: () => this.game.skipCombat(),
      negotiation_pending: () => this.game.attackFromNegotiation(),
      event_pending: () => this.game.standBackEvent(),
    };
    for (let tries = 0; tries < 5; tries++) {
      const end = endings[this.game.getCurrentState()];
      if (!end) return;
      this.attempt('settle', end);
    }
    this.report('settle', `stuck in ${this.game.getCurrentState()}`);
  }

  /** Grants coin, goods, XP and new standings by loading an edited save. */
  private windfall(): void {
    const { game } = this;
    if (game.getCurrentState() === 'in_combat') return;
    for (const { instanceId } of this.save.party) {
      changeMember(instanceId, (member) => {
        const lesson = this.oneOf(Object.keys(SKILL_DEFS)) ?? 'trading';
        const taught = grantSkill(member, lesson);
        const skills = { ...taught.skills, [lesson]: { level: 1 + Math.floor(this.draw() * 80), xp: 0 } };
        return addXp({ ...taught, skills }, Math.floor(this.draw() * 3000 * member.level));
      });
    }
    game.manualSave('slot_bot');
    let gift: Save = { ...this.save, currency: Math.floor(10 ** (this.draw() * 8)) };
    for (const { itemId, qty } of usefulGoods((list) => this.oneOf(list))) {
      gift = Sockets.grantItem(gift, itemId, qty);
    }
    const reputation = Object.fromEntries(
      Object.entries(gift.reputation ?? {}).map(([id, standing]) => [
        id,
        this.draw() < 0.2 ? Math.floor((this.draw() - 0.4) * 300_000) : standing,
      ]),
    );
    DataStore.write('saves/save_slot_bot', { ...gift, reputation, saveId: 'slot_bot' });
    game.manualLoad('slot_bot');
    game.flush();
  }

  private report(operation: string, problem: string): void {
    this.findings.push(`${this.step} ${operation}(${JSON.stringify(this.told).slice(1, -1)}): ${problem}`);
  }
}

if (process.argv[1]?.endsWith('bot.ts')) {
  const [seed = 'kestrune', operations = '10000'] = process.argv
    .slice(2)
    .filter((word) => !word.includes('/'));
  const start = performance.now();
  const { findings, played, games, zones } = new Bot(seed).play(Number(operations));
  console.log(findings.slice(0, 60).join('\n'));
  console.log(played);
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  console.log(`${findings.length} findings in ${games} games and ${zones.size} zones, ${seconds} s`);
}
