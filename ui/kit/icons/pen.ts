import { GLINT, HOLE, ICON_ACCENTS, TRIM_DARK, TRIM_GOLD } from './palette';

/** One icon: `draw` returns SVG markup for a 100 x 100 box; the accent changes colours only. */
export interface IconRecord {
  readonly accent: string;
  readonly draw: (accent: string) => string;
}

export const METAL_FILL = 'fill="url(#g-metal)"';
export const EDGE_STROKE = `stroke="${TRIM_GOLD}" stroke-opacity="0.4" stroke-width="2" stroke-linejoin="round" stroke-linecap="round"`;
export const INNER_STROKE = `stroke="${TRIM_GOLD}" stroke-opacity="0.3" stroke-width="1.6" stroke-linejoin="round"`;
export const DETAIL_STROKE = `stroke="${TRIM_DARK}" stroke-opacity="0.5" stroke-width="1.6"`;

/** An icon in one of the set's accents, its layers written from bottom to top. */
export function icon(
  accent: keyof typeof ICON_ACCENTS,
  layers: (accent: string) => readonly string[],
): IconRecord {
  return { accent: ICON_ACCENTS[accent], draw: (colour) => layers(colour).join('') };
}

export const shape = (d: string, attributes: string): string => `<path d="${d}" ${attributes}/>`;

/** A main body part. */
export const metal = (d: string): string => shape(d, `${METAL_FILL} ${EDGE_STROKE}`);
/** A small part, or one that lies inside another. */
export const fitting = (d: string): string => shape(d, `${METAL_FILL} ${INNER_STROKE}`);
export const seam = (d: string): string => shape(d, `fill="none" ${DETAIL_STROKE}`);
export const hole = (d: string): string => shape(d, `fill="${HOLE}"`);

export const fill = (d: string, colour: string, opacity = 1): string =>
  shape(d, opacity === 1 ? `fill="${colour}"` : `fill="${colour}" fill-opacity="${opacity}"`);

export const line = (d: string, colour: string, width: number, opacity = 1): string =>
  shape(
    d,
    `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"` +
      (opacity === 1 ? '' : ` stroke-opacity="${opacity}"`),
  );

/** An edge highlight: it outlines the shape where the metal is as dark as the page. */
export const glint = (d: string, width = 4, opacity = 0.6): string => line(d, GLINT, width, opacity);

/** The glow of the accent parts. Only the blur is seen, so a crisp accent part is drawn again outside. */
export const glowLayer = (...markup: readonly string[]): string =>
  `<g class="gi-glow" filter="url(#f-glow)">${markup.join('')}</g>`;

/**
 * An invisible shape that enlarges a glow layer. The blur is clipped relative to the layer's box, so a narrow
 * glow needs a wider box or its halo is cut off.
 */
export const spacer = (d: string): string => shape(d, 'fill="none"');

export const turned = (degrees: number, ...markup: readonly string[]): string =>
  `<g transform="rotate(${degrees} 50 50)">${markup.join('')}</g>`;
