import type { EventView } from '../../../Engine/host/api';

export type Qte = NonNullable<EventView['qte']>;

/** The ring starts at this many times the size of its target. */
export const WIDEST = 3;

/** The size of the ring against its target, `elapsed` milliseconds after it began to close. */
export function ringScale(elapsed: number, { shrinkMs }: Qte): number {
  return WIDEST * (1 - elapsed / shrinkMs);
}

export function isTrue(scale: number, { tolerance }: Qte): boolean {
  return Math.abs(scale - 1) <= tolerance;
}
