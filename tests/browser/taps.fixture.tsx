// What lies under the finger changes while the player is tapping.
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import '../../assets/style.css';
import type { SceneView } from '../../Engine/host/api';
import { useReturningFocus } from '../../shell/frame/useReturningFocus';
import { ignoreStrayTaps, type PressKind } from '../../ui/kit/device';
import { CommuneOverlay } from '../../ui/screens/scene';

const SCENE: SceneView = {
  dialogueId: 'd',
  nodeId: 'n',
  channel: 'commune',
  kind: 'commune',
  speaker: null,
  text: 'Listen.',
  hint: null,
  choices: [],
  isLast: true,
};

/** A row of controls, each 40 px wide. */
const row = (...controls: string[]) => {
  const cell = (control: string) => `<span style="flex: 0 0 40px; height: 40px">${control}</span>`;
  return `<div style="display: flex">${controls.map(cell).join('')}</div>`;
};
const button = (name: string, kind: PressKind | '' = '') =>
  `<button type="button" data-press="${kind}" style="position: static; width: 100%; height: 100%">${name}</button>`;

export function tapAgain() {
  ignoreStrayTaps();
  let start = 0;
  /** Taps at these times in ms, 10 px into the first control or elsewhere, or presses a key. Returns what heard them. */
  const tap = (
    before: string,
    after: string,
    ...taps: (number | { ms: number; x?: number; key?: string })[]
  ) => {
    const heard: string[] = [];
    const page = document.createElement('main');
    page.innerHTML = before;
    page.onclick = ({ target }) => {
      heard.push(target instanceof Element ? (target.textContent ?? '') : '');
      if (after) page.innerHTML = after;
    };
    document.body.replaceChildren(page);
    for (const each of taps) {
      const { ms, x = 10, key } = typeof each === 'number' ? { ms: each } : each;
      for (const arrival of document.getAnimations()) arrival.finish();
      if (key) document.body.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
      const click = new MouseEvent('click', {
        bubbles: true,
        cancelable: true,
        detail: key ? 0 : 1,
        clientX: x,
        clientY: 20,
      });
      Object.defineProperty(click, 'timeStamp', { value: start + ms });
      document.elementFromPoint(x, 20)?.dispatchEvent(click);
    }
    start += 10_000;
    return heard.join(' ');
  };
  const [ore, tin] = [row(button('ore')), row(button('tin'))];
  const fleeing = row(button('flee', 'final'));
  const answers = `<div data-press="final">${row(button('yes'), button('no'))}</div>`;
  const goods = `<div data-press="final">${row(button('ore'), button('tin'))}</div>`;
  const card = `<div class="settling"><div role="dialog">${tin}</div></div>`;
  const story = `<div class="settling" data-press="page"><div role="dialog">${tin}</div></div>`;
  const enter = (ms: number) => ({ ms, key: 'Enter' });
  return {
    gone: tap(ore, tin, 0, 80, 599),
    later: tap(ore, tin, 0, 300, 600),
    thumb: tap(row(button('encounter', 'series')), row(button('engage')), 0, 299, 300),
    repeated: tap(row(button('+')), '', 0, 50, 100, 150),
    elsewhere: tap(ore, row('', button('tin')), 0, { ms: 80, x: 50 }),
    backAgain: tap(ore, row(button('tin'), button('bag')), 0, { ms: 80, x: 50 }, 160),
    settled: tap(row('gap'), ore, 0, 80),
    neighbour: tap(row(button('−'), button('+')), '', { ms: 0, x: 35 }, { ms: 80, x: 45 }),
    byKey: tap(ore, tin, enter(0), enter(80)),
    answer: tap(ore, answers, 0, 700, 1800, 2900, 4100),
    restless: tap(
      ore,
      `<div data-press="final">${row(button('yes'), 'gap')}</div>`,
      0,
      { ms: 700, x: 50 },
      1400,
    ),
    cheap: tap(ore, `<div data-press="cheap">${row(button('leave'))}</div>`, 0, 900, 1800),
    otherAnswer: tap(ore, answers, 0, { ms: 700, x: 50 }),
    answerByKey: tap(ore, answers, enter(0), enter(1100), enter(2300)),
    otherKey: tap(ore, answers, enter(0), { ms: 80, key: '1' }),
    // The Tab key moves the focus, and presses nothing.
    tabbedOn: tap(goods, '', enter(0), { ms: 300, key: 'Tab', x: -1 }, { ms: 600, key: 'Enter', x: 50 }),
    fled: tap(fleeing, ore, 0, 700, 1900),
    rhythmAfterFlight: tap(fleeing, ore, 0, 900, 1800),
    fledByKey: tap(fleeing, ore, enter(0), enter(700), enter(1900)),
    fleeing: tap(fleeing, '', 0, 100, 800),
    card: tap(ore, card, 0, 600),
    story: tap(fleeing, story, 0, 599, 600),
  };
}

const told: string[] = [];

function Screen({ covered }: { readonly covered: boolean }) {
  useReturningFocus(covered);
  return (
    <>
      <div inert={covered}>
        <button type="button">Game</button>
      </div>
      {covered && (
        <CommuneOverlay scene={SCENE} loading={false} onAdvance={() => told.push('on')} onChoose={() => {}} />
      )}
    </>
  );
}

/** A press on a label clicks its field too. */
export function openLabel() {
  ignoreStrayTaps();
  document.body.innerHTML = '<label for="box">Hide</label> <input id="box" type="checkbox">';
}

/** A scene comes up while the player taps and holds Space; it is closed by key, and the next one by tap. */
export async function interrupt() {
  ignoreStrayTaps();
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  const show = (covered: boolean) => flushSync(() => root.render(<Screen covered={covered} />));
  const press = (key: string, repeat = false) =>
    flushSync(() =>
      document.body.dispatchEvent(
        new KeyboardEvent('keydown', { key, repeat, bubbles: true, cancelable: true }),
      ),
    );
  const isTouchable = () => !!document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.closest('.modal');
  const isGameFocused = () => document.activeElement?.textContent === 'Game';

  show(false);
  document.querySelector('button')?.focus();
  show(true);
  press('Enter'); // shows the whole text
  press(' ');
  const atFirst = { isTouchable: isTouchable(), told: [...told] };
  const settle = () =>
    Promise.all(
      document
        .querySelector('.modal')
        ?.getAnimations()
        .map(({ finished }) => finished) ?? [],
    );
  await settle();
  press(' ', true);
  const held = { isTouchable: isTouchable(), told: [...told], isGameFocused: isGameFocused() };
  press(' ');
  show(false);
  const byKey = { told: [...told], isGameFocused: isGameFocused() };

  show(true);
  await settle();
  window.dispatchEvent(new PointerEvent('pointerdown'));
  show(false);
  return { atFirst, held, byKey, byTap: { isGameFocused: isGameFocused() } };
}
