/*
 * Paints the parts of the scene that stand still into a baked layer: sky, clouds, thumb area and
 * court floor. The sky's colours depend on how strong the wells have grown, so the layer has to be
 * baked again when that changes, as well as when the layout does. Painting runs from back to
 * front, first in screen coordinates and then in the court's.
 */
import type { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Brush } from '../../../frame/draw/brush';
import type { Box } from '../../../frame/field';
import { hashNoise } from '../../../frame/maths';
import { ARCADE_PALETTE, BLACK, mixColor } from '../../../frame/palette';
import type { Court } from '../rules/court';
import { COLORS, intensityOf, SIDE_COLORS, WELL_COLORS } from './colors';
import type { GravballLayout } from './layout';

const CLOUDS = 6;

/** The sky of a level, the floor of the court and the area for the thumb. */
export function bakeBackdrop(layer: BakedLayer, layout: GravballLayout, court: Court): void {
  const { screen, dragPad } = layout;
  const intensity = intensityOf(court);
  // At full intensity the edges go 80% of the way to the late colour but the middle only 50%, so
  // the sky keeps its gradient.
  const edge = mixColor(COLORS.skyEdge, COLORS.skyLate, 0.8 * intensity);
  const middle = mixColor(COLORS.skyMiddle, COLORS.skyLate, 0.5 * intensity);
  layer.bake(screen, (context) => {
    const brush = new Brush(context);
    brush.box(0, 0, screen.w, screen.h).gradient([0, edge], [0.5, middle], [1, edge]);
    for (let i = 0; i < CLOUDS; i++) {
      const radius = (0.2 + 0.2 * hashNoise(i, 1)) * Math.max(screen.w, screen.h);
      const color = i % 2 === 0 ? COLORS.coldTrail : WELL_COLORS.attractor.halo;
      brush.haze(hashNoise(i, 2) * screen.w, hashNoise(i, 3) * screen.h, radius, color, 0.09);
    }
    // The pad's box is in screen coordinates, so it must be painted before the translation; the
    // floor after it counts from the court's corner.
    if (dragPad) paintDragPad(brush, dragPad);
    context.translate(layout.court.x, layout.court.y);
    paintFloor(brush, court);
  });
}

/** Darker than the sky, with each end lit in its owner's colour. */
function paintFloor(brush: Brush, { w, h, courtTop, courtBot }: Court): void {
  const middle = (courtTop + courtBot) / 2;
  brush
    .box(0, courtTop, w, courtBot - courtTop)
    .fill(BLACK, 0.3)
    .inside(() => {
      // The centre of each glow lies 0.35 heights outside the court and its radius is 0.75
      // heights, so the light reaches 0.4 heights in from the end.
      for (const [x, outward, { body }] of [
        [0, -1, SIDE_COLORS.you],
        [w, 1, SIDE_COLORS.house],
      ] as const) {
        brush.haze(x + outward * 0.35 * h, middle, 0.75 * h, body, 0.34);
        brush
          .box(x - 2, courtTop, 4, courtBot - courtTop)
          .gradient([0, body, 0.1], [0.5, body, 0.6], [1, body, 0.1]);
      }
    });
}

function paintDragPad(brush: Brush, { x, y, w, h }: Box): void {
  const [cx, cy] = [x + w / 2, y + h / 2];
  // Keeps the arrow tips at least 10 inside the pad: a pad 60 high gives a reach of 20, and from a
  // height of 108 on it stays at 44.
  const reach = Math.min(44, h / 2 - 10);
  brush.box(x, y, w, h, 16).fill(COLORS.grid, 0.1).stroke(COLORS.railEdge, 1, 0.3);
  for (const dir of [-1, 1]) {
    const tip = cy + dir * reach;
    brush.line(cx - 10, tip - dir * 8, cx, tip, cx + 10, tip - dir * 8).stroke(ARCADE_PALETTE.gold, 2, 0.55);
  }
  for (const dy of [-6, 0, 6])
    brush.line(cx - 16, cy + dy, cx + 16, cy + dy).stroke(COLORS.railEdge, 2, 0.55);
}
