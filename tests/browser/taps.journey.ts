import { expect } from 'vitest';
import { journey } from './journey';

const FIXTURE = 'tests/browser/taps.fixture.tsx';

journey('a second tap does not press what the first one has brought up', async ({ runModule }) => {
  const { result } = await runModule(FIXTURE, 'tapAgain');
  expect(result).toEqual({
    gone: 'ore',
    later: 'ore tin',
    thumb: 'encounter engage',
    repeated: '+ + + +',
    elsewhere: 'ore tin',
    backAgain: 'ore bag tin',
    settled: 'gap ore',
    neighbour: '− +',
    byKey: 'ore tin',
    answer: 'ore yes',
    restless: 'ore gap',
    otherAnswer: 'ore no',
    answerByKey: 'ore yes',
    otherKey: 'ore yes',
    tabbedOn: 'ore tin',
    fled: 'flee ore',
    fledByKey: 'flee ore',
    fleeing: 'flee flee flee',
    card: 'ore tin',
    story: 'flee tin',
  });
});

journey('a label is tapped as fast as any other control', async ({ runModule }) => {
  const { page } = await runModule(FIXTURE, 'openLabel');
  await page.getByText('Hide').tap();
  await page.getByText('Hide').tap();
  expect(await page.getByRole('checkbox').isChecked()).toBe(false);
});

journey('a scene is not pressed away unread, and gives the focus back', async ({ runModule }) => {
  const { result } = await runModule(FIXTURE, 'interrupt');
  expect(result).toEqual({
    atFirst: { isTouchable: false, told: [] },
    held: { isTouchable: true, told: [], isGameFocused: false },
    byKey: { told: ['on'], isGameFocused: true },
    byTap: { isGameFocused: false },
  });
});
