/*
 * Draws the living enemies that are near the view. `drawEnemies` looks up a painter by the enemy's
 * kind and hands it the centre of the box and the run's clock. The painters share helpers for
 * legs, body and wind-up, and add their own glows, rings and markers. No state is kept between
 * frames: each pose follows from the enemy's fields and the clock.
 */
import { lerp, type Point } from '../../../frame/maths';
import { ARCADE_PALETTE, BLACK, darken, mixColor } from '../../../frame/palette';
import { isEnraged } from '../rules/enemies';
import { centerOf, type Enemy } from '../rules/entities';
import type { HulkRun } from '../rules/state';
import {
  BARNACLE,
  type EnemyKind,
  GUARDIAN,
  HULK_ENEMY_COLORS,
  PLASMA_COLOR,
  SPITTER,
  TURRET,
} from '../tables/enemies';
import { BOMB } from '../tables/tuning';
import type { Camera } from './camera';
import { GUARDIAN_SKIN } from './colors';
import { fuseBlink } from './shots';
import { drawCircle, type HulkPen } from './sprites';

const { gold, textBright } = ARCADE_PALETTE;
const SAC_COLOR = 0xc8f088;
const DROP_MARKER_HEIGHT = 12;

type Painter = (pen: HulkPen, enemy: Enemy, center: Point, time: number) => void;

/** From 0 to 1 during a wind-up of `seconds`; 0 outside one. */
function windUpProgress({ warn }: Enemy, seconds: number): number {
  // `warn` counts down, so the result rises: with `seconds` at 0.8, a `warn` of 0.8 gives 0 and
  // one of 0.2 gives 0.75. A `warn` above `seconds` would give a negative value.
  return warn > 0 ? 1 - warn / seconds : 0;
}

/**
 * The sprite name is built from the kind, so each kind drawn here needs both a plain sprite and
 * one ending in `Flash`. An explicit `flashing` replaces the check of `hit` altogether.
 */
function drawBody(pen: HulkPen, { kind, hit, dir }: Enemy, { x, y }: Point, flashing = hit > 0): void {
  pen.sprite(flashing ? `${kind}Flash` : kind, x, y, { scaleX: dir });
}

/** Jointed legs from the body's centre line to the bottom of its box; `gait` swings them. */
function drawLegs(pen: HulkPen, { kind, w, h }: Enemy, { x, y }: Point, count: number, gait: number): void {
  const color = darken(HULK_ENEMY_COLORS[kind], 0.35);
  const width = 0.05 + 0.035 * w;
  for (let leg = 0; leg < count; leg++) {
    // Runs from -w/2 to w/2: three legs on a body of width 1 get -0.5, 0 and 0.5. `count` must be
    // at least 2, or this divides by zero.
    const spread = (leg / (count - 1) - 0.5) * w;
    // The offset of 2.1 radians is about a third of a turn, so three legs swing evenly out of
    // step.
    const swing = 0.09 * w * Math.sin(gait + 2.1 * leg);
    const kneeX = x + 0.95 * spread + swing / 2;
    const kneeY = y + 0.3 * h;
    pen.line(x + 0.5 * spread, y + 0.1 * h, kneeX, kneeY, width, color);
    pen.disc(kneeX, kneeY, 0.7 * width, color);
    pen.line(kneeX, kneeY, x + 0.9 * spread + swing, y + h / 2, 0.8 * width, color);
  }
}

const drawCrawler: Painter = (pen, enemy, center) => {
  // The gait follows the position and not the clock, so the legs stop when the body does.
  drawLegs(pen, enemy, center, 3, 9 * enemy.x);
  drawBody(pen, enemy, center);
};

const drawFlyer: Painter = (pen, enemy, center, time) => {
  const flap = 0.25 + 0.4 * Math.sin(18 * time);
  pen.sprite('wing', center.x + 0.05, center.y - 0.15, { rotation: -flap });
  // Adding half a turn and reversing the sign of `flap` mirrors the first wing about the vertical.
  pen.sprite('wing', center.x - 0.05, center.y - 0.15, { rotation: Math.PI + flap });
  drawBody(pen, enemy, center);
};

const drawTurret: Painter = (pen, enemy, center) => {
  const color = HULK_ENEMY_COLORS.turret;
  const charge = windUpProgress(enemy, TURRET.windUp);
  const pivotY = enemy.y + TURRET.muzzle * enemy.h;
  drawBody(pen, enemy, center);
  pen.glow(center.x, pivotY, 0.5 + charge, color, 0.6);
  pen.disc(center.x, pivotY, 0.1 + 0.08 * charge, enemy.warn > 0 ? textBright : color);
  if (enemy.warn <= 0) return;
  // The spot slides up to 0.66 tiles towards the facing side while the ring widens from 0.4 to 1.1
  // and fades from 1 to 0.2, so both show how far the wind-up has come.
  pen.disc(center.x + 0.66 * enemy.dir * charge, pivotY, 0.1, color);
  drawCircle(pen, center.x, pivotY, 0.4 + 0.7 * charge, color, 1 - 0.8 * charge);
};

const drawSpitter: Painter = (pen, enemy, center, time) => {
  const swell = windUpProgress(enemy, SPITTER.windUp);
  // At rest the sac breathes between 0.205 and 0.235 tiles; a full wind-up adds another 0.14.
  const radius = 0.22 + 0.015 * Math.sin(4 * time) + 0.14 * swell;
  const mouthY = enemy.y + SPITTER.mouth * enemy.h;
  drawLegs(pen, enemy, center, 3, 0);
  pen.glow(center.x, mouthY, 3 * radius, SAC_COLOR, 0.25 + 0.6 * swell);
  pen.disc(center.x, mouthY, radius, mixColor(SAC_COLOR, textBright, swell), 0.8 + 0.2 * swell);
  drawBody(pen, enemy, center);
};

const drawBarnacle: Painter = (pen, enemy, center) => {
  const color = HULK_ENEMY_COLORS.barnacle;
  const armed = enemy.warn > 0;
  const burnt = windUpProgress(enemy, BARNACLE.fuse);
  const blink = armed && fuseBlink(burnt, BARNACLE.fuse, 6, 28);
  pen.glow(center.x, center.y, 1 + burnt, color, 0.35);
  // Passing a value switches off the default in `drawBody`, so the hit flash has to be joined in
  // here.
  drawBody(pen, enemy, center, blink || enemy.hit > 0);
  if (armed) drawCircle(pen, center.x, center.y, enemy.w * lerp(0.6, 2.2, burnt), color, 0.9 - 0.6 * burnt);
};

function drawGuardianWindUp(pen: HulkPen, { w, h, mode }: Enemy, { x, y }: Point, charge: number): void {
  const color = mode === 'fan' ? PLASMA_COLOR : BOMB.color;
  // The marker is a faint column, centred on the guardian, that reaches down from the bottom of
  // its box and grows clearer with the charge.
  if (mode === 'drop') pen.rect(x - 0.35, y + h / 2, 0.7, DROP_MARKER_HEIGHT, color, 0.06 + 0.14 * charge);
  pen.glow(x, y, w * lerp(0.6, 1.1, charge), color, 0.4 + 0.6 * charge);
  // This ring closes in, from 0.95 to 0.6 of the width, where those of the turret and the barnacle
  // spread out.
  drawCircle(pen, x, y, w * lerp(0.95, 0.6, charge), color, 0.3 + 0.6 * charge);
}

function drawHealthBar(pen: HulkPen, guardian: Enemy): void {
  const [w, h, rim] = [1.1 * guardian.w, 0.16, 0.04];
  // The bar is wider than the body, so half the difference moves it left to stay centred.
  const x = guardian.x + (guardian.w - w) / 2;
  const y = guardian.y - 0.5;
  pen.rect(x - rim, y - rim, w + 2 * rim, h + 2 * rim, GUARDIAN_SKIN.rim);
  pen.rect(x, y, w, h, BLACK, 0.5);
  pen.rect(
    x,
    y,
    (w * guardian.hp) / guardian.maxHp,
    h,
    isEnraged(guardian) ? GUARDIAN_SKIN.enraged : PLASMA_COLOR,
  );
}

const drawGuardian: Painter = (pen, guardian, center, time) => {
  const { x, y } = center;
  const enraged = isEnraged(guardian);
  const windingUp = guardian.warn > 0;
  if (windingUp) drawGuardianWindUp(pen, guardian, center, windUpProgress(guardian, GUARDIAN.windUp));
  drawLegs(pen, guardian, { x, y: y + 0.25 }, 5, (enraged ? 7 : 3) * time);
  // A hit takes precedence over the enraged look; otherwise an enraged guardian would show no
  // flash when struck.
  if (enraged && guardian.hit <= 0) pen.sprite('guardianEnraged', x, y, { scaleX: guardian.dir });
  else drawBody(pen, guardian, center);

  const eyeX = x + 0.26 * guardian.dir;
  const eyeColor = windingUp ? textBright : gold;
  pen.glow(eyeX, y + 0.06, 0.7, eyeColor, 0.7);
  pen.disc(eyeX, y + 0.06, 0.24, eyeColor);
  pen.rect(eyeX + 0.05 * guardian.dir - 0.04, y - 0.11, 0.08, 0.34, BLACK, 0.85);
  drawHealthBar(pen, guardian);
};

const PAINTERS: Readonly<Record<EnemyKind, Painter>> = {
  crawler: drawCrawler,
  shielded: drawCrawler,
  flyer: drawFlyer,
  turret: drawTurret,
  spitter: drawSpitter,
  barnacle: drawBarnacle,
  guardian: drawGuardian,
};

export function drawEnemies(pen: HulkPen, camera: Camera, { enemies, elapsed }: HulkRun): void {
  for (const enemy of enemies) {
    // The test uses the corner of the box and not its centre, so the margin has to cover the body
    // as well as what is drawn around it.
    if (enemy.alive && camera.sees(enemy.x, enemy.y, 4))
      PAINTERS[enemy.kind](pen, enemy, centerOf(enemy), elapsed);
  }
}
