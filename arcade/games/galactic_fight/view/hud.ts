import { Container } from 'pixi.js';
import { Pen } from '../../../frame/draw/pen';
import { BLACK, ARCADE_PALETTE as C, WHITE } from '../../../frame/palette';
import { Banner } from '../../../frame/text/banner';
import { HudLine } from '../../../frame/text/hudLine';
import { Label } from '../../../frame/text/label';
import { brokenCrates } from '../rules/bonus';
import { healthShare } from '../rules/fighter';
import type { FightState } from '../rules/state';
import { FIGHT_TUNING } from '../tables/tuning';
import { headlineOf } from './banners';
import { type FightLayout, screenX, screenY } from './layout';
import type { FightPen, FightSprites } from './sprites';

const MARGIN = 10;
const LINE_TOP = 44;
const HEALTH_BAR = { width: 0.38, height: 14 } as const;
const BONUS_BAR = { width: 0.4, height: 12 } as const;
const PIP = { inset: 24, pitch: 16, y: 34, r: 5 } as const;
const BANNER_HEIGHT = 0.32;
const SUB_BANNER_GAP = 24;
/** On a low screen the banners move up, to stay above this height: the top of the rack of crates. */
const RACK_TOP = -0.36;
const OUTLINED = { stroke: { color: BLACK, width: 3, join: 'round' } } as const;
/** Shares of a full bar, and of full opacity, per second. */
const GHOST_DRAIN = 0.55;
const COMBO_FADE = 3.6;
const GOLDEN_COMBO = 5;

/** Health, rounds, clock, score, the combo counter and the banners. */
export class Hud {
  readonly view = new Container();
  private readonly pen: FightPen;
  private readonly line = new HudLine({ size: 13, outline: true });
  private readonly combo = new Label({ size: 20, bold: true, outline: true });
  private readonly banner = new Banner({ size: 26, bold: true, style: OUTLINED });
  private readonly subBanner = new Banner({ size: 13, color: C.text, style: OUTLINED });
  /** Health that was lost a moment ago stays visible as a pale bar, which drains. */
  private ghostP = 1;
  private ghostE = 1;

  constructor(
    private place: FightLayout,
    sprites: FightSprites,
  ) {
    this.pen = new Pen(sprites);
    this.line.position.set(MARGIN, LINE_TOP);
    this.combo.alpha = 0;
    this.view.addChild(this.pen.view, this.line, this.combo, this.banner, this.subBanner);
  }

  /** Where the banners end. */
  get bannerBottom(): number {
    return this.subBanner.y + SUB_BANNER_GAP / 2;
  }

  layout(place: FightLayout, sprites: FightSprites): void {
    this.place = place;
    this.pen.drawFrom(sprites);
    const y = Math.min(BANNER_HEIGHT * place.h, screenY(place, RACK_TOP) - 1.4 * SUB_BANNER_GAP);
    this.banner.position.set(screenX(place, 0.5), y);
    this.subBanner.position.set(this.banner.x, this.banner.y + SUB_BANNER_GAP);
  }

  update(dt: number, { player, enemy, combo, phase }: FightState): void {
    this.ghostP = Math.max(healthShare(player), this.ghostP - GHOST_DRAIN * dt);
    this.ghostE = Math.max(healthShare(enemy), this.ghostE - GHOST_DRAIN * dt);
    if (combo.byPlayer && combo.hits >= 2) {
      this.combo.set(`${combo.hits} HIT COMBO`);
      this.combo.tint = combo.hits >= GOLDEN_COMBO ? C.gold : C.textBright;
      this.combo.alpha = 1;
    } else {
      this.combo.alpha = phase === 'bonus' ? 0 : Math.max(0, this.combo.alpha - COMBO_FADE * dt);
    }
  }

  draw(sim: FightState, clock: number): void {
    this.pen.begin();
    if (sim.phase === 'bonus') this.drawBonus(sim);
    else this.drawRound(sim, clock);
    this.pen.end();
    this.combo.position.set(MARGIN + 4, this.line.bottom);
    this.combo.visible = this.combo.alpha > 0;

    const [banner, subBanner = ''] = headlineOf(sim);
    const width = this.place.unitX - 2 * MARGIN;
    this.banner.show(banner, width);
    this.subBanner.show(subBanner, width);
  }

  private drawRound(sim: FightState, clock: number): void {
    const { player, enemy } = sim;
    this.drawDanger(sim.danger, clock);
    this.drawHealth('left', healthShare(player), this.ghostP, C.green);
    this.drawHealth('right', healthShare(enemy), this.ghostE, C.red);
    for (let pip = 0; pip < FIGHT_TUNING.roundsToWin; pip++) {
      const inset = PIP.inset + PIP.pitch * pip;
      this.drawPip(inset, pip < sim.pWins);
      this.drawPip(this.place.w - inset, pip < sim.eWins);
    }
    const seconds = Math.max(0, Math.ceil(sim.timer));
    const hurry = sim.phase === 'fight' && seconds <= FIGHT_TUNING.tickFrom;
    const versus = `${player.spec.name} vs ${sim.opponentName}`;
    this.drawLine(
      [`⏱ ${seconds}`, versus, `Round ${sim.round}`, sim.venue, `Score: ${sim.score}`],
      hurry ? C.red : C.text,
    );
  }

  private drawBonus(sim: FightState): void {
    const total = sim.bonusTargets.length;
    const broken = brokenCrates(sim);
    const width = BONUS_BAR.width * this.place.w;
    const x = (this.place.w - width) / 2;
    this.drawTrough(x, width, BONUS_BAR.height);
    this.drawFill(x, (width * broken) / total, BONUS_BAR.height, C.gold);
    this.drawLine(
      [`⏱ ${Math.ceil(sim.bonusTimer)}`, `${total - broken} left`, `Score: ${sim.score}`],
      C.text,
    );
  }

  private drawLine(items: readonly string[], color: number): void {
    const { place } = this;
    const right = Math.min(place.w - MARGIN, screenX(place, 1));
    this.line.set(
      items.map((text) => ({ text, color })),
      right - MARGIN,
    );
  }

  private drawHealth(edge: 'left' | 'right', share: number, ghost: number, color: number): void {
    const { w } = this.place;
    const width = HEALTH_BAR.width * w;
    const startOf = (part: number) => (edge === 'left' ? MARGIN : w - MARGIN - part * width);
    this.drawTrough(startOf(1), width, HEALTH_BAR.height);
    if (ghost > share) this.pen.rect(startOf(ghost), MARGIN, ghost * width, HEALTH_BAR.height, WHITE, 0.55);
    this.drawFill(startOf(share), share * width, HEALTH_BAR.height, color);
  }

  private drawTrough(x: number, width: number, height: number): void {
    this.pen.rect(x - 1, MARGIN - 1, width + 2, height + 2, C.border);
    this.pen.rect(x, MARGIN, width, height, C.panel2);
  }

  private drawFill(x: number, width: number, height: number, color: number): void {
    this.pen.rect(x, MARGIN, width, height, color);
    this.pen.rect(x, MARGIN, width, 2, WHITE, 0.35);
    this.pen.rect(x, MARGIN + height / 2, width, height / 2, BLACK, 0.22);
  }

  private drawPip(x: number, won: boolean): void {
    this.pen.disc(x, PIP.y, PIP.r + 1, C.border2);
    this.pen.disc(x, PIP.y, PIP.r, won ? C.gold : C.panel2);
  }

  /** A red frame that pulses while the player's health is low. */
  private drawDanger(danger: number, clock: number): void {
    if (danger === 0) return;
    const { w, h, unitY } = this.place;
    const band = Math.max(6, 0.035 * unitY);
    const alpha = 0.15 * danger * (0.7 + 0.3 * Math.sin(6.5 * clock));
    this.pen.rect(0, 0, w, band, C.red, alpha);
    this.pen.rect(0, h - band, w, band, C.red, alpha);
    this.pen.rect(0, band, band, h - 2 * band, C.red, alpha);
    this.pen.rect(w - band, band, band, h - 2 * band, C.red, alpha);
  }
}
