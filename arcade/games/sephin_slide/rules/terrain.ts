import { at } from '../../../frame/lists';
import { VENT } from '../tables/tuning';

export interface Segment {
  readonly x0: number;
  readonly y0: number;
  readonly x1: number;
  readonly y1: number;
  /** A floe that cracks under the Sephin and breaks when `crack` reaches 1. */
  readonly frail: boolean;
  crack: number;
  broken: boolean;
}

export interface Gem {
  readonly x: number;
  readonly y: number;
  readonly big: boolean;
  got: boolean;
}

export interface Spike {
  readonly x: number;
  readonly y: number;
  /** Its near miss has been paid. */
  near: boolean;
}

/** A ceiling that hangs down to slide height. `y` is the ground at `x0`. */
export interface Bar {
  readonly x0: number;
  readonly x1: number;
  readonly y: number;
}

export interface Vent {
  readonly x: number;
  readonly y: number;
  readonly phase: number;
  readonly period: number;
  /** A lethal jet kills; any other throws the Sephin up. */
  readonly lethal: boolean;
}

export interface Ground {
  readonly y: number;
  /** Positive falls to the right. */
  readonly slope: number;
  readonly seg: Segment;
}

/** Where two segments meet, the later one counts. */
export function groundUnder(segs: readonly Segment[], x: number): Ground | null {
  for (let i = segs.length - 1; i >= 0; i--) {
    const seg = at(segs, i);
    if (seg.broken || x < seg.x0 || x > seg.x1) continue;
    const slope = (seg.y1 - seg.y0) / (seg.x1 - seg.x0 || 1);
    return { y: seg.y0 + slope * (x - seg.x0), slope, seg };
  }
  return null;
}

/** How urgently a vent warns and how high its jet is, both from 0 to 1. */
export function ventPhase({ period, phase }: Vent, t: number): { warn: number; up: number } {
  const { warnFrom, blowFrom } = VENT;
  const u = (t / period + phase) % 1;
  if (u < warnFrom) return { warn: 0, up: 0 };
  if (u < blowFrom) return { warn: (u - warnFrom) / (blowFrom - warnFrom), up: 0 };
  return { warn: 1, up: Math.sin(((u - blowFrom) / (1 - blowFrom)) * Math.PI) };
}
