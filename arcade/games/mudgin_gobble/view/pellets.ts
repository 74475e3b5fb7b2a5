import { ARCADE_PALETTE } from '../../../frame/palette';
import type { MazeScene } from './scene';

const { gold, purple, textBright } = ARCADE_PALETTE;
/** The pie blinks in its last seconds. */
const PIE_BLINK = { from: 3, period: 0.4 } as const;

/** It glows in the last second before a Glut comes out. */
export function drawDoor({ state, geometry, pen, clock }: MazeScene): void {
  const { cell, cx, cy } = geometry;
  const { door } = state.board;
  pen.sprite('door', cx(door.x), cy(door.y), { alpha: 0.9 });
  let stir = 0;
  for (const glut of state.gluts) if (glut.state === 'den') stir = Math.max(stir, 1 - glut.denT);
  if (stir === 0) return;
  const pulse = 0.55 + 0.45 * Math.sin(14 * clock);
  pen.rect(cx(door.x - 0.5) + 1, cy(door.y - 0.26), cell - 2, 0.52 * cell, gold, 0.5 * stir * pulse);
}

export function drawPellets({ state, geometry, pen, clock }: MazeScene): void {
  const { cell, cx, cy } = geometry;
  const { cols } = state.board;
  for (const index of state.grubs) {
    const x = index % cols;
    const y = Math.floor(index / cols);
    const wriggle = Math.sin(5 * clock + 7 * x + 13 * y);
    const pose = { scaleX: index % 3 === 0 ? -1 : 1, rotation: 0.3 * wriggle };
    pen.sprite('grub', cx(x) + 0.045 * cell * wriggle, cy(y), pose);
  }
  for (const index of state.caps) {
    const [x, y] = [index % cols, Math.floor(index / cols)];
    const breath = 1 + 0.12 * Math.sin(4 * clock + x);
    pen.glow(cx(x), cy(y), 0.9 * cell * breath, purple, 0.6);
    pen.sprite('stem', cx(x), cy(y + 0.16));
    pen.sprite('cap', cx(x), cy(y - 0.1), { scaleX: breath });
  }
}

export function drawPie({ state: { pieAt, pieT }, geometry, pen, clock }: MazeScene): void {
  if (!pieAt || (pieT < PIE_BLINK.from && pieT % PIE_BLINK.period < PIE_BLINK.period / 2)) return;
  const { cell, cx, cy } = geometry;
  pen.glow(cx(pieAt.x), cy(pieAt.y), cell, gold, 0.45);
  for (let i = 0; i < 3; i++) {
    const rise = (0.8 * clock + i / 3) % 1;
    const drift = 0.14 * (i - 1) + 0.05 * Math.sin(4 * clock + 2 * i);
    const size = (0.12 + 0.1 * rise) * cell;
    pen.stamp(
      'dot',
      cx(pieAt.x + drift),
      cy(pieAt.y - 0.35 - 0.5 * rise),
      size,
      size,
      textBright,
      0.5 * (1 - rise),
    );
  }
  pen.sprite('pie', cx(pieAt.x), cy(pieAt.y));
}
