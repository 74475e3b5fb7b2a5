import { expect } from 'vitest';
import { journey } from './journey';

const FIXTURE = 'tests/browser/cards.fixture.tsx';

journey(
  "a scene's choices are picked by keyboard, and only once the text is typed out",
  async ({ runModule }) => {
    const { result } = await runModule(FIXTURE, 'answerScene');
    expect(result).toEqual({
      whileTyping: { digit: false, hint: false },
      whole: { unknown: true, hint: true },
      // The first choice is locked, the fourth does not exist, and Space does nothing while there are choices.
      keys: [true, false, false, true, true],
      answers: [1, 1],
      goesOn: ['on'],
    });
  },
);

journey('timing and puzzle events each report their result once', async ({ runModule }) => {
  const { result } = await runModule(FIXTURE, 'takeTests');
  expect(result).toEqual({
    odds: 'favourable (85%) · attempts: 2',
    // The rings wait for the player's first press.
    ready: [false, true],
    isRunning: true,
    hits: [1],
    whileBusy: [],
    timeout: [null],
  });
});

journey('Escape cancels the exit prompt and does not propagate', async ({ runModule }) => {
  const { result } = await runModule(FIXTURE, 'stayInGame');
  expect(result).toEqual({ focused: 'Cancel', told: ['stayed'] });
});

journey('a key is bound by keyboard, even if it is taken', async ({ openGame }) => {
  const page = await openGame('desktop');
  await page.getByRole('button', { name: 'Settings' }).click();
  const row = page.locator('.key-row', { hasText: 'Run Encounter' });
  const edit = row.getByRole('button', { name: 'Edit' });
  await edit.press('Enter');
  // Pressed twice, Enter does not become the binding.
  for (const key of ['Enter', 'x']) await page.keyboard.press(key);
  expect(await row.locator('.kbd').innerText()).toBe('X');

  await edit.click();
  for (const key of ['Tab', 'c', 'Tab', 'Shift+Tab', 'Enter']) await page.keyboard.press(key);
  expect(await row.locator('.kbd').innerText()).toBe('C');
});
