/** The colours of every game, as 24-bit numbers. */
export const ARCADE_PALETTE = {
  bg: 0x0e0e1a,
  panel: 0x14142a,
  panel2: 0x1c1c36,
  border: 0x2a2a4a,
  border2: 0x3a3a5e,
  gold: 0xc8a951,
  goldDim: 0x8a7438,
  green: 0x1eff00,
  red: 0xff4444,
  blue: 0x4a90d9,
  purple: 0x9b59b6,
  text: 0xc8c8d8,
  textDim: 0x6a6a8a,
  textBright: 0xe8e8f8,
} as const;

export const WHITE = 0xffffff;
export const BLACK = 0x000000;

/** The font of every text on a canvas. */
export const ARCADE_FONT = 'IBM Plex Mono, Consolas, Courier New, monospace';

/** A colour as the CSS text that a canvas takes. */
export function cssColor(color: number, alpha = 1): string {
  return `rgba(${(color >> 16) & 0xff}, ${(color >> 8) & 0xff}, ${color & 0xff}, ${alpha})`;
}

/** Blends two colours channel by channel. */
export function mixColor(a: number, b: number, t: number): number {
  const channel = (shift: number) => {
    const from = (a >> shift) & 0xff;
    return Math.round(from + (((b >> shift) & 0xff) - from) * t) << shift;
  };
  return channel(16) | channel(8) | channel(0);
}

/** A colour that has gone `share` of the way to white. */
export function lighten(color: number, share: number): number {
  return mixColor(color, WHITE, share);
}

/** A colour that has gone `share` of the way to black. */
export function darken(color: number, share: number): number {
  return mixColor(color, BLACK, share);
}
