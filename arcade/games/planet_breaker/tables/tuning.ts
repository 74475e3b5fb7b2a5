/**
 * Every number of the rules. Lengths are pixels, times seconds, angles radians. A key that ends in
 * `Mobile` replaces its plain twin on a touch interface.
 */
export const BREAKER_TUNING = {
  /** The HUD band at the top: nothing flies into it. */
  hudH: 28,

  baseBallSpeed: 340,
  /** Every broken brick makes the balls this much faster, up to the cap, until the planet falls. */
  speedRampPerBrick: 1.005,
  speedRampCap: 1.35,
  ballSpeedMobileMult: 0.9,
  ballR: 6,
  ballRMobile: 8,
  maxBalls: 6,
  launchSpreadRad: 0.6,
  multiballSpreadRad: 0.35,
  multiballSpreadStepRad: 0.2,

  paddleBaseW: 90,
  paddleH: 12,
  paddleResizeRate: 10,
  keyPaddleSpeed: 400,
  /** The largest angle from the vertical, at the end of the paddle. */
  paddleReflectMaxRad: Math.PI / 3,
  /** A ball never leaves the paddle straight up: it would come straight back. */
  paddleMinReflectOffset: 0.085,

  capsuleFallSpeed: 135,
  capsuleCatchPad: 12,
  capsuleCatchPadMobile: 26,

  corePointsPerDamage: 25,
  shatterBonusBase: 250,
  shatterBonusPerStage: 50,
  /** The part of their points that bricks pay when the core goes before them. */
  shatterSurvivorFrac: 0.5,

  ringGapFrac: 0.14,
  ringThicknessMax: 20,
  ringThicknessFrac: 0.55,
  coreRadiusFrac: 0.16,
  coreRadiusMin: 14,
  coreRingGap: 10,

  planetEdgePad: 14,
  planetTopPad: 12,
  planetCenterFrac: 0.32,
  planetCenterFracMobile: 0.3,
  planetPaddleGap: 104,
  planetPaddleGapMobile: 122,
  planetMinRadius: 60,
  planetMinRadiusMobile: 46,
  paddleBottomGap: 30,
  paddleBottomGapMobile: 48,

  rayStepMax: 6,
  rayStepMin: 2,
  rayStepThicknessFrac: 0.4,

  minWeaponCooldownSec: 0.02,

  brickFlashSec: 0.12,
  immuneFlashSec: 0.18,
  explosionLifeSec: 0.35,
  flashTextSec: 1.6,

  debrisSpeed: 120,
  debrisLifeSec: 0.45,
  debrisSize: 2.5,
  shakeCoreHit: 1.6,
  shakeCoreShatter: 15,
  shakeExplosion: 5,
} as const;
