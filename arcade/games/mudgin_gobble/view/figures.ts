import { TAU } from '../../../frame/maths';
import { BLACK } from '../../../frame/palette';
import { type Mover, positionOf } from '../rules/mover';
import type { Glut } from '../rules/types';
import { MUDGIN_TUNING, PHASE_TIMES } from '../tables/tuning';
import { MUDGIN_COLORS } from './colors';
import { frightBlinks, type MazeScene } from './scene';
import { mudginSprite } from './sprites';
import { GLUT_FACE } from './sprites/gluts';

/** A figure's centre on the screen. */
interface Spot {
  readonly x: number;
  readonly y: number;
  readonly alpha: number;
}

const SIDES = [-1, 1] as const;

export function drawFigures(scene: MazeScene): void {
  for (const spot of spotsOf(scene, scene.state.pl)) drawMudgin(scene, spot);
  for (const glut of scene.state.gluts) {
    for (const spot of spotsOf(scene, glut)) {
      if (glut.state === 'reel') drawReeling(scene, spot);
      else drawGlut(scene, glut, spot);
    }
  }
}

/** In a tunnel a figure fades out on one side while it fades in on the other. */
function spotsOf({ state: { board }, geometry: { cx, cy } }: MazeScene, mover: Mover): Spot[] {
  const { x: column, y: row } = positionOf(mover);
  const [x, y] = [board.wrapX(column), cy(row)];
  const beyond = x - (board.cols - 1);
  if (beyond <= 0) return [{ x: cx(x), y, alpha: 1 }];
  return [
    { x: cx(x), y, alpha: 1 - beyond },
    { x: cx(x - board.cols), y, alpha: beyond },
  ];
}

function drawMudgin(scene: MazeScene, spot: Spot): void {
  const { state, geometry, pen, clock } = scene;
  if (state.phase === 'dying' || state.phase === 'over') {
    drawSquashed(scene, spot);
    return;
  }
  const { cell } = geometry;
  const { x, y, alpha } = spot;
  const { face, hopPhase, pl } = state;
  const stride = Math.sin(TAU * hopPhase);
  const lift = pl.moving ? 0.14 * Math.abs(Math.sin(Math.PI * hopPhase)) : 0;
  const stretch = 1 + (pl.moving ? 0.14 * stride : 0.04 * Math.sin(3 * clock));
  const gape = pl.moving ? 0.35 + 0.5 * Math.abs(stride) : 0.18;
  const upOrDown = face.y < 0 ? 'up' : 'down';
  pen.glow(x, y, 1.5 * cell, MUDGIN_COLORS.mudEye, 0.4 * alpha);
  pen.stamp('disc', x, y + 0.38 * cell, 0.8 * cell, 0.24 * cell, MUDGIN_COLORS.mudDark, 0.8 * alpha);
  pen.sprite(mudginSprite(face.x === 0 ? upOrDown : 'side', gape), x, y - lift * cell, {
    scaleX: (face.x || 1) / Math.sqrt(stretch),
    scaleY: stretch,
    alpha,
  });
}

function drawSquashed({ state, geometry, pen }: MazeScene, { x, y, alpha }: Spot): void {
  const progress = Math.min(1, PHASE_TIMES.dying - state.phaseT);
  const height = 1 - 0.72 * progress;
  const sprite = progress > 0.35 ? 'squashed' : mudginSprite('side', 0.12);
  pen.sprite(sprite, x, y + 0.4 * (1 - height) * geometry.cell, {
    scaleX: (state.face.x || 1) / Math.sqrt(height),
    scaleY: height,
    alpha,
  });
}

function drawGlut(scene: MazeScene, glut: Glut, spot: Spot): void {
  const { geometry, pen, clock } = scene;
  const { cell } = geometry;
  const { x, y, alpha } = spot;
  const sway = glut.moving ? 0.03 * Math.sin(9 * clock + glut.spec.waddle) : 0;
  const footColor = glut.fright ? MUDGIN_COLORS.queasy : MUDGIN_COLORS.fleshDim;
  pen.stamp('disc', x, y + 0.44 * cell, 0.9 * cell, 0.22 * cell, BLACK, 0.45 * alpha);
  if (!glut.fright) pen.glow(x, y, 0.95 * cell, glut.spec.sash, 0.35 * alpha);
  for (const side of SIDES) {
    const [footX, footY] = [x + (0.19 * side + sway) * cell, y + (0.45 + side * sway) * cell];
    pen.stamp('dot', footX, footY, 0.3 * cell, 0.17 * cell, footColor, alpha);
  }
  if (glut.fright) {
    pen.sprite(frightBlinks(scene) ? 'queasyPale' : 'queasy', x, y, { rotation: 4 * sway, alpha });
    return;
  }
  pen.sprite(glut.spec.id, x, y, { alpha });
  drawGlutFace(scene, glut, spot);
}

function drawGlutFace({ geometry: { cell }, pen }: MazeScene, glut: Glut, { x, y, alpha }: Spot): void {
  const { eyeX, eyeY, mouthY } = GLUT_FACE;
  const alert = glut.alertT / MUDGIN_TUNING.alertT;
  const dot = (dx: number, dy: number, r: number, color: number) =>
    pen.stamp('dot', x + dx * cell, y + dy * cell, 2 * r * cell, 2 * r * cell, color, alpha);
  for (const side of SIDES) {
    dot(side * eyeX, eyeY, 0.105 + 0.03 * alert, MUDGIN_COLORS.eyeWhite);
    dot(side * eyeX + 0.045 * glut.dir.x, eyeY + 0.045 * glut.dir.y, 0.055, MUDGIN_COLORS.eyeDark);
  }
  pen.sprite('brows', x, y + (eyeY - 0.1 - 0.08 * alert) * cell, { alpha });
  if (alert > 0.35) dot(0, mouthY, 0.07, MUDGIN_COLORS.mouthDark);
  else pen.sprite('frown', x, y + mouthY * cell, { alpha });
  if (alert > 0) pen.ring(x, y, (0.34 + 0.5 * alert) * cell, 2, glut.spec.sash, 0.55 * alert * alpha);
}

function drawReeling({ geometry: { cell }, pen, clock }: MazeScene, { x, y, alpha }: Spot): void {
  pen.sprite('reeling', x + 0.05 * cell * Math.sin(22 * clock), y, { scaleX: 0.72, alpha: 0.6 * alpha });
  for (let i = 0; i < 3; i++) {
    const angle = 5 * clock + (i * TAU) / 3;
    pen.sprite('sparkle', x + 0.3 * cell * Math.cos(angle), y + (0.1 * Math.sin(angle) - 0.45) * cell, {
      alpha,
    });
  }
}
