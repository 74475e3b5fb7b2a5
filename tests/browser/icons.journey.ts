import { expect } from 'vitest';
import { journey } from './journey';

journey('icons crop to their drawing, flash, and pause off screen', async ({ runModule }) => {
  const { result } = await runModule('ui/kit/icons/icons.fixture.tsx', 'useIcons');
  expect(result).toEqual({
    inHiddenPane: '0 0 100 100',
    // What could not be measured stays as it is until the name changes.
    onceShown: '0 0 100 100',
    outside: [],
    cutOff: 0,
    flashesAtMount: 0,
    flashesOnChange: true,
    flashEnds: true,
    pausesOffscreen: true,
  });
});
