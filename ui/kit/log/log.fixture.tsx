// The log in a real page, for what only a browser knows: the scroll position, and what was re-rendered.
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import '../../../assets/style.css';
import { tag } from '../../../Engine/logtags';
import { settled } from '../settled.fixture';
import { CombatLog, LOG_PAGE_SIZE, LOG_RING_SIZE } from './CombatLog';

/** The lines from one number to before another; some of them wrap. */
const numbered = (from: number, end: number) =>
  Array.from(
    { length: end - from },
    (_, place) => `   Line ${from + place} ${'hits '.repeat((from + place) % 15)}`,
  );

/** Resolves after the next paint and the callbacks that waited for it. */
const nextFrame = () => new Promise<void>((done) => requestAnimationFrame(() => setTimeout(done)));

/** Mounts a log in its own column and reports what it shows. */
function openLog() {
  const column = document.body.appendChild(document.createElement('div'));
  column.className = 'frame-log';
  column.style.height = '300px';
  const root = createRoot(column);
  const box = () => column.querySelector<HTMLElement>('.log') ?? column;
  const lines = () => [...column.querySelectorAll<HTMLElement>('.log-line')];
  return {
    show: async (first: number, end: number, seen = settled) => {
      flushSync(() => root.render(<CombatLog messages={numbered(first, end)} firstLineNo={first} />));
      await seen();
    },
    narrow: async () => {
      column.style.width = '200px';
      await settled();
    },
    height: () => box().scrollHeight,
    /** Scrolls to a distance from the bottom, by the reader's wheel or without it. */
    scroll: async (distance: number, byReader = true) => {
      if (byReader) box().dispatchEvent(new WheelEvent('wheel', { bubbles: true }));
      box().scrollTop = box().scrollHeight - box().clientHeight - distance;
      await settled();
    },
    press: async (selector: string) => {
      column.querySelector<HTMLElement>(selector)?.click();
      await settled();
    },
    /** The text of the line in the middle of the box, and its vertical offset. */
    read: () => {
      const { top } = box().getBoundingClientRect();
      const line = lines().find((line) => line.getBoundingClientRect().bottom > top + 100);
      return [line?.textContent.trim().slice(0, 10), Math.round(line?.getBoundingClientRect().top ?? 0)].join(
        '@',
      );
    },
    state: () => ({
      lines: lines().length,
      atBottom: Math.abs(box().scrollHeight - box().scrollTop - box().clientHeight) < 2,
      older: column.querySelector('.log-older, .log-start')?.textContent,
      latest: column.querySelector('.log-latest')?.textContent,
    }),
    /** How many lines were touched by what `change` does. */
    rerendered: async (change: () => Promise<void>) => {
      const touched = new Set<unknown>();
      const observer = new MutationObserver((records) => {
        for (const { target, addedNodes } of records) {
          const place = target instanceof Element ? target : target.parentElement;
          const line = place?.closest('.log-line');
          for (const drawn of line ? [line] : addedNodes) touched.add(drawn);
        }
      });
      observer.observe(box(), { subtree: true, childList: true, characterData: true, attributes: true });
      await change();
      observer.disconnect();
      return touched.size;
    },
    close: () => root.unmount(),
  };
}

export async function readLog() {
  const log = openLog();
  await log.show(0, 0);
  const empty = document.querySelector('.log')?.textContent;

  await log.show(0, 10_000);
  const live = log.state();
  const rerendered = await log.rerendered(() => log.show(1, 10_001));
  await log.scroll(200, false);
  const scrolledByLayout = log.state();

  await log.show(300, 10_300);
  await log.scroll(1000, false);
  const before = log.read();
  await log.scroll(900, false);
  await log.scroll(1000);
  const frozen = { ...log.state(), still: log.read() === before };
  await log.show(340, 10_340);
  await log.scroll(0);
  const atItsEnd = log.state();
  await log.scroll(1000);
  await log.press('.log-older');
  const onePageMore = { ...log.state(), still: log.read() === before };
  for (let page = 2; page * LOG_PAGE_SIZE < 10_000; page++) await log.press('.log-older');
  const allOfIt = log.state();
  await log.press('.log-latest');
  const resumed = log.state();

  await log.scroll(1000);
  await log.show(0, 5);
  const otherGame = log.state();
  log.close();
  return {
    sizes: [LOG_RING_SIZE, LOG_PAGE_SIZE],
    empty,
    live,
    rerendered,
    scrolledByLayout,
    frozen,
    atItsEnd,
    onePageMore,
    allOfIt,
    resumed,
    otherGame,
  };
}

export async function followLog() {
  const log = openLog();
  await log.show(0, 100);
  await log.scroll(0);
  // The reader has just touched the log, and a response arrives in every frame.
  for (let end = 110; end <= 150; end += 10) await log.show(0, end, nextFrame);
  await settled();
  const crowded = log.state();

  await log.show(0, 300);
  await log.narrow();
  const narrow = log.state();
  await log.scroll(1000);
  const height = log.height();
  // Nothing jumps on the way back.
  for (let distance = 2000; distance < height; distance += 1000) await log.scroll(distance);
  const grown = log.height() - height;
  log.close();
  return { crowded, narrow, grown };
}

/** A log that names an item, with space beside it. */
export function showLink() {
  const stage = document.body.appendChild(document.createElement('div'));
  stage.className = 'frame-log';
  stage.style.cssText = 'width: 300px; height: 300px';
  createRoot(stage).render(<CombatLog messages={[`Found ${tag('item', 'ore')}`]} />);
}

/** What heads a collapsed log, at first and after a pane has taken most of its height. */
export async function shrinkLog() {
  document.head.insertAdjacentHTML('beforeend', '<meta name="viewport" content="width=device-width">');
  const stage = document.body.appendChild(document.createElement('div'));
  stage.className = 'frame-log';
  stage.style.cssText = 'height: 200px; min-height: 0';
  const news = `   ☠ The camp has fallen. ${'Nobody came back. '.repeat(5)}`;
  const lines = [news, '   One day passes.', '   Auto-saved.'];
  const root = createRoot(stage);
  flushSync(() => root.render(<CombatLog messages={lines} newest={lines.length} folded />));
  const headline = () => {
    const shown = stage.querySelector('.log-headline');
    return shown && { isWhole: shown.scrollHeight <= shown.clientHeight };
  };
  await settled();
  const tall = headline();
  stage.style.height = '86px';
  await settled();
  return { tall, short: headline() };
}
