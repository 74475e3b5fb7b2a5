import type { Container } from 'pixi.js';
import { SoundKit } from '../../../../audio';
import type { ArcadeSize } from '../../../frame/contract';
import { ParticleEmitter } from '../../../frame/effects/particles';
import { ScorePopups } from '../../../frame/effects/popups';
import { ScreenShake } from '../../../frame/effects/shake';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { PourEvent, SlaglineEvent } from '../rules/events';
import type { SlaglineSim } from '../rules/sim';
import { HEAT_CEILING, SHAFT, SLAGLINE_METALS } from '../tables';
import { Foundry } from './foundry';
import { Furnace, SCRUB_COLOR, STEAM_COLOR } from './furnace';
import { EMBER, WHITE_HOT } from './heat';
import { slaglineLayout } from './layout';
import { PanelView } from './panelView';
import { ShaftView } from './shaftView';
import { paintSprites } from './sprites';

const { gold, green } = ARCADE_PALETTE;
/** Danger begins when the metal reaches this row. */
const DANGER_ROW = 0.42 * SHAFT.rows;
/** In pixels per second. */
const TEXT_RISE = 26;
const POUR_BANNER_S = 1.1;

/** Draws a run. It never changes the rules' state. */
export class SlaglineRenderer {
  private readonly foundry = new Foundry();
  private readonly furnace = new Furnace();
  private readonly shake = new ScreenShake();
  private place = slaglineLayout({ w: 0, h: 0 }, false);
  private sprites = paintSprites(this.place.cell);
  private readonly shaft = new ShaftView(this.sprites);
  private readonly particles = new ParticleEmitter(this.shaft.view, 300);
  private readonly panel: PanelView;
  private readonly popups: ScorePopups;
  /** Apart from the other texts, because each pour replaces those of the last. */
  private readonly pourBanners: ScorePopups;

  /** `dayLabel` is null outside the daily game. */
  constructor(
    stage: Container,
    private readonly sim: SlaglineSim,
    private readonly dayLabel: string | null,
  ) {
    this.panel = new PanelView(this.sprites, dayLabel);
    stage.addChild(this.foundry, this.shaft.view, this.panel.view);
    this.popups = new ScorePopups(stage, TEXT_RISE);
    this.pourBanners = new ScorePopups(stage, TEXT_RISE);
  }

  layout(size: ArcadeSize): void {
    const { cell } = this.place;
    this.place = slaglineLayout(size, this.dayLabel !== null);
    if (this.place.cell !== cell) {
      this.sprites.destroy();
      this.sprites = paintSprites(this.place.cell);
    }
    this.foundry.layout(size, this.place);
    this.shaft.drawFrom(this.sprites);
    this.panel.layout(this.place, this.sprites);
    this.popups.keepInside(size);
    this.pourBanners.keepInside(size);
  }

  /** How hot the furnace is, from 0 to 1. */
  get heat(): number {
    return clamp((this.sim.heat - 1) / (HEAT_CEILING - 1), 0, 1);
  }

  /** How near the top the metal is, from 0 to 1. */
  get danger(): number {
    if (this.sim.dead) return 0;
    const top = this.sim.grid.findIndex((row) => row.some((cell) => cell !== null));
    return clamp((DANGER_ROW - (top < 0 ? SHAFT.rows : top)) / DANGER_ROW, 0, 1);
  }

  animate(dt: number): void {
    this.furnace.step(dt);
    this.particles.update(dt);
    this.popups.update(dt);
    this.pourBanners.update(dt);
    this.shake.update(dt);
  }

  draw(): void {
    const { sim, place, heat, danger } = this;
    this.shaft.draw(sim, this.furnace, { heat, danger }, place);
    this.panel.draw(sim, heat, SoundKit.muted);
    this.shake.apply(this.shaft.view, 0, 0);
  }

  /** Starts the effects of an event. */
  show(event: SlaglineEvent): void {
    switch (event.type) {
      case 'hardDrop':
        this.shake.add(Math.min(4, 0.4 * event.rows));
        this.furnace.startStreaks(this.sim, event.rows);
        break;
      case 'pourStart':
        this.furnace.startDrains(this.sim);
        for (const row of event.rows) this.spray(row, event.scrub.includes(row) ? SCRUB_COLOR : WHITE_HOT);
        break;
      case 'pour':
        this.furnace.startSettling();
        this.showPour(event);
        this.furnace.smoke(this.sim, event.fouledRows);
        break;
      case 'heat':
        if (event.level === 5) this.say('CRUCIBLE RUNS MIXED', EMBER, 9, 15, 2.2);
        break;
      case 'vent':
        this.furnace.steam();
        this.shake.add(3);
        this.say('VENT', STEAM_COLOR, 12.96, 18, 0.9);
        break;
      case 'topout':
        this.shake.add(9);
        break;
    }
  }

  /** A text over the middle of the shaft, at a height in cells. */
  private say(text: string, color: number, row: number, fontSize: number, ttl: number): void {
    const { ox, oy, cell } = this.place;
    this.popups.add(text, color, ox + (SHAFT.cols / 2) * cell, oy + row * cell, { fontSize, ttl });
  }

  private spray(row: number, color: number): void {
    const { cell } = this.place;
    this.particles.burst((SHAFT.cols / 2) * cell, (row + 0.5) * cell, {
      count: 14,
      color,
      speed: 190,
      life: 0.5,
      size: 2.5,
      gravity: 320,
      angle: -Math.PI / 2,
      spread: 1.4 * Math.PI,
    });
  }

  /** Stacks the banners upward, from lower down when the screen would cut the stack off. */
  private showPour(pour: PourEvent): void {
    if (pour.clean > 0) this.shake.add(pour.clean >= 4 ? 7 : 3);
    const { ox, oy, cell } = this.place;
    const banners = bannersOf(pour);
    const height = banners.reduce((sum, { fontSize }) => sum + fontSize + 6, 0);
    let y = Math.max(oy + 6.3 * cell, height + TEXT_RISE * POUR_BANNER_S);
    this.pourBanners.clear();
    for (const { text, color, fontSize } of banners) {
      this.pourBanners.add(text, color, ox + (SHAFT.cols / 2) * cell, y, { fontSize, ttl: POUR_BANNER_S });
      y -= fontSize + 6;
    }
  }
}

/** What a pour was worth, from the bottom up. */
function bannersOf({ clean, recipes, alloy, scrubbed, combo, fouled }: PourEvent) {
  const banners: { text: string; color: number; fontSize: number }[] = [];
  const add = (text: string, color: number, fontSize: number) => banners.push({ text, color, fontSize });
  const times = (word: string, count: number) => (count === 1 ? word : `${word} ×${count}`);

  if (clean >= 4) add('FULL CAST!', WHITE_HOT, 22);
  else if (clean > 0) add(`POUR ×${clean}`, 0xffd080, 18);
  for (const { name, color } of recipes) add(name, color, 20);
  if (alloy === 'pure') add('PURE CAST', gold, 20);
  if (alloy === 'alloy') add('ALLOY', gold, 18);
  if (scrubbed > 0) add(times('SCRUBBED', scrubbed), SCRUB_COLOR, 16);
  if (combo >= 2) add(`CHAIN ×${combo}`, green, 16);
  if (fouled > 0) add(times('FOULED', fouled), SLAGLINE_METALS.slag.color, 16);
  return banners;
}
