import { Container, Graphics } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { paintScanlines } from '../../../frame/effects/scanlines';
import type { Box } from '../../../frame/field';
import { ARCADE_PALETTE, BLACK, mixColor, WHITE } from '../../../frame/palette';

/** Nested outlines along the field's edges; `alpha` is that of the outermost, and they fade inward. */
interface Border {
  readonly rings: number;
  readonly width: number;
  readonly color: number;
  readonly alpha: number;
}

const DREAD_BORDER: Border = { rings: 6, width: 5, color: WHITE, alpha: 0.15 };
const DREAD = { from: 0.55, calm: ARCADE_PALETTE.blue, dire: 0xff2a2a } as const;
const VIGNETTE: Border = { rings: 14, width: 3, color: BLACK, alpha: 0.34 / 14 };
const SCANLINE_ALPHA = 0.16;

function paintBorder(on: Graphics, { w, h }: ArcadeSize, { rings, width, color, alpha }: Border): void {
  for (let ring = 0; ring < rings; ring++) {
    const inset = (ring + 0.5) * width;
    on.rect(inset, inset, w - 2 * inset, h - 2 * inset).stroke({
      width,
      color,
      alpha: alpha * (1 - ring / rings),
    });
  }
}

/** What is over the field and does not shake with it: the dread border, the CRT look and the matte. */
export class Overlays extends Container {
  private readonly dread = this.addChild(new Graphics());
  readonly crt = this.addChild(new Graphics());
  /** Hides what flies in and out over the field's edges, and is the backing of the HUD. */
  private readonly matte = this.addChild(new Graphics());

  layout(screen: ArcadeSize, field: Box): void {
    const { x, y, w, h } = field;
    this.dread.position.set(x, y);
    paintBorder(this.dread.clear(), field, DREAD_BORDER);
    this.crt.position.set(x, y);
    paintScanlines(this.crt, field, SCANLINE_ALPHA);
    paintBorder(this.crt, field, VIGNETTE);
    this.matte
      .clear()
      .rect(0, 0, screen.w, y)
      .rect(0, y + h, screen.w, screen.h - y - h)
      .rect(0, y, x, h)
      .rect(x + w, y, screen.w - x - w, h)
      .fill(ARCADE_PALETTE.panel)
      .rect(x + 0.5, y + 0.5, w - 1, h - 1)
      .stroke({ width: 1, color: ARCADE_PALETTE.border });
  }

  /** The border turns from blue to red as the enemy nears the cannon. */
  showDread(dread: number): void {
    const alarm = (dread - DREAD.from) / (1 - DREAD.from);
    this.dread.visible = alarm > 0;
    if (alarm <= 0) return;
    this.dread.alpha = alarm;
    this.dread.tint = mixColor(DREAD.calm, DREAD.dire, alarm);
  }
}
