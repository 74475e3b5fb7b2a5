import { at } from '../../../frame/lists';
import { LAUNCH } from './world';

export type MudginKind = 'mudgin' | 'spring' | 'bog' | 'gulper';

export interface MudginSpec {
  readonly r: number;
  readonly weight: number;
  readonly speedFactor: number;
  /** Landings before it stops. */
  readonly hops: number;
  /** What a landing deals to the blocks near it, and to the enemies. */
  readonly hopDamage: number;
  readonly hopEnemyDamage: number;
  readonly hopSpeed: number;
  readonly tint: number;
}

// biome-ignore format: a table
export const MUDGIN_KINDS: Readonly<Record<MudginKind, MudginSpec>> = {
  mudgin: { r: 11, weight: 1, speedFactor: 1, hops: 2, hopDamage: 25, hopEnemyDamage: 1, hopSpeed: 150, tint: 0x6e5060 },
  spring: { r: 9, weight: 0.7, speedFactor: 1.08, hops: 5, hopDamage: 16, hopEnemyDamage: 1, hopSpeed: 215, tint: 0x8a6a72 },
  bog: { r: 13, weight: 1.6, speedFactor: 0.96, hops: 1, hopDamage: 60, hopEnemyDamage: 2, hopSpeed: 120, tint: 0x55604a },
  gulper: { r: 12, weight: 1, speedFactor: 0.98, hops: 2, hopDamage: 25, hopEnemyDamage: 1, hopSpeed: 140, tint: 0x70565a },
};

export const EARLY_QUEUE: readonly MudginKind[] = ['mudgin', 'spring', 'mudgin', 'bog'];
export const LATE_QUEUE: readonly MudginKind[] = ['mudgin', 'spring', 'bog', 'mudgin', 'gulper'];
export const GULPER_CAMP = 3;

export const WADDLE_STYLES = ['wave', 'salute', 'stumble', 'heelclick'] as const;
export type WaddleStyle = (typeof WADDLE_STYLES)[number];

/** `index` counts the launches of the whole run, so the cycle carries on across camps. */
export function kindAt(camp: number, index: number): MudginKind {
  const queue = camp < GULPER_CAMP ? EARLY_QUEUE : LATE_QUEUE;
  return at(queue, index % queue.length);
}

/** The part of the top speed that a launch without any power has. */
export const IDLE_SPEED_PART = 0.35;

export function launchSpeed(kind: MudginKind, power: number): number {
  return LAUNCH.topSpeed * MUDGIN_KINDS[kind].speedFactor * (IDLE_SPEED_PART + (1 - IDLE_SPEED_PART) * power);
}
