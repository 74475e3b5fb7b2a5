import type { Painting } from '../../../frame/draw/spriteSheet';
import { ARCADE_PALETTE, cssColor, mixColor } from '../../../frame/palette';
import { between, seededRandom } from '../../../frame/random';
import { COLORS, GOD_DEFENSE_VISUALS as V } from './looks';
import {
  type Canvas,
  type Corner,
  centeredPainting,
  diamond,
  fill,
  polygon,
  polyline,
  stroke,
} from './paint';

/** A standing stone, in pixels. Its sprite is centred half its height above its base. */
export interface Stone {
  readonly height: number;
  readonly halfW: number;
}

interface StoneColors {
  readonly light: number;
  readonly dark: number;
  readonly cap: number;
}

/** One side of a stone from the base up to its shoulder: shares of its half width and of its height. */
const TOWER_PROFILE: readonly Corner[] = [
  [1, 0],
  [0.62, 0.7],
];
const OBELISK_PROFILE: readonly Corner[] = [
  [1, 0],
  [0.8, 0.55],
  [0.52, 0.86],
];
const LOCKED_STONE: StoneColors = { light: 0x6a6a78, dark: 0x3a3a46, cap: COLORS.lock };
const CRACK_SEED = 778517;

export function towerStone(tile: number, level: number): Stone {
  return {
    height: (V.towerH + V.towerLevelH * (level - 1)) * tile,
    halfW: ((V.towerW + V.towerLevelW * (level - 1)) * tile) / 2,
  };
}

export function obeliskStone(tile: number): Stone {
  return { height: V.obeliskH * tile, halfW: (V.obeliskW * tile) / 2 };
}

/** Paints with the origin on the middle of the base, and room around it for a plinth and a shadow. */
function stonePainting({ height, halfW }: Stone, paint: (on: Canvas) => void): Painting {
  return centeredPainting(3.2 * halfW, height + 1.2 * halfW, (on) => {
    on.translate(0, height / 2);
    paint(on);
  });
}

function outline(on: Canvas, { height, halfW }: Stone, profile: readonly Corner[]): void {
  const side = (sign: number) => profile.map(([x, y]): Corner => [sign * x * halfW, -y * height]);
  polygon(on, [...side(-1), [0, -height], ...side(1).reverse()]);
}

/** Two faces lit from the upper left, under a coloured capstone, on a plinth. */
function paintStone(
  on: Canvas,
  stone: Stone,
  profile: readonly Corner[],
  { light, dark, cap }: StoneColors,
): void {
  const { height, halfW } = stone;
  on.beginPath();
  on.ellipse(0.15 * halfW, 0.1 * halfW, 1.4 * halfW, 0.45 * halfW, 0, 0, 2 * Math.PI);
  fill(on, COLORS.ink, 0.5);

  outline(on, stone, profile);
  const shading = on.createLinearGradient(-halfW, -height, halfW, 0.3 * height);
  shading.addColorStop(0.35, cssColor(light));
  shading.addColorStop(1, cssColor(dark));
  stroke(on, 2.5, COLORS.ink, 0.6);
  on.fillStyle = shading;
  on.fill();
  on.save();
  on.clip();
  const shoulder = profile.at(-1)?.[1] ?? 1;
  on.fillStyle = cssColor(cap);
  on.fillRect(-halfW, -height, 2 * halfW, (1 - shoulder) * height);
  on.fillStyle = cssColor(COLORS.ink, 0.32);
  on.fillRect(0, -height, halfW, height);
  on.restore();

  on.beginPath();
  on.roundRect(-1.18 * halfW, -0.14 * halfW, 2.36 * halfW, 0.36 * halfW, 1);
  fill(on, mixColor(light, dark, 0.6));
  stroke(on, 1, COLORS.ink, 0.6);
}

/** The dark setting that a gem lights up in. */
function paintSocket(on: Canvas, y: number, halfW: number, halfH: number): void {
  diamond(on, 0, y, halfW + 1, halfH + 1.5);
  fill(on, COLORS.ink, 0.8);
}

/** A tower with a capstone of its caste's colour, or a locked one when there is none. */
export function paintTower(tile: number, level: number, casteColor: number | null): Painting {
  const stone = towerStone(tile, level);
  const { height, halfW } = stone;
  const locked = casteColor === null;
  const colors = locked
    ? LOCKED_STONE
    : { light: COLORS.stoneLight, dark: COLORS.stoneDark, cap: casteColor };
  return stonePainting(stone, (on) => {
    paintStone(on, stone, TOWER_PROFILE, colors);
    outline(on, stone, TOWER_PROFILE);
    stroke(on, 1, locked ? COLORS.lock : COLORS.stoneLight, V.towerRimAlpha);
    // The bands stay below the gem, where all four can be counted.
    for (let band = 1; band < level; band++) {
      const [x, y] = [halfW * (1 - 0.05 * band), -height * (0.02 + 0.085 * band)];
      polyline(on, [
        [-x, y],
        [x, y],
      ]);
      stroke(on, 0.085 * height, COLORS.ink, 0.6);
      stroke(
        on,
        Math.max(1.4, 0.04 * height),
        mixColor(ARCADE_PALETTE.gold, COLORS.white, 0.25),
        locked ? 0.25 : 1,
      );
    }
    paintSocket(on, -0.56 * height, 0.5 * halfW, 0.75 * halfW);
    if (!locked) return;
    for (const share of [0.25, 0.5, 0.75]) {
      polyline(on, [
        [-1.3 * halfW, -share * height],
        [1.3 * halfW, -share * height],
      ]);
      stroke(on, 2, COLORS.lockLight, 0.7);
    }
  });
}

export function paintObelisk(tile: number): Painting {
  const stone = obeliskStone(tile);
  const { height, halfW } = stone;
  return stonePainting(stone, (on) => {
    paintStone(on, stone, OBELISK_PROFILE, {
      light: COLORS.stoneLight,
      dark: COLORS.stoneDark,
      cap: ARCADE_PALETTE.gold,
    });
    paintSocket(on, -0.58 * height, 0.45 * halfW, 0.72 * halfW);
    for (const share of [0.12, 0.22, 0.32]) {
      const [x, y] = [halfW * (0.62 - share), -share * height];
      polyline(on, [
        [-x, y],
        [0, y - 0.22 * halfW],
        [x, y],
      ]);
      stroke(on, Math.max(1, 0.03 * tile), ARCADE_PALETTE.gold, 0.7);
    }
  });
}

/** In white, to be tinted as the danger pulses. */
export function paintObeliskRim(tile: number): Painting {
  const stone = obeliskStone(tile);
  return stonePainting(stone, (on) => {
    outline(on, stone, OBELISK_PROFILE);
    stroke(on, 1.5, COLORS.white);
  });
}

function makeCracks(): Corner[][] {
  const random = seededRandom(CRACK_SEED);
  return Array.from({ length: V.obeliskCracks }, () => {
    const side = random() < 0.5 ? -1 : 1;
    let x = side * between(0.3, 0.5, random);
    let y = between(-0.35, 0.55, random);
    const crack: Corner[] = [[x, y]];
    for (let kink = 0; kink < V.obeliskCrackKinks; kink++) {
      x -= side * between(0.1, 0.32, random);
      y += (random() - 0.35) * 0.3;
      crack.push([x, y]);
    }
    return crack;
  });
}

/** The cracks in the order in which they open, around the middle of the Obelisk. */
export const CRACKS: readonly (readonly Corner[])[] = makeCracks();
