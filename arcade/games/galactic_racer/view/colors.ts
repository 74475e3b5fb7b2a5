export const RACER_COLORS = {
  void: 0x0a0a14,
  scrim: 0x05060c,
  boost: 0xffe04a,
  ray: 0xbcd0ff,
  driftCharging: 0xff8030,
  driftCharged: 0xfff4c0,
} as const;

/** Multiplies each channel: a factor below 1 darkens, one above 1 brightens. */
export function scaleColor(color: number, factor: number): number {
  const r = Math.min(255, (color >> 16) * factor);
  const g = Math.min(255, ((color >> 8) & 0xff) * factor);
  const b = Math.min(255, (color & 0xff) * factor);
  return (r << 16) | (g << 8) | b;
}
