/*
 * Paints the sheet of sprites that the shaft draws from, for one size of cell. `paintSprites`
 * collects a painting under each name: metals at full and half size, the dead metal and two strips
 * of light, besides the shared specks. Shapes are laid out around the middle of the cell, with y
 * growing downwards, and are sized as parts of `side` with a least size in pixels, so that small
 * cells keep their details.
 */
import { type Brush, figure } from '../../../frame/draw/brush';
import { SPECKS, type Speck } from '../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../frame/draw/spriteSheet';
import { BLACK, darken, WHITE } from '../../../frame/palette';
import { type CellMark, CHARGE_METALS, type MetalId, SLAGLINE_METALS } from '../tables';

/** Light that grows downwards, and light that is brightest in its middle. */
type Light = 'rise' | 'beam';

/** Every material as it looks in the shaft, and half as large as the panel shows it. */
export type CellSprite = MetalId | `small ${MetalId}` | 'cold' | Light;
export type CellSprites = SpriteSheet<CellSprite | Speck>;

/**
 * A metal that is missing here gets no sprite, neither the full nor the small one.
 */
const METAL_IDS: readonly MetalId[] = [...CHARGE_METALS, 'slag', 'dross', 'flux'];
const COLD = 0x5a2a2a;
/** Smaller cells show no mark: it would be a blot. */
const LEAST_MARKED = 15;

/**
 * The map starts as a copy, so the shared `SPECKS` are not changed. The sizes are fixed when
 * painted, so another cell size needs a new sheet.
 */
export function paintSprites(side: number): CellSprites {
  const paintings = new Map<CellSprite | Speck, Painting>(SPECKS);
  for (const id of METAL_IDS) {
    paintings.set(id, cell(side, id));
    // The small sprite loses its mark first: at a side of 28 it is 14 wide, just under
    // `LEAST_MARKED`.
    paintings.set(`small ${id}`, cell(side / 2, id));
  }
  paintings.set(
    'cold',
    figure(side, side, 1, (brush) => paintIngot(brush, side, COLD)),
  );
  paintings.set('rise', light([0, 1]));
  paintings.set('beam', light([0, 0.12, 0.5, 1, 0.5, 0.12, 0]));
  return new SpriteSheet(paintings);
}

/** White, with these alphas from top to bottom. */
function light(alphas: readonly number[]): Painting {
  // Spreads the alphas evenly from 0 to 1: of the seven in the beam, the fourth sits at 3 / 6, the
  // middle. A single alpha would divide by zero, so at least two are needed.
  const stops = alphas.map((alpha, i) => [i / (alphas.length - 1), WHITE, alpha] as const);
  return figure(1, 1, 32, (brush) => brush.box(-0.5, -0.5, 1, 1).gradient(...stops));
}

function cell(side: number, id: MetalId): Painting {
  const { color, mark } = SLAGLINE_METALS[id];
  return figure(side, side, 1, (brush) => {
    if (id === 'slag') {
      paintBlock(brush, side, color).stroke(BLACK, 1, 0.45);
      paintPocks(brush, side);
    } else if (id === 'flux') {
      paintBlock(brush, side, color).stroke(0x3d5c46, 1, 0.6);
      edge(brush, side, -1).fill(WHITE, 0.3);
    } else {
      paintIngot(brush, side, color);
    }
    // Comes last, so that the mark lies on top of the shading and the edges.
    if (side >= LEAST_MARKED) paintMark(brush, side, darken(color, 0.55), mark);
  });
}

function paintBlock(brush: Brush, side: number, color: number): Brush {
  // The box is 1 pixel smaller on each side, which leaves room for the outline within the cell.
  return brush
    .box(1 - side / 2, 1 - side / 2, side - 2, side - 2, Math.max(1.5, 0.16 * side))
    .shade(color, 0.16);
}

function paintIngot(brush: Brush, side: number, color: number): void {
  paintBlock(brush, side, color).stroke(BLACK, 1, 0.35);
  edge(brush, side, -1).fill(WHITE, 0.16);
  edge(brush, side, 1).fill(BLACK, 0.28);
}

/** The strip along the top (-1) or the bottom (1) of a cell. */
function edge(brush: Brush, side: number, towards: -1 | 1): Brush {
  // For a side of 40 the inset is 3, so the strips run from -17 to 17 and are 3.2 high. The top
  // one starts at -17, the bottom one at 13.8.
  const half = side / 2 - Math.min(3, 0.2 * side);
  const height = Math.max(1, 0.08 * side);
  return brush.box(-half, towards < 0 ? -half : half - height, 2 * half, height);
}

function paintPocks(brush: Brush, side: number): void {
  for (let k = 0; k < 5; k++) {
    const angle = 2.399 * k;
    // The five distances are 0.12, 0.22, 0.32, 0.12 and 0.22 of the side, so the pocks look
    // scattered but are the same on each slag cell.
    const far = side * (0.12 + 0.1 * ((7 * k) % 3));
    brush.oval(Math.cos(angle) * far, Math.sin(angle) * far, Math.max(1, 0.07 * side)).fill(BLACK, 0.3);
  }
}

/** The marks that are lines, from -1 to 1. */
const OUTLINES: { readonly [Mark in CellMark]?: string } = {
  sq: 'M-1 -1 L1 -1 L1 1 L-1 1 Z',
  tri: 'M0 -1 L1 1 L-1 1 Z',
  chev: 'M-1 -0.5 L0 0.6 L1 -0.5',
  x: 'M-1 -1 L1 1 M1 -1 L-1 1',
  cross: 'M-1 0 L1 0 M0 -1 L0 1',
  star: 'M0 -1 L0.32 -0.32 L1 0 L0.32 0.32 L0 1 L-0.32 0.32 L-1 0 L-0.32 -0.32 Z',
};

function paintMark(brush: Brush, side: number, ink: number, mark: CellMark): void {
  const unit = 0.17 * side;
  // The scale below also widens strokes, so the width is divided by it first: at a side of 40, 2.2
  // pixels become about 0.32 units of 6.8 pixels.
  const width = Math.max(1, 0.055 * side) / unit;
  brush.context.scale(unit, unit);
  const outline = OUTLINES[mark];
  if (outline) brush.svg(outline).stroke(ink, width, 0.5);
  else if (mark === 'ring') brush.oval(0, 0, 1).stroke(ink, width, 0.5);
  else if (mark === 'dot') brush.oval(0, 0, 0.62).fill(ink, 0.45);
  else if (mark === 'dash') brush.box(-1, -0.22, 2, 0.44).fill(ink, 0.42);
  else if (mark === 'bar') brush.box(-0.22, -1, 0.44, 2).fill(ink, 0.42);
  else if (mark === 'pit') brush.around(3, () => brush.oval(0.55, 0, 0.3).fill(ink, 0.5));
}
