import { lerp, type Point } from '../../../frame/maths';
import { attackElapsed, attackPhase, type Fighter, stunElapsed } from '../rules/fighter';
import type { BodyRig } from '../tables/bodies';
import { FIGHT_ATTACKS, type FightAttackKind } from '../tables/tuning';

/** Where the parts of a body are: in body heights from its feet, x towards where it faces, y downward. */
export interface Pose {
  readonly hip: Point;
  readonly shoulder: Point;
  readonly head: Point;
  /** Radians; positive nods forward. */
  readonly headTilt: number;
  /** A one-legged body uses only `frontFoot`. */
  readonly frontFoot: Point;
  readonly rearFoot: Point;
  readonly frontHand: Point;
  readonly rearHand: Point;
  /** Elbows and knees point outward on both sides, as when the body is seen from the front. */
  readonly splayed?: boolean;
}

export interface PoseContext {
  /** Seconds that drive the breathing. */
  readonly clock: number;
  /** The reach of the running attack, in body heights. */
  readonly reach: number;
  /** The round is over: whatever the fighter was doing, it is now idle, or cheers. */
  readonly rest: 'idle' | 'cheer' | null;
}

type Hands = Pick<Pose, 'frontHand' | 'rearHand'>;
type Feet = Pick<Pose, 'frontFoot' | 'rearFoot'>;

const GUARD_CROUCH = 0.9;
const HEAVY_LIFT = 0.06;
const RECOIL = 0.11;
const FALL_TIME = 0.55;
/** How far behind its feet a fallen body reaches. */
export const FALLEN_LENGTH = 0.8;

const offset = (from: Point, x: number, y: number): Point => ({ x: from.x + x, y: from.y + y });

/** The elbow or knee between two bones from a to b. `bend` picks the side, and below 1 flattens the joint. */
export function twoBoneJoint(
  ax: number,
  ay: number,
  bx: number,
  by: number,
  l1: number,
  l2: number,
  bend: number,
): Point {
  const distance = Math.hypot(bx - ax, by - ay) || 1e-6;
  const span = Math.min(distance, l1 + l2 - 1e-4);
  const ux = (bx - ax) / distance;
  const uy = (by - ay) / distance;
  const along = (span ** 2 + l1 ** 2 - l2 ** 2) / (2 * span);
  const aside = bend * Math.sqrt(Math.max(0, l1 ** 2 - along ** 2));
  return { x: ax + along * ux - aside * uy, y: ay + along * uy + aside * ux };
}

/** The share of its reach that the striking arm is out: it draws back, shoots out, and hangs halfway. */
function extension(fighter: Fighter, attack: FightAttackKind): number {
  const phase = attackPhase(fighter);
  if (phase === 'windup') return 0.4 - (0.35 * attackElapsed(fighter)) / FIGHT_ATTACKS[attack].windup;
  return phase === 'active' ? 1 : 0.45;
}

/** How far the shoulders sway: into a punch, and back from a blow taken. */
function sway(fighter: Fighter): number {
  const { state, attack, stunFrom } = fighter;
  if (state === 'hitstun') return -RECOIL * (1 - (stunElapsed(fighter) / stunFrom) ** 2);
  if (state !== 'attack' || !attack) return 0;
  return (extension(fighter, attack) - 0.4) * (attack === 'heavy' ? 0.22 : 0.1);
}

function fightingHands(fighter: Fighter, shoulder: Point, reach: number): Hands {
  const { state, attack } = fighter;
  if (state === 'attack' && attack) {
    const out = extension(fighter, attack);
    return {
      // The sway must not add to the reach: the fist shows where the blow lands.
      frontHand: offset(
        shoulder,
        reach * out - Math.max(0, sway(fighter)),
        attack === 'heavy' ? -HEAVY_LIFT * out : 0,
      ),
      rearHand: offset(shoulder, -0.1, 0.26),
    };
  }
  if (fighter.blocking)
    return { frontHand: offset(shoulder, 0.2, 0.08), rearHand: offset(shoulder, 0.1, 0.24) };
  if (state === 'hitstun')
    return { frontHand: offset(shoulder, 0.2, 0.22), rearHand: offset(shoulder, -0.22, 0.12) };
  return stanceHands(shoulder);
}

function stanceHands(shoulder: Point): Hands {
  return { frontHand: offset(shoulder, 0.23, 0.03), rearHand: offset(shoulder, 0.09, 0.06) };
}

function cheeringHands(shoulder: Point): Hands {
  return { frontHand: offset(shoulder, 0.3, -0.36), rearHand: offset(shoulder, -0.14, 0.22) };
}

function feetOf({ state, gait, y }: Fighter, rig: BodyRig, walking: boolean): Feet {
  const tuck = Math.max(-0.12, 1.5 * y);
  if (rig.legs === 1) {
    const foot = { x: 0, y: tuck - (walking ? 0.07 * Math.abs(Math.sin(42 * gait)) : 0) };
    return { frontFoot: foot, rearFoot: foot };
  }
  const stance = state === 'idle' ? rig.stance : rig.stance + 0.04;
  const swing = walking ? 0.16 * Math.sin(55 * gait) : 0;
  const lift = walking ? 0.05 * Math.cos(55 * gait) : 0;
  return {
    frontFoot: { x: stance + swing, y: tuck - Math.max(0, lift) },
    rearFoot: { x: -stance - swing, y: tuck / 2 + Math.min(0, lift) },
  };
}

export function fightPose(fighter: Fighter, rig: BodyRig, { clock, reach, rest }: PoseContext): Pose {
  const walking = fighter.moving && !rest;
  const breathing = rest || (fighter.state === 'idle' && !walking && fighter.y === 0);
  const bob = breathing ? 0.012 * Math.sin(2.3 * clock + (fighter.isPlayer ? 0 : 1.7)) : 0;
  const crouch = fighter.blocking && !rest ? GUARD_CROUCH : 1;
  const lean = rest ? 0 : sway(fighter);
  const shoulder = { x: rig.hunch + lean, y: bob - rig.shoulder * crouch };
  const restingHands = rest === 'cheer' ? cheeringHands : stanceHands;
  return {
    hip: { x: 0, y: bob - rig.hip * crouch },
    shoulder,
    head: { x: shoulder.x + lean / 2, y: bob - rig.head * crouch },
    headTilt: rest === 'cheer' ? -0.2 : 3 * Math.min(0, lean),
    ...feetOf(fighter, rig, walking),
    ...(rest ? restingHands(shoulder) : fightingHands(fighter, shoulder, reach)),
  };
}

/** From 0 at the knock-out to 1 when the body is flat on the floor. */
export function fallProgress(seconds: number): number {
  return 1 - (1 - Math.min(1, seconds / FALL_TIME)) ** 2;
}

/** Tips over backwards, then bounces once. */
export function fallPose(rig: BodyRig, seconds: number): Pose {
  const fallen = fallProgress(seconds);
  const landed = Math.max(0, seconds - FALL_TIME);
  const bounce = 0.05 * Math.max(0, Math.sin(14 * landed)) * Math.max(0, 1 - 3 * landed);
  const angle = (fallen * Math.PI) / 2;
  const floor = -Math.max(0.06, rig.torsoW / 2, 0.8 * rig.belly);
  const hip = { x: -0.1 * fallen, y: lerp(-rig.hip, floor, fallen) };
  const along = (length: number) =>
    offset(hip, -length * Math.sin(angle), -length * Math.cos(angle) - bounce);
  const shoulder = along(rig.shoulder - rig.hip);
  return {
    hip,
    shoulder,
    head: offset(along(rig.head - rig.hip), 0, -0.06 * fallen),
    headTilt: -angle,
    frontFoot: { x: lerp(rig.stance, 0.2, fallen), y: 0 },
    rearFoot: { x: lerp(-rig.stance, 0.28, fallen), y: 0 },
    frontHand: { x: shoulder.x + 0.3, y: lerp(shoulder.y - 0.1, -0.04, fallen ** 2) },
    rearHand: { x: shoulder.x - 0.32, y: lerp(shoulder.y - 0.2, -0.04, fallen ** 2) },
  };
}

/** Seen from the front with hanging arms, for the select screen. */
export function portraitPose(rig: BodyRig): Pose {
  const shoulder = { x: 0, y: -rig.shoulder };
  const armsOut = Math.max(0.18, rig.torsoW, rig.belly + 0.06);
  return {
    hip: { x: 0, y: -rig.hip },
    shoulder,
    head: { x: 0, y: -rig.head },
    headTilt: 0,
    frontFoot: { x: rig.stance, y: 0 },
    rearFoot: { x: -rig.stance, y: 0 },
    frontHand: offset(shoulder, armsOut, 0.24),
    rearHand: offset(shoulder, -armsOut, 0.24),
    splayed: true,
  };
}
