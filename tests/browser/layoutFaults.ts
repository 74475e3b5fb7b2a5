// These functions run in the page, so each is self-contained. They return one line for each fault.

/** Whatever is wider than the box that clips it, or is off the screen. */
export function cutOff(): string[] {
  /** Artwork is cropped on purpose, and the initiative strip is made to scroll sideways. */
  const CROPPED = 'svg, .sky, .bar, .bust, .initiative > ol';
  return [...document.querySelectorAll('.frame, .frame *')].flatMap((element) => {
    if (element.closest(CROPPED) || !element.checkVisibility({ opacityProperty: true })) return [];
    const { overflowX, textOverflow } = getComputedStyle(element);
    const { left, right } = element.getBoundingClientRect();
    const clips = overflowX !== 'visible' && textOverflow !== 'ellipsis';
    const isCut =
      (clips && element.scrollWidth > element.clientWidth + 1) || left < -1 || right > innerWidth + 1;
    return isCut ? [`cut off: .${element.className} "${element.textContent.slice(0, 30)}"`] : [];
  });
}

/** Controls that respond over less than 44 px either way, found by hit testing outwards from their centre. */
export function smallTargets(): string[] {
  const FINGER = 44;
  /** Long lists repeat their controls. */
  const SAMPLES = 3;
  const seen = new Map<string, number>();
  const faults: string[] = [];
  for (const control of document.querySelectorAll('.frame :is(button, select, input, a, [role="button"])')) {
    if (!control.checkVisibility() || control.matches('.log-entity')) continue;
    // A label is pressed for its field, and a fighter's card for the name on it.
    const area = control.closest(control.matches('.unit-name') ? '.unit' : 'label') ?? control;
    const kind = `${control.parentElement?.className} ${control.className} ${control.clientWidth}`;
    const count = seen.get(kind) ?? 0;
    if (count >= SAMPLES) continue;
    seen.set(kind, count + 1);

    control.scrollIntoView({ block: 'center' });
    const { x, y, width, height } = control.getBoundingClientRect();
    const reach = (dx: number, dy: number) => {
      for (let px = 0; px < FINGER; px++) {
        const hit = document.elementFromPoint(
          x + width / 2 + dx * (px + 0.5),
          y + height / 2 + dy * (px + 0.5),
        );
        if (!area.contains(hit)) return px;
      }
      return FINGER;
    };
    const [wide, high] = [reach(-1, 0) + reach(1, 0), reach(0, -1) + reach(0, 1)];
    if (Math.min(wide, high) < FINGER) {
      const name = control.getAttribute('aria-label') ?? control.textContent.slice(0, 30);
      faults.push(`${wide} x ${high}: .${control.className} "${name}"`);
    }
  }
  return faults;
}

/** Those of the selected elements that are not wholly in sight, because they are scrolled away or covered. */
export function outOfSight(selector: string): string[] {
  const INSET = 3;
  const elements = [...document.querySelectorAll(selector)];
  if (elements.length === 0) return [`missing: ${selector}`];
  return elements.flatMap((element) => {
    const { left, width, top, bottom } = element.getBoundingClientRect();
    const shows = (y: number) => element.contains(document.elementFromPoint(left + width / 2, y));
    return shows(top + INSET) && shows(bottom - INSET) ? [] : [`out of sight: "${element.textContent}"`];
  });
}
