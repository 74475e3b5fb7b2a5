import { SPECKS, type Speck } from '../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../frame/draw/spriteSheet';
import { cssColor, mixColor } from '../../../frame/palette';
import { type CellMark, CHARGE_METALS, type MetalId, SLAGLINE_METALS } from '../tables';

/** Every material as it looks in the shaft, and half as large as the panel shows it. */
export type CellSprite = MetalId | `small ${MetalId}` | 'cold' | Light | Speck;

/** Light that grows downwards, and light that is brightest in its middle. */
type Light = 'rise' | 'beam';

const COLD = 0x5a2a2a;
/** Smaller cells show no mark: it would be a blot. */
const LEAST_MARKED = 15;

export function metalLook(id: string): { name: string; color: number; mark: CellMark } {
  const metals: Readonly<Record<string, { name: string; color: number; mark: CellMark }>> = SLAGLINE_METALS;
  const known = Object.hasOwn(metals, id) ? metals[id] : undefined;
  return known ?? { name: '', color: 0xff00ff, mark: 'none' };
}

export function paintCells(cell: number): SpriteSheet<CellSprite> {
  const paintings = new Map<CellSprite, Painting>(SPECKS);
  const add = (name: CellSprite, side: number, paint: (on: CanvasRenderingContext2D) => void) =>
    paintings.set(name, { w: side, h: side, paint });

  const addLight = (name: Light, alphas: readonly number[]) =>
    add(name, 32, (on) => {
      const light = on.createLinearGradient(0, 0, 0, 32);
      alphas.forEach((alpha, i) => {
        light.addColorStop(i / (alphas.length - 1), `rgb(255 255 255 / ${alpha})`);
      });
      on.fillStyle = light;
      on.fillRect(0, 0, 32, 32);
    });

  for (const id of METAL_IDS) {
    add(id, cell, (on) => paintCell(on, cell, id));
    add(`small ${id}`, cell / 2, (on) => paintCell(on, cell / 2, id));
  }
  add('cold', cell, (on) => paintBlock(on, cell, COLD, 'rgb(0 0 0 / .35)'));
  addLight('rise', [0, 1]);
  addLight('beam', [0, 0.12, 0.5, 1, 0.5, 0.12, 0]);
  return new SpriteSheet(paintings);
}

const METAL_IDS: readonly MetalId[] = [...CHARGE_METALS, 'slag', 'dross', 'flux'];

function paintCell(on: CanvasRenderingContext2D, s: number, id: MetalId): void {
  const { color, mark } = SLAGLINE_METALS[id];
  if (id === 'slag') {
    paintBlock(on, s, color, 'rgb(0 0 0 / .45)', 0, 0);
    paintPocks(on, s);
  } else if (id === 'flux') {
    paintBlock(on, s, color, cssColor(0x3d5c46, 0.6), 0.3, 0);
  } else {
    paintBlock(on, s, color, 'rgb(0 0 0 / .35)');
  }
  if (s >= LEAST_MARKED) paintMark(on, s, color, mark);
}

/** A billet's cell: lit from above, dark below. */
function paintBlock(
  on: CanvasRenderingContext2D,
  s: number,
  color: number,
  outline: string,
  light = 0.16,
  shade = 0.28,
): void {
  on.beginPath();
  on.roundRect(1, 1, s - 2, s - 2, Math.max(1.5, 0.16 * s));
  const sheen = on.createLinearGradient(0, 0, 0.4 * s, s);
  sheen.addColorStop(0, cssColor(mixColor(color, 0xffffff, 0.16)));
  sheen.addColorStop(0.45, cssColor(color));
  sheen.addColorStop(1, cssColor(mixColor(color, 0x000000, 0.2)));
  on.fillStyle = sheen;
  on.fill();
  on.strokeStyle = outline;
  on.lineWidth = 1;
  on.stroke();
  const edge = Math.max(1, 0.08 * s);
  const inset = Math.min(3, 0.2 * s);
  on.fillStyle = `rgb(255 255 255 / ${light})`;
  on.fillRect(inset, inset, s - 2 * inset, edge);
  on.fillStyle = `rgb(0 0 0 / ${shade})`;
  on.fillRect(inset, s - inset - edge, s - 2 * inset, edge);
}

function paintPocks(on: CanvasRenderingContext2D, s: number): void {
  on.fillStyle = 'rgb(0 0 0 / .3)';
  for (let k = 0; k < 5; k++) {
    const angle = 2.399 * k;
    const far = s * (0.12 + 0.1 * ((7 * k) % 3));
    on.beginPath();
    on.arc(
      s / 2 + Math.cos(angle) * far,
      s / 2 + Math.sin(angle) * far,
      Math.max(1, 0.07 * s),
      0,
      2 * Math.PI,
    );
    on.fill();
  }
}

/** Lines through points in units of the mark's half width; a closed one returns to its start. */
interface Stroke {
  readonly points: readonly (readonly [number, number])[];
  readonly closed?: boolean;
}

const STROKES: { readonly [Mark in CellMark]?: readonly Stroke[] } = {
  sq: [
    {
      points: [
        [-1, -1],
        [1, -1],
        [1, 1],
        [-1, 1],
      ],
      closed: true,
    },
  ],
  tri: [
    {
      points: [
        [0, -1],
        [1, 1],
        [-1, 1],
      ],
      closed: true,
    },
  ],
  chev: [
    {
      points: [
        [-1, -0.5],
        [0, 0.6],
        [1, -0.5],
      ],
    },
  ],
  x: [
    {
      points: [
        [-1, -1],
        [1, 1],
      ],
    },
    {
      points: [
        [1, -1],
        [-1, 1],
      ],
    },
  ],
  cross: [
    {
      points: [
        [-1, 0],
        [1, 0],
      ],
    },
    {
      points: [
        [0, -1],
        [0, 1],
      ],
    },
  ],
  star: [
    {
      points: [
        [0, -1],
        [0.32, -0.32],
        [1, 0],
        [0.32, 0.32],
        [0, 1],
        [-0.32, 0.32],
        [-1, 0],
        [-0.32, -0.32],
      ],
      closed: true,
    },
  ],
};

function paintMark(on: CanvasRenderingContext2D, s: number, color: number, mark: CellMark): void {
  const c = 0.17 * s;
  const ink = mixColor(color, 0x000000, 0.55);
  on.save();
  on.translate(s / 2, s / 2);
  on.strokeStyle = cssColor(ink, 0.5);
  on.lineWidth = Math.max(1, 0.055 * s);
  const disc = (x: number, y: number, r: number, alpha: number) => {
    on.fillStyle = cssColor(ink, alpha);
    on.beginPath();
    on.arc(x, y, r, 0, 2 * Math.PI);
    on.fill();
  };
  for (const { points, closed } of STROKES[mark] ?? []) {
    on.beginPath();
    for (const [x, y] of points) on.lineTo(x * c, y * c);
    if (closed) on.closePath();
    on.stroke();
  }
  if (mark === 'ring') {
    on.beginPath();
    on.arc(0, 0, c, 0, 2 * Math.PI);
    on.stroke();
  } else if (mark === 'dot') {
    disc(0, 0, 0.62 * c, 0.45);
  } else if (mark === 'pit') {
    for (const angle of [0, 2.094, 4.188]) {
      disc(Math.cos(angle) * 0.55 * c, Math.sin(angle) * 0.55 * c, 0.3 * c, 0.5);
    }
  } else if (mark === 'dash' || mark === 'bar') {
    const [w, h] = mark === 'dash' ? [2 * c, 0.44 * c] : [0.44 * c, 2 * c];
    on.fillStyle = cssColor(ink, 0.42);
    on.fillRect(-w / 2, -h / 2, w, h);
  }
  on.restore();
}
