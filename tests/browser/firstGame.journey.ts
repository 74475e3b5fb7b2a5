import { expect } from 'vitest';
import { journey } from './journey';
import { Player } from './player';

journey(
  'a first game, and what is left of it when the page closes in mid-fight',
  async ({ openGame, screenshot }) => {
    const page = await openGame('phone');
    const player = new Player(page);
    await player.press('New Game');
    await player.press('Begin Run');
    await page.getByRole('dialog').waitFor();
    await player.playUntil(() => player.met.size === 3);
    await screenshot(page, 'first-game');

    await player.playUntil(async () => (await player.look()).state === 'home' && !(await player.hasCard()));
    const sewers = await player.look();
    await player.travel('Lore', "Founders' Gate");
    expect((await player.look()).zone).not.toBe(sewers.zone);
    await player.playUntil(async () => !(await player.hasCard()));
    await player.travel('Encounter Zones', 'Colonial Sewers');

    await player.playUntil(async () => {
      const { state, savedIn } = await player.look();
      return state === 'combat_pending' && savedIn === sewers.zone;
    });
    await player.press('Engage');
    const left = await player.look();
    expect(left.state).toBe('in_combat');
    const address = page.url();
    await page.close();

    const again = await page.context().newPage();
    await again.goto(address);
    const returned = new Player(again);
    await returned.press(/^Continue/);
    await returned.press('Confirm');
    await again.locator('.frame').waitFor();
    expect(await returned.look()).toEqual({ ...left, state: 'home' });
    await returned.playUntil(async () => (await returned.look()).state === 'in_combat');
    await screenshot(again, 'first-game-again');
  },
);
