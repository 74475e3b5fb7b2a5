import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { ScorePopups } from '../../../frame/effects/popups';
import type { Field } from '../../../frame/field';
import { countDown } from '../../../frame/maths';
import { BLACK } from '../../../frame/palette';
import { Banner } from '../../../frame/text/banner';
import type { InvaderEvent } from '../rules/events';

/** The banner's height as a fraction of the field's, and its distance from the screen's sides. */
const BANNER_LINE = 0.3;
const BANNER_MARGIN = 10;
const OUTLINED = { bold: true, style: { stroke: { color: BLACK, width: 5, join: 'round' } } } as const;
const POPUP = { fontSize: 15, ttl: 1.6 } as const;
/** In pixels per second, and from one popup to the next. */
const POPUP_RISE = 26;
const POPUP_PITCH = 22;

/** The banner and the floating texts. They keep their size however the field is scaled. */
export class Announcements extends Container {
  private readonly banner = this.addChild(new Container({ visible: false }));
  private readonly headline = this.banner.addChild(new Banner({ ...OUTLINED, size: 22 }));
  private readonly blurb = this.banner.addChild(new Banner({ ...OUTLINED, size: 18, minSize: 11 }));
  private readonly popups = new ScorePopups(this, POPUP_RISE);
  private text = '';
  private bannerT = 0;
  private maxWidth = 0;

  constructor(private readonly field: Field) {
    super();
  }

  layout(screen: ArcadeSize): void {
    const { x, y, w, h } = this.field.box;
    this.maxWidth = screen.w - 2 * BANNER_MARGIN;
    this.banner.position.set(x + w / 2, y + BANNER_LINE * h);
    this.popups.keepInside(screen);
    this.setBanner(this.text);
  }

  /** The last banner of a frame wins. Popups are moved down until they rise clear of it and of each other. */
  show(events: readonly InvaderEvent[]): void {
    const flash = events.findLast((event) => event.t === 'flash');
    if (flash) {
      this.setBanner(flash.text);
      this.bannerT = flash.secs;
    }
    const last = this.blurb.visible ? this.blurb : this.headline;
    const bannerBottom = this.banner.y + last.y + last.height / 2;
    let highest = this.bannerT > 0 ? bannerBottom + POPUP_RISE * POPUP.ttl : 0;
    const popups = events.filter((event) => event.t === 'popup').sort((a, b) => a.y - b.y);
    for (const { text, color, x, y } of popups) {
      const screenY = Math.max(highest, this.field.toScreenY(y));
      this.popups.add(text, color, this.field.toScreenX(x), screenY, POPUP);
      highest = screenY + POPUP_PITCH;
    }
  }

  update(dt: number): void {
    this.bannerT = countDown(this.bannerT, dt);
    this.banner.visible = this.bannerT > 0;
    this.banner.alpha = Math.min(1, 2 * this.bannerT);
    this.popups.update(dt);
  }

  /** The two lines are fitted one by one, so that a long blurb does not shrink its headline. */
  private setBanner(text: string): void {
    const [headline = '', blurb = ''] = text.split('\n');
    this.text = text;
    this.headline.show(headline, this.maxWidth);
    this.blurb.show(blurb, this.maxWidth);
    this.blurb.y = (this.headline.height + this.blurb.height) / 2 - 4;
  }

  destroyPopups(): void {
    this.popups.destroy();
  }
}
