import type { ArcadeSize } from '../../../../arcade/frame/contract';
import { clamp, TAU } from '../../../../arcade/frame/maths';
import type { RandomSource } from '../../../../arcade/frame/random';
import { EventQueue } from '../../../../arcade/frame/run/events';
import type { SpaceBattleBrief } from '../../../../Engine/host/api';
import { ROUTE, SHIP, SPACE_FIRST_EVENT, SPACE_WAVE_SPACING, VOIDSTONE } from '../tables';
import type {
  BattleEvent,
  Canister,
  Point,
  Rock,
  Shot,
  SpaceBattleOutcome,
  SpaceEnemyGroup,
  Torpedo,
  Unit,
} from './types';

const NEVER_HIT = 999;

/** The state of one flight; `stepBattle` advances it. */
export class SpaceBattleSim {
  readonly events = new EventQueue<BattleEvent>();
  w: number;
  h: number;

  px: number;
  py: number;
  readonly maxHull: number;
  readonly startHull: number;
  hull: number;
  readonly maxShield: number;
  shield: number;
  readonly moveSpeed: number;
  sinceHit = NEVER_HIT;
  /** How hard the ship is steered: 0 at rest, 1 along an axis, more on a diagonal. */
  thrust = 0;

  primaryCd = 0;
  secondaryCd = 0;
  tertiaryCd = 0;
  /** What the pilot and the other parts add to the primary's rate. */
  readonly bonusFireRate: number;

  scroll = 0;
  readonly worldLen: number;
  readonly waves: readonly (readonly Unit[])[];
  /** The scroll positions at which the waves start. */
  readonly waveGates: readonly number[];
  waveIdx = -1;
  /** The scroll positions of the voidstones still to come, nearest first. */
  readonly rocksPending: number[];

  enemies: readonly Unit[] = [];
  readonly shots: Shot[] = [];
  readonly torps: Torpedo[] = [];
  readonly hostile: Shot[] = [];
  readonly rocks: Rock[] = [];
  readonly canisters: Canister[] = [];

  readonly kills = new Map<string, number>();
  readonly drops = new Map<string, number>();
  bonusCurrency = 0;

  /** Also runs in a pause and during the ending. */
  time = 0;
  eventAt = SPACE_FIRST_EVENT;
  scatterT = 0;
  rapidT = 0;
  coolantT = 0;
  dimT = 0;

  /** Paused. */
  menu = false;
  ending: { readonly outcome: SpaceBattleOutcome; left: number } | null = null;
  reported = false;

  constructor(
    readonly battle: SpaceBattleBrief,
    size: ArcadeSize,
    readonly random: RandomSource,
  ) {
    const { stats, currentHullHp, currentShieldHp, weapons } = battle.ship;
    this.w = size.w;
    this.h = size.h;
    this.px = size.w / 2;
    this.py = SHIP.startY * size.h;
    this.maxHull = Math.max(1, stats.hullHp);
    this.startHull = clamp(currentHullHp, 1, this.maxHull);
    this.hull = this.startHull;
    this.maxShield = Math.max(0, stats.shieldHp);
    this.shield = clamp(currentShieldHp, 0, this.maxShield);
    this.moveSpeed = SHIP.baseSpeed + SHIP.speedPerPoint * stats.speed;
    const mountRates = Object.values(weapons).reduce((sum, mount) => sum + (mount?.fireRate ?? 0), 0);
    this.bonusFireRate = Math.max(0, stats.fireRate - mountRates);

    this.waves = formWaves(battle, random);
    this.waveGates = this.waves.map((_, i) => ROUTE.firstGate + SPACE_WAVE_SPACING * i);
    this.worldLen = ROUTE.firstGate + SPACE_WAVE_SPACING * this.waves.length + ROUTE.tail;
    const stones = Math.min(battle.asteroid?.rolls ?? 0, VOIDSTONE.most);
    this.rocksPending = Array.from(
      { length: stones },
      (_, k) => 140 + ((k + 0.5) / stones) * (this.worldLen - 420),
    );
  }

  /** Everything keeps its relative place, or a formation could end up outside a narrower field. */
  resize({ w, h }: ArcadeSize): void {
    const [scaleX, scaleY] = [w / this.w, h / this.h];
    const { enemies, shots, torps, hostile, rocks, canisters } = this;
    for (const body of [...enemies, ...shots, ...torps, ...hostile, ...rocks, ...canisters]) {
      body.x *= scaleX;
      body.y *= scaleY;
    }
    for (const unit of enemies) {
      unit.hx *= scaleX;
      unit.hy *= scaleY;
    }
    this.px *= scaleX;
    this.py *= scaleY;
    this.w = w;
    this.h = h;
  }
}

export const isAlive = ({ hp }: Unit | Rock): boolean => hp > 0;

export const isWithin = (body: Point, x: number, y: number, distance: number): boolean =>
  (body.x - x) ** 2 + (body.y - y) ** 2 < distance ** 2;

/** Waves of six in the order of the brief, then all bosses together. */
function formWaves({ enemies, fortBonus }: SpaceBattleBrief, random: RandomSource): Unit[][] {
  const units = enemies.flatMap((group) =>
    Array.from({ length: group.count }, () => makeUnit(group, fortBonus, random)),
  );
  const fighters = units.filter(({ spec }) => !spec.isBoss);
  const bosses = units.filter(({ spec }) => spec.isBoss);
  const waves: Unit[][] = [];
  while (fighters.length > 0) waves.push(fighters.splice(0, ROUTE.waveSize));
  return bosses.length > 0 ? [...waves, bosses] : waves;
}

function makeUnit(spec: SpaceEnemyGroup, fortBonus: number, random: RandomSource): Unit {
  const hp = Math.round(spec.hp * (1 + Math.min(fortBonus, 1)));
  return {
    spec,
    maxHp: hp,
    hp,
    x: 0,
    y: -60,
    hx: 0,
    hy: 0,
    state: 'enter',
    t: 0,
    enterSide: random() < 0.5 ? -1 : 1,
    fireCd: 1 + 2 * random(),
    ramCd: 0,
    diveVx: 0,
    diveVy: 0,
    wobble: TAU * random(),
  };
}
