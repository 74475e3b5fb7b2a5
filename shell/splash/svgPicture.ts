/** An SVG image to be embedded in another SVG. */
export interface SvgPicture {
  /** The view box. */
  readonly x: number;
  readonly y: number;
  readonly w: number;
  readonly h: number;
  /** The markup inside the outer element, without titles. */
  readonly inner: string;
}

export function parseSvgPicture(text: string): SvgPicture {
  const viewBox = /viewBox="([^"]*)"/.exec(text)?.[1] ?? '0 0 1 1';
  const [x = 0, y = 0, w = 1, h = 1] = viewBox
    .trim()
    .split(/[\s,]+/)
    .map(Number);
  const inner = text
    .slice(text.indexOf('>') + 1, text.lastIndexOf('</svg>'))
    .replace(/<title[\s\S]*?<\/title>/g, '');
  return { x, y, w, h, inner };
}

/** The largest size at which the image fits these bounds. */
export function fitPicture(
  { w, h }: SvgPicture,
  maxW: number,
  maxH: number,
): { readonly width: number; readonly height: number } {
  const scale = Math.min(maxW / w, maxH / h);
  return { width: w * scale, height: h * scale };
}
