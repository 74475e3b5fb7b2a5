/** Basic shapes for the kit's icons and portraits, as SVG path data. */

export const round = (n: number): number => Math.round(n * 100) / 100;

type Point = readonly [x: number, y: number];

export function oval(x: number, y: number, rx: number, ry: number): string {
  const half = `a${rx} ${ry} 0 1 0 `;
  return `M${round(x - rx)} ${y}${half}${round(2 * rx)} 0${half}${round(-2 * rx)} 0z`;
}

export const disc = (x: number, y: number, r: number): string => oval(x, y, r, r);

export function box(x: number, y: number, w: number, h: number, r = 0): string {
  if (r === 0) return `M${x} ${y}h${w}v${h}h${-w}z`;
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
  const [across, down] = [round(w - 2 * r), round(h - 2 * r)];
  return (
    `M${round(x + r)} ${y}h${across}${corner(r, r)}v${down}${corner(-r, r)}` +
    `h${-across}${corner(-r, -r)}v${-down}${corner(r, -r)}z`
  );
}

export function polygon(points: readonly Point[]): string {
  return `M${points.map(([x, y]) => `${round(x)} ${round(y)}`).join('L')}z`;
}

/** A point at an angle in degrees, clockwise from straight up. */
export function around(x: number, y: number, r: number, angle: number): Point {
  const a = (angle * Math.PI) / 180;
  return [x + r * Math.sin(a), y - r * Math.cos(a)];
}

/** A star whose first tip points straight up. */
export function star(x: number, y: number, tips: number, outer: number, inner: number): string {
  const step = 180 / tips;
  return polygon(
    Array.from({ length: tips * 2 }, (_, i) => around(x, y, i % 2 === 0 ? outer : inner, i * step)),
  );
}

/** The four-point sparkle of magic dust and polished edges. */
export const sparkle = (x: number, y: number, r: number): string => star(x, y, 4, r, r * 0.3);
