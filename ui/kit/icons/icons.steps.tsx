// Icons in a real page, for what only a browser measures: extents, lights, flashes and rest.
import { createRoot } from 'react-dom/client';
import { GameIcon, type GameIconProps, gameIcons } from './index';

/**
 * The callback of the first frame runs before its paint, so only the second one tells that a frame
 * has been painted.
 */
const painted = () => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done)));

export async function useIcons() {
  const stage = document.body.appendChild(document.createElement('div'));
  const root = createRoot(stage);
  // Icons are keyed by name, so one that appears in two successive calls stays mounted and keeps
  // its measured box and the last signal it saw.
  const show = async (
    names: readonly string[],
    props: Partial<GameIconProps> & { hidden?: boolean } = {},
  ) => {
    const { hidden, ...rest } = props;
    root.render(
      <div hidden={hidden}>
        {names.map((name) => (
          <GameIcon key={name} name={name} {...rest} />
        ))}
      </div>,
    );
    await painted();
    return [...stage.querySelectorAll('svg')].map((icon) => icon.getAttribute('viewBox'));
  };
  const flashing = () => stage.querySelectorAll('.gi-flashing').length;

  const inHiddenPane = await show(['sword'], { hidden: true });
  const onceShown = await show(['sword']);
  // Unmounts the sword, which would otherwise keep the box from its first mount and not measure
  // again.
  await show([]);

  const names = Object.keys(gameIcons);
  const boxes = await show(names, { flashSignal: 1 });
  const outside = names.filter((_, i) => {
    const [x = 0, y = 0, width = 0, height = 0] = boxes[i]?.split(' ').map(Number) ?? [];
    return Math.min(x, y) < -3.01 || Math.max(x + width, y + height) > 103.01 || boxes[i] === '0 0 100 100';
  });
  // The blur of a light ends at a distance measured by its layer: a narrow layer is cut off hard.
  const cutOff = [...stage.querySelectorAll<SVGGElement>('.gi-glow')].filter((layer) => {
    // getBBox leaves out stroke width and blur but counts invisible shapes, which is how a spacer
    // widens a layer.
    const { width, height } = layer.getBBox();
    return Math.min(width, height) < 12;
  });

  // Collects four counts: after mounting, after a new value, after undefined, and after the wait.
  // Undefined starts no flash, but leaves a running one to its timer.
  const flashes = [flashing()];
  for (const flashSignal of [2, undefined]) {
    await show(['sword'], { flashSignal });
    flashes.push(flashing());
  }
  // Slightly longer than the 620 ms a flash lasts.
  await new Promise((done) => setTimeout(done, 650));
  flashes.push(flashing());

  stage.style.marginTop = '300vh';
  await painted();
  const resting = stage.querySelectorAll('svg[data-resting]').length;

  return { inHiddenPane, onceShown, outside, cutOff: cutOff.length, flashes, resting };
}
