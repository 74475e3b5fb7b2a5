import type { SharkBodyKind } from '../tables';

/** A shark facing right in a box of 100 x 64. The strings are SVG path data. */
export interface BodyShape {
  readonly trunk: { readonly cx: number; readonly cy: number; readonly rx: number; readonly ry: number };
  readonly eye: { readonly cx: number; readonly cy: number; readonly r: number };
  readonly tail: string;
  readonly dorsal: string;
  /** Filled with the dark colour: pectoral fins, the inside of a forked tail. */
  readonly darkFins: string;
  /** A dark line along the spikes. */
  readonly ridge?: string;
  /** Faint dark strokes: gills, or spots when they have no length. */
  readonly marks?: { readonly d: string; readonly width: number };
  readonly mouth?: { readonly d: string; readonly width: number };
  /** Zigzags that hang from the mouth line. */
  readonly teeth?: string;
  /** An open jaw, instead of a mouth line. */
  readonly jaw?: { readonly gape: string; readonly fangs: string };
  readonly halo?: { readonly cx: number; readonly cy: number; readonly r: number };
  readonly glint?: string;
}

export const BODY_SHAPES: Readonly<Record<SharkBodyKind, BodyShape>> = {
  pup: {
    trunk: { cx: 54, cy: 34, rx: 34, ry: 19 },
    eye: { cx: 70, cy: 28, r: 6 },
    tail: 'M28 27Q18 28 12 17Q7 14 8 21Q9 29 12 34Q9 39 9 46Q9 52 14 48Q19 41 28 42Z',
    dorsal: 'M40 19Q43 13 41 6Q41 3 45 4Q56 7 61 17Z',
    darkFins: 'M46 41Q43 49 38 55Q38 58 43 57Q54 53 58 43Q52 39 46 41Z',
    mouth: { d: 'M68 40Q75 47 83 39', width: 2.2 },
  },
  finned: {
    trunk: { cx: 54, cy: 34, rx: 43, ry: 16 },
    eye: { cx: 76, cy: 28, r: 6 },
    tail: 'M22 28Q12 25 -2 9Q-1 24 5 34Q0 43 0 55Q11 43 22 40Z',
    dorsal: 'M39 21Q44 10 38 -4Q57 2 65 20Z',
    darkFins:
      'M1 19Q3 28 6 34Q3 40 2 47L11 34ZM50 41Q47 52 38 61Q56 58 63 43ZM29 45Q28 51 24 55Q34 54 38 48Z',
    mouth: { d: 'M72 39Q83 43 93 38', width: 2 },
    teeth: 'M77 40.6l2.4 4.6 2.4-4.2 2.6 4 2.2-4.6Z',
  },
  maw: {
    trunk: { cx: 50, cy: 33, rx: 40, ry: 21 },
    eye: { cx: 64, cy: 24, r: 5.5 },
    tail: 'M19 24Q9 24 -1 12Q-2 25 3 33Q-1 41 0 53Q9 43 19 42Z',
    dorsal: 'M32 16Q36 9 32 0Q48 2 56 14Z',
    darkFins: 'M36 41Q33 52 25 60Q43 59 50 44Q43 39 36 41Z',
    jaw: {
      gape: 'M59 38Q72 31 89 27Q92 34 88 41Q84 48 75 50Q63 48 59 38Z',
      fangs: 'M73 33.5l1.4 4.5M83 30.5l1 5M70 46.5l1-4M80 46l-.4-4.5',
    },
  },
  titan: {
    trunk: { cx: 52, cy: 34, rx: 45, ry: 24 },
    eye: { cx: 76, cy: 27, r: 6.5 },
    tail: 'M17 23Q6 23 -5 8Q-5 24 0 34Q-5 44 -4 58Q6 46 17 45Z',
    dorsal: 'M22 19L21 4L35 13L38 -3L51 11L57 -2L68 14Z',
    darkFins: 'M36 44Q33 56 23 65Q45 64 53 47Q45 41 36 44Z',
    ridge: 'M23 19Q44 8 68 15',
    marks: { d: 'M53 25Q49 32 53 39M60 25Q56 32 60 39', width: 2.2 },
    mouth: { d: 'M64 41Q78 48 93 40', width: 3 },
    teeth: 'M68 43l2 6 3.4-4.6 2.4 5.6 2.6-5.4ZM80 44.5l3 5.4 2-6.4 3.4 4.4 1-6.2Z',
  },
  eternal: {
    trunk: { cx: 52, cy: 34, rx: 46, ry: 25 },
    eye: { cx: 77, cy: 27, r: 7 },
    tail: 'M16 23Q4 22 -7 3Q-7 22 -1 34Q-7 46 -6 63Q4 47 16 45Z',
    dorsal: 'M28 15L27 0L40 10L47 -6L56 9L67 -1L70 14Z',
    darkFins:
      'M-4 16Q-3 27 0 34Q-3 42 -3 50L6 34ZM41 44Q38 57 27 67Q50 65 58 47Q50 41 41 44ZM20 49Q19 56 13 61Q26 61 31 53Z',
    ridge: 'M29 13L27 0L40 10L47 -6L56 9L67 -1L69 12',
    marks: { d: 'M27 29h0M39 22h0M44 32h0', width: 6 },
    mouth: { d: 'M65 41Q80 49 94 40', width: 2.6 },
    teeth: 'M69 43l2 6 3.4-4.4 2.4 5.8 2.6-5.4ZM81 45l3 5.4 2-6.6 3.4 4.4 1-6.2Z',
    halo: { cx: 52, cy: 32, r: 30 },
    glint: 'M91 6l1.6 4.4 4.4 1.6-4.4 1.6-1.6 4.4-1.6-4.4-4.4-1.6 4.4-1.6Z',
  },
};
