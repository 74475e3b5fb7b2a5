import type { Locator, Page } from 'playwright-core';
import { type Player, twoFrames } from './player';

const DRAG_STEPS = 6;

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Gives orders on the war map, with a finger or with the mouse. */
export class Commander {
  constructor(
    private readonly page: Page,
    private readonly player: Player,
    private readonly pointer: 'touch' | 'mouse' = 'touch',
  ) {}

  hex(key: string): Locator {
    return this.page.locator(`[data-hex="${key}"]`);
  }

  /** Opens a battlefield from the list of zones, travels there and reads what is shown on arrival. */
  async setOutFor(name: string): Promise<void> {
    await this.openTab('Zones');
    const section = this.page.getByRole('button', { name: 'Battlefields' });
    if ((await section.getAttribute('aria-expanded')) === 'false') await section.click();
    // By key: the next button comes up on the same spot, where a quick second tap would not count.
    await this.player.button(new RegExp(name)).press('Enter');
    await this.player.press(/^Mount the expedition|^Travel here/);
    await this.page.getByRole('grid', { name: `${name} hex map`, includeHidden: true }).waitFor();
    await this.readCards();
  }

  /** Pages through the scenes and tips that cover the map. */
  async readCards(): Promise<void> {
    while (await this.player.hasCard()) await this.page.keyboard.press('Enter', { delay: 100 });
  }

  async openTab(tab: string): Promise<void> {
    if (await this.player.button('Open menu').isVisible()) await this.player.press('Open menu');
    await this.page.locator('.rail').getByRole('button', { name: tab }).click();
  }

  async select(key: string): Promise<void> {
    await this.tap(this.hex(key));
    await this.page.locator('.tile-title', { hasText: key }).waitFor();
    // The pane scrolls to the side panel.
    await this.tap(this.hex(key), { trial: true });
  }

  /** Goes on tapping where something was, as an impatient thumb does, whatever has come up there since. */
  async tapOn(target: Locator, times = 3): Promise<void> {
    await this.tap(target, { trial: true });
    const { x, y } = await middleOf(target);
    for (let i = 0; i < times; i++) {
      await this.page.touchscreen.tap(x, y);
      await twoFrames(this.page);
      await this.page.locator('.loading-mark[data-on]').waitFor({ state: 'detached' });
    }
  }

  /** Drags a hex or a move handle onto a hex. `beforeDrop` runs while the pointer is still down. */
  async drag(source: Locator, toKey: string, beforeDrop?: () => Promise<unknown>): Promise<void> {
    await this.tap(source, { trial: true });
    const from = await middleOf(source);
    const { down, move, up } = await this.device();
    await down(from);
    const to = await middleOf(this.hex(toKey));
    for (let step = 1; step <= DRAG_STEPS; step++) {
      const part = step / DRAG_STEPS;
      await move({ x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part });
    }
    await beforeDrop?.();
    await up();
  }

  /** Rests the pointer on something until `during` is done. */
  async hold(target: Locator, during: () => Promise<unknown>): Promise<void> {
    await this.tap(target, { trial: true });
    const { down, up } = await this.device();
    await down(await middleOf(target));
    await during();
    await up();
  }

  /** A trial only waits until the target is in view and at rest. */
  private tap(target: Locator, options: { readonly trial?: boolean } = {}): Promise<void> {
    return this.pointer === 'touch' ? target.tap(options) : target.click(options);
  }

  /** Touches go through the browser's own gesture handling, so a pan would cancel a drag as on a phone. */
  private async device() {
    const { mouse } = this.page;
    if (this.pointer === 'mouse') {
      const move = ({ x, y }: Point) => mouse.move(x, y);
      return { down: (at: Point) => move(at).then(() => mouse.down()), move, up: () => mouse.up() };
    }
    const devtools = await this.page.context().newCDPSession(this.page);
    const touch = async (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) => {
      await devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
    };
    return {
      down: (at: Point) => touch('touchStart', at),
      move: (at: Point) => touch('touchMove', at),
      up: () => touch('touchEnd'),
    };
  }
}

async function middleOf(target: Locator): Promise<Point> {
  const box = await target.boundingBox();
  if (!box) throw new Error(`${target} is not on the screen.`);
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}
