/*
 * Composes the status line and fits it into a band above the field. layout has to run before the
 * first draw and again when the screen's width changes, since it sets the width and font that draw
 * uses. draw may then be called on every frame: it rebuilds the items but passes them on to the
 * view only when their text differs from what is shown.
 */
import { ARCADE_PALETTE } from '../../../frame/palette';
import { CHAR_WIDTH, LINE_HEIGHT } from '../../../frame/text/glyphs';
import { type HudItem, HudLine } from '../../../frame/text/hudLine';
import type { InvadersState } from '../rules/state';
import { INVADER_SOUNDS } from '../sounds';
import { WAVES_PER_FRONT } from '../tables/fronts';
import { INVADER_POWERUPS, type InvaderPowerup } from '../tables/kinds';
import { NO_MUTATOR } from '../tables/mutators';

const PADDING = { x: 10, y: 6 } as const;
/** The band has room for a line of this many characters, so that the field need not move when it wraps. */
const RESERVED_CHARS = 100;
const SMALLEST_FONT = 10;

function fontSizeFor(screenW: number): number {
  if (screenW >= 900) return 14;
  return screenW >= 385 ? 12 : 11;
}

function hudItems({ score, place, wave, lives, twinT, pierceT, ward, mutator }: InvadersState): HudItem[] {
  const { twin, pierce, shield } = INVADER_POWERUPS;
  // An expired power-up becomes an empty string and keeps its place in the list. Time is rounded,
  // so 4.6 seconds reads 5.
  const timed = ({ label, color }: InvaderPowerup, secs: number) =>
    secs > 0 ? { text: `${label} ${Math.round(secs)}`, color } : '';
  // Cycles count from 0, so the first lap shows nothing and cycle 1 shows L2.
  const lap = place.cycle > 0 ? ` L${place.cycle + 1}` : '';
  return [
    `Score: ${score}`,
    `${place.def.name} ${place.waveInFront}/${WAVES_PER_FRONT}${lap}`,
    `Wave: ${wave}`,
    { text: '♥'.repeat(lives), color: ARCADE_PALETTE.red },
    timed(twin, twinT),
    timed(pierce, pierceT),
    ward ? { text: shield.label, color: shield.color } : '',
    mutator === NO_MUTATOR ? '' : { text: `✦ ${mutator.label} ×${mutator.pay}`, color: ARCADE_PALETTE.gold },
    INVADER_SOUNDS.muted ? '[muted]' : '',
  ];
}

/** The band of figures above the field. */
export class Hud {
  readonly view = new HudLine();
  /** The height that the band normally has. */
  reserved = 0;
  private width = 0;
  private fontSize = 0;
  private shown = '';

  constructor() {
    this.view.position.set(PADDING.x, PADDING.y);
  }

  /** More than `reserved` only while the line is too long even in the smallest font. */
  get height(): number {
    return Math.max(this.reserved, this.view.bottom + PADDING.y);
  }

  layout(screenW: number): void {
    // The floor of 1 keeps the division for `rows` valid on a screen narrower than the padding.
    this.width = Math.max(1, screenW - 2 * PADDING.x);
    this.fontSize = fontSizeFor(screenW);
    const rows = Math.ceil((RESERVED_CHARS * CHAR_WIDTH * this.fontSize) / this.width);
    this.reserved = rows * Math.round(LINE_HEIGHT * this.fontSize) + 2 * PADDING.y;
    // Forces the next draw to set the line again, as the same text may wrap differently now.
    this.shown = '';
  }

  draw(sim: InvadersState): void {
    const items = hudItems(sim);
    // Colours are not compared, so an item whose colour alone changes would not be redrawn.
    const text = items.map((item) => (typeof item === 'string' ? item : item.text)).join();
    if (text === this.shown) return;
    this.shown = text;
    this.view.set(items, this.width, this.fontSize);
    // `height` depends on the line just set, so the check must follow the first `set`. The smaller
    // font is a second attempt, made only when the band outgrows its reserve.
    if (this.height > this.reserved) this.view.set(items, this.width, SMALLEST_FONT);
  }
}
