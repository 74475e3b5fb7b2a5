/*
 * Works out where things on the selection screen go, as plain numbers in pixels, with no state and
 * no drawing. selectLayout picks one of three arrangements by the screen's size: rows on narrow
 * screens, otherwise short or tall columns by height. Each places the cards first and hangs the
 * record, the daily box and the footer below their bottom edge, so a change to the card height
 * moves those along.
 */
import type { Box } from '../../../frame/field';
import type { Point } from '../../../frame/maths';
import { CRAWLER_ORDER } from '../tables/crawlers';
import { EXO_TUNING } from '../tables/tuning';

/** A text is placed by the middle of its top edge; in a row, by its top left corner. */
export interface CardLayout extends Box {
  readonly figure: Point;
  readonly name: Point;
  readonly glove: Point;
  readonly stat: Point;
  readonly best: Point;
  readonly blurb: Point;
}

export interface SelectLayout {
  /** Rows show only the selected crawler's blurb, under them all. */
  readonly stacked: boolean;
  readonly cards: readonly CardLayout[];
  readonly figureSize: number;
  readonly blurbWidth: number;
  readonly titleY: number;
  readonly seamY: number;
  readonly footY: number;
  readonly deep: Point;
  readonly daily: Box;
}

const COUNT = CRAWLER_ORDER.length;
const DAILY = { w: 210, h: 22 } as const;
/** Below this height a column is too short for its texts under the figure. */
const TALL_COLUMNS_HEIGHT = 540;

/**
 * The box is centred on centerX, while y is its top edge.
 */
function placeDaily(centerX: number, y: number): Box {
  return { x: centerX - DAILY.w / 2, y, ...DAILY };
}

function rows(w: number, h: number): SelectLayout {
  const rw = Math.min(340, w - 24);
  // The cards and the gaps of 10 share 54% of the height. With three cards, a height of 500 gives
  // (270 - 20) / 3, about 83, and one of 600 is cut to 92.
  const rh = Math.min(92, (0.54 * h - 10 * (COUNT - 1)) / COUNT);
  const x = (w - rw) / 2;
  // The gap after the last card is taken off again.
  const bottom = 0.16 * h + COUNT * (rh + 10) - 10;
  // A square as wide as the row is high is left for the figure.
  const textX = x + rh + 10;
  const cards = CRAWLER_ORDER.map((_, i) => {
    const y = 0.16 * h + i * (rh + 10);
    return {
      x,
      y,
      w: rw,
      h: rh,
      figure: { x: x + 0.5 * rh, y: y + 0.52 * rh },
      name: { x: textX, y: y + 0.16 * rh },
      glove: { x: textX, y: y + 0.44 * rh },
      best: { x: textX, y: y + 0.72 * rh },
      stat: { x: x + rw - 74, y: y + rh / 2 - 21 },
      blurb: { x: w / 2, y: bottom + 80 },
    };
  });
  return {
    stacked: true,
    cards,
    figureSize: 0.24 * rh,
    blurbWidth: w - 32,
    titleY: 0.07 * h,
    seamY: 0.055 * h,
    footY: bottom + 60,
    deep: { x: w / 2, y: bottom + 8 },
    daily: placeDaily(w / 2, bottom + 30),
  };
}

function columnLeft(w: number, cw: number, gap: number, index: number): number {
  // Centres the group as a whole: three columns of 190 with gaps of 18 on 1000 pixels start at
  // 197, 405 and 613.
  return (w - (COUNT * cw + gap * (COUNT - 1))) / 2 + index * (cw + gap);
}

function tallColumns(w: number, h: number): SelectLayout {
  const cw = Math.min(190, (w - 30 * COUNT) / COUNT);
  // The cap of 52% wins over the least height of 290: on a screen 540 high the card is about 281,
  // which leaves some 53 pixels between the top of the blurb and the record.
  const ch = Math.min(0.52 * h, Math.max(1.62 * cw, 290));
  const y = 0.3 * h;
  const textY = y + 0.42 * ch;
  const cards = CRAWLER_ORDER.map((_, i) => {
    const left = columnLeft(w, cw, 18, i);
    const x = left + cw / 2;
    return {
      x: left,
      y,
      w: cw,
      h: ch,
      figure: { x, y: y + 0.22 * ch },
      name: { x, y: textY },
      glove: { x, y: textY + 20 },
      stat: { x, y: textY + 40 },
      blurb: { x, y: textY + 92 },
      best: { x, y: y + ch - 18 },
    };
  });
  return {
    stacked: false,
    cards,
    figureSize: 0.13 * cw,
    blurbWidth: cw - 18,
    titleY: 0.07 * h,
    seamY: 0.055 * h,
    footY: y + ch + 16,
    deep: { x: w / 2, y: y + ch + 36 },
    daily: placeDaily(w / 2, y + ch + 58),
  };
}

/** A phone in landscape: the figure is beside the texts, and the record beside the daily box. */
function shortColumns(w: number, h: number): SelectLayout {
  const cw = Math.min(230, (w - 40) / COUNT);
  const ch = 164;
  // The title goes 43 pixels above the cards, so a minimum of 44 keeps it on the screen.
  const y = Math.max(44, (h - ch - 16) / 2);
  const cards = CRAWLER_ORDER.map((_, i) => {
    const left = columnLeft(w, cw, 10, i);
    const x = left + 0.7 * cw;
    return {
      x: left,
      y,
      w: cw,
      h: ch,
      figure: { x: left + 0.23 * cw, y: y + 50 },
      name: { x, y: y + 6 },
      glove: { x, y: y + 26 },
      stat: { x, y: y + 45 },
      blurb: { x: left + cw / 2, y: y + 93 },
      best: { x: left + cw / 2, y: y + ch - 18 },
    };
  });
  return {
    stacked: false,
    cards,
    figureSize: 0.105 * cw,
    blurbWidth: cw - 14,
    titleY: y - 43,
    seamY: Math.max(0, y - 48),
    footY: y + ch + 6,
    deep: { x: w / 2 - 115, y: y + ch + 31 },
    daily: placeDaily(w / 2 + 115, y + ch + 28),
  };
}

export function selectLayout(w: number, h: number): SelectLayout {
  // Width is tested first, so a narrow screen gets rows at whatever height.
  if (w < EXO_TUNING.stackedSelectWidth) return rows(w, h);
  return h < TALL_COLUMNS_HEIGHT ? shortColumns(w, h) : tallColumns(w, h);
}
