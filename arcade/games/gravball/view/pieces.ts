import { ARCADE_PALETTE, lighten, mixColor, WHITE } from '../../../frame/palette';
import type { Court } from '../rules/court';
import { serveProgress } from '../rules/serve';
import { holdRemaining } from '../rules/shots';
import type { Side } from '../rules/types';
import { servePoint } from '../rules/wells';
import { COLORS, SIDE_COLORS } from './colors';
import { type CourtPen, drawStroke, GEM_SIDE } from './sprites';

interface PaddleColors {
  readonly body: number;
  readonly light: number;
}

const RAIL = 3;

export function drawRails(pen: CourtPen, { w, courtTop, courtBot, padX, press }: Court): void {
  pen.rect(0, courtTop - RAIL, w, RAIL, ARCADE_PALETTE.border2);
  pen.rect(0, courtBot, w, RAIL, ARCADE_PALETTE.border2);
  pen.rect(0, courtTop - 1, w, 1, COLORS.railEdge);
  pen.rect(0, courtBot, w, 1, COLORS.railEdge);
  for (const y of [courtTop - RAIL, courtBot]) {
    pen.rect(0, y, padX, RAIL, SIDE_COLORS.you.body);
    pen.rect(w - padX, y, padX, RAIL, SIDE_COLORS.house.body);
  }
  if (press > 0.02)
    pen.rect(padX - 1, courtTop, 2, courtBot - courtTop, ARCADE_PALETTE.gold, 0.1 + 0.12 * press);
}

/** `flash` goes from 1 to 0 on the paddle that has just been passed. */
export function drawPaddles(pen: CourtPen, court: Court, flash: Readonly<Record<Side, number>>): void {
  drawPaddle(pen, court, court.pFaceX, court.ppY, court.padHYou, playerColors(court), flash.you);
  drawPaddle(pen, court, court.aiX, court.aiY, court.padH, SIDE_COLORS.house, flash.house);
  drawCatch(pen, court);
}

/** The paddle throbs red while one more goal would end the run. */
function playerColors({ setPointHouse, state, t }: Court): PaddleColors {
  if (!setPointHouse || state === 'over') return SIDE_COLORS.you;
  const { body, light } = SIDE_COLORS.you;
  const alarm = 0.45 + 0.35 * Math.sin(6 * t);
  return { body: mixColor(body, COLORS.danger, alarm), light: mixColor(light, COLORS.danger, 0.7 * alarm) };
}

function drawPaddle(
  pen: CourtPen,
  court: Court,
  x: number,
  y: number,
  length: number,
  { body, light }: PaddleColors,
  flash: number,
): void {
  const scaleY = length / court.padH;
  pen.sprite('paddleGlow', x, y, { scaleY, tint: body, alpha: 0.4 + 0.6 * flash });
  pen.sprite('paddle', x, y, { scaleY, tint: lighten(body, 0.8 * flash) });
  pen.sprite('paddleRim', x, y, { scaleX: 1 + 0.3 * flash, scaleY, tint: light });
}

/** The time that is left of a catch, or a dot while the catch is still to be had. */
function drawCatch(pen: CourtPen, court: Court): void {
  const { pFaceX, ppY, padW, shard, t } = court;
  const { light } = SIDE_COLORS.you;
  if (court.state === 'held') {
    const scaleY = (court.padHYou / court.padH) * holdRemaining(court);
    pen.sprite('paddle', pFaceX - 2.6 * padW, ppY, { scaleX: 1.1, scaleY, tint: light, alpha: 0.75 });
    const { x, y } = servePoint(court);
    drawStroke(pen, shard.x, shard.y, x, y, 1, COLORS.lilac, 0.14 + 0.08 * Math.sin(9 * t));
  } else if (court.state === 'play' && !court.caught) {
    pen.disc(pFaceX - 2.2 * padW, ppY, 0.55 * padW, light, 0.45 + 0.2 * Math.sin(4 * t));
  }
}

export function drawShard(pen: CourtPen, court: Court): void {
  const { x, y } = court.shard;
  const swell = 0.7 + 0.3 * serveProgress(court) + 0.1 * Math.sin(14 * court.t);
  const r = court.r * (court.state === 'serve' ? swell : 1);
  const heat = court.state === 'play' ? court.speedRatio : 0;
  const side = GEM_SIDE * r;
  pen.glow(x, y, 3.2 * r, mixColor(COLORS.shardGlow, COLORS.hot, heat), 0.75 + 0.2 * heat);
  pen.stamp('gem', x, y, side, side, mixColor(COLORS.shard, COLORS.hot, 0.6 * heat), 1, court.rot);
  pen.stamp('gemLines', x, y, side, side, WHITE, 1, court.rot);
}
