/*
 * Lets the bot play from the first sea at a fixed depth until the lap changes, in frames of the
 * length its plans need, then reads the events for five cleared seas and no hurt. The `run.t`
 * limit ends a run that gets stuck.
 */
import { expect, test } from 'vitest';
import { BOT_FRAME, SlideBot } from './bot';
import { advance, startRun } from './rules/sim';
import { startStage } from './rules/stages';

test.each([
  { depth: 1, field: { w: 390, h: 354 } },
  { depth: 6, field: { w: 390, h: 354 } },
  { depth: 6, field: { w: 360, h: 327 } },
])(
  'all five seas at depth $depth can be cleared without a death on a field $field.h px high',
  ({ depth, field }) => {
    const run = startRun(field);
    startStage(run, 0, depth);
    const bot = new SlideBot(run);
    while (run.lap === depth && run.playing && run.t < 180) advance(run, BOT_FRAME, bot.next());

    const kinds = run.events.drain().map(({ kind }) => kind);
    expect(kinds.filter((kind) => kind === 'seaCleared')).toHaveLength(5);
    expect(kinds).not.toContain('hurt');
  },
);
