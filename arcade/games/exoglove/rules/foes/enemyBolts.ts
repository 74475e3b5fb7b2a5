import { retain } from '../../../../frame/lists';
import type { Point } from '../../../../frame/maths';
import { EXO_COLORS } from '../../tables/colors';
import { EXO_TUNING as T } from '../../tables/tuning';
import { damagePlayer, knockPlayerFrom } from '../crawler';
import { poof } from '../feedback';
import { blockedAt, distanceToCrawler } from '../geometry';
import type { ExoRun } from '../state';

const HIT_RANGE = 0.32;

export function spawnEBolt(run: ExoRun, { x, y }: Point, angle: number): void {
  run.eBolts.push({
    x,
    y,
    vx: Math.cos(angle) * T.eBoltSpeed,
    vy: Math.sin(angle) * T.eBoltSpeed,
    dmg: T.eBoltDmg,
  });
}

/** Unlike a touch, a bolt hurts through the invulnerability window. */
export function updateEBolts(run: ExoRun, dt: number): void {
  retain(run.eBolts, (bolt) => {
    bolt.x += bolt.vx * dt;
    bolt.y += bolt.vy * dt;
    if (blockedAt(run, bolt.x, bolt.y)) return false;
    if (distanceToCrawler(run, bolt) >= HIT_RANGE) return true;
    damagePlayer(run, bolt.dmg, bolt);
    knockPlayerFrom(run, bolt);
    poof(run, bolt, EXO_COLORS.eBolt, 4);
    return false;
  });
}
