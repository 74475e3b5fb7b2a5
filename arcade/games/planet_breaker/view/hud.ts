/*
 * Draws the score, planet, lives and launch hint in one line, a pill with a time bar for each
 * active power-up, and a banner that fades out. update rolls the shown score towards the real one,
 * and draw then reads the simulation without changing it. The status line must come before the
 * pills, because its end decides how many of them fit beside it. Dots and pills go through one pen
 * between begin and end, while the texts are lasting objects that get new content.
 */
import { Container } from 'pixi.js';
import { Pen } from '../../../frame/draw/pen';
import { clamp, rollScore } from '../../../frame/maths';
import { ARCADE_PALETTE, WHITE } from '../../../frame/palette';
import { Banner } from '../../../frame/text/banner';
import { Label, textWidth } from '../../../frame/text/label';
import type { PlanetBreakerSim } from '../rules/sim';
import type { BreakerPalette } from './colors';
import { PILL, type Piece, type Pieces } from './sprites';

/** Where the status line begins. */
const LINE = { x: 10, y: 5, size: 14 } as const;
const LIFE_PITCH = 13;
/**
 * Four pixels more than a pill is wide, which leaves the gap between neighbours.
 */
const PILL_PITCH = 44;
/** The least distance of banners and pills from both sides. */
const MARGIN = 8;

/** The status line and the power-up pills at the top, and the banner under the planet. */
export class Hud {
  readonly view = new Container();
  private readonly pen: Pen<Piece>;
  private readonly title = new Banner({ size: 24, minSize: 14 });
  private readonly sub = new Banner({ size: 13 });
  private readonly status = new Label({ size: LINE.size });
  /**
   * Trails the real score and carries over from frame to frame.
   */
  private shownScore = 0;

  constructor(
    pieces: Pieces,
    private readonly touch: boolean,
  ) {
    this.pen = new Pen(pieces);
    // Hangs from its top edge, so its text extends down from the point set in drawBanner.
    this.sub.anchor.y = 0;
    this.status.position.set(LINE.x, LINE.y);
    this.view.addChild(this.pen.view, this.status, this.title, this.sub);
  }

  update(dt: number, score: number): void {
    this.shownScore = rollScore(this.shownScore, score, dt);
  }

  draw(sim: PlanetBreakerSim, { hot, atmo }: BreakerPalette): void {
    this.pen.begin();
    this.drawPills(sim, this.drawStatus(sim));
    this.pen.end();
    this.drawBanner(sim, hot, atmo);
  }

  /** Returns where the life dots end. */
  private drawStatus({ stage, lives, balls }: PlanetBreakerSim): number {
    const status = `Score: ${Math.round(this.shownScore)}   Planet: ${stage}   Lives:`;
    const hint = !this.touch && balls.some(({ stuck }) => stuck) ? 'Click / Space to launch' : '';
    // The dots are not text, so a run of spaces holds their room and keeps the hint clear of them.
    // It grows by two for each life.
    this.status.set(`${status}${' '.repeat(2 + 2 * lives)}${hint}`);
    const firstDot = LINE.x + textWidth(status, LINE.size) + 8;
    for (let life = 0; life < lives; life++) {
      const x = firstDot + LIFE_PITCH * life;
      this.pen.disc(x, 14, 4, ARCADE_PALETTE.gold);
      this.pen.disc(x - 1.2, 12.8, 1.6, WHITE, 0.9);
    }
    return firstDot + LIFE_PITCH * lives;
  }

  /** From the right edge leftward. Those that would reach the status line go down the right edge instead. */
  private drawPills({ active, size, t }: PlanetBreakerSim, statusEnd: number): void {
    // On a width of 480 with the line ending at 300, (480 - 8 - 300) / 44 is 3.9, so three pills
    // stay in line. If the line reaches too far the result is 0, and all go down the edge.
    const inLine = Math.max(0, Math.floor((size.w - MARGIN - statusEnd) / PILL_PITCH));
    for (const [k, { def, remaining }] of active.entries()) {
      // With three in line, k = 3 gives column 0 in row 1, and k = 4 the row below it.
      const [column, row] = k < inLine ? [k, 0] : [0, k - inLine + 1];
      const x = size.w - MARGIN - PILL_PITCH * (column + 1);
      const y = 4 + 24 * row;
      const left = clamp(remaining / def.durationSec, 0, 1);
      this.pen.sprite(`pill ${def.id}`, x + PILL.w / 2, y + PILL.h / 2);
      this.pen.rect(x + 2, y + 17, 36 * left, 2, def.color);
      // In the last quarter of its time the pill pulses a little over twice a second, with an
      // alpha between 0 and 0.18.
      if (left < 0.25) {
        this.pen.rect(x, y, PILL.w, PILL.h, def.color, 0.18 * (0.5 + 0.5 * Math.sin(14 * t)));
      }
    }
  }

  private drawBanner(
    { flashTimer, flashText, flashSub, layout, size }: PlanetBreakerSim,
    hot: number,
    atmo: number,
  ): void {
    const shown = flashTimer > 0;
    // Runs even with nothing to show, since a return before it would leave the last message
    // standing.
    this.title.show(shown ? flashText : '', size.w - 2 * MARGIN);
    this.sub.show(shown ? flashSub : '', size.w - 2 * MARGIN);
    if (!shown) return;
    this.title.tint = hot;
    this.sub.tint = atmo;
    // Full until 0.6 seconds are left, then an even fade: at 0.3 seconds it is 0.5.
    const alpha = Math.min(1, flashTimer / 0.6);
    this.title.alpha = alpha;
    this.sub.alpha = 0.9 * alpha;
    // Sits 34 pixels under the outermost ring, but at least 44 above the paddle where the two are
    // close.
    const y = Math.min(layout.cy + layout.maxR + 34, layout.paddleY - 44);
    this.title.position.set(layout.cx, y);
    this.sub.position.set(layout.cx, y + 16);
  }
}
