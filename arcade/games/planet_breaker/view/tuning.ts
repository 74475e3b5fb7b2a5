/** Every number of the view. A key that ends in `Mobile` replaces its plain twin on a phone. */
export const BREAKER_VIEW_TUNING = {
  starCount: 130,
  starCountMobile: 70,
  starDriftPxPerSec: 3.5,
  nebulaBlobs: 5,
  nebulaBlobsMobile: 3,
  nebulaSpinRadPerSec: 0.012,
  moonCount: 2,
  moonCountMobile: 1,

  surfaceBlobs: 14,
  surfaceBlobsMobile: 8,
  surfaceSpinRadPerSec: 0.22,
  atmoRadiusFrac: 1.06,
  coreCracks: 9,
  coreCrackSegments: 4,
  coreFlashSec: 0.22,
  /** The glow around the core in core radii: whole, and about to burst. */
  coreGlowBaseFrac: 1.9,
  coreGlowFrac: 3,

  brickBevelFrac: 0.34,
  brickRimAlpha: 0.5,
  crackAlpha: 0.75,

  trailPoints: 16,
  trailPointsMobile: 9,
  trailMinStepPx: 2.5,
  ballGlowFrac: 3.2,

  paddleTiltMaxRad: 0.11,
  paddleTiltPerPxPerSec: 0.00016,
  paddleTiltLerp: 8,
  paddleGlowH: 26,

  shardCount: 5,
  shardCountMobile: 3,
  shardLifeSec: 0.85,
  shardSpeed: 110,
  shardSpinRadPerSec: 4.5,
  shardGravity: 260,
  sparkCount: 7,

  arrivalSec: 0.85,
  arrivalDelaySec: 0.35,
  arrivalStartScale: 0.22,
  wreckSec: 1.15,
  wreckSpinMult: 3.2,
  wreckScaleTo: 1.9,
  shatterFlashSec: 0.42,
  shatterShockwaves: 3,

  vignetteAlpha: 0.6,
  scanlineGapPx: 3,
  scanlineAlpha: 0.055,
} as const;

/** A brick that is immune to what hit it. */
export const IMMUNE_FLASH_COLOR = 0x8fa0b4;
export const BEAM_COLOR = 0x53d6e0;
export const MISSILE_COLOR = 0xe07b39;
export const FLAME_COLOR = 0xffd08a;
export const BLAST_COLOR = 0xffe0a0;
export const BLAST_SPARK_COLOR = 0xffc060;
/** The body of capsules and pills. */
export const CAPSULE_COLOR = 0x0a0a16;
export const PADDLE_COLOR = 0x14141f;
