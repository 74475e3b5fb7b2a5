// The interactive modal cards, driven by keyboard and timers. Their callbacks are recorded instead of sent.
import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import '../../assets/style.css';
import type { EventView, SceneView } from '../../Engine/host/api';
import { settled } from '../../ui/kit/settled.fixture';
import { EventOverlay } from '../../ui/screens/event';
import { ExitConfirmOverlay } from '../../ui/screens/exit';
import { CommuneOverlay } from '../../ui/screens/scene';

async function until(condition: () => unknown): Promise<void> {
  while (!condition()) await new Promise(requestAnimationFrame);
}

/** Stops the page's clock, so that a busy machine does not make a press late. Timers still fire. */
function openCard() {
  let now = 0;
  performance.now = () => now;
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  return {
    show: (card: ReactNode) => flushSync(() => root.render(card)),
    advanceClock: (ms: number) => {
      now += ms;
    },
    /** Returns whether the card handled the key. */
    press: (key: string, { repeat = false, ago = 0 } = {}) => {
      const event = new KeyboardEvent('keydown', { key, repeat, bubbles: true, cancelable: true });
      Object.defineProperty(event, 'timeStamp', { value: now - ago });
      flushSync(() => document.body.dispatchEvent(event));
      return event.defaultPrevented;
    },
    // biome-ignore lint/performance/useDomNodeTextContent: hidden placeholder text must not count as shown
    text: () => document.querySelector<HTMLElement>('.modal')?.innerText ?? '',
    close: () => root.unmount(),
  };
}

const QUESTION: SceneView = {
  dialogueId: 'dlg',
  nodeId: 'n1',
  channel: 'encounter',
  kind: 'companion',
  speaker: null,
  text: 'Whose lamp is this? Nobody answers, and the lamp goes on burning.',
  hint: 'camp',
  choices: ['Mine.', 'Hers.', 'Nobody’s.'].map((label, index) => ({ index, label, locked: index === 0 })),
  isLast: false,
};

export function answerScene() {
  const card = openCard();
  const told: unknown[] = [];
  const scene = (change: Partial<SceneView>, loading = false) =>
    card.show(
      <CommuneOverlay
        scene={{ ...QUESTION, ...change }}
        loading={loading}
        onAdvance={() => told.push('on')}
        onChoose={(index) => told.push(index)}
      />,
    );
  scene({});
  const whileTyping = { digit: card.press('2'), hint: card.text().includes('open camp') };
  card.press('Enter');
  const whole = { unknown: card.text().includes('Unknown'), hint: card.text().includes('open camp') };
  const keys = ['1', '4', ' ', '2', 'Enter'].map((key) => card.press(key));
  scene({}, true);
  card.press('3');
  const answers = told.splice(0);

  scene({ nodeId: 'n2', choices: [], isLast: true });
  card.press(' ');
  card.press(' ');
  card.close();
  return { whileTyping, whole, keys, answers, goesOn: told };
}

const OBSTACLE: EventView = {
  kind: 'climb',
  nodeId: 'crag',
  name: 'Crag',
  approachText: null,
  blocking: true,
  canStandBack: true,
  standBackAdvances: false,
  autoChance: 0.849,
  attempter: null,
  partyAvg: null,
  puzzle: null,
  qte: null,
  attempts: 2,
};

export async function takeTests() {
  const card = openCard();
  const told: unknown[] = [];
  const event = (change: Partial<EventView>, loading = false) =>
    card.show(
      <EventOverlay
        event={{ ...OBSTACLE, ...change }}
        loading={loading}
        onAuto={() => told.push('auto')}
        onSubmitAnswer={(answer) => told.push(answer)}
        onQteOutcome={(hits) => told.push(hits)}
        onStandBack={() => told.push('back')}
      />,
    );
  event({});
  const odds = document.querySelector('.event-odds')?.textContent;

  const qte = { rounds: 2, shrinkMs: 1200, tolerance: 0.5, requiredHits: 1 };
  event({ nodeId: 'ring', qte });
  const isReady = () => card.text().includes('READY…');
  const ready = [isReady()];
  card.press(' ');
  ready.push(isReady());
  card.press(' '); // before any round
  const radius = () => document.querySelector('.qte-ring')?.getAttribute('r');
  await until(radius);
  card.advanceClock(800);
  await until(() => Number(radius()) < 50);
  card.press(' ');
  await until(radius);
  // Both were meant for the round before.
  card.press(' ', { repeat: true });
  card.press(' ', { ago: 1 });
  const isRunning = !!radius();
  await until(() => {
    card.advanceClock(1200);
    return told.length > 0;
  });
  const hits = told.splice(0);

  const puzzle = { prompt: ['1', '2'], timeLimitSec: 0.3, difficulty: 1 };
  event({ nodeId: 'glass', puzzle }, true);
  card.advanceClock(500);
  await until(() => card.text().includes('0s'));
  const whileBusy = [...told];
  event({ nodeId: 'glass', puzzle });
  await until(() => told.length > 0);
  await settled();
  card.close();
  return { odds, ready, isRunning, hits, whileBusy, timeout: told };
}

export function stayInGame() {
  const card = openCard();
  const told: string[] = [];
  const elsewhere = ({ key }: KeyboardEvent) => told.push(`elsewhere ${key}`);
  window.addEventListener('keydown', elsewhere);
  card.show(
    <ExitConfirmOverlay
      loading={false}
      onConfirm={() => told.push('left')}
      onCancel={() => told.push('stayed')}
    />,
  );
  const focused = document.activeElement?.textContent;
  card.press('Escape');
  window.removeEventListener('keydown', elsewhere);
  card.close();
  return { focused, told };
}
