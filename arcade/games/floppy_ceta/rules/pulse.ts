/*
 * Spends a full song on a ring that grows from where the whale sang, shatters small rocks and
 * shoves large ones. Singing only sets the pulse's age and centre on the world; the stepping then
 * ages it every frame until the age becomes null again. Since the step doesn't ask whether the
 * whale lives, a running pulse can still score after a death.
 */
import { retain } from '../../../frame/lists';
import { CETA_PULSE, CETA_SCORE } from '../tables';
import type { CetaWorld } from './sim';
import type { Drifter } from './types';

export function sing(world: CetaWorld): void {
  // A press that is refused costs nothing, as the meter is emptied only below this line.
  if (!world.flying || world.song < 1 || world.pulseT !== null) return;
  world.song = 0;
  world.pulseT = 0;
  world.pulseX = world.playerX;
  world.pulseY = world.y;
  world.guideT = CETA_PULSE.guideSec;
  world.events.push({ kind: 'pulse', x: world.pulseX, y: world.pulseY });
}

export function pulseRadius(age: number): number {
  return CETA_PULSE.pulseR * Math.min(1, age / CETA_PULSE.pulseSec);
}

export function canShatter(rock: Drifter): boolean {
  return rock.r <= CETA_PULSE.shatterMaxR;
}

/** Only the front of the ring acts, so that it hits each rock once. */
export function stepPulse(world: CetaWorld, dt: number): void {
  if (world.pulseT === null) return;
  const age = world.pulseT + dt;
  // A rock is struck when its centre lies beyond the old radius and within the new one. The radius
  // stops at 0.42, and the last step still covers the band up to there, since both radii are taken
  // before the age is cleared.
  const [before, after] = [pulseRadius(world.pulseT), pulseRadius(age)];
  world.pulseT = age < CETA_PULSE.pulseSec ? age : null;
  world.pulseX -= world.speed * dt;
  retain(world.hazards, (hazard) => {
    if (hazard.type !== 'drifter') return true;
    const distance = Math.hypot(hazard.x - world.pulseX, hazard.y - world.pulseY);
    if (distance <= before || distance > after) return true;
    strike(world, hazard);
    return !canShatter(hazard);
  });
}

function strike(world: CetaWorld, rock: Drifter): void {
  if (canShatter(rock)) {
    world.score += CETA_SCORE.shatter;
    world.events.push({ kind: 'shatter', x: rock.x, y: rock.y, r: rock.r });
  } else {
    // The shove points away from the pulse's centre; a rock at the same height goes down.
    rock.vy = rock.y >= world.pulseY ? CETA_PULSE.shoveV : -CETA_PULSE.shoveV;
  }
}
