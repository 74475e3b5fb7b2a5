import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Painting } from '../../../../frame/draw/spriteSheet';
import { ARCADE_PALETTE, lighten, mixColor, WHITE } from '../../../../frame/palette';
import { between, seededRandom } from '../../../../frame/random';
import { COLORS } from '../colors';
import { GOD_DEFENSE_VISUALS as V } from '../tuning';

const { gold } = ARCADE_PALETTE;

type Corner = readonly [x: number, y: number];

/** A tower or the Obelisk, in pixels. Its sprite is centred half its height above its base. */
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
const STONE = { light: COLORS.stoneLight, dark: COLORS.stoneDark };
const BAND_COLOR = lighten(gold, 0.25);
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
function stonePainting({ height, halfW }: Stone, paint: (brush: Brush) => void): Painting {
  return figure(3.2 * halfW, height + 1.2 * halfW, 1, (brush) => {
    brush.context.translate(0, height / 2);
    paint(brush);
  });
}

function outline(brush: Brush, { height, halfW }: Stone, profile: readonly Corner[]): Brush {
  const side = (sign: number) => profile.map(([x, y]) => [sign * x * halfW, -y * height]);
  return brush.polygon(...side(-1).flat(), 0, -height, ...side(1).reverse().flat());
}

/** Two faces lit from the upper left, under a coloured capstone, on a plinth. */
function paintStone(brush: Brush, stone: Stone, profile: readonly Corner[], colors: StoneColors): void {
  const { height, halfW } = stone;
  const { light, dark, cap } = colors;
  const shoulder = profile.at(-1)?.[1] ?? 1;
  brush.oval(0.15 * halfW, 0.1 * halfW, 1.4 * halfW, 0.45 * halfW).fill(COLORS.ink, 0.5);
  outline(brush, stone, profile)
    .stroke(COLORS.ink, 2.5, 0.6)
    .gradient([0.45, light], [1, mixColor(light, dark, 0.65)])
    .inside(() => {
      brush.box(-halfW, -height, 2 * halfW, (1 - shoulder) * height).fill(cap);
      brush.box(0, -height, halfW, height).fill(COLORS.ink, 0.32);
    });
  brush
    .box(-1.18 * halfW, -0.14 * halfW, 2.36 * halfW, 0.36 * halfW, 1)
    .fill(mixColor(light, dark, 0.6))
    .stroke(COLORS.ink, 1, 0.6);
}

/** The dark setting that a gem lights up in. */
function paintSocket(brush: Brush, y: number, gemHalfW: number, gemHalfH: number): void {
  const [halfW, halfH] = [gemHalfW + 1, gemHalfH + 1.5];
  brush.polygon(0, y - halfH, halfW, y, 0, y + halfH, -halfW, y).fill(COLORS.ink, 0.8);
}

/** A tower with a capstone of its caste's colour, or a locked one when there is none. */
export function paintTower(tile: number, level: number, casteColor: number | null): Painting {
  const stone = towerStone(tile, level);
  const { height, halfW } = stone;
  const locked = casteColor === null;
  return stonePainting(stone, (brush) => {
    paintStone(brush, stone, TOWER_PROFILE, locked ? LOCKED_STONE : { ...STONE, cap: casteColor });
    outline(brush, stone, TOWER_PROFILE).stroke(locked ? COLORS.lock : STONE.light, 1, V.towerRimAlpha);
    // The bands stay below the gem, where all four can be counted.
    for (let band = 1; band < level; band++) {
      const [x, y] = [halfW * (1 - 0.05 * band), -height * (0.02 + 0.085 * band)];
      brush
        .line(-x, y, x, y)
        .stroke(COLORS.ink, 0.085 * height, 0.6)
        .stroke(BAND_COLOR, Math.max(1.4, 0.04 * height), locked ? 0.25 : 1);
    }
    paintSocket(brush, -0.56 * height, 0.5 * halfW, 0.75 * halfW);
    if (!locked) return;
    for (const share of [0.25, 0.5, 0.75]) {
      const y = -share * height;
      brush.line(-1.3 * halfW, y, 1.3 * halfW, y).stroke(COLORS.lockLight, 2, 0.7);
    }
  });
}

export function paintObelisk(tile: number): Painting {
  const stone = obeliskStone(tile);
  const { height, halfW } = stone;
  return stonePainting(stone, (brush) => {
    paintStone(brush, stone, OBELISK_PROFILE, { ...STONE, cap: gold });
    paintSocket(brush, -0.58 * height, 0.45 * halfW, 0.72 * halfW);
    for (const share of [0.12, 0.22, 0.32]) {
      const [x, y] = [halfW * (0.62 - share), -share * height];
      brush.line(-x, y, 0, y - 0.22 * halfW, x, y).stroke(gold, Math.max(1, 0.03 * tile), 0.7);
    }
  });
}

/** In white, to be tinted as the danger pulses. */
export function paintObeliskRim(tile: number): Painting {
  const stone = obeliskStone(tile);
  return stonePainting(stone, (brush) => outline(brush, stone, OBELISK_PROFILE).stroke(WHITE, 1.5));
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
