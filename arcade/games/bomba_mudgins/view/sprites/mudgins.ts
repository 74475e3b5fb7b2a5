/** A Mudgin looks to the right; the unit is its radius. */

import { type Brush, figure } from '../../../../frame/draw/brush';
import type { Painting } from '../../../../frame/draw/spriteSheet';
import { lighten, WHITE } from '../../../../frame/palette';
import { MUDGIN_KINDS, type MudginKind } from '../../tables/mudgins';
import { INK, MUD } from '../colors';
import type { MudginSprite } from '../scene';

export const SINGED = 0x3a2c30;
/** Where the fuse leaves a gulper's keg. */
export const FUSE_ROOT = { x: -1.05, y: -1.25 } as const;
const SPAN = 4;

/** A pale rim parts the dark body from the night, and tells the kinds apart where they are tiny. */
const RIMS: Readonly<Record<MudginKind, number>> = {
  mudgin: 0xc4a0b8,
  spring: 0xf4dccc,
  bog: 0x9cc070,
  gulper: 0xe08a4a,
};

function paintKeg(brush: Brush): void {
  brush.box(-1.7, -1.25, 1.25, 1.6, 0.35).stroke(RIMS.gulper, 0.24).shade(0x8a5226);
  for (const y of [-0.9, -0.2]) brush.box(-1.7, y, 1.25, 0.2).fill(0x3a2812);
}

function paintBody(brush: Brush, tint: number, rim: number): void {
  const lumps = [
    () => brush.oval(-0.52, -0.82, 0.26),
    () => brush.oval(0.42, -0.88, 0.26),
    () => brush.oval(0.15, 0.88, 0.55, 0.2),
    () => brush.oval(0, 0, 0.95),
  ];
  for (const lump of lumps) lump().stroke(rim, 0.22);
  for (const lump of lumps) lump().shade(tint, 0.22);
}

function paintFace(brush: Brush): void {
  brush.oval(0.22, -0.22, 0.48).stroke(INK, 0.1, 0.6).fill(0xcfe89a);
  brush.oval(0.22, -0.22, 0.36).fill(0xf2f8dc);
  brush.oval(0.32, -0.2, 0.19).fill(0x2a2018);
  brush.oval(0.26, -0.28, 0.06).fill(WHITE);
  brush.polygon(0.25, 0.5, 0.5, 0.5, 0.38, 0.78).fill(0xf2ecd8);
  brush.line(-0.35, 0.42, -0.1, 0.56, 0.15, 0.44, 0.4, 0.54, 0.66, 0.4).stroke(0x241418, 0.11);
}

function paintMudgin(brush: Brush, kind: MudginKind, singed = false): void {
  const tint = singed ? SINGED : MUDGIN_KINDS[kind].tint;
  if (kind === 'gulper' && !singed) paintKeg(brush);
  if (kind === 'spring') {
    for (const y of [-1.1, -1.4, -1.7]) brush.oval(0, y, 0.55, 0.17, -0.15).stroke(0xd8c0b0, 0.16);
  }
  paintBody(brush, tint, singed ? lighten(SINGED, 0.3) : RIMS[kind]);
  if (kind === 'bog') {
    brush.svg('M-0.85 -0.4 Q0 -1.4 0.7 -0.62 Q0 -0.8 -0.85 -0.4 Z').fill(MUD);
    brush.line(-0.68, -0.4, -0.68, 0.3).stroke(MUD, 0.26);
    brush.line(-0.38, -0.6, -0.38, -0.1).stroke(MUD, 0.2);
  }
  paintFace(brush);
}

export function mudginPaintings(unit: number): [MudginSprite, Painting][] {
  const painting = (kind: MudginKind, singed = false) =>
    figure(SPAN, SPAN, MUDGIN_KINDS[kind].r * unit, (brush) => paintMudgin(brush, kind, singed));
  return [
    ['mudgin', painting('mudgin')],
    ['spring', painting('spring')],
    ['bog', painting('bog')],
    ['gulper', painting('gulper')],
    ['singed', painting('gulper', true)],
  ];
}

/** The Mudgin beside the supply count, which is as large as the text whatever the world's scale. */
export function supplyIcon(radius: number): Painting {
  return figure(SPAN, SPAN, radius, (brush) => paintMudgin(brush, 'mudgin'));
}
