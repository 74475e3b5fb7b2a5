/*
 * Keeps the texts over the game and paints the note button. `show` turns events into timers and
 * flags, `update` counts the timers down and rolls the shown score, and `draw` works out texts,
 * visibility and opacity from them. `resize` has to come before the first `draw`, since it places
 * the centred texts and gives the button its shape. Presses are not handled here: whoever holds
 * `pulseBtn` attaches the listeners.
 */
import { Circle, Container, Graphics } from 'pixi.js';
import { countDown, rollScore } from '../../../frame/maths';
import { ARCADE_PALETTE, mixColor } from '../../../frame/palette';
import { Label } from '../../../frame/text/label';
import type { CetaWorld } from '../rules/sim';
import type { CetaEvent } from '../rules/types';
import { CETA_COLORS, type CetaPalette } from './colors';
import type { CetaLayout } from './layout';
import { CETA_RENDER } from './tuning';

const HINTS = {
  touch: { start: 'Tap to start · hold to glide', song: 'SONG READY — tap the note' },
  keys: { start: 'Flap to start — Space / click / ↑ · hold to glide', song: 'SONG READY — S / ↓' },
} as const;
const MARGIN = 10;
const FADE_OUT_SEC = 0.4;
/** The note button takes presses within this many of its radii. */
const BUTTON_REACH = 1.35;
const CENTRED = { anchorX: 0.5, anchorY: 0.5, outline: true } as const;
/** The palette's dim text alone is lost against a pillar. */
const SUB_BANNER_COLOR = mixColor(ARCADE_PALETTE.textDim, ARCADE_PALETTE.text, 0.5);

/** Score, chain, hints, banners and, on touch screens, the note button. */
export class Hud {
  readonly view = new Container();
  readonly pulseBtn: Graphics | null;
  private readonly scoreT = new Label({ size: 14, outline: true });
  private readonly chainT = new Label({ size: 13, outline: true });
  private readonly hintT = new Label({ size: 14, color: ARCADE_PALETTE.gold, ...CENTRED });
  private readonly bannerT = new Label({ size: 22, ...CENTRED });
  private readonly bannerSubT = new Label({ size: 12, color: SUB_BANNER_COLOR, ...CENTRED });
  private readonly hints;
  /**
   * Kept apart from the label, which NEW BEST also writes to.
   */
  private sectorName = '';
  /**
   * Follows the real score and may be a fraction on the way; `draw` rounds it.
   */
  private shownScore = 0;
  private bannerLeft = 0;
  private bestSweepT = 0;
  private songHintLeft = 0;
  /**
   * Set once, so that NEW BEST comes up a single time for this Hud.
   */
  private beatBest = false;
  /**
   * After the first pulse the player knows the song, and its hint stays away.
   */
  private sawPulse = false;

  constructor(
    mobile: boolean,
    private readonly best: number,
  ) {
    this.hints = mobile ? HINTS.touch : HINTS.keys;
    this.scoreT.position.set(MARGIN, 6);
    this.chainT.position.set(MARGIN, 24);
    this.view.addChild(this.scoreT, this.chainT, this.hintT, this.bannerT, this.bannerSubT);
    this.pulseBtn = mobile ? this.view.addChild(new Graphics({ eventMode: 'static' })) : null;
  }

  /**
   * The texts are in screen pixels, so the field's `top` is added here. Score and chain keep their
   * corner.
   */
  resize({ w, h, top, button }: CetaLayout): void {
    this.hintT.position.set(w / 2, top + 0.66 * h);
    this.bannerT.position.set(w / 2, top + 0.34 * h);
    this.bannerSubT.position.set(w / 2, this.bannerT.y + 20);
    if (this.pulseBtn) buildPulseButton(this.pulseBtn, button);
  }

  show(event: CetaEvent, score: number): void {
    if (event.kind === 'sector') {
      // `cycle` and `index` count from 0: the first round shows no lap, and a `cycle` of 1 reads
      // LAP 2.
      const lap = event.cycle > 0 ? ` · LAP ${event.cycle + 1}` : '';
      this.sectorName = event.name.toUpperCase();
      this.bannerSubT.set(`BELT ${event.index + 1}${lap}`);
      this.bannerLeft = CETA_RENDER.bannerSec;
    } else if (event.kind === 'pillar' && !this.beatBest && this.best > 0 && score > this.best) {
      // Checked at pillars alone, and a `best` of 0 counts as no record. With a `best` of 12, a
      // score of 12 does nothing and 13 gets here.
      this.beatBest = true;
      this.bestSweepT = CETA_RENDER.bestSweepSec;
    } else if (event.kind === 'song_full' && !this.sawPulse) {
      this.songHintLeft = CETA_RENDER.songHintSec;
    } else if (event.kind === 'pulse') {
      this.sawPulse = true;
      this.songHintLeft = 0;
    }
  }

  update(dt: number, score: number): void {
    this.bannerLeft = countDown(this.bannerLeft, dt);
    this.bestSweepT = countDown(this.bestSweepT, dt);
    this.songHintLeft = countDown(this.songHintLeft, dt);
    this.shownScore = rollScore(this.shownScore, score, dt);
  }

  draw(world: CetaWorld, pal: CetaPalette, { w }: CetaLayout): void {
    this.scoreT.set(`Score: ${Math.round(this.shownScore)}`);
    this.chainT.set(world.chain > 0 ? `skim ×${world.chain}` : '').tint = pal.accent;
    this.drawHint(world, w - 2 * MARGIN);
    this.drawBanner(pal);
    if (!this.pulseBtn) return;
    this.pulseBtn.visible = world.flying;
    // A button that is not ready is dimmed but stays in view, so the player can see where it will
    // be.
    this.pulseBtn.alpha = world.song >= 1 ? 0.95 : 0.3;
  }

  private drawHint({ started }: CetaWorld, maxWidth: number): void {
    const { hintT, hints, songHintLeft } = this;
    // Before the start the hint stays without a timer; afterwards it shows for as long as the song
    // hint has time left.
    hintT.visible = !started || songHintLeft > 0;
    if (!hintT.visible) return;
    hintT.set(started ? hints.song : hints.start, maxWidth);
    hintT.alpha = started ? Math.min(1, songHintLeft / FADE_OUT_SEC) : 1;
  }

  /** A sector's banner goes before NEW BEST. */
  private drawBanner({ accent }: CetaPalette): void {
    const { bannerT, bannerSubT, bannerLeft, bestSweepT } = this;
    const { bannerSec, bannerFadeSec } = CETA_RENDER;
    bannerT.visible = bannerLeft > 0 || bestSweepT > 0;
    bannerSubT.visible = bannerLeft > 0;
    if (bannerLeft > 0) {
      // The smaller of the time left and the time gone by, so the banner fades in and out alike.
      // If `bannerSec` were 2 and `bannerFadeSec` 0.4, then 0.1 seconds after the start it would
      // be 0.1 / 0.4 = 0.25.
      const shown = Math.min(1, Math.min(bannerLeft, bannerSec - bannerLeft) / bannerFadeSec);
      bannerT.set(this.sectorName).tint = accent;
      bannerT.scale.set(1 + 0.06 * (1 - shown));
      bannerT.alpha = shown;
      bannerSubT.alpha = shown;
    } else if (bestSweepT > 0) {
      bannerT.set('NEW BEST').tint = CETA_COLORS.song;
      // A sector's banner may have left the shared label slightly enlarged.
      bannerT.scale.set(1);
      bannerT.alpha = Math.min(1, bestSweepT / FADE_OUT_SEC);
    }
  }
}

/**
 * Drawn around its own origin, which `position` puts on the button's centre. `clear` lets each
 * resize paint it anew.
 */
function buildPulseButton(button: Graphics, { x, y, r }: CetaLayout['button']): void {
  const color = CETA_COLORS.song;
  button.clear().position.set(x, y);
  // For a radius of 22 presses count up to 29.7 pixels from the centre.
  button.hitArea = new Circle(0, 0, BUTTON_REACH * r);
  button
    .circle(0, 0, r)
    .fill({ color: ARCADE_PALETTE.panel2, alpha: 0.55 })
    .stroke({ color, width: 2, alpha: 0.7 });
  button
    .moveTo(0.04 * r, 0.22 * r)
    .lineTo(0.04 * r, -0.42 * r)
    .lineTo(0.3 * r, -0.2 * r)
    .stroke({ color, width: Math.max(2, 0.09 * r), alpha: 0.9, join: 'round', cap: 'round' });
  // The note's head reaches 0.08 r to the right, far enough to cover the foot of the stem at 0.04
  // r.
  button.circle(-0.12 * r, 0.22 * r, 0.2 * r).fill({ color, alpha: 0.9 });
}
