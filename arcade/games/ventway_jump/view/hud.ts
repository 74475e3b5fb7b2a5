import { Container } from 'pixi.js';
import type { Box } from '../../../frame/field';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Label } from '../../../frame/text/label';
import type { VentwaySim } from '../rules/sim';

const HINT = {
  touch: 'Hold either side to steer — the shaft wraps',
  keys: '◄ ► steer — the shaft wraps around',
  seconds: 7,
  fade: 0.5,
} as const;
const BANNER = { seconds: 1.6, fade: 0.4 } as const;
const MARGIN = 10;

const GOLD_TEXT = { color: ARCADE_PALETTE.gold, outline: true } as const;
const CENTRED = { anchorX: 0.5, anchorY: 0.5 } as const;

/** The texts over the shaft. They keep their size however the shaft is scaled. */
export class Hud {
  private readonly score = new Label({ outline: true });
  private readonly chain = new Label({ size: 13, ...GOLD_TEXT });
  private readonly hint = new Label({ ...GOLD_TEXT, ...CENTRED });
  private readonly banner = new Label({ size: 18, ...GOLD_TEXT, ...CENTRED }).set('NEW BEST');
  readonly view = new Container({ children: [this.score, this.chain, this.hint, this.banner] });
  /** Seconds until each is gone. */
  private hintT = HINT.seconds + HINT.fade;
  private bannerT = 0;

  constructor(private readonly touch: boolean) {}

  layout({ x, y, w, h }: Box): void {
    this.score.position.set(x + MARGIN, y + 6);
    this.chain.position.set(x + MARGIN, y + 26);
    this.hint.set(this.touch ? HINT.touch : HINT.keys, w - 2 * MARGIN).position.set(x + w / 2, y + 0.72 * h);
    this.banner.position.set(x + w / 2, y + 0.3 * h);
  }

  dismissHint(): void {
    this.hintT = Math.min(this.hintT, HINT.fade);
  }

  announceBest(): void {
    this.bannerT = BANNER.seconds;
  }

  update(dt: number): void {
    this.hintT -= dt;
    this.bannerT -= dt;
  }

  draw({ score, chain, dead }: VentwaySim): void {
    this.score.set(`Height: ${score}`);
    this.chain.set(chain > 1 && !dead ? `CHAIN ×${chain}` : '');
    fade(this.hint, this.hintT / HINT.fade);
    fade(this.banner, this.bannerT / BANNER.fade);
  }
}

function fade(label: Label, alpha: number): void {
  label.visible = alpha > 0;
  label.alpha = clamp(alpha, 0, 1);
}
