import { expect } from 'vitest';
import { EXPECTED_FILES } from '../../platform/files.fixture';
import { journey } from './journey';

journey("the browser persists the game's files", async ({ runModule }) => {
  const { result } = await runModule('platform/files.fixture.ts', 'exerciseFiles');
  expect(result).toEqual(EXPECTED_FILES);
});

journey('files outlive a database that the browser has closed', async ({ runModule }) => {
  const { result } = await runModule('platform/files.fixture.ts', 'readAfterClosing');
  expect(result).toBe('kept');
});
