import { expect } from 'vitest';
import { USED_FILES } from '../../platform/files.steps';
import { journey } from './journey';

journey('the browser keeps the files of the game', async ({ runModule }) => {
  const { result } = await runModule('platform/files.steps.ts', 'useFiles');
  expect(result).toEqual(USED_FILES);
});

journey('files outlive a database that the browser has closed', async ({ runModule }) => {
  const { result } = await runModule('platform/files.steps.ts', 'readAfterClosing');
  expect(result).toBe('kept');
});
