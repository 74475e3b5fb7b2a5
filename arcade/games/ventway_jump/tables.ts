/** Lengths are field units and speeds are units per second. x wraps at the walls; y grows downward. */

export const W = 400;
/** The height of the window that follows the drone. */
export const H = 640;

export const GRAVITY = 2.4 * H;
export const BOUNCE_SPEED = 1.28 * H;
export const STRONG_BOUNCE_SPEED = 1.72 * H;
/** A landing that throws the drone up faster than this counts as strong. */
export const STRONG_LANDING_SPEED = 1.12 * BOUNCE_SPEED;
/** From this speed a rise draws streaks and a fall makes wind. */
export const RUSH_SPEED = 1.1 * BOUNCE_SPEED;
export const HINGE_KICK = 0.5 * W;
export const STEER_SPEED = 0.9 * W;
export const STEER_RATE = 16;

export const DRONE_RADIUS = 0.028 * H;
/** How far the drone reaches sideways when it meets a plate, a gnat or a seam. */
export const DRONE_REACH = 0.6 * DRONE_RADIUS;
export const CAMERA_LEAD = 0.42 * H;
export const START_CAMERA_Y = -0.55 * H;

export const PLATE = {
  w: 0.17 * W,
  h: 0.022 * H,
  /** The centre stays this far from the walls, so that no plate overhangs one. */
  margin: 0.102 * W,
  /** A landing this close to the centre is perfect. */
  perfectGap: 0.13 * 0.17 * W,
  firstY: 0.05 * H,
  startCount: 6,
  spacing: 0.12 * H,
  spacingPerDiff: 0.09 * H,
  /** A loose plate gives no bounce, so one bounce (at most 218) must span the plates on either side of it. */
  spanOverLoose: 180,
} as const;

export const MAGNET = { seconds: 0.45, pullRate: 10, launchSpeed: 1.55 * H, sideSpeed: 1.15 * W } as const;

/** The limits are parts of one cycle. */
export const GRILLE = {
  cycle: 1.8,
  warnFrom: 0.36,
  hotFrom: 0.58,
  hotUntil: 0.92,
  earshot: 0.8 * H,
} as const;

export const GNAT = { radius: 0.021 * H, rebound: 0.86 * BOUNCE_SPEED, afterScore: 45, limit: 3 } as const;
export const SCRAP = { radius: 0.014 * H, chance: 0.3, arcW: 88, arcH: 102.4, lift: 19.2 } as const;
export const DRAFT = { gravity: 0.12 * GRAVITY, limit: 2 } as const;
export const SEAM = { w: 0.045 * W, limit: 2 } as const;
export const GUST = { push: 3.2 * W, first: 6, retry: 1, warn: 0.9, blow: 1.1, calm: [6, 13] } as const;

/** The climb that is worth one point. */
export const HEIGHT_UNIT = 0.04 * H;
export const PERFECT_POINTS = 1;
export const SCRAP_POINTS = 2;
/** By the length of the chain, which ends at the last of them. */
export const STOMP_POINTS = [5, 10, 20, 40] as const;

/** `diff` rises to 1 over the first points, and `deep` over those that follow. */
export const DIFF_POINTS = 200;
export const DEEP_POINTS = 500;

export const BAND_POINTS = 60;
export const BAND_HEIGHT = BAND_POINTS * HEIGHT_UNIT;

export function isDarkBand(band: number): boolean {
  return band % 4 === 3;
}

export function bandLabel(band: number): string {
  return `V-${String(band + 1).padStart(2, '0')}`;
}
