import type { Locator, Page } from 'playwright-core';

/** What has to happen on the way; chance decides when. */
export type Adventure = 'won by hand' | 'parleyed' | 'solved an event';

interface Wait {
  readonly timeout?: number;
}

const MOST_STEPS = 400;
/** Shorter than the default: `step` waits for it to expire when a card covers the button. */
const IMPATIENT: Wait = { timeout: 10_000 };

export const twoFrames = (page: Page) =>
  page.evaluate(() => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done))));

/**
 * Taps something in a long list. Rows out of sight have an estimated height (`content-visibility`) and get their
 * real one a frame after a jump, so a plain `tap`, which scrolls and touches at once, can land beside its target.
 */
export async function scrollAndTap(target: Locator): Promise<void> {
  await target.tap({ trial: true });
  await twoFrames(target.page());
  await target.tap();
}

/** From now on, keepers' greetings and help pages are dismissed as they appear. */
export async function dismissCards(page: Page): Promise<void> {
  const words = page.getByRole('button', { name: /^(skip|continue|close|Got it) / });
  // The card may still be closing from the last tap. One that stays open triggers the handler again.
  const dismiss = () => words.tap({ timeout: 2000 }).catch(() => {});
  await page.addLocatorHandler(words, dismiss, { noWaitAfter: true });
}

/** Plays like a touch user, using only what is visible and pressable. */
export class Player {
  readonly met = new Set<Adventure>();

  constructor(private readonly page: Page) {}

  button(name: string | RegExp) {
    return this.page.getByRole('button', { name }).first();
  }

  /** Taps, and waits for the response to be shown. */
  async press(name: string | RegExp, wait: Wait = {}): Promise<void> {
    await this.page.getByRole('button', { name, disabled: false }).first().click(wait);
    // The loading state of a slower call appears in the next frame.
    await twoFrames(this.page);
    await this.page.locator('.loading-mark[data-on]').waitFor({ state: 'detached' });
  }

  /** The game's state, read directly from the engine. */
  look() {
    return this.page.evaluate(async () => {
      const view = await globalThis.gameAPI?.getCurrentView();
      return {
        state: view?.state,
        zone: view?.save?.currentZone,
        level: view?.partyInstances[0]?.level,
        /** Where the newest save would resume. */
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

  /** Handles whatever is pending, or explores when nothing is. */
  async step(): Promise<void> {
    try {
      await this.act(IMPATIENT);
    } catch {
      // Either a card covered the button, which the next step handles, or the machine is slow.
      if (!(await this.hasCard())) await this.act({});
    }
  }

  private async act(wait: Wait): Promise<void> {
    const { state } = await this.look();
    if (await this.hasCard()) await this.answerCard(wait);
    else if (state === 'negotiation_pending') {
      await this.press(/^Send /, wait);
      this.met.add('parleyed');
    } else if (state === 'combat_pending') {
      // One fight is enough: fleeing is quicker.
      await this.press(this.met.has('won by hand') ? 'Flee' : 'Engage', wait);
    } else if (state === 'in_combat') await this.fight(wait);
    else await this.press('Encounter', wait);
  }

  private async answerCard(wait: Wait): Promise<void> {
    const roll = this.button('Auto-resolve');
    if (await roll.isVisible()) {
      await this.press('Auto-resolve', wait);
      if (await this.page.getByText(/Success \(\d+%\)/).count()) this.met.add('solved an event');
    } else {
      // Shows the whole text, then continues or takes the first choice.
      await this.page.keyboard.press('Enter');
    }
  }

  /** One order, or the turn when everybody has one. */
  private async fight(wait: Wait): Promise<void> {
    if (this.met.has('won by hand')) return this.press('Flee', wait);
    const confirm = this.button(/^Confirm Turn/);
    if (!(await confirm.isEnabled())) return this.page.locator('.ability:enabled').last().click(wait);
    await this.press(/^Confirm Turn/, wait);
    if (await this.page.getByText('VICTORY').count()) this.met.add('won by hand');
  }

  async playUntil(done: () => boolean | Promise<boolean>): Promise<void> {
    for (let i = 0; i < MOST_STEPS; i++) {
      if (await done()) return;
      await this.step();
    }
    throw new Error(
      `${MOST_STEPS} steps were not enough. On the way the party ${[...this.met].join(' and ')}.`,
    );
  }
}
