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

/** A slot is this far under its label, and this far from the next slot. */
const SLOT_BELOW = 18;
const SLOT_GAP = 8;
const STATS = 5;

/** The daily game has one line more above its panel. */
export function slaglineLayout({ w, h }: ArcadeSize, daily: boolean): SlaglineLayout {
  const cell = Math.max(6, Math.floor(Math.min((w - 74) / 14, (h - 20) / SHAFT.rows)));
  const panelW = 5 * cell;
  const block = SHAFT.cols * cell + 34 + panelW;
  const ox = Math.max(10, Math.floor((w - block) / 2));
  const oy = Math.max(8, Math.floor((h - SHAFT.rows * cell) / 2));
  const slotH = 2 * cell + 8;

  const nextY = daily ? oy + 14 : oy;
  const rackY = nextY + SLOT_BELOW + 2 * (slotH + SLOT_GAP) + 6;
  const statTop = rackY + SLOT_BELOW + slotH + 12;
  const statPitch = clamp(Math.floor((oy + SHAFT.rows * cell - statTop - 16) / STATS), 16, 34);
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
    slotTops: [nextY, nextY + slotH + SLOT_GAP, rackY].map((y) => y + SLOT_BELOW),
    statTop,
    statPitch,
    statValSize: statPitch >= 26 ? 16 : 13,
  };
}
