import type { Point } from '../../../frame/maths';
import type { RandomSource } from '../../../frame/random';
import { EventQueue } from '../../../frame/run/events';
import type { BannerText, CampModifier } from '../tables/camps';
import { kindAt, type MudginKind } from '../tables/mudgins';
import { AIM, CLEAR_BONUS_PER_MUDGIN, START_SUPPLY, STYLE_BONUSES, type StyleId } from '../tables/world';
import type { Block, BombaEvent, Coin, Enemy, Mudgin, Slick } from './types';

export type TurnState = 'aim' | 'fly' | 'scurry' | 'clear' | 'over';

const NOTICE_SECONDS = 2.4;

/** The state of one run. The other files of this folder hold the rules that change it. */
export class Siege {
  readonly events = new EventQueue<BombaEvent>();
  state: TurnState = 'aim';
  stateT = 0;
  /** Game time: it stops in a hit pause and slows in slow motion. */
  t = 0;
  steps = 0;
  score = 0;
  supply = START_SUPPLY;
  queueIdx = 0;
  banner: BannerText | null = null;
  noticeT = 0;

  camp = 1;
  campLaunches = 0;
  mod: CampModifier = 'none';
  orcHp = 0;
  fireX = 0;
  windBase = 0;
  windAx = 0;

  blocks: Block[] = [];
  enemies: Enemy[] = [];
  slicks: Slick[] = [];
  /** Kegs that are about to go off. */
  blasts: Point[] = [];
  proj: Mudgin | null = null;
  readonly waddlers: Mudgin[] = [];
  readonly coins: Coin[] = [];

  settleT = 0;
  /** What is left of a hit pause and of slow motion, in real seconds. */
  freezeT = 0;
  slowT = 0;
  /** The belly's wobble and its speed. */
  bellyW = 0;
  bellyV = 0;

  combo = 0;
  launchBlocks = 0;
  launchKills = 0;
  /** The Mudgin touched the ground before any block. */
  launchTouchedGround = false;
  launchHitBlock = false;
  readonly styleWon = new Set<StyleId>();
  arc: Point[] = [];
  lastArc: readonly Point[] = [];

  aimAngle: number = AIM.startAngle;
  aimPower: number = AIM.startPower;
  dragAnchor: (Point & { readonly pointerId: number }) | null = null;
  charging = false;
  chargeT = 0;
  turning = false;

  constructor(readonly random: RandomSource) {}

  get dragging(): boolean {
    return this.dragAnchor !== null;
  }

  get nextKind(): MudginKind {
    return kindAt(this.camp, this.queueIdx);
  }

  /** What clearing the camp would pay now. */
  get clearBonus(): number {
    return CLEAR_BONUS_PER_MUDGIN * this.supply;
  }

  get allDead(): boolean {
    return this.enemies.every(({ dead }) => dead);
  }

  enter(state: TurnState): void {
    this.state = state;
    this.stateT = 0;
  }

  hitPause(seconds: number): void {
    this.freezeT = Math.max(this.freezeT, seconds);
  }

  /** A banner that goes by itself; with 0 seconds it stays until it is replaced. */
  notice(title: string, line: string, seconds = NOTICE_SECONDS): void {
    this.banner = { title, line };
    this.noticeT = seconds;
  }

  /** Pays a style bonus, once in a launch. */
  style(id: StyleId, x: number, y: number): void {
    if (this.styleWon.has(id)) return;
    this.styleWon.add(id);
    this.score += STYLE_BONUSES[id].points;
    this.events.push({ kind: 'style', id, x, y });
  }
}
