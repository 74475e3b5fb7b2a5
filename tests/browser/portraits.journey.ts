import { expect } from 'vitest';
import { journey } from './journey';

journey('every shape of a portrait is visible, with its whole glow', async ({ runModule }) => {
  const { result } = await runModule('ui/kit/portraits/portraits.fixture.tsx', 'findLostShapes');
  expect(result).toEqual([]);
});
