import { wrap } from '../../../frame/maths';
import { rightEdge } from '../rules/features';
import type { Gap, Pad, Slab, Spike } from '../rules/types';
import { COLORS } from './colors';
import { railFade, railRect, type Scene } from './scene';
import type { StarpillarPen } from './sprites';

export function drawFeatures(scene: Scene): void {
  const { run, metrics, left, right } = scene;
  const margin = 0.2 * metrics.h;
  for (const feature of run.course.feats) {
    const x = feature.x - run.camX;
    if (x > right + margin || rightEdge(feature, metrics) - run.camX < left - margin) continue;
    if (feature.type === 'spike') drawSpike(scene, feature, x);
    else if (feature.type === 'slab') drawSlab(scene, feature, x);
    else if (feature.type === 'gap') drawGap(scene, feature, x);
    else if (feature.type === 'pad') drawPad(scene, feature, x);
    else drawPortal(scene, x);
  }
}

function drawSpike({ pen, run, metrics }: Scene, spike: Spike, x: number): void {
  const risen = run.emergeOf(spike.x);
  if (risen <= 0.01) return;
  const height = risen * metrics.spikeH;
  const y = metrics.offRail(spike.ceil, height / 2);
  pen.glow(x, metrics.offRail(spike.ceil, height / 4), 1.1 * metrics.spikeW, COLORS.spike, 0.35 * risen);
  pen.stamp('spike', x, y, metrics.spikeW, spike.ceil ? -height : height);
}

function drawSlab(scene: Scene, { w, h, ceil }: Slab, x: number): void {
  const span = [x, x + w] as const;
  const pitch = 0.12 * scene.metrics.h;
  railRect(scene, ceil, span, [0, h], COLORS.slab);
  railFade(scene, ceil, span, [h, 0], COLORS.pitLip, 0.4);
  for (let left = x; left < x + w; left += pitch) {
    const right = Math.min(left + pitch, x + w);
    const inset = [left + 0.16 * pitch, right - 0.16 * pitch] as const;
    railRect(scene, ceil, inset, [0.2 * pitch, h - 0.3 * pitch], COLORS.pit, 0.25);
    railRect(scene, ceil, inset, [h - 0.35 * pitch, h - 0.3 * pitch], COLORS.gold, 0.5);
    railRect(scene, ceil, [left, left + 1], [2, h - 4], COLORS.gold, 0.3);
  }
  railRect(scene, ceil, [x, x + 1.5], [0, h], COLORS.gold);
  railRect(scene, ceil, [x + w - 1.5, x + w], [0, h], COLORS.gold);
  railRect(scene, ceil, span, [h - 3, h], COLORS.gold);
  railRect(scene, ceil, span, [h - 1, h], COLORS.paleGold);
}

function drawGap(scene: Scene, { w, ceil }: Gap, x: number): void {
  const { pen, metrics } = scene;
  const { h, ceilY: depth } = metrics;
  railRect(scene, ceil, [x, x + w], [-depth, 0], COLORS.pit, 0.88);
  const toothY = metrics.offRail(ceil, -0.015 * h);
  const toothH = (ceil ? -0.03 : 0.03) * h;
  for (const inward of [1, -1]) {
    const end = inward > 0 ? x : x + w;
    const toothW = inward * 0.055 * h;
    railRect(scene, ceil, [end - 1, end + 1], [-depth, 0], COLORS.pitLip, 0.55);
    pen.stamp('tooth', end + toothW / 2, toothY, toothW, toothH, COLORS.pitLip, 0.85);
    railRect(scene, ceil, [end - 1, end + 1], [-3, 0], COLORS.paleGold);
  }
}

/** A column of light across the corridor, with a halo around its band. */
function drawColumn({ pen, metrics }: Scene, x: number, width: number, color: number, alpha: number) {
  const { floorY, ceilY, h } = metrics;
  pen.stamp('beam', x, h / 2, floorY - ceilY, 0.22 * h, color, 2.5 * alpha, Math.PI / 2);
  pen.rect(x - width / 2, ceilY, width, floorY - ceilY, color, alpha);
}

/** Its tip is at `y`, and its arms end `drop` below that. */
function drawChevron(
  pen: StarpillarPen,
  x: number,
  y: number,
  arm: number,
  drop: number,
  color: number,
  alpha = 1,
) {
  pen.line(x - arm, y + drop, x, y, 2, color, alpha);
  pen.line(x + arm, y + drop, x, y, 2, color, alpha);
}

function drawPortal(scene: Scene, x: number): void {
  const { pen, metrics, t } = scene;
  const { floorY, ceilY, h } = metrics;
  const spacing = (floorY - ceilY) / 5;
  drawColumn(scene, x, 20, COLORS.portal, 0.18);
  pen.rect(x - 2, ceilY, 4, floorY - ceilY, COLORS.portalCore, 0.9);
  for (let y = ceilY + 14 - wrap(t / 2.5, 1) * spacing; y < floorY - 6; y += spacing) {
    if (y > ceilY + 6) drawChevron(pen, x, y, 7, 6, COLORS.portalCore);
  }
  for (const ceil of [false, true]) {
    pen.glow(x, metrics.railY(ceil), 0.07 * h, COLORS.portalCore, 0.6);
    railRect(scene, ceil, [x - 12, x + 12], [-4, 2], COLORS.portalCore);
  }
}

function drawPad(scene: Scene, { ceil }: Pad, x: number): void {
  const { pen, metrics, t } = scene;
  const { floorY, ceilY, h } = metrics;
  const corridor = floorY - ceilY;
  const plate = [x - 0.05 * h, x + 0.05 * h] as const;
  const chevronH = 0.016 * h;
  drawColumn(scene, x, 18, COLORS.pad, 0.14);
  pen.rect(x - 2, ceilY, 4, corridor, COLORS.padCore, 0.5);
  railFade(scene, ceil, plate, [0, 0.12 * h], COLORS.pad, 0.45);
  railRect(scene, ceil, plate, [0, 0.012 * h], COLORS.pad);
  railRect(scene, ceil, plate, [0.012 * h - 2, 0.012 * h], COLORS.padCore);
  for (let i = 0; i < 4; i++) {
    const tip = chevronH + wrap((i + 0.9 * t) / 4, 1) * (corridor - chevronH);
    drawChevron(pen, x, metrics.offRail(ceil, tip), 8, ceil ? -chevronH : chevronH, COLORS.padCore, 0.7);
  }
}
