import { expect } from 'vitest';
import { journey } from './journey';

const FIXTURE = 'tests/browser/cards.fixture.tsx';

journey('a scene is answered by keys, and only once it has been written', async ({ runModule }) => {
  const { result } = await runModule(FIXTURE, 'answerScene');
  expect(result).toEqual({
    whileTyping: { digit: false, hint: false },
    whole: { unknown: true, hint: true },
    // The first choice is locked, the fourth does not exist, and a question leaves the space bar alone.
    keys: [true, false, false, true, true],
    answers: [1, 1],
    goesOn: ['on'],
  });
});

journey('an event tests hand and head, and reports once', async ({ runModule }) => {
  const { result } = await runModule(FIXTURE, 'takeTests');
  expect(result).toEqual({
    odds: 'favourable (85%) · attempts: 2',
    hits: [1],
    whileBusy: [],
    timeout: [null],
  });
});

journey('Escape stays in the game and reaches nobody else', async ({ runModule }) => {
  const { result } = await runModule(FIXTURE, 'stayInGame');
  expect(result).toEqual({ focused: 'Cancel', told: ['stayed'] });
});
