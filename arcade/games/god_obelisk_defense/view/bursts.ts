/*
 * Maps a game event to the settings of one particle burst: how many, which colour, how fast and
 * for how long. It starts nothing itself and keeps no state; the caller gets a fresh object, or
 * undefined for an event without particles. Colours follow the foe or the caste concerned, while
 * the heavier effects take their numbers from the visual tuning table.
 */
import type { BurstOptions } from '../../../frame/effects/particles';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { GodEvent } from '../rules/types';
import { isChampion } from '../tables/foes';
import { CASTE_COLORS, COLORS, FOE_LOOKS } from './colors';
import { GOD_DEFENSE_VISUALS as V } from './tuning';

const { gold, textBright, textDim } = ARCADE_PALETTE;

/** The particles that an event throws, if any. */
export function burstOf(event: GodEvent): BurstOptions | undefined {
  switch (event.k) {
    case 'spawn':
      return { count: 5, color: FOE_LOOKS[event.type].color, speed: 40, life: 0.35, size: 2 };
    case 'fire': {
      // The other castes fire without sparks, so the caller must expect undefined even for a known
      // kind of event.
      if (event.tower !== 'warrior') return undefined;
      // Direction from the tower to its target, so the sparks fly the way of the shot.
      const angle = Math.atan2(event.ty - event.y, event.tx - event.x);
      return {
        count: V.muzzleSparks,
        color: CASTE_COLORS.warrior,
        speed: 70,
        life: 0.2,
        size: 2,
        angle,
        spread: 0.8,
      };
    }
    case 'hit':
      return {
        count: V.hitSparks,
        color: event.plated ? textBright : gold,
        speed: V.hitSparkSpeed,
        life: 0.22,
        size: 2,
      };
    case 'plate': {
      // Colour and speed depend on the flag: bright and fast when `off` is set, stone-coloured and
      // slow when it is not. Both share the count, life, size and gravity below.
      const look = event.off ? { color: textBright, speed: 130 } : { color: COLORS.stone, speed: 50 };
      return { ...look, count: V.plateShards, life: 0.4, size: 2.5, gravity: 60 };
    }
    case 'kill': {
      // Champions differ in count, speed and size; the life and fall of the shards are the same
      // for all foes.
      const force = isChampion(event.type)
        ? { count: V.bossKillShards, speed: 200, size: 4 }
        : { count: V.killShards, speed: V.killShardSpeed, size: 3 };
      return {
        ...force,
        color: FOE_LOOKS[event.type].color,
        life: V.killShardLife,
        gravity: V.killShardGravity,
      };
    }
    case 'leak':
      return { count: V.dustPerLeak, color: COLORS.stone, speed: 90, life: 0.7, size: 3, gravity: 180 };
    case 'lock':
      return { count: 8, color: COLORS.lock, speed: 55, life: 0.4, size: 2 };
    case 'pulseRing':
      return { count: 30, color: COLORS.pulse, speed: 260, life: 0.5, size: 3 };
    case 'build':
      return { count: 10, color: CASTE_COLORS[event.tower], speed: 60, life: 0.4, size: 2 };
    case 'upgrade':
      // Screen y grows downwards, so an angle of -π/2 sends the sparks up.
      return { count: 12, color: gold, speed: 80, life: 0.45, size: 2, angle: -Math.PI / 2, spread: 1.4 };
    case 'branch':
      return { count: 22, color: gold, speed: 120, life: 0.6, size: 3 };
    case 'sell':
      return { count: 8, color: textDim, speed: 50, life: 0.35, size: 2, gravity: 120 };
    // Takes in the remaining kinds of event, so a new kind compiles without a case here and simply
    // shows no particles.
    default:
      return undefined;
  }
}
