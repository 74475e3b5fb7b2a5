// The interactive modal cards, driven by keyboard and timers. Their callbacks are recorded instead of sent.
import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import '../../assets/style.css';
import type { EventView, SceneView } from '../../Engine/host/api';
import { EventOverlay } from '../../ui/screens/event';
import { ExitConfirmOverlay } from '../../ui/screens/exit';
import { CommuneOverlay } from '../../ui/screens/scene';

const sleep = (ms: number) => new Promise((done) => setTimeout(done, ms));

function openCard() {
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  return {
    show: async (card: ReactNode) => {
      root.render(card);
      await sleep(50);
    },
    /** Returns whether the card handled the key. */
    press: async (key: string) => {
      const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
      document.body.dispatchEvent(event);
      await sleep(30);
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

export async function answerScene() {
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
  await scene({});
  const whileTyping = { digit: await card.press('2'), hint: card.text().includes('open camp') };
  await card.press('Enter');
  const whole = { unknown: card.text().includes('Unknown'), hint: card.text().includes('open camp') };
  const keys = [];
  for (const key of ['1', '4', ' ', '2', 'Enter']) keys.push(await card.press(key));
  await scene({}, true);
  await card.press('3');
  const answers = told.splice(0);

  await scene({ nodeId: 'n2', choices: [], isLast: true });
  await card.press(' ');
  await card.press(' ');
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
  await event({});
  const odds = document.querySelector('.event-odds')?.textContent;

  // The first press comes before any round, the second as the ring meets its target; the last round is missed.
  const qte = { rounds: 2, shrinkMs: 1200, tolerance: 0.5, requiredHits: 1 };
  await event({ nodeId: 'ring', qte });
  await card.press(' ');
  const radius = () => Number(document.querySelector('.qte-ring')?.getAttribute('r') ?? Infinity);
  while (radius() > 50) await sleep(5);
  await card.press(' ');
  while (told.length === 0) await sleep(20);
  const hits = told.splice(0);

  const puzzle = { prompt: ['1', '2'], timeLimitSec: 0.3, difficulty: 1 };
  await event({ nodeId: 'glass', puzzle }, true);
  await sleep(500);
  const whileBusy = [...told];
  await event({ nodeId: 'glass', puzzle });
  await sleep(100);
  card.close();
  return { odds, hits, whileBusy, timeout: told };
}

export async function stayInGame() {
  const card = openCard();
  const told: string[] = [];
  const elsewhere = ({ key }: KeyboardEvent) => told.push(`elsewhere ${key}`);
  window.addEventListener('keydown', elsewhere);
  await card.show(
    <ExitConfirmOverlay
      loading={false}
      onConfirm={() => told.push('left')}
      onCancel={() => told.push('stayed')}
    />,
  );
  const focused = document.activeElement?.textContent;
  await card.press('Escape');
  window.removeEventListener('keydown', elsewhere);
  card.close();
  return { focused, told };
}
