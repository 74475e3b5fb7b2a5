import { CURSOR_DIM_TARGETS, CURSOR_TIP_TARGETS, OPEN_TOOLTIPS } from '../../ui/kit/device';

const PROBE_EVERY_MS = 80;
/** An idle pointer is probed every fourth tick: something may open or close under it. */
const IDLE_PROBES = 4;

const PULSE: Keyframe[] = [
  { scale: 0.25, opacity: 0.42 },
  { scale: 1.1, opacity: 0 },
];
const PULSE_TIMING = { duration: 400, easing: 'cubic-bezier(0.15, 0.7, 0.3, 1)' };

/**
 * Replaces the system cursor with the custom one. The element is updated directly: re-rendering on every
 * pointer move would be noticeable. Returns a cleanup that restores the system cursor.
 */
export function followPointer(cursor: HTMLElement, ring: HTMLElement): () => void {
  let x = -100;
  let y = -100;
  let probed: { readonly x: number; readonly y: number } | null = null;
  let still = 0;
  let pulse: Animation | undefined;

  const mark = (state: 'visible' | 'tip' | 'dim' | 'down', on: boolean) =>
    cursor.toggleAttribute(`data-${state}`, on);
  const hide = () => {
    mark('visible', false);
    probed = null;
  };

  const probe = () => {
    if (!cursor.hasAttribute('data-visible')) return;
    if (probed?.x === x && probed.y === y) {
      still += 1;
      if (still % IDLE_PROBES > 0) return;
    } else still = 0;
    probed = { x, y };
    const under = document.elementFromPoint(x, y);
    const dim = Boolean(under?.closest(CURSOR_DIM_TARGETS));
    mark('dim', dim);
    mark('tip', !dim && Boolean(under?.closest(CURSOR_TIP_TARGETS) ?? document.querySelector(OPEN_TOOLTIPS)));
  };

  const ending = new AbortController();
  const first = { capture: true, signal: ending.signal };
  document.addEventListener(
    'pointermove',
    ({ clientX, clientY }) => {
      x = clientX;
      y = clientY;
      cursor.style.transform = `translate(${x}px, ${y}px)`;
      mark('visible', true);
    },
    first,
  );
  document.addEventListener(
    'pointerdown',
    () => {
      mark('down', true);
      pulse?.cancel();
      pulse = ring.animate(PULSE, PULSE_TIMING);
    },
    first,
  );
  for (const end of ['pointerup', 'pointercancel'] as const) {
    document.addEventListener(end, () => mark('down', false), first);
  }
  document.addEventListener('pointerout', ({ relatedTarget }) => relatedTarget ?? hide(), first);
  window.addEventListener('blur', hide, { signal: ending.signal });
  document.addEventListener('dragstart', keepInPlace, first);
  const timer = setInterval(probe, PROBE_EVERY_MS);
  document.documentElement.dataset.cursor = 'on';

  return () => {
    clearInterval(timer);
    ending.abort();
    delete document.documentElement.dataset.cursor;
  };
}

/** Dragging an image or a link would bring back the system cursor. */
function keepInPlace(drag: DragEvent): void {
  const grabbed = drag.target instanceof Element ? drag.target : null;
  if (!grabbed?.closest('[draggable="true"]')) drag.preventDefault();
}
