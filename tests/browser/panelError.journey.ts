import { expect } from 'vitest';
import { journey } from './journey';
import { Player } from './player';
import { putFiles, savedGame } from './savedGame';

journey('a panel that crashes does not affect the others', async ({ runModule, errors }) => {
  const { result } = await runModule('ui/kit/panelError.fixture.tsx', 'breakPanels');
  const hint = 'Switch tabs and back, or check the console for details.';
  expect(result).toEqual({
    notices: [
      ['Event hit an error.', 'boom', hint],
      ['This panel hit an error.', 'a mere text', hint],
    ],
    rest: 'still here',
  });
  expect(errors.filter((line) => line.startsWith('Panel render error:'))).toHaveLength(2);
  errors.length = 0;
});

journey('the notice of a tab that failed to load stays in its tab', async ({ openGame, errors }) => {
  const page = await openGame('desktop', (empty) =>
    empty.route('**/assets/arcade-*', (route) => route.abort()),
  );
  await putFiles(page, await savedGame({ save: {} }));
  await page.reload();
  const player = new Player(page);
  await player.press(/^Continue/);
  await player.press('Confirm');
  await player.press('Arcade');
  const notice = page.getByText('This part of the game could not be loaded.');
  await notice.waitFor();
  await player.press('Bag');
  await page.getByRole('heading', { name: 'Bag' }).waitFor();
  expect(await notice.isVisible()).toBe(false);
  // Each tab that loads tries the missing style sheet again, and reports it.
  await page.close();
  errors.length = 0;
});
