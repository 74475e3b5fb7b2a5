import { retain } from '../../../frame/lists';
import { lerp } from '../../../frame/maths';

export type Easing = (t: number) => number;

export const easeOutQuad: Easing = (t) => t * (2 - t);
export const easeInQuad: Easing = (t) => t * t;

interface Tween {
  readonly object: object;
  readonly ms: number;
  readonly apply: (progress: number) => void;
  readonly onEnd: (() => void) | undefined;
  elapsed: number;
}

/** Moves numbers towards targets in game time, so a pause stops them and an error reaches the frame. */
export class TweenRunner {
  private readonly tweens: Tween[] = [];

  get busy(): boolean {
    return this.tweens.length > 0;
  }

  run<Key extends string>(
    object: Record<NoInfer<Key>, number>,
    targets: Readonly<Record<Key, number>>,
    ms: number,
    ease = easeOutQuad,
    onEnd?: () => void,
  ): void {
    const tracks: { key: Key; from: number }[] = [];
    for (const key in targets) tracks.push({ key, from: object[key] });
    const apply = (progress: number) => {
      for (const { key, from } of tracks) object[key] = lerp(from, targets[key], ease(progress));
    };
    this.tweens.push({ object, ms: Math.max(1, ms), apply, onEnd, elapsed: 0 });
  }

  /** Keeps the runner busy for a while. */
  wait(ms: number, onEnd?: () => void): void {
    this.run({}, {}, ms, easeOutQuad, onEnd);
  }

  /** Newest first, so of two tweens on one property the older wins. What `onEnd` starts waits a frame. */
  update(dt: number): void {
    for (let i = this.tweens.length - 1; i >= 0; i--) {
      const tween = this.tweens[i];
      if (!tween) continue;
      tween.elapsed += 1000 * dt;
      tween.apply(Math.min(1, tween.elapsed / tween.ms));
      if (tween.elapsed < tween.ms) continue;
      this.tweens.splice(i, 1);
      tween.onEnd?.();
    }
  }

  /** Drops the tweens of one object and leaves it as it is. */
  cancel(object: object): void {
    retain(this.tweens, (tween) => tween.object !== object);
  }

  clear(): void {
    this.tweens.length = 0;
  }
}
