import { Container } from 'pixi.js';
import { Quads } from '../../../frame/draw/quads';
import { drawDisc } from '../../../frame/draw/specks';
import { clamp, rollScore } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Banner } from '../../../frame/text/banner';
import { Label, textWidth } from '../../../frame/text/label';
import type { PlanetBreakerSim } from '../rules';
import type { BreakerPalette } from './palettes';
import { PILL, type Pieces, RIM } from './pieces';

/** Where the line of figures begins. */
const LINE = { x: 10, y: 5, size: 14 } as const;
const LIFE_PITCH = 13;
const PILL_PITCH = 44;
const MOST_PILLS = 8;
/** The least distance of a banner from both sides. */
const MARGIN = 8;

/** The figures and power-ups at the top, and the news under the planet. */
export class BreakerHud {
  readonly view = new Container();
  private readonly quads: Quads;
  private readonly title = new Banner({ size: 24, minSize: 14 });
  private readonly sub = new Banner({ size: 13 });
  private readonly figures = new Label({ size: LINE.size });
  private shownScore = 0;

  constructor(
    private readonly pieces: Pieces,
    private readonly touch: boolean,
  ) {
    this.quads = new Quads(pieces);
    this.sub.anchor.y = 0;
    this.figures.position.set(LINE.x, LINE.y);
    this.view.addChild(this.quads.view, this.figures, this.title, this.sub);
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

  /** Returns where the line ends. */
  private drawFigures({ stage, lives, balls }: PlanetBreakerSim): number {
    const left = Math.max(0, lives);
    const figures = `Score: ${Math.round(this.shownScore)}   Planet: ${stage}   Lives:`;
    const rides = !this.touch && balls.some(({ stuck }) => stuck);
    this.figures.set(`${figures}${' '.repeat(2 + 2 * left)}${rides ? 'Click / Space to launch' : ''}`);
    for (let life = 0; life < left; life++) {
      const middle = LINE.x + textWidth(figures, LINE.size) + 8 + LIFE_PITCH * life;
      drawDisc(this.quads, this.pieces, middle, 14, 4, ARCADE_PALETTE.gold);
      drawDisc(this.quads, this.pieces, middle - 1.2, 12.8, 1.6, 0xffffff, 0.9);
    }
    return LINE.x + this.figures.textW;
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
    this.title.show(shown ? flashText : '', size.w - 2 * MARGIN);
    this.sub.show(shown ? flashSub : '', size.w - 2 * MARGIN);
    if (!shown) return;
    this.title.tint = hot;
    this.sub.tint = atmo;
    const alpha = Math.min(1, flashTimer / 0.6);
    this.title.alpha = alpha;
    this.sub.alpha = 0.9 * alpha;
    const y = Math.min(layout.cy + layout.maxR + 34, layout.paddleY - 44);
    this.title.position.set(layout.cx, y);
    this.sub.position.set(layout.cx, y + 16);
  }
}
