import { hashNoise, TAU } from '../../../frame/maths';
import { solidSpans } from '../rules/features';
import { COLORS } from './colors';
import { railFade, railRect, type Scene } from './scene';

/** From one plate of a rail to the next, in field heights. */
const PLATE_PITCH = 0.3;

export function drawBeatLines({ pen, run, metrics, left, right }: Scene): void {
  const { floorY, ceilY } = metrics;
  const beatLen = metrics.beatLen(run.shard.px);
  const alpha = 0.34 + 0.26 * Math.sin(TAU * run.beatPhase);
  for (let x = Math.floor((run.camX + left) / beatLen) * beatLen - run.camX; x < right; x += beatLen) {
    pen.rect(x, ceilY, 1, floorY - ceilY, COLORS.beat, alpha);
  }
}

/** A rail reaches from the corridor to the edge of the field. */
export function drawRail(scene: Scene, ceil: boolean): void {
  const { run, metrics, left, right } = scene;
  const { camX } = run;
  const depth = metrics.ceilY;
  for (const [from, to] of solidSpans(run.course.feats, ceil, camX + left, camX + right)) {
    const span = [from - camX, to - camX] as const;
    railRect(scene, ceil, span, [-depth, 0], COLORS.rail, 0.9);
    drawPlates(scene, ceil, span);
    railRect(scene, ceil, span, [-depth, 2 - depth], COLORS.pitLip, 0.45);
    railFade(scene, ceil, span, [0, 0.035 * metrics.h], COLORS.gold, 0.14);
    railRect(scene, ceil, span, [-3, 0], COLORS.gold);
    railRect(scene, ceil, span, [-1, 0], COLORS.paleGold);
  }
}

/** The plating moves with the course, so that the speed shows where no hazard is near. */
function drawPlates(scene: Scene, ceil: boolean, [left, right]: readonly [number, number]): void {
  const { h } = scene.metrics;
  const { camX } = scene.run;
  const pitch = PLATE_PITCH * h;
  for (let i = Math.floor((camX + left) / pitch); i * pitch - camX < right; i++) {
    const x = i * pitch - camX;
    const part = (from: number, to: number) =>
      [Math.max(left, x + from * pitch), Math.min(right, x + to * pitch)] as const;
    const wear = hashNoise(i, ceil ? 1 : 2);
    const plate = part(0.015, 0.985);
    railRect(scene, ceil, plate, [-0.085 * h, -0.018 * h], COLORS.railPlate, 0.55 + 0.3 * wear);
    railRect(scene, ceil, plate, [-0.018 * h - 1, -0.018 * h], COLORS.pitLip, 0.45);
    railRect(scene, ceil, part(0.08, 0.2 + 0.2 * wear), [-0.055 * h, -0.048 * h], COLORS.gold, 0.45);
    for (let vent = 0.7; vent < 0.9; vent += 0.06) {
      railRect(scene, ceil, part(vent, vent + 0.025), [-0.07 * h, -0.034 * h], COLORS.pit, 0.4);
    }
    railRect(scene, ceil, part(0, 0.485), [-0.185 * h, -0.095 * h], COLORS.railPlate, 0.3);
    railRect(scene, ceil, part(0.515, 1), [-0.185 * h, -0.095 * h], COLORS.railPlate, 0.3);
  }
}

export function drawBestMark({ pen, run, metrics, left, right }: Scene): void {
  const { h, floorY, ceilY, scoreUnit } = metrics;
  const x = run.best * scoreUnit - run.camX;
  if (run.best <= 0 || x < left - 0.05 * h || x > right + 1) return;
  const alpha = run.bestBeaten ? 0.26 : 0.7;
  for (let y = ceilY; y < floorY - 1; y += 0.05 * h) pen.rect(x - 1, y, 2, 0.03 * h, COLORS.best, alpha);
  pen.stamp('shard', x + 0.025 * h, ceilY + 0.018 * h, 0.05 * h, 0.036 * h, COLORS.best, alpha);
}
