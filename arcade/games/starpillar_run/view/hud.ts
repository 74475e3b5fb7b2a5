import { Container, Graphics } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { ScorePopups } from '../../../frame/effects/popups';
import type { Field } from '../../../frame/field';
import { Banner } from '../../../frame/text/banner';
import { Label } from '../../../frame/text/label';
import type { StarpillarRun } from '../rules/sim';
import type { StarpillarEvent } from '../rules/types';
import { COLORS } from './colors';

const HINT = 'tap / space to leap\nhold for height · grav portals flip you';
const POPUP_RISE = 26;

/** The texts. They keep their size when the field is scaled. */
export class Hud {
  readonly view = new Container();
  private readonly scoreLabel = this.view.addChild(new Label());
  /** Keeps the hint legible on the rail's plating. */
  private readonly plaque = this.view.addChild(new Graphics());
  private readonly hintLabel = this.view.addChild(new Banner());
  private readonly popups = new ScorePopups(this.view, POPUP_RISE);

  constructor(
    private readonly run: StarpillarRun,
    private readonly field: Field,
  ) {
    this.scoreLabel.position.set(10, 6);
  }

  layout(screen: ArcadeSize): void {
    const { box } = this.field;
    const hint = this.hintLabel.show(HINT, screen.w - 28);
    const [w, h] = [hint.width + 20, hint.height + 8];
    hint.position.set(screen.w / 2, box.y + Math.min(0.14 * box.h, 0.2 * box.h - h / 2 - 5));
    this.plaque
      .clear()
      .roundRect(hint.x - w / 2, hint.y - h / 2, w, h, 4)
      .fill({ color: COLORS.pit, alpha: 0.85 });
    this.popups.keepInside(screen);
  }

  show(event: StarpillarEvent): void {
    const { w, fixedX } = this.run.metrics;
    if (event.kind === 'best') this.popup('NEW BEST', COLORS.best, w / 2, 0.34, 20, 1.6);
    else if (event.kind === 'milestone') this.popup(`${event.score}`, COLORS.paleGold, fixedX, 0.42, 17, 0.9);
  }

  update(dt: number): void {
    this.popups.update(dt);
  }

  draw(t: number): void {
    this.scoreLabel.set(`Distance: ${this.run.score}`);
    this.hintLabel.visible = !this.run.started;
    this.plaque.visible = this.hintLabel.visible;
    this.hintLabel.alpha = 0.55 + 0.45 * Math.sin(3 * t);
  }

  destroy(): void {
    this.popups.destroy();
  }

  /** `down` is a part of the field's height. */
  private popup(text: string, color: number, x: number, down: number, fontSize: number, ttl: number): void {
    const { field, run } = this;
    this.popups.add(text, color, field.toScreenX(x), field.toScreenY(down * run.metrics.h), {
      fontSize,
      ttl,
    });
  }
}
