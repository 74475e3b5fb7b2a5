// Icons in a real page, for what only a browser measures: extents, glows, flashes and pausing off screen.
import { createRoot } from 'react-dom/client';
import { GameIcon, type GameIconProps, gameIcons } from './index';

/**
 * Polls every 50 ms for at most 100 tries, about five seconds. It returns the condition's last
 * value, so a timeout comes back as false and does not throw.
 */
async function until(condition: () => boolean): Promise<boolean> {
  for (let tries = 0; tries < 100 && !condition(); tries++) await new Promise((next) => setTimeout(next, 50));
  return condition();
}

export async function useIcons() {
  const stage = document.body.appendChild(document.createElement('div'));
  const root = createRoot(stage);
  // Renders into the same root each time and waits only for the number of icons to match. A call
  // that changes props but not the count may return before they take effect, so callers poll for
  // the effect.
  const show = async (
    names: readonly string[],
    props: Partial<GameIconProps> & { hidden?: boolean } = {},
  ) => {
    const { hidden, ...rest } = props;
    const icons = names.map((name) => <GameIcon key={name} name={name} {...rest} />);
    root.render(<div hidden={hidden}>{icons}</div>);
    await until(() => stage.querySelectorAll('svg').length === names.length);
    return [...stage.querySelectorAll('svg')].map((icon) => icon.getAttribute('viewBox'));
  };
  const flashing = () => stage.querySelector('.gi-flashing') !== null;
  let flashes = 0;
  // Icons inserted with a class are not attribute changes, so mounting adds nothing. The end of a
  // flash is reported too, but finds no flashing icon then.
  new MutationObserver(() => {
    if (flashing()) flashes++;
  }).observe(stage, { subtree: true, attributeFilter: ['class'] });

  const [inHiddenPane] = await show(['sword'], { hidden: true });
  const [onceShown] = await show(['sword', 'ring']);
  // An empty list unmounts the sword, so that below it mounts afresh and is measured while
  // visible.
  await show([]);

  const names = Object.keys(gameIcons);
  const boxes = await show(names, { flashSignal: 1 });
  const outside = names.filter((_, i) => {
    // A drawing that fills the box gives "-3 -3 106 106", which reaches from -3 to 103; the extra
    // 0.01 absorbs rounding. The untouched whole box means that measuring failed.
    const [x = 0, y = 0, width = 0, height = 0] = boxes[i]?.split(' ').map(Number) ?? [];
    return Math.min(x, y) < -3.01 || Math.max(x + width, y + height) > 103.01 || boxes[i] === '0 0 100 100';
  });
  // A glow's blur is clipped relative to its layer's box, so a narrow layer gets a hard edge.
  const cutOff = [...stage.querySelectorAll<SVGGElement>('.gi-glow')].filter((layer) => {
    const { width, height } = layer.getBBox();
    return Math.min(width, height) < 12;
  });

  await show(['sword'], { flashSignal: 1 });
  const flashesAtMount = flashes;
  await show(['sword'], { flashSignal: 2 });
  const flashesOnChange = await until(() => flashes === 1);
  const flashEnds = await until(() => !flashing());

  // Three viewport heights of margin push the icons out of view, which the observer reports later.
  stage.style.marginTop = '300vh';
  const pausesOffscreen = await until(() => stage.querySelector('svg[data-offscreen]') !== null);

  return {
    inHiddenPane,
    onceShown,
    outside,
    cutOff: cutOff.length,
    flashesAtMount,
    flashesOnChange,
    flashEnds,
    pausesOffscreen,
  };
}
