import { BufferImageSource, Sprite, Texture } from 'pixi.js';
import { EXO_COLS, EXO_ROWS } from '../rules/floors/grid';
import { lightRadius } from '../rules/fog';
import { distanceToCrawler, hasLineOfSight } from '../rules/geometry';
import type { ExoRun } from '../rules/state';
import { EXO_COLORS as C } from '../tables/colors';
import { EXO_TUNING as T } from '../tables/tuning';
import type { TilePen } from './tilePen';

const SOFT_EDGE = 0.55;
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

/** Darkness everywhere but in the crawler's light. */
export function drawLiveFog(pen: TilePen, run: ExoRun): void {
  const { px, py, cls } = run;
  const light = lightRadius(run);
  const r = light + SOFT_EDGE;
  const [left, top, right, bottom] = [px - r, py - r, px + r, py + r];
  pen.sprite('hole', px, py, r, C.dark, T.fogRemembered);
  pen.rect(0, 0, EXO_COLS, top, C.dark, T.fogRemembered);
  pen.rect(0, bottom, EXO_COLS, EXO_ROWS - bottom, C.dark, T.fogRemembered);
  pen.rect(0, top, left, 2 * r, C.dark, T.fogRemembered);
  pen.rect(right, top, EXO_COLS - right, 2 * r, C.dark, T.fogRemembered);
  pen.glow(px, py, 0.6 * light, cls.gloveColor, 0.07);
  pen.glow(px, py, 0.25 * light, cls.gloveColor, 0.06);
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
