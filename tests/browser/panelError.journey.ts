import { expect } from 'vitest';
import { journey } from './journey';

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
