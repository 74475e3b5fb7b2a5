/*
 * Animates the whale from the simulation's state plus a few timers of its own. squash and
 * splayFringe start a timer, update runs the timers down and eases the membranes and fringe, and
 * draw turns them into scales, angles and opacities. Parts are placed in the pen's local space
 * around the whale's centre, while the glow goes to a separate pen in field coordinates and so is
 * not squashed or turned.
 */
import { clamp, countDown, easeToward, randRange, TAU } from '../../../frame/maths';
import type { CetaWorld } from '../rules/sim';
import { CETA_COLORS } from './colors';
import type { CetaPen } from './sprites';
import { CETA_RENDER } from './tuning';

const { squashSec, squashAmount, fringeSplaySec, blinkEverySec, eyeTrackFrac } = CETA_RENDER;
/** Positions are in whale radii from its centre. */
const TAIL_X = -1.9;
const FRINGE_X = 0.9;
const EYE = { x: 0.75, y: -0.25, r: 0.16, pupilR: 0.07, shut: 0.12 } as const;
const LIMP_FRINGE = { angle: 0.5, rate: 3.6 } as const;

/**
 * Scales the swing of tail and fringe: the tail's 0.34 radians become about 0.19 before the start
 * and 0.085 after death.
 */
function beatOf({ dead, started }: CetaWorld): number {
  if (dead) return 0.25;
  return started ? 1 : 0.55;
}

/** The whale and its song ring. It has its pen to itself, and turns and squashes the pen's whole layer. */
export class WhaleView {
  private squashT = 0;
  private splayT = 0;
  private membraneA = 0;
  private blinkIn: number = blinkEverySec;
  private blinkT = 0;
  private fringeAngle = 0;

  constructor(private readonly pen: CetaPen) {}

  squash(): void {
    this.squashT = squashSec;
  }

  splayFringe(): void {
    this.splayT = fringeSplaySec;
  }

  update(dt: number, world: CetaWorld): void {
    this.squashT = countDown(this.squashT, dt);
    this.splayT = countDown(this.splayT, dt);
    this.blinkT = countDown(this.blinkT, dt);
    this.membraneA = easeToward(this.membraneA, world.gliding ? 1 : 0, 1 / CETA_RENDER.membraneFadeSec, dt);
    // In life the angle follows the swim directly, 0.7 radians ahead of the tail's phase. On death
    // it eases from its last value, so the fringe sinks without a jump.
    this.fringeAngle = world.dead
      ? easeToward(this.fringeAngle, LIMP_FRINGE.angle, LIMP_FRINGE.rate, dt)
      : 0.16 * beatOf(world) * Math.sin(world.swim + 0.7);
    this.blinkIn -= dt;
    // Returns early between blinks, so anything that must run each frame belongs above. blinkT was
    // counted down before this point, which gives a new blink its full length.
    if (this.blinkIn > 0) return;
    this.blinkT = CETA_RENDER.blinkSec;
    this.blinkIn = randRange(blinkEverySec, 2 * blinkEverySec);
  }

  draw(world: CetaWorld, h: number, glow: CetaPen): void {
    const { view } = this.pen;
    const r = world.r * h;
    // Falls linearly from squashAmount to 0 as the timer runs out.
    const squash = (squashAmount * this.squashT) / squashSec;
    view.position.set(world.playerX * h, world.y * h);
    view.rotation = world.rot;
    view.scale.set(1 + 0.8 * squash, 1 - squash);
    this.drawBody(world, r);
    this.drawEye(world, r);
    if (world.song <= 0) return;
    this.drawSongRing(world, r);
    glow.glow(view.x, view.y, 3.4 * r, CETA_COLORS.song, 0.1 + 0.25 * world.song);
  }

  private drawBody(world: CetaWorld, r: number): void {
    const { pen, membraneA: open } = this;
    const splay = this.splayT / fringeSplaySec;
    const twinkle = 0.6 + 0.4 * Math.sin(TAU * CETA_RENDER.freckleTwinkleHz * world.t);
    // Drawn first, so that the body covers their roots. Fully closed membranes have opacity 0.
    pen.sprite('membranes', 0, 0, { scaleX: 0.6 + 0.4 * open, scaleY: 0.5 + 0.5 * open, alpha: 0.9 * open });
    pen.sprite('tail', TAIL_X * r, 0, { rotation: 0.34 * beatOf(world) * Math.sin(world.swim) });
    pen.sprite('body', 0, 0);
    pen.sprite('freckles', 0, 0, { alpha: world.dead ? 0.35 : twinkle });
    pen.sprite('fringe', FRINGE_X * r, 0, {
      scaleX: 1 + 0.5 * splay,
      scaleY: 1 + 0.35 * splay,
      rotation: this.fringeAngle,
    });
  }

  /** It looks towards the next gap. */
  private drawEye(world: CetaWorld, r: number): void {
    // A height factor for ball and pupil: a blinking or dead eye becomes a slit of 0.12.
    const open = world.dead || this.blinkT > 0 ? EYE.shut : 1;
    const pillar = world.dead ? undefined : world.nearestPillar;
    const lookX = pillar ? 0.6 * eyeTrackFrac : 0;
    // Measures from the whale to the middle of the gap. An offset of 0.1 field heights gives 0.6
    // of the full look, and from 1/6 on the clamp holds it at 1.
    const lookY = pillar ? clamp(6 * (pillar.gapY + pillar.gapH / 2 - world.y), -1, 1) * eyeTrackFrac : 0;
    const [ball, pupil] = [2 * EYE.r * r, 2 * EYE.pupilR * r];
    this.pen.stamp('disc', EYE.x * r, EYE.y * r, ball, ball * open, CETA_COLORS.eye);
    this.pen.stamp(
      'disc',
      (EYE.x + lookX) * r,
      (EYE.y + lookY * open) * r,
      pupil,
      pupil * open,
      CETA_COLORS.star,
    );
  }

  private drawSongRing({ song, dead, t }: CetaWorld, r: number): void {
    // A full song pulses between 0.2 and 0.9, a little over once a second.
    const alpha = song >= 1 && !dead ? 0.55 + 0.35 * Math.sin(7 * t) : 0.45;
    const width = Math.max(1.5, CETA_RENDER.songRingWidthFrac * r);
    // The arc starts at the top and grows clockwise in the whale's own frame, so a song of 0.5
    // ends at the bottom.
    const top = -TAU / 4;
    this.pen.arc(
      0,
      0,
      CETA_RENDER.songRingRadiusFrac * r,
      top,
      top + TAU * song,
      width,
      CETA_COLORS.song,
      alpha,
    );
  }
}
