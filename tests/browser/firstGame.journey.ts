import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { journey } from './journey';

/** What has to happen on the way; chance decides when. */
type Adventure = 'won by hand' | 'parleyed' | 'solved an event';

const MOST_STEPS = 400;

/** Plays as a thumb would, by what can be seen and pressed. */
class Player {
  readonly met = new Set<Adventure>();

  constructor(private readonly page: Page) {}

  button(name: string | RegExp) {
    return this.page.getByRole('button', { name }).first();
  }

  /** Presses, and waits for the answer to stand on the screen. */
  async press(name: string | RegExp): Promise<void> {
    await this.button(name).click();
    await this.page.locator('.loading-mark[data-on]').waitFor({ state: 'detached' });
  }

  /** How the game stands, from the engine's own mouth. */
  look() {
    return this.page.evaluate(async () => {
      const view = await globalThis.gameAPI?.getCurrentView();
      return {
        state: view?.state,
        zone: view?.save?.currentZone,
        level: view?.partyInstances[0]?.level,
        /** Where the newest save would go on. */
        savedIn: (await globalThis.gameAPI?.listSaveSlots())?.[0]?.zone,
      };
    });
  }

  hasCard() {
    return this.page.getByRole('dialog').first().isVisible();
  }

  async travel(section: string, zone: string): Promise<void> {
    await this.press('Open menu');
    await this.press('Zones');
    await this.page.getByRole('heading', { name: 'Zones' }).waitFor();
    const head = this.page.getByRole('button', { name: section, expanded: false });
    if (await head.isVisible()) await head.click();
    await this.press(new RegExp(zone));
  }

  /** Answers what waits for an answer, and explores when nothing does. */
  async step(): Promise<void> {
    const { state } = await this.look();
    if (await this.hasCard()) await this.answerCard();
    else if (state === 'negotiation_pending') {
      await this.press(/^Send /);
      this.met.add('parleyed');
    } else if (state === 'combat_pending') {
      // One fight is enough: running is quicker.
      await this.press(this.met.has('won by hand') ? 'Flee' : 'Engage');
    } else if (state === 'in_combat') await this.fight();
    else await this.press('Encounter');
  }

  private async answerCard(): Promise<void> {
    const roll = this.button('Auto-resolve');
    if (await roll.isVisible()) {
      await this.press('Auto-resolve');
      if (await this.page.getByText(/Success \(\d+%\)/).count()) this.met.add('solved an event');
    } else {
      // Shows the whole text, then goes on or takes the first answer.
      await this.page.keyboard.press('Enter');
    }
  }

  /** One order, or the turn when everybody has one. */
  private async fight(): Promise<void> {
    if (this.met.has('won by hand')) return this.press('Flee');
    const confirm = this.button(/^Confirm Turn/);
    if (!(await confirm.isEnabled())) return this.page.locator('.ability:enabled').last().click();
    await this.press(/^Confirm Turn/);
    if (await this.page.getByText('VICTORY').count()) this.met.add('won by hand');
  }

  async playUntil(done: () => boolean | Promise<boolean>): Promise<void> {
    for (let i = 0; i < MOST_STEPS && !(await done()); i++) await this.step();
    expect([...this.met, await done()]).toContain(true);
  }
}

journey(
  'a first game, and what is left of it when the page closes in mid-fight',
  // Some parties have to walk a long way before somebody wants to talk.
  { timeout: 300_000 },
  async ({ openGame, picture }) => {
    const page = await openGame('phone');
    const player = new Player(page);
    await player.press('New Game');
    await player.press('Begin Run');
    await page.getByRole('dialog').waitFor();
    await player.playUntil(() => player.met.size === 3);
    await picture(page, 'first-game');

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
    await picture(again, 'first-game-again');
  },
);
