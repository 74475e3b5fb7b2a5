/*
 * Draws the overlay of the battle: the progress rail, the gauges, a line of status texts and a
 * headline with a smaller text below it. Events come in through show, which replaces the headline
 * or the short note; animate runs their timers down. The other values are read from the sim at
 * each draw, so nothing has to be kept in step with it.
 */
import { Container } from 'pixi.js';
import { arcadeOnTouch } from '../../../../arcade/frame/ArcadeSurface';
import type { ArcadeSize } from '../../../../arcade/frame/contract';
import { Quads } from '../../../../arcade/frame/draw/quads';
import { countDown } from '../../../../arcade/frame/maths';
import { ARCADE_PALETTE } from '../../../../arcade/frame/palette';
import { Banner } from '../../../../arcade/frame/text/banner';
import { HudLine } from '../../../../arcade/frame/text/hudLine';
import { Label } from '../../../../arcade/frame/text/label';
import type { SpaceBattleSim } from '../rules/state';
import type { BattleEvent, SpaceBattleOutcome } from '../rules/types';
import { COLORS } from './colors';
import type { Sprites } from './sprites';

type Headline = readonly [text: string, sub: string];

const CONTROLS_HINT = arcadeOnTouch
  ? 'slide to fly · hold GUNS to fire'
  : 'WASD/arrows fly · SPACE guns · X secondary · C torpedo · ESC pause';

const PAUSED: Headline = [
  'PAUSED',
  arcadeOnTouch
    ? 'if you break off, your kills and salvage stand'
    : 'Esc resume · Q break off (your kills and salvage stand)',
];

const ENDINGS: Readonly<Record<SpaceBattleOutcome, Headline>> = {
  victory: ['TILE BROKEN — VICTORY', 'the fleet advances'],
  defeat: ['SHIP DESTROYED', 'the hull is crippled — tow it to a hangar ring'],
  retreat: ['BREAKING OFF', 'your kills and salvage stand'],
};

const BANNER_SECONDS = 3.2;
const NOTE_SECONDS = 1.6;
/**
 * Finding nothing is worth a shorter note than a real yield.
 */
const DUST_SECONDS = 1.1;
/**
 * A hull at exactly this share already counts as low and turns the bar red.
 */
const LOW_HULL = 0.35;
const MARGIN = 10;
/** Texts keep clear of the progress rail on both sides. */
const TEXT_MARGIN = 18;

/** Bars, lamps, the progress rail and all texts, in pixels of the screen. */
export class Hud extends Container {
  private readonly shapes: Quads;
  private readonly line = new HudLine({ size: 13 });
  private readonly banner = new Banner({
    size: 20,
    bold: true,
    style: { stroke: { color: ARCADE_PALETTE.bg, width: 4, join: 'round' } },
  });
  private readonly sub = new Label({ size: 12, outline: true, anchorX: 0.5 });
  private headline: Headline;
  /**
   * Starts full so that the opening headline shows without an event.
   */
  private bannerT = BANNER_SECONDS;
  private note = { text: '', t: 0 };

  constructor(
    private readonly sim: SpaceBattleSim,
    sprites: Sprites,
  ) {
    super();
    this.shapes = new Quads(sprites);
    this.line.position.set(MARGIN, 6);
    // The shapes are added first and so lie below the texts; the dark sheet of the menu covers the
    // gauges but leaves the texts readable.
    this.addChild(this.shapes.view, this.line, this.banner, this.sub);
    this.headline = [`ENGAGING — ${sim.battle.bfName} ${sim.battle.targetKey}`, CONTROLS_HINT];
  }

  show(event: BattleEvent): void {
    switch (event.type) {
      case 'wave':
        // A null name marks an ordinary wave. The index counts from 0, so index 0 of 5 reads "WAVE
        // 1 / 5".
        if (event.bossName === null)
          this.showBanner(`WAVE ${this.sim.waveIdx + 1} / ${this.sim.waves.length}`);
        else this.showBanner(`⚠ ${event.bossName.toUpperCase()}`, 'the tile boss commits');
        break;
      case 'crewCheck':
        this.showBanner(event.text, event.sub);
        break;
      case 'ending':
        this.showBanner(...ENDINGS[event.outcome]);
        break;
      case 'salvage':
        this.note = { text: `+${event.copper}c salvage`, t: NOTE_SECONDS };
        break;
      case 'mined': {
        // Only the last ore of the list is named, and an empty list reads as dust.
        const last = event.ore.at(-1);
        this.note = last
          ? { text: `+${last.qty} ${last.itemId.replaceAll('_', ' ')}`, t: NOTE_SECONDS }
          : { text: 'dust', t: DUST_SECONDS };
        break;
      }
    }
  }

  private showBanner(text: string, sub = ''): void {
    this.headline = [text, sub];
    this.bannerT = BANNER_SECONDS;
  }

  animate(dt: number): void {
    // Once the battle has ended the timer stands still, so the final headline does not fade away.
    // The note still runs out.
    if (!this.sim.ending) this.bannerT = countDown(this.bannerT, dt);
    this.note.t = countDown(this.note.t, dt);
  }

  draw(size: ArcadeSize): void {
    this.shapes.begin();
    this.drawRail(size);
    this.drawGauges(size);
    // Drawn after the rail and the gauges, as it has to dim them.
    if (this.sim.menu) this.shapes.rect(0, 0, size.w, size.h, ARCADE_PALETTE.bg, 0.72);
    this.shapes.end();
    // Must come before drawBanner, which places the headline below the bottom of this line.
    this.line.set(this.hudItems(), size.w - MARGIN - TEXT_MARGIN);
    this.drawBanner(size);
  }

  private drawRail({ w, h }: ArcadeSize): void {
    const { scroll, worldLen, waveGates, waveIdx } = this.sim;
    const { border, blue, textDim, red } = ARCADE_PALETTE;
    const [x, top, length] = [w - 9, 8, h - 16];
    // Capped so that the bar stays within the rail when the scroll passes the world's length. It
    // fills from the bottom: 600 of 2400 on a rail of 400 pixels gives the lowest 100.
    const flown = length * Math.min(1, scroll / worldLen);
    this.shapes.rect(x, top, 3, length, border);
    this.shapes.rect(x, top + length - flown, 3, flown, blue);
    for (const [i, gate] of waveGates.entries()) {
      // Gates up to the current wave are dim, those still ahead are red.
      this.shapes.rect(x - 3, top + length * (1 - gate / worldLen), 9, 2, i <= waveIdx ? textDim : red);
    }
  }

  private drawGauges({ w, h }: ArcadeSize): void {
    const { hull, maxHull, shield, maxShield, primaryCd, secondaryCd, tertiaryCd, battle } = this.sim;
    const { border, border2, green, red, gold } = ARCADE_PALETTE;
    // The cap is reached on a screen 800 pixels wide.
    const width = Math.min(240, 0.3 * w);
    const bar = (y: number, height: number, share: number, color: number) => {
      this.shapes.rect(MARGIN, y, width, height, border);
      this.shapes.rect(MARGIN, y, width * share, height, color);
    };
    bar(h - 40, 9, hull / maxHull, hull / maxHull > LOW_HULL ? green : red);
    // Without a shield there is no bar, which also avoids dividing by zero.
    if (maxShield > 0) bar(h - 26, 6, shield / maxShield, COLORS.shield);

    // Slots are fixed, so a missing weapon leaves a gap and the other lamps keep their places.
    const lamp = (slot: number, cooldown: number) =>
      this.shapes.rect(MARGIN + width + 14 + 18 * slot, h - 36, 12, 12, cooldown <= 0 ? gold : border2);
    const { primary, secondary, tertiary } = battle.ship.weapons;
    if (primary) lamp(0, primaryCd);
    if (secondary) lamp(1, secondaryCd);
    if (tertiary) lamp(2, tertiaryCd);
  }

  private hudItems(): string[] {
    const { battle, hull, maxHull, shield, maxShield, waveIdx, waves, drops, bonusCurrency } = this.sim;
    let salvage = 0;
    for (const qty of drops.values()) salvage += qty;
    // Rounded up, so that a remainder of 0.4 reads as 1 and not as 0.
    const shieldText = maxShield > 0 ? `  shield ${Math.ceil(shield)}` : '';
    return [
      `${battle.ship.name} — hull ${Math.ceil(hull)}/${maxHull}${shieldText}`,
      `wave ${waveIdx + 1}/${waves.length}`,
      salvage > 0 ? `salvage ×${salvage}` : '',
      bonusCurrency > 0 ? `+${bonusCurrency}c` : '',
      this.note.t > 0 ? this.note.text : '',
    ];
  }

  private drawBanner({ w, h }: ArcadeSize): void {
    const { banner, sub, sim } = this;
    // The headline stays solid until its last second and then fades with the time left: 0.3
    // seconds give alpha 0.3. The menu's text does not fade.
    const alpha = sim.menu ? 1 : Math.min(1, this.bannerT);
    // Pausing leaves the stored headline alone, so it is back when the menu closes.
    const [text, subText] = sim.menu ? PAUSED : this.headline;
    banner.show(alpha > 0 ? text : '', w - 2 * TEXT_MARGIN);
    sub.visible = alpha > 0;
    if (alpha === 0) return;
    // The banner's height is that of the text just set, so show has to run first. On a screen 600
    // high the centre is at 120, or lower if the status line reaches down that far.
    const y = Math.round(Math.max(0.2 * h, this.line.bottom + banner.height / 2));
    banner.position.set(w / 2, y);
    banner.alpha = alpha;
    sub.set(subText, w - 2 * TEXT_MARGIN).position.set(w / 2, y + banner.height / 2 + 4);
    sub.alpha = sim.menu ? 1 : 0.9 * alpha;
  }
}
