import { Container, Rectangle, Text } from 'pixi.js';
import { ARCADE_FONT, ARCADE_PALETTE } from './palette';

const REACH = 8192;

export interface HitAreaOptions {
  /** Reaches to all sides of the origin, for a container that moves. */
  readonly straddle?: boolean;
  /** Goes under all that the container holds. */
  readonly below?: boolean;
}

/** An invisible rectangle over the whole drawing area. The caller listens to its pointer events. */
export function addHitArea(container: Container, options: HitAreaOptions = {}): Container {
  const [from, side] = options.straddle ? [-REACH, 3 * REACH] : [0, REACH];
  const area = new Container({ eventMode: 'static', hitArea: new Rectangle(from, from, side, side) });
  if (options.below) container.addChildAt(area, 0);
  else container.addChild(area);
  return area;
}

export function hudLabel(text = ''): Text {
  const label = new Text({
    text,
    style: { fontFamily: ARCADE_FONT, fontSize: 14, fill: ARCADE_PALETTE.text },
  });
  label.position.set(10, 6);
  return label;
}

export function bannerLabel(text = ''): Text {
  return new Text({
    text,
    anchor: 0.5,
    style: { fontFamily: ARCADE_FONT, fontSize: 14, fill: ARCADE_PALETTE.gold },
  });
}
