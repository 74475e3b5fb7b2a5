import type { Brush } from '../../../../frame/draw/brush';
import { ARCADE_PALETTE, BLACK, cssColor, darken, lighten, WHITE } from '../../../../frame/palette';
import { BONE_COLOR } from '../../tables/bodies';
import type { FighterSpec } from '../../tables/fighters';

export const OUTLINE_COLOR = 0x07070d;

/** The skins are dark, and so are the venues: unlightened, a fighter would sink into the backdrop. */
export function lightenSkin(skin: number): number {
  return lighten(skin, 0.22);
}

function inksOf({ skin, accent }: FighterSpec) {
  const body = lightenSkin(skin);
  return {
    skin: body,
    shade: darken(body, 0.3),
    light: lighten(body, 0.22),
    accent,
    cloth: darken(accent, 0.4),
    bone: BONE_COLOR,
    leather: 0x4a3222,
    metal: 0x9aa2b4,
    gold: ARCADE_PALETTE.gold,
    eye: 0xf0f0e0,
    dark: 0x101010,
  };
}

/** A colour by its role, so that a shape takes the colours of the fighter it is painted for. */
type Ink = keyof ReturnType<typeof inksOf>;

/** `path` is SVG path data, facing right with y downward. Its arcs and relative steps need a `Path2D`. */
export type Shape =
  | { readonly style: 'solid' | 'flat'; readonly ink: Ink; readonly path: string }
  | { readonly style: 'line'; readonly ink: Ink; readonly path: string; readonly width: number };

/** An outlined and shaded part. */
export const solid = (ink: Ink, path: string): Shape => ({ style: 'solid', ink, path });
/** A marking on top of a part. */
export const flat = (ink: Ink, path: string): Shape => ({ style: 'flat', ink, path });
export const line = (ink: Ink, width: number, path: string): Shape => ({ style: 'line', ink, path, width });

export function oval(x: number, y: number, rx: number, ry = rx): string {
  return `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;
}

/** Light falls from above and ahead. */
function shading(context: CanvasRenderingContext2D): CanvasGradient {
  const gradient = context.createLinearGradient(7, -13, -7, 13);
  gradient.addColorStop(0, cssColor(WHITE, 0.24));
  gradient.addColorStop(0.45, cssColor(WHITE, 0));
  gradient.addColorStop(0.55, cssColor(BLACK, 0));
  gradient.addColorStop(1, cssColor(BLACK, 0.26));
  return gradient;
}

/** Paints the shapes from back to front around the origin. */
export function paintShapes(
  { context }: Brush,
  shapes: readonly Shape[],
  spec: FighterSpec,
  outline: number,
): void {
  const inks = inksOf(spec);
  for (const shape of shapes) {
    const path = new Path2D(shape.path);
    const color = cssColor(inks[shape.ink]);
    if (shape.style !== 'flat') {
      context.strokeStyle = shape.style === 'line' ? color : cssColor(OUTLINE_COLOR);
      context.lineWidth = shape.style === 'line' ? shape.width : 2 * outline;
      context.stroke(path);
    }
    if (shape.style === 'line') continue;
    context.fillStyle = color;
    context.fill(path);
    if (shape.style === 'flat') continue;
    context.fillStyle = shading(context);
    context.fill(path);
  }
}
