import { Container } from 'pixi.js';
import { SoundKit } from '../../../../audio';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE, BLACK } from '../../../frame/palette';
import { HudLine } from '../../../frame/text/hudLine';
import { Label, textWidth } from '../../../frame/text/label';
import type { Phase } from '../rules/types';
import { MUDGIN_TUNING } from '../tables/tuning';
import { MUDGIN_COLORS } from './colors';
import { frightBlinks, type MazeScene } from './scene';

const LIFE_PITCH = 22;
const SEPARATOR = '   ';
const HINT_GAP = 4;
/** The row below the den. */
const MESSAGE_ROW = 10;
const MESSAGE_COLORS: Readonly<Partial<Record<Phase, number>>> = {
  dying: ARCADE_PALETTE.red,
  clear: ARCADE_PALETTE.green,
};

/** Score, lives and fright bar right above the maze, and the phase's message inside it. */
export class Hud {
  readonly view = new Container();
  private readonly scoreLine = new HudLine({ separator: SEPARATOR });
  private readonly message = new Label({ bold: true, outline: true, anchorX: 0.5, anchorY: 0.5 });
  /** On a touch screen, until the first swipe of each run. */
  private readonly hint = new Label({
    size: 12,
    color: ARCADE_PALETTE.gold,
    outline: true,
    anchorX: 0.5,
    anchorY: 1,
  }).set('swipe to steer');

  constructor(
    private readonly scene: MazeScene,
    private readonly touch: boolean,
  ) {
    this.view.addChild(this.scoreLine, this.message, this.hint);
  }

  draw(): void {
    this.drawLives();
    this.drawFrightBar();
    this.drawScore();
    this.drawMessage();
    this.drawHint();
  }

  private drawLives(): void {
    const { state, geometry, pen } = this.scene;
    const { ox, oy, width } = geometry;
    for (let k = 0; k < state.lives; k++) {
      pen.sprite('life', ox + width - 12 - LIFE_PITCH * k, oy - MUDGIN_TUNING.hudH / 2 - 1);
    }
  }

  private drawFrightBar(): void {
    const { state, geometry, pen } = this.scene;
    if (state.frightT <= 0) return;
    const { ox, oy, width } = geometry;
    const color = frightBlinks(this.scene) ? MUDGIN_COLORS.queasyPale : MUDGIN_COLORS.queasy;
    pen.rect(ox, oy - 4, width, 3, MUDGIN_COLORS.mudDark, 0.9);
    pen.rect(ox, oy - 4, Math.max(2, (width * state.frightT) / state.frightMax), 3, color);
  }

  /** The line shrinks to the room that the lives leave it, and only then wraps. */
  private drawScore(): void {
    const { state, geometry } = this.scene;
    const best = Math.max(state.best, state.score);
    const items = [`Score ${state.score}`];
    if (best > 0) items.push(`Best ${best}`);
    items.push(`Lv ${state.level}`);
    if (SoundKit.muted) items.push('[muted]');
    const room = geometry.width - 8 - LIFE_PITCH * Math.max(0, state.lives);
    const size = clamp(Math.floor(room / textWidth(items.join(SEPARATOR), 1)), 10, 14);
    const { bottom, y } = this.scoreLine.set(items, room, size);
    this.scoreLine.position.set(geometry.ox + 2, Math.max(0, geometry.oy - 5 - (bottom - y)));
  }

  private drawMessage(): void {
    const { state, geometry, pen } = this.scene;
    const { message } = this;
    message.visible = state.message !== '';
    if (!message.visible) return;
    const { cell, ox, width, cy } = geometry;
    message.set(state.message, width, clamp(Math.round(0.85 * cell), 11, 22));
    message.position.set(ox + width / 2, cy(MESSAGE_ROW));
    message.tint = MESSAGE_COLORS[state.phase] ?? ARCADE_PALETTE.gold;
    const [w, h] = [message.textW + cell, Math.max(cell, message.textH)];
    pen.rect(message.x - w / 2, message.y - h / 2, w, h, BLACK, 0.7);
  }

  /** Below the maze, or over its last row where the screen ends there. */
  private drawHint(): void {
    const { state, geometry } = this.scene;
    const { ox, oy, width, height, screen } = geometry;
    this.hint.visible = this.touch && !state.steered && state.phase !== 'over';
    const below = oy + height + this.hint.textH + HINT_GAP;
    this.hint.position.set(ox + width / 2, Math.min(below, screen.h - HINT_GAP));
  }
}
