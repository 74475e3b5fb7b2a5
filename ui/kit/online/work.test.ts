import { expect, test } from 'vitest';
import { followAccount } from './account';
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

test('what was asked for by one account is not told to the next, but a change of accounts is told', async () => {
  const told: string[] = [];
  const stop = onToldElsewhere((text) => told.push(text));
  const signIn = (name: string) =>
    followAccount({ signedIn: true, account: { name }, baseUrl: 'http://game' });
  const change = (name: string) => async () => {
    signIn(name);
    return { text: name };
  };
  signIn('Ilse');
  const [saves, account] = [createWork('Saves'), createWork('Account', { changesAccount: true })];
  await saves.run(change('Ilse'));
  await saves.run(change('Bo'));
  await account.run(change('Ilse'));
  stop();
  expect(told).toEqual(['✓ Saves: Ilse', '✓ Account: Ilse']);
});
