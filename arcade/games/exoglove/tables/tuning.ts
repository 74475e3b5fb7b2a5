/** Lengths are in tiles, times in seconds, damage in hull points and angles in radians. */
export const EXO_TUNING = {
  // Crawler body
  playerRadius: 0.3,
  iframe: 0.3,
  playerKnock: 0.55,
  hurtSfxGap: 0.35,

  // Punch and parry
  punchCd: 0.45,
  punchRange: 1.45,
  /** Half the angle of the wedge. */
  punchArc: 1.2,
  punchVis: 0.14,
  punchLunge: 0.5,
  parryBoltDmg: 6,
  parryBoltSpeed: 11,

  // Hull, food and shield
  foodHeal: 30,
  drainBase: 1,
  drainPerFloor: 0.12,
  shieldMax: 45,
  shieldDecay: 1.6,
  shieldFromFood: 0.75,
  clearHull: 25,
  heartAt: 35,
  heartPanicAt: 15,

  // Spawners and enemies
  aliveCap: 15,
  spawnIntervalBase: 2.6,
  spawnIntervalPerFloor: 0.12,
  spawnIntervalMin: 1.1,
  enemySpeedPerFloor: 0.05,
  enemySpeedMax: 1.6,
  spawnerHp: 6,
  spawnerRetaliate: 0.18,
  spawnerRetaliateCd: 1.1,
  eBoltSpeed: 6.5,
  eBoltDmg: 8,

  // Tick
  tickFuse: 0.55,
  tickArmRange: 1.7,
  tickBlastRange: 1.8,
  tickBlastPlayer: 18,
  tickBlastEnemy: 4,

  // Borer
  borerFromFloor: 6,
  borerSubmerged: 2.2,
  borerSurfaced: 3.4,
  borerEmerge: 0.45,

  // Snatcher
  snatcherFlee: 5,
  snatchFromFloor: 3,
  snatchAtMin: 8,
  snatchAtJitter: 8,
  snatchChance: 0.35,

  // Veterans
  vetChanceBase: 0.04,
  vetChancePerFloor: 0.012,
  vetChanceMax: 0.22,
  vetHpMult: 2.4,
  vetSpeedMult: 1.12,
  vetPointsMult: 4,

  // Daemon
  daemonAtNormal: 50,
  daemonAtBoss: 70,
  daemonWarnLead: 3,
  daemonSpeed: 1.7,
  daemonSpeedPerFloor: 0.05,
  daemonDrain: 12,
  daemonSated: 30,
  daemonBite: 0.65,
  daemonPunchKnock: 3,
  daemonStun: 0.9,
  daemonNoisePerShot: 0.11,
  daemonNoiseDecay: 0.32,
  daemonNoiseMax: 1,
  daemonQuietMult: 0.55,
  daemonLoudMult: 1.5,

  // Bosses
  bossHpBase: 40,
  bossHpPerTier: 25,
  bossSpeed: 0.93,
  bossChargeMult: 4.2,
  bossTelegraph: 0.7,
  bossChargeTime: 0.85,
  bossRoamMin: 4,
  bossRoamJitter: 3,
  bossRadius: 0.9,
  bossHitRadius: 1.05,
  bossContactDps: 30,
  bossContactRange: 1.3,
  bossAddInterval: 5,
  bossAddCount: 2,
  bossAddRange: 3.5,
  bossOverchargeDmg: 12,

  // Fog and light
  fogFrom: 4,
  fogStart: 9,
  fogPerFloor: 0.5,
  fogMin: 3.5,
  fogUnseen: 0.9,
  fogRemembered: 0.6,
  muzzleFlash: 0.09,
  muzzleFlashRadius: 2.2,

  // Score
  descendPerFloor: 100,
  treasurePts: 50,
  spawnerPts: 25,
  bossPtsPerTier: 500,
  clearPtsPerFloor: 60,
  streakWindow: 2.6,
  streakPerStep: 4,
  streakMaxMult: 5,

  // Overcharge and mines
  overchargeSpawnerDmg: 4,
  overchargeShock: 0.7,
  mineArm: 0.6,
  mineTrigger: 1.6,
  mineDmg: 14,
  mineRange: 3.4,
  mineLife: 20,

  // Messages and layout; the widths are in pixels
  msgTime: 2.4,
  maxMsgs: 3,
  compactWidth: 600,
  stackedSelectWidth: 520,
  decalMax: 90,
} as const;

/** The rules advance in steps this short, so that the fastest bolt cannot skip the smallest enemy. */
export const STEP_SECONDS = 1 / 120;
/** Trails and stretches are as long as the movement of this much time, whatever the frame rate. */
export const TRAIL_SECONDS = 1 / 60;
