import { BufferImageSource, Rectangle, Sprite, Texture, type TextureSource } from 'pixi.js';
import { Brush } from '../../../frame/draw/brush';
import { WHITE } from '../../../frame/palette';
import { EXO_COLS, EXO_ROWS } from '../rules/floors/grid';
import { lightRadius } from '../rules/fog';
import { distanceToCrawler, hasLineOfSight } from '../rules/geometry';
import type { ExoRun } from '../rules/state';
import { EXO_COLORS as C } from '../tables/colors';
import { EXO_TUNING as T } from '../tables/tuning';
import type { TilePen } from './tilePen';

const SOFT_EDGE = 0.55;
/** In pixels of its texture. */
const HOLE_SIDE = 256;
/** How far beyond the light the eyes of enemies show. */
const EYE_RANGE = 3.2;

/** The cover over cells never seen: one pixel per cell, stretched over the level, which softens its edge. */
export class FogMemory extends Sprite {
  private readonly pixels = new Uint8Array(4 * EXO_COLS * EXO_ROWS);
  private shown: ReadonlySet<number> | null = null;
  private shownCount = 0;

  constructor() {
    super({ tint: C.dark, alpha: T.fogUnseen });
    const source = new BufferImageSource({
      resource: this.pixels,
      width: EXO_COLS,
      height: EXO_ROWS,
      format: 'rgba8unorm',
    });
    this.texture = new Texture({ source });
  }

  /** Uploads only when a new cell has been seen. */
  drawFogMemory(seen: ReadonlySet<number>, tile: number): void {
    this.scale.set(tile);
    if (seen === this.shown && seen.size === this.shownCount) return;
    this.shown = seen;
    this.shownCount = seen.size;
    this.pixels.fill(255);
    for (const key of seen) this.pixels.fill(0, 4 * key, 4 * key + 4);
    this.texture.source.update();
  }
}

function paintLightHole(): TextureSource {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = HOLE_SIDE;
  const on = canvas.getContext('2d');
  if (on) {
    const r = HOLE_SIDE / 2;
    new Brush(on)
      .box(0, 0, HOLE_SIDE, HOLE_SIDE)
      .radial(r, r, r, [0.78, WHITE, 0], [0.9, WHITE, 0.55], [0.99, WHITE, 1]);
  }
  return Texture.from(canvas, true).source;
}

/**
 * Darkness everywhere but in the crawler's light. The sprite covers the level and never moves: its texture
 * frame does, and beyond the edges of the texture the GPU repeats their solid pixels.
 */
export class LiveFog extends Sprite {
  constructor() {
    const frame = new Rectangle(0, 0, HOLE_SIDE, HOLE_SIDE);
    const texture = new Texture({ source: paintLightHole(), frame, dynamic: true });
    super({ texture, tint: C.dark, alpha: T.fogRemembered });
  }

  drawLiveFog(run: ExoRun, tile: number): void {
    const r = lightRadius(run) + SOFT_EDGE;
    const texels = HOLE_SIDE / (2 * r);
    this.texture.frame.set(
      (r - run.px) * texels,
      (r - run.py) * texels,
      EXO_COLS * texels,
      EXO_ROWS * texels,
    );
    this.texture.update();
    this.scale.set(tile / texels);
  }
}

/** The light takes a little of the glove's colour. */
export function drawLightTint(pen: TilePen, run: ExoRun): void {
  const light = lightRadius(run);
  pen.glow(run.px, run.py, 0.5 * light, run.cls.gloveColor, 0.08);
  pen.glow(run.px, run.py, 0.2 * light, run.cls.gloveColor, 0.06);
}

/** What shows through the fog: the beacon of the drop shaft, and eyes at the edge of the light. */
export function drawFogTop(pen: TilePen, run: ExoRun, t: number): void {
  const { cx, cy } = run.level.exit;
  const beacon = run.exitActive ? C.exit : C.exitDim;
  const pulse = 0.35 + 0.25 * Math.sin(t / 500);
  pen.glow(cx + 0.5, cy + 0.5, 1.2, beacon, 0.7 * pulse);
  pen.sprite('hoop', cx + 0.5, cy + 0.5, 0.8, beacon, 0.2 + pulse);

  const light = lightRadius(run);
  for (const enemy of run.enemies) {
    const beyond = (distanceToCrawler(run, enemy) - light) / EYE_RANGE;
    if (beyond <= 0 || beyond >= 1 || !hasLineOfSight(run, run.px, run.py, enemy.x, enemy.y)) continue;
    for (const side of [-1, 1]) pen.disc(enemy.x + 0.1 * side, enemy.y, 0.06, C.daemon, 0.55 * (1 - beyond));
  }
}
