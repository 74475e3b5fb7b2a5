import type { Point } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { Diver } from '../rules/entities';
import type { HulkRun } from '../rules/state';
import { BEAM, FALL } from '../tables/tuning';
import type { HulkPen } from './sprites';

/** In tiles. */
const LEG_LENGTH = 0.68;
const CANNON_LENGTH = 0.68;
const BLINKS_PER_SECOND = 20;

/** The clock stops with the run, so a blink must not outlast it. */
export function isBlinkedOut({ live, diver, elapsed }: HulkRun): boolean {
  return live && diver.iframe > 0 && Math.floor(BLINKS_PER_SECOND * elapsed) % 2 === 0;
}

export function drawDiver(pen: HulkPen, run: HulkRun, aim: Point): void {
  if (run.dead || isBlinkedOut(run)) return;
  const { diver } = run;
  const { x, y } = diver.center;
  pen.glow(x, y, 2.4, ARCADE_PALETTE.blue, 0.16);
  if (diver.rolled) {
    const ballY = diver.py + diver.ph - diver.pw / 2;
    pen.sprite('ball', x, ballY);
    pen.sprite('ballDots', x, ballY, { rotation: diver.ballSpin });
  } else {
    drawSuit(pen, diver);
    drawCannon(pen, diver, aim);
  }
}

/** The angle of the near leg from the vertical; the far one mirrors it. */
function legSwing({ onGround, vx, runPhase }: Diver): number {
  if (!onGround) return -0.4;
  return Math.abs(vx) > 0.4 ? 0.65 * Math.sin(runPhase) : 0;
}

/** Squashed by a landing and stretched in the air, with the feet kept on the bottom of the box. */
function drawSuit(pen: HulkPen, diver: Diver): void {
  const { facing, landSquash, ph } = diver;
  const stretch = diver.onGround ? 0 : Math.min(0.16, (0.2 * Math.abs(diver.vy)) / FALL.maxSpeed);
  const scaleX = facing * (1 + 0.28 * landSquash) * (1 - 0.7 * stretch);
  const scaleY = (1 - 0.34 * landSquash) * (1 + stretch);
  const { x } = diver.center;
  const feet = diver.py + ph;
  const hips = feet - LEG_LENGTH * scaleY;
  const swing = facing * legSwing(diver);
  pen.sprite('farLeg', x + 0.09 * scaleX, hips, { scaleX, scaleY, rotation: -swing });
  pen.sprite('nearLeg', x - 0.1 * scaleX, hips, { scaleX, scaleY, rotation: swing });
  pen.sprite('torso', x, feet - (ph / 2) * scaleY, { scaleX, scaleY });
}

function drawCannon(pen: HulkPen, { shoulder, muzzle }: Diver, aim: Point): void {
  const rotation = Math.atan2(aim.y, aim.x);
  pen.sprite('cannon', shoulder.x, shoulder.y, { rotation, scaleY: aim.x < 0 ? -1 : 1 });
  if (muzzle <= 0) return;
  const flash = muzzle / BEAM.flash;
  const x = shoulder.x + CANNON_LENGTH * aim.x;
  const y = shoulder.y + CANNON_LENGTH * aim.y;
  pen.glow(x, y, 0.3 + 0.7 * flash, BEAM.color);
  pen.disc(x, y, 0.2 * flash, ARCADE_PALETTE.textBright);
}
