/*
 * Answers questions of geometry about the list of features, without changing it: where one ends,
 * whether a rail carries at a point, and which stretches of it are whole. A gap carries a little
 * way in from both ends in `railSolid`, while `solidSpans` cuts it at its full width.
 */
import { RULES } from '../tables';
import type { Metrics } from './metrics';
import type { Feature, Gate } from './types';

const GATE_REACH = 4;

export function isGate(feature: Feature): feature is Gate {
  return feature.type === 'portal' || feature.type === 'pad';
}

export function rightEdge(feature: Feature, { spikeW }: Metrics): number {
  if (isGate(feature)) return feature.x + GATE_REACH;
  return feature.x + (feature.type === 'spike' ? spikeW / 2 : feature.w);
}

export function railSolid(feats: readonly Feature[], x: number, ceil: boolean): boolean {
  return !feats.some((gap) => {
    if (gap.type !== 'gap' || gap.ceil !== ceil) return false;
    const margin = RULES.gapMargin * gap.w;
    return x > gap.x + margin && x < gap.x + gap.w - margin;
  });
}

/** The stretches of a rail between two world positions that no gap interrupts. */
export function solidSpans(feats: readonly Feature[], ceil: boolean, from: number, to: number) {
  const gaps = feats.filter((feature) => feature.type === 'gap').sort((a, b) => a.x - b.x);
  const spans: (readonly [left: number, right: number])[] = [];
  let left = from;
  for (const gap of gaps) {
    if (gap.ceil !== ceil || gap.x >= to) continue;
    if (gap.x > left) spans.push([left, gap.x]);
    // The maximum keeps a short gap inside a longer one from moving the edge back: after 0 to 100,
    // a gap from 20 to 50 leaves it at 100.
    left = Math.max(left, gap.x + gap.w);
  }
  if (left < to) spans.push([left, to]);
  return spans;
}
