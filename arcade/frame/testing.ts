import { describe, expect, test } from 'vitest';
import { type RandomSource, seededRandom } from './random';

export interface RulesUnderTest<Sim extends object, Event> {
  start(random: RandomSource): Sim;
  /** Plays one frame and returns its events. Play so that the run is lost before `maxFrames`. */
  step(sim: Sim, frame: number): readonly Event[];
  isGameOver(event: Event): boolean;
  /** Ten minutes at 60 frames a second when absent. */
  readonly maxFrames?: number;
  /** Names of fields in which Infinity means "without end". */
  readonly endless?: readonly string[];
}

const FRAMES_AFTER_GAME_OVER = 300;
const FRAMES_BETWEEN_CHECKS = 120;

/** What holds for the rules of every game. */
export function describeRules<Sim extends object, Event>(name: string, rules: RulesUnderTest<Sim, Event>) {
  describe(name, () => {
    test('the same seed gives the same run', () => {
      expect(playRun(rules, 7).events).toEqual(playRun(rules, 7).events);
    });

    test.each([1, 2])('with seed %i numbers stay finite and game over comes once', (seed) => {
      const { events, notFinite } = playRun(rules, seed);
      expect(notFinite).toEqual([]);
      expect(events.filter(({ isGameOver }) => isGameOver)).toHaveLength(1);
    });
  });
}

function playRun<Sim extends object, Event>(rules: RulesUnderTest<Sim, Event>, seed: number) {
  const sim = rules.start(seededRandom(seed));
  const events: { frame: number; event: string; isGameOver: boolean }[] = [];
  const notFinite = new Set<string>();
  let lastFrame = rules.maxFrames ?? 36_000;
  for (let frame = 0; frame <= lastFrame; frame++) {
    for (const event of rules.step(sim, frame)) {
      const isGameOver = rules.isGameOver(event);
      if (isGameOver) lastFrame = Math.min(lastFrame, frame + FRAMES_AFTER_GAME_OVER);
      events.push({ frame, event: JSON.stringify(event), isGameOver });
      findNotFinite(event, 'event', notFinite);
    }
    if (frame % FRAMES_BETWEEN_CHECKS === 0 || frame === lastFrame) findNotFinite(sim, 'sim', notFinite);
  }
  const isEndless = (found: string) => rules.endless?.some((field) => found.endsWith(`.${field} = Infinity`));
  return { events, notFinite: [...notFinite].filter((found) => !isEndless(found)) };
}

/** Adds the path of every NaN or infinity inside `value` to `found`. */
function findNotFinite(value: unknown, path: string, found: Set<string>, seen = new Set<object>()): void {
  if (typeof value === 'number' && !Number.isFinite(value)) found.add(`${path} = ${value}`);
  if (typeof value !== 'object' || value === null || seen.has(value)) return;
  seen.add(value);
  const members = value instanceof Map ? value : Object.entries(value);
  for (const [key, member] of members) findNotFinite(member, `${path}.${key}`, found, seen);
}
