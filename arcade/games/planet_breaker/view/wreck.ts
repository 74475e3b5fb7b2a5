/*
 * Carries the rings of a burst planet through a short fade: adopted views are moved into one
 * container, aged on each update, and destroyed here when their time is up or on a clear, so the
 * giver must not use them afterwards.
 */
import { Container } from 'pixi.js';
import { retain } from '../../../frame/lists';
import type { RingLayer } from './ringLayers';
import { BREAKER_VIEW_TUNING as V } from './tuning';

interface FlyingRing {
  readonly view: Container;
  readonly spin: number;
  age: number;
}

/** The rings of the last planet, flying apart. */
export class RingWreck {
  /** Centred on the planet. */
  readonly view = new Container();
  private readonly rings: FlyingRing[] = [];

  adopt(layers: readonly RingLayer[]): void {
    for (const { view, spin } of layers) {
      this.view.addChild(view);
      this.rings.push({ view, spin, age: 0 });
    }
  }

  update(dt: number): void {
    retain(this.rings, (ring) => {
      ring.age += dt;
      const left = 1 - ring.age / V.wreckSec;
      if (left <= 0) {
        ring.view.destroy({ children: true });
        return false;
      }
      // Both eases run on `left * left`: halfway through, the scale is 1 + 0.9 * 0.75 = 1.675 and
      // the alpha 0.25.
      ring.view.scale.set(1 + (V.wreckScaleTo - 1) * (1 - left * left));
      ring.view.alpha = left * left;
      ring.view.rotation += ring.spin * V.wreckSpinMult * dt;
      return true;
    });
  }

  clear(): void {
    for (const { view } of this.rings) view.destroy({ children: true });
    this.rings.length = 0;
  }
}
