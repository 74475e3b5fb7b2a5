import { ARCADE_PALETTE } from '../../../frame/palette';
import { WORMHOLE } from './tuning';

export type PodType = 'plasma' | 'coolant' | 'wormhole' | 'surge';

/** What a pod may read of the run and do to it. */
export interface PodTarget {
  readonly length: number;
  readonly stepMs: number;
  addScore(points: number): void;
  grow(segments: number): void;
  trimTail(segments: number): void;
  slower(ms: number): void;
  surge(ms: number): void;
  startWormhole(steps: number): void;
}

export interface Pod {
  readonly weight: number;
  readonly color: number;
  /** The tail stays where it is in the step that takes the pod. */
  readonly grows: boolean;
  eligible(sim: PodTarget): boolean;
  /** The length already counts the new head. */
  apply(sim: PodTarget): void;
}

/** In the order of the weighted draw. */
export const POD_TYPES: readonly PodType[] = ['plasma', 'coolant', 'wormhole', 'surge'];

export const SNAKE_PODS: Readonly<Record<PodType, Pod>> = {
  plasma: {
    weight: 45,
    color: ARCADE_PALETTE.gold,
    grows: true,
    eligible: () => true,
    apply(sim) {
      sim.addScore(40 + 2 * sim.length);
      sim.grow(2);
    },
  },
  coolant: {
    weight: 30,
    color: ARCADE_PALETTE.blue,
    grows: false,
    eligible: ({ length }) => length >= 9,
    apply(sim) {
      sim.addScore(20);
      sim.trimTail(4);
      sim.slower(14);
    },
  },
  wormhole: {
    weight: 25,
    color: ARCADE_PALETTE.purple,
    grows: false,
    eligible: () => true,
    apply(sim) {
      sim.addScore(15);
      sim.startWormhole(WORMHOLE.steps);
    },
  },
  surge: {
    weight: 18,
    color: ARCADE_PALETTE.red,
    grows: true,
    eligible: ({ stepMs }) => stepMs <= 110,
    apply(sim) {
      sim.addScore(120 + 3 * sim.length);
      sim.grow(1);
      sim.surge(12);
    },
  },
};
