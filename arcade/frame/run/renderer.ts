import type { Application } from 'pixi.js';
import { ARCADE_FONT, ARCADE_PALETTE } from '../palette';

/** One character of each font file, so that all of them are loaded. */
const FONT_SAMPLE = 'A█◆🛡';

/** Makes the renderer of a run, at the size of the element. */
export async function initRenderer(app: Application, element: Element, lowDetail: boolean): Promise<void> {
  const pixels = globalThis.devicePixelRatio || 1;
  // A text drawn before its font has arrived would keep the fallback font.
  const [family = ''] = ARCADE_FONT.split(',');
  const fonts = [400, 700].map((weight) => document.fonts.load(`${weight} 14px "${family}"`, FONT_SAMPLE));
  await Promise.all([
    app.init({
      width: element.clientWidth || 1,
      height: element.clientHeight || 1,
      backgroundColor: ARCADE_PALETTE.bg,
      antialias: !lowDetail,
      resolution: lowDetail ? Math.min(2, pixels) : pixels,
      autoDensity: true,
      autoStart: false,
      preference: 'webgl',
    }),
    Promise.allSettled(fonts),
  ]);
}
