import type { ArcadeSize } from '../../../frame/contract';
import { clamp } from '../../../frame/maths';
import { SHAFT } from '../tables';

/** Where everything is, in layout pixels. */
export interface SlaglineLayout {
  readonly cell: number;
  /** Upper left corner of the shaft. */
  readonly ox: number;
  readonly oy: number;
  readonly gaugeX: number;
  readonly panelX: number;
  readonly panelW: number;
  readonly nextY: number;
  readonly slotH: number;
  readonly rackY: number;
  /** Of the two NEXT slots and the rack. */
  readonly slotTops: readonly number[];
  readonly statTop: number;
  readonly statPitch: number;
  readonly statValSize: number;
}

/** Down the panel: from a caption to its slot, below a slot, above the rack, and above the stats. */
const GAPS = { caption: 18, slot: 8, rack: 6, stats: 12 };
/** On a lower screen the panel moves together, so that its last line stays in sight. */
const LOW = 310;
const LOW_GAPS = { caption: 14, slot: 4, rack: 0, stats: 4 };
const STATS = 5;
/** The score of a long run needs this width beside its caption. */
const LEAST_PANEL_W = 80;

/** The daily game has one line more above its panel. */
export function slaglineLayout({ w, h }: ArcadeSize, daily: boolean): SlaglineLayout {
  const cell = Math.max(6, Math.floor(Math.min((w - 74) / 14, (h - 20) / SHAFT.rows)));
  const panelW = Math.max(5 * cell, LEAST_PANEL_W);
  const block = SHAFT.cols * cell + 34 + panelW;
  const ox = Math.max(10, Math.floor((w - block) / 2));
  const oy = Math.max(8, Math.floor((h - SHAFT.rows * cell) / 2));
  const slotH = 2 * cell + 8;
  const gaps = h < LOW ? LOW_GAPS : GAPS;

  const nextY = daily ? oy + 14 : oy;
  const rackY = nextY + gaps.caption + 2 * (slotH + gaps.slot) + gaps.rack;
  const statTop = rackY + gaps.caption + slotH + gaps.stats;
  const statPitch = clamp(Math.floor((oy + SHAFT.rows * cell - statTop - 16) / STATS), 14, 34);
  return {
    cell,
    ox,
    oy,
    gaugeX: ox + SHAFT.cols * cell + 11,
    panelX: ox + SHAFT.cols * cell + 34,
    panelW,
    nextY,
    slotH,
    rackY,
    slotTops: [nextY, nextY + slotH + gaps.slot, rackY].map((y) => y + gaps.caption),
    statTop,
    statPitch,
    statValSize: statPitch >= 26 ? 16 : 13,
  };
}
