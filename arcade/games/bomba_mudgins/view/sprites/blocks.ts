import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Painting } from '../../../../frame/draw/spriteSheet';
import { hashNoise } from '../../../../frame/maths';
import { WHITE } from '../../../../frame/palette';
import { ALL_CHUNKS, type BlockRole, CAMP_MATERIALS, type Material } from '../../tables/chunks';
import { INK } from '../colors';
import type { BlockSprite } from '../scene';

const MATERIALS_OF: Readonly<Record<BlockRole, readonly Material[]>> = {
  frame: ['timber', 'iron'],
  panel: ['timber', 'glass', 'keg'],
  keg: ['keg'],
};

/** The end of a keg's fuse, from the middle of its top. */
export const FUSE_END = { x: 10, y: -9 } as const;

export function blockSprite(mat: Material, w: number, h: number): BlockSprite {
  return `block ${mat} ${w}x${h}`;
}

function paintEdge(brush: Brush, mat: Material, w: number, h: number): void {
  brush.box(0.75, 0.75, w - 1.5, h - 1.5, 1).stroke(CAMP_MATERIALS[mat].highlight, 1.5, 0.7);
  brush.box(0, 0, w, h, 1).stroke(INK, 0.8, 0.7);
}

/** Each paints a block from its upper left corner. */
const PAINTERS: Readonly<Record<Material, (brush: Brush, w: number, h: number) => void>> = {
  timber(brush, w, h) {
    const [long, short] = [Math.max(w, h), Math.min(w, h)];
    const grain = (from: number, to: number, across: number) =>
      w >= h ? brush.line(from, across, to, across) : brush.line(across, from, across, to);
    const planks = Math.max(2, Math.round(short / 9));
    brush.box(0, 0, w, h, 1).shade(CAMP_MATERIALS.timber.color, 0.14);
    for (let i = 0; i < planks; i++) {
      if (i > 0) grain(3, long - 3, (short * i) / planks).stroke(0x5a4226, 1, 0.8);
      const from = 4 + 0.5 * long * hashNoise(i, long);
      grain(from, from + 0.3 * long, (short * (i + 0.5)) / planks).stroke(0x6a5030, 1, 0.6);
    }
    paintEdge(brush, 'timber', w, h);
  },
  glass(brush, w, h) {
    const { color, highlight } = CAMP_MATERIALS.glass;
    brush
      .box(0, 0, w, h, 1)
      .gradient([0, color, 0.9], [1, color, 0.6])
      .inside(() => brush.line(0.2 * w, h + 4, w + 4, 0.15 * h).stroke(highlight, 7, 0.2));
    brush.line(4, 0.36 * h, 0.4 * w, 4).stroke(WHITE, 1.6, 0.55);
    paintEdge(brush, 'glass', w, h);
  },
  iron(brush, w, h) {
    const { color, highlight } = CAMP_MATERIALS.iron;
    brush.box(0, 0, w, h, 1).shade(color, 0.2);
    brush.box(w > h ? 9 : 5, w > h ? 5 : 9, w - (w > h ? 18 : 10), h - (w > h ? 10 : 18), 2).fill(INK, 0.3);
    for (const x of [4, w - 4]) {
      for (const y of [4, h - 4]) brush.oval(x, y, 1.4).stroke(INK, 1, 0.5).fill(highlight);
    }
    paintEdge(brush, 'iron', w, h);
  },
  keg(brush, w, h) {
    const { color, highlight } = CAMP_MATERIALS.keg;
    const [middle, corner] = [w / 2, Math.min(6, 0.22 * w)];
    brush.svg(`M${middle} 1 Q${middle} -10 ${middle + FUSE_END.x} ${FUSE_END.y}`).stroke(0x9a8a6a, 1.8);
    brush
      .box(0, 0, w, h, corner)
      .shade(color, 0.15)
      .inside(() => {
        brush.oval(0.38 * w, h / 2, 0.24 * w, 0.5 * h).fill(highlight, 0.4);
        for (let x = 6.5; x < w - 3; x += 6.5) brush.line(x, 0, x, h).stroke(INK, 0.7, 0.3);
        for (const part of [0.28, 0.72]) brush.box(0, part * h - 1.5, w, 3).fill(0x2a2018, 0.85);
      });
    brush
      .polygon(middle, h / 2 - 5, middle + 4, h / 2, middle, h / 2 + 5, middle - 4, h / 2)
      .fill(0xffcf6a, 0.9);
    brush.box(0.75, 0.75, w - 1.5, h - 1.5, corner).stroke(highlight, 1.5, 0.9);
  },
};

/** One sprite for each size and material that a camp can hold. */
export function blockPaintings(unit: number): [BlockSprite, Painting][] {
  return ALL_CHUNKS.flatMap(({ blocks }) => blocks)
    .sort((a, b) => b.h - a.h)
    .flatMap(({ role, w, h }) =>
      MATERIALS_OF[role].map((mat): [BlockSprite, Painting] => [
        blockSprite(mat, w, h),
        figure(w + 2, h + (mat === 'keg' ? 22 : 2), unit, (brush) => {
          brush.context.translate(-w / 2, -h / 2);
          PAINTERS[mat](brush, w, h);
        }),
      ]),
    );
}
