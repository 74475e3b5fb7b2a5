import type { Container } from 'pixi.js';
import { motionScale } from '../motion';

/** A jolt of the scene that dies away. */
export class ScreenShake {
  private magnitude = 0;

  /** `decay` is in pixels per second. */
  constructor(private readonly decay = 26) {}

  /** The stronger jolt wins; they never add up. */
  add(magnitude: number): void {
    this.magnitude = Math.max(this.magnitude, magnitude * motionScale());
  }

  update(dt: number): void {
    this.magnitude = Math.max(0, this.magnitude - this.decay * dt);
  }

  /** Puts the container at its place, off by up to half the magnitude while the jolt lasts. */
  apply(container: Container, x: number, y: number): void {
    if (this.active) {
      x += (Math.random() - 0.5) * this.magnitude;
      y += (Math.random() - 0.5) * this.magnitude;
    }
    container.position.set(x, y);
  }

  get active(): boolean {
    return this.magnitude > 0;
  }

  clear(): void {
    this.magnitude = 0;
  }
}
