import { Sprite, Texture } from 'pixi.js';
import type { ArcadeSize } from '../contract';
import { paintResolution } from './spriteSheet';

/** A backdrop or other large still image, painted on a canvas once and then drawn as a single sprite. */
export class BakedLayer extends Sprite {
  /** Call it when the size or the look changes. Soft images do with a `resolution` of 0.5. */
  bake(
    { w, h }: ArcadeSize,
    paint: (on: CanvasRenderingContext2D) => void,
    resolution = paintResolution(),
  ): void {
    const canvas = document.createElement('canvas');
    canvas.width = Math.max(1, Math.ceil(w * resolution));
    canvas.height = Math.max(1, Math.ceil(h * resolution));
    const on = canvas.getContext('2d');
    if (!on) return;
    on.scale(canvas.width / w, canvas.height / h);
    paint(on);
    const previous = this.texture;
    this.texture = Texture.from(canvas, true);
    this.setSize(w, h);
    if (previous !== Texture.EMPTY) previous.destroy(true);
  }
}
