import { distance, type Point } from '../../frame/maths';
import { centerOf, type Enemy } from './rules/entities';
import type { HulkControls, HulkRun } from './rules/state';
import { AIM_ASSIST, BEAM, JUMP, RUN } from './tables/tuning';

/** What the bot does in one frame. Without `shootAt` it shoots at whatever it sees. */
interface Intent {
  /** The x that it steers its centre to. */
  readonly toward?: number;
  readonly jump?: boolean;
  readonly morph?: boolean;
  readonly shootAt?: Point;
}

type Script = Generator<Intent, void>;

/** All in tiles. */
const ARRIVED_WITHIN = 0.15;
const SIGHT_SAMPLE = 0.2;
const SAFE_GAP = 5;
const POINTER_REACH = 4;

/** A scripted player that takes all the salvage and wins. It uses the keys and the pointer alone. */
export class HulkBot {
  private readonly script: Script;
  private held: ReadonlySet<string> = new Set();

  constructor(private readonly run: HulkRun) {
    this.script = this.dive();
  }

  /** The controls for the next frame. */
  next(): HulkControls {
    const { diver } = this.run;
    const { toward, jump, morph, shootAt }: Intent = this.script.next().value ?? {};
    const held = new Set<string>();
    const direction = toward === undefined ? 0 : this.directionTo(toward);
    if (direction !== 0) held.add(direction < 0 ? 'a' : 'd');
    if (jump) held.add('space');
    if (morph) held.add('s');
    const pressed = new Set([...held].filter((key) => !this.held.has(key)));
    this.held = held;

    const enemy = diver.rolled ? undefined : this.visibleEnemy();
    const target = shootAt ?? (enemy && this.leadOf(enemy));
    const { x, y } = diver.shoulder;
    const pointer = target ?? { x: x + POINTER_REACH * (direction || diver.facing), y };
    return { held, pressed, pointer, pointerDown: target !== undefined, aimAssist: false };
  }

  private *dive(): Script {
    yield* this.crossHulk();
    while (this.run.deckIndex === 0) yield {};
    yield* this.crossReactor();
  }

  private *crossHulk(): Script {
    yield* this.hop(8.5, 11, 16);
    yield* this.hop(12.5, 15, 13);
    yield* this.hop(15.5, 11.5, 10);
    yield* this.leap(14, 21.5);
    yield* this.walk(18.5);
    yield* this.raidCache(24, 26.5);
    yield* this.rollTo(33);
    yield* this.hop(34.5, 37.5, 16);
    yield* this.hop(37.5, 34.5, 13);
    yield* this.walk(32.4);
    yield* this.walk(36);
    yield* this.breakBlock(39, 18);
    yield* this.hop(41.5, 44.5, 16);
    yield* this.walk(46.6);
    yield* this.walk(45.5);
  }

  private *crossReactor(): Script {
    yield* this.hop(3.5, 6.5, 17);
    yield* this.hop(7.5, 10.5, 14);
    yield* this.hop(9.5, 6.5, 11);
    yield* this.walk(3.5);
    yield* this.rollTo(10);
    yield* this.raidCache(11, 13.5);
    yield* this.morph();
    yield* this.walk(19.6);
    yield* this.breakBlock(20, 18);
    yield* this.rollTo(22.6);
    yield* this.hop(22.6, 25.5, 16);
    yield* this.hop(26.5, 29.5, 13);
    yield* this.walk(32);
    yield* this.breakBlock(36, 18);
    yield* this.walk(37.5);
    while (this.run.guardianAlive) yield { toward: 40.5 };
    yield* this.climbLastLedge();
    yield* this.walk(45.5);
  }

  /** The ledge hangs right above the post: only a late jump, morphed at once, clears its underside. */
  private *climbLastLedge(): Script {
    const { diver } = this.run;
    yield* this.walk(40);
    while (diver.onGround) yield { jump: true };
    while (!diver.onGround) yield { toward: 42.1, jump: diver.vy < -JUMP.speed * 0.8 };
    yield* this.walk(42);
    while (diver.onGround || diver.coyote > JUMP.coyote / 3) yield { toward: 46 };
    yield { toward: 46, jump: true };
    yield { toward: 46, jump: true, morph: true };
    while (diver.px < 44) yield { toward: 46, jump: true };
    while (!diver.onGround) yield { toward: 42.5, jump: true };
    yield* this.walk(42.5);
  }

  /** Stops to shoot whatever comes close. */
  private *walk(x: number): Script {
    const { diver } = this.run;
    while (!diver.onGround || Math.abs(diver.center.x - x) > ARRIVED_WITHIN || Math.abs(diver.vx) > 1) {
      if (!this.run.live) return;
      const enemy = diver.rolled || !diver.onGround ? undefined : this.visibleEnemy();
      const threatened =
        enemy && enemy.kind !== 'guardian' && distance(diver.center, centerOf(enemy)) < SAFE_GAP;
      yield threatened ? {} : { toward: x };
    }
  }

  /** Jumps from `from` onto the ledge whose top is at `row`, and tries again when it is knocked off. */
  private *hop(from: number, to: number, row: number): Script {
    const { diver } = this.run;
    const feet = () => diver.py + diver.ph;
    while (this.run.live && !(diver.onGround && Math.round(feet()) === row)) {
      yield* this.walk(from);
      yield { jump: true };
      while (!diver.onGround) yield { toward: feet() < row + 1.5 ? to : from, jump: true };
    }
    yield* this.walk(to);
  }

  /** A running jump to the right, from the end of a ledge. */
  private *leap(edge: number, to: number): Script {
    const { diver } = this.run;
    while (diver.center.x < edge) yield { toward: to };
    do yield { toward: to, jump: true };
    while (!diver.onGround);
    yield* this.walk(to);
  }

  /** Opens the false floor from `from`, fetches the salvage and jumps out on the far side. */
  private *raidCache(from: number, middle: number): Script {
    const { floorRow } = this.run.terrain.deck;
    yield* this.walk(from);
    yield* this.breakBlock(Math.floor(middle) - 1, floorRow);
    while (this.visibleEnemy()) yield {};
    yield* this.walk(middle);
    yield* this.hop(middle, middle + 2, floorRow);
  }

  private *breakBlock(c: number, r: number): Script {
    const shootAt = { x: c + 0.5, y: r + 0.1 };
    while (this.run.terrain.breakableAt(c, r)) yield this.visibleEnemy() ? {} : { shootAt };
  }

  private *morph(): Script {
    yield { morph: true };
    yield {};
  }

  private *rollTo(x: number): Script {
    if (!this.run.diver.rolled) yield* this.morph();
    yield* this.walk(x);
    yield* this.morph();
  }

  /** Lets go, or steers back, early enough to stop at `x`. */
  private directionTo(x: number): number {
    const { center, vx, onGround } = this.run.diver;
    const stoppingDistance = (vx * Math.abs(vx)) / (2 * (onGround ? RUN.groundAccel : RUN.airAccel));
    const gap = x - center.x - stoppingDistance;
    return Math.abs(gap) < ARRIVED_WITHIN / 2 ? 0 : Math.sign(gap);
  }

  /** The nearest enemy that the beam would reach and harm. */
  private visibleEnemy(): Enemy | undefined {
    const from = this.run.diver.shoulder;
    const rangeOf = (enemy: Enemy) => distance(from, centerOf(enemy));
    return this.run.enemies
      .filter((enemy) => enemy.alive && rangeOf(enemy) < AIM_ASSIST.maxRange)
      .filter((enemy) => enemy.kind !== 'shielded' || enemy.dir * (enemy.x - from.x) > 0)
      .sort((a, b) => rangeOf(a) - rangeOf(b))
      .find((enemy) => this.isClear(from, centerOf(enemy)));
  }

  private isClear(from: Point, to: Point): boolean {
    const length = distance(from, to);
    for (let along = 0; along < length; along += SIGHT_SAMPLE) {
      const c = Math.floor(from.x + ((to.x - from.x) * along) / length);
      const r = Math.floor(from.y + ((to.y - from.y) * along) / length);
      if (this.run.terrain.isSolid(c, r)) return false;
    }
    return true;
  }

  /** Where the enemy will be when the beam arrives. */
  private leadOf(enemy: Enemy): Point {
    const center = centerOf(enemy);
    if (enemy.kind === 'guardian') return center;
    const flight = distance(this.run.diver.shoulder, center) / BEAM.speed;
    return { x: center.x + enemy.vx * enemy.dir * flight, y: center.y };
  }
}
