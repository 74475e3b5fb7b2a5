import { Container, type Text } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { Quads } from '../../../frame/draw/quads';
import { drawDisc } from '../../../frame/draw/specks';
import { clamp, rollScore } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { tintedText } from '../../../frame/stagePieces';
import type { PlanetBreakerSim } from '../rules';
import type { BreakerPalette } from './palettes';
import { LETTER, PILL, type Pieces, RIM } from './pieces';

/** Where the line of figures begins. */
const LINE = { x: 10, y: 6 } as const;
const LIFE_PITCH = 13;
const PILL_PITCH = 44;
const MOST_PILLS = 8;
/** The least distance of a banner from both sides. */
const MARGIN = 8;

/** The figures and power-ups at the top, and the news under the planet. */
export class BreakerHud {
  readonly view = new Container();
  private readonly quads: Quads;
  private readonly title = tintedText(24, 0xffffff);
  private readonly sub = tintedText(13, 0xffffff);
  private shownScore = 0;
  /** The width of the screen for which the banner was fitted. */
  private fittedW = 0;

  constructor(
    private readonly pieces: Pieces,
    private readonly touch: boolean,
  ) {
    this.quads = new Quads(pieces);
    this.title.anchor.set(0.5);
    this.sub.anchor.set(0.5);
    this.view.addChild(this.quads.view, this.title, this.sub);
  }

  update(dt: number, score: number): void {
    this.shownScore = rollScore(this.shownScore, score, dt);
  }

  draw(sim: PlanetBreakerSim, { hot, atmo }: BreakerPalette): void {
    this.quads.begin();
    this.drawPills(sim, this.drawFigures(sim));
    this.quads.end();
    this.drawBanner(sim, hot, atmo);
  }

  /** The score rolls in every frame, so the line is set letter by letter. Returns where it ends. */
  private drawFigures({ stage, lives, balls }: PlanetBreakerSim): number {
    let x = this.write(LINE.x, 'Score: ');
    x = this.write(x, String(Math.round(this.shownScore)));
    x = this.write(x, '   Planet: ');
    x = this.write(x, String(stage));
    x = this.write(x, '   Lives:');
    const left = Math.max(0, lives);
    for (let life = 0; life < left; life++) {
      const middle = x + 8 + LIFE_PITCH * life;
      drawDisc(this.quads, this.pieces, middle, 13, 4, ARCADE_PALETTE.gold);
      drawDisc(this.quads, this.pieces, middle - 1.2, 11.8, 1.6, 0xffffff, 0.9);
    }
    x += (2 + 2 * left) * LETTER.advance;
    const rides = !this.touch && balls.some(({ stuck }) => stuck);
    return rides ? this.write(x, 'Click / Space to launch') : x;
  }

  private write(x: number, content: string): number {
    for (const letter of content) {
      if (letter !== ' ') {
        const left = Math.round(2 * (x + (LETTER.advance - LETTER.w) / 2)) / 2;
        const picture = this.pieces.of(`letter ${letter}`);
        this.quads.draw(picture, left, LINE.y, LETTER.w, LETTER.h, ARCADE_PALETTE.text);
      }
      x += LETTER.advance;
    }
    return x;
  }

  /** From the right edge leftward; a narrow screen breaks them into rows before they reach the figures. */
  private drawPills({ active, size, t }: PlanetBreakerSim, figuresEnd: number): void {
    const perRow = Math.max(1, Math.floor((size.w - MARGIN - figuresEnd) / PILL_PITCH));
    for (let k = 0; k < Math.min(active.length, MOST_PILLS); k++) {
      const powerup = active[k];
      if (!powerup) continue;
      const { def, remaining } = powerup;
      const x = size.w - MARGIN - PILL_PITCH * ((k % perRow) + 1);
      const y = 4 + 26 * Math.floor(k / perRow);
      const left = clamp(remaining / def.durationSec, 0, 1);
      this.quads.draw(this.pieces.of(`pill ${def.id}`), x - RIM, y - RIM, PILL.w + 2 * RIM, PILL.h + 2 * RIM);
      this.quads.rect(x + 2, y + 17, 36 * left, 2, def.color);
      if (left < 0.25) {
        this.quads.rect(x, y, PILL.w, PILL.h, def.color, 0.18 * (0.5 + 0.5 * Math.sin(14 * t)));
      }
    }
  }

  private drawBanner(
    { flashTimer, flashText, flashSub, layout, size }: PlanetBreakerSim,
    hot: number,
    atmo: number,
  ): void {
    const shown = flashTimer > 0;
    this.title.visible = shown;
    this.sub.visible = shown && flashSub !== '';
    if (!shown) return;
    this.fit(this.title, flashText, size);
    this.fit(this.sub, flashSub, size);
    this.fittedW = size.w;
    this.title.tint = hot;
    this.sub.tint = atmo;
    const alpha = Math.min(1, flashTimer / 0.6);
    this.title.alpha = alpha;
    this.sub.alpha = 0.9 * alpha;
    const y = Math.min(layout.cy + layout.maxR + 34, layout.paddleY - 44);
    this.title.position.set(layout.cx, y);
    this.sub.position.set(layout.cx, y + 24);
  }

  /** A long line is drawn smaller, so that all of it stands on a phone's screen. */
  private fit(label: Text, content: string, { w }: ArcadeSize): void {
    if (label.text === content && this.fittedW === w) return;
    label.text = content;
    label.scale.set(1);
    label.scale.set(Math.min(1, (w - 2 * MARGIN) / Math.max(1, label.width)));
  }
}
