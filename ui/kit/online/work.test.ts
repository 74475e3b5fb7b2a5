import { expect, test } from 'vitest';
import { createWork, onToldElsewhere } from './work';

test('one action runs at a time, and its outcome reaches a player who has closed the screen', async () => {
  const told: string[] = [];
  const stop = onToldElsewhere((text) => told.push(text));
  const { run } = createWork('Account');
  let respond = () => {};
  const response = new Promise<void>((resolve) => {
    respond = resolve;
  });
  const first = run(async () => {
    await response;
    return { text: 'No network. Look below.', elsewhere: 'No network.', warning: true };
  });
  await run(async () => ({ text: 'Started twice.' }));
  respond();
  await first;
  await run(async () => ({ text: 'Signed in.' }));
  await run(async () => null);
  stop();
  expect(told).toEqual(['✗ Account: No network.', '✓ Account: Signed in.']);
});
