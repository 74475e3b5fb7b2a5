/*
 * Checks on three screen shapes that what the player must see is in sight, by running the real
 * rules and projecting the results to pixels. One test follows a held hop against the banner, the
 * other looks into pits from their edge.
 */
import { expect, test } from 'vitest';
import type { Controls } from '../rules/controls';
import { advance, startRun } from '../rules/sim';
import { respawn, startStage } from '../rules/stages';
import { GEM } from '../tables/tuning';
import { fieldOf, Projection } from './projection';

const FRAME = 1 / 60;
const BANNER_HALF_HEIGHT = 16;
const DEEPS = 2;

const screens = [
  { name: 'a phone', w: 390, h: 612 },
  { name: 'a phone in landscape', w: 476, h: 344 },
  { name: 'a desktop', w: 1280, h: 760 },
];

test.each(screens)('on $name a held hop stays below the banner', (area) => {
  const run = startRun(fieldOf(area));
  const view = new Projection(run, area);
  const hop: Controls = { steer: 0, slide: false, hopHeld: true, hopPressed: true };
  advance(run, FRAME, hop);
  // Pixels grow downward, so the highest point is the smallest value and the search starts from
  // the bottom.
  let highest = area.h;
  while (!run.onGround) {
    highest = Math.min(highest, view.syOf(run.y - run.standH));
    advance(run, FRAME, { ...hop, hopPressed: false });
  }
  expect(highest).toBeGreaterThan(view.bannerY + BANNER_HALF_HEIGHT);
});

test.each(screens)('on $name the gems in the pits of the deeps are in sight from the edge', (area) => {
  const run = startRun(fieldOf(area));
  const view = new Projection(run, area);
  startStage(run, DEEPS, 3);
  // A gem without ground at its x hangs over a pit.
  const sunk = run.lvl.gems.filter(({ x }) => !run.groundAt(x));
  expect(sunk).toHaveLength(2);
  for (const gem of sunk) {
    // The nearest segment end left of the gem is the pit's near edge, and the respawn brings the
    // view there.
    run.checkX = Math.max(...run.lvl.segs.map(({ x1 }) => x1).filter((x1) => x1 < gem.x));
    respawn(run, false);
    expect(view.syOf(gem.y + GEM.radius)).toBeLessThan(area.h);
  }
});
