/*
 * Stages the game for demos. The bot's decisions are sent as key taps, while the moments write
 * straight into the simulation to jump to a sector or place hazards. Most flights go through
 * `fly`, which keeps the player alive. Moments that use a plain `wait` go without that protection.
 */
import { type DemoRun, defineDemo } from '../../frame/demo';
import { retain } from '../../frame/lists';
import { clamp } from '../../frame/maths';
import { botInput } from './bot';
import { FloppyCetaScene } from './game';
import { advanceSector } from './rules/course';
import type { CetaWorld } from './rules/sim';
import { PILLARS_PER_SECTOR } from './tables';

/**
 * An index that counts from 0, like all those passed to `enterSector`.
 */
const THE_LONG_DARK = 7;

function enterSector(sim: CetaWorld, index: number): void {
  sim.pillars = index * PILLARS_PER_SECTOR;
  // The score is only ever raised: after 20 pillars it is at least 60.
  sim.score = Math.max(sim.score, 3 * sim.pillars);
  advanceSector(sim);
}

/** The scripted player dodges no rocks and misses some gaps, and a moment must not end in its death. */
function protect(sim: CetaWorld): void {
  const { playerX, y, r } = sim;
  // Only rocks are removed. One from `meetRock` starts about 0.23 away, and survives only while
  // that is more than `4 * r`.
  retain(
    sim.hazards,
    (hazard) => hazard.type !== 'drifter' || Math.hypot(hazard.x - playerX, hazard.y - y) > 4 * r,
  );
  const pillar = sim.nearestPillar;
  // Moves the player into the gap when a pillar is close. With `gapY` 0.5, `gapH` 0.27 and `r`
  // 0.03, `y` is held between 0.551 and 0.74.
  if (pillar && pillar.x < playerX + 2 * r)
    sim.y = clamp(y, pillar.gapY + 1.7 * r, pillar.gapY + pillar.gapH - r);
}

function fly(sim: CetaWorld, { play }: DemoRun, seconds: number, until?: () => boolean): void {
  play(seconds, () => {
    protect(sim);
    return until?.() ?? false;
  });
}

/** Flies into a sector until its banner is gone and a pillar is close. */
function visit(sim: CetaWorld, run: DemoRun, index: number): void {
  enterSector(sim, index);
  fly(sim, run, 5);
  // Stops with the pillar about 0.3 ahead. Without a pillar the test cannot pass, and the time
  // limit ends the flight.
  fly(sim, run, 3, () => Math.abs((sim.nearestPillar?.x ?? 0) - sim.playerX - 0.3) < 0.02);
}

/** Puts a rock ahead and fills the song meter, so that the scripted player sings it apart. */
function meetRock(sim: CetaWorld): void {
  sim.song = 1;
  sim.hazards.push({
    type: 'drifter',
    x: sim.playerX + 0.16,
    y: sim.y - 0.16,
    vy: 0,
    r: 0.045,
    seed: 1,
    warned: false,
  });
}

export const demos = {
  floppy_ceta: defineDemo(FloppyCetaScene, {
    play({ sim, input }) {
      const { flap, pulse } = botInput(sim);
      if (flap) input.tap('space');
      if (pulse) input.tap('s');
    },
    moments: {
      start: (_game, { wait }) => wait(1),
      early: ({ sim }, run) => visit(sim, run, 0),
      wake: ({ sim }, run) => visit(sim, run, 4),
      nursery({ sim, input }, run) {
        visit(sim, run, 13);
        sim.song = 1;
        // Setting `song` directly raises no event, so the one for a full meter is added by hand.
        sim.events.push({ kind: 'song_full' });
        input.keyDown('space');
        run.wait(0.45);
      },
      heaviest({ sim }, run) {
        // Starts one sector early, so that the change into the dark is seen.
        visit(sim, run, THE_LONG_DARK - 1);
        enterSector(sim, THE_LONG_DARK);
        fly(sim, run, 0.3);
        meetRock(sim);
        fly(sim, run, 0.35);
      },
      death({ sim }, run) {
        visit(sim, run, THE_LONG_DARK);
        // Unprotected on purpose, since this moment needs the death.
        run.wait(3, () => sim.deathT > 0.15);
      },
      thumbnail({ sim }, run) {
        visit(sim, run, 1);
        const { playerX } = sim;
        const pillar = { type: 'pillar', gapH: 0.27, scored: false, minClear: 1, hull: false } as const;
        sim.hazards.length = 0;
        // The nearer pillar goes first, because the bot steers by the first unscored one in the
        // list.
        sim.hazards.push(
          { ...pillar, x: playerX + 0.3, gapY: 0.5, seed: 1 },
          { type: 'mote', x: playerX + 0.55, y: 0.6, taken: false, phase: 0 },
          { ...pillar, x: playerX + 0.74, gapY: 0.44, seed: 2 },
        );
        Object.assign(sim, { y: 0.7, vy: -0.5 });
        meetRock(sim);
        fly(sim, run, 0.16);
      },
    },
    sustain({ sim }, frame) {
      protect(sim);
      if (frame % 60 !== 0) return;
      // Switches between two neighbouring sectors every 60 frames, so the load never settles.
      enterSector(sim, sim.sectorIndex === THE_LONG_DARK ? THE_LONG_DARK - 1 : THE_LONG_DARK);
      meetRock(sim);
    },
    crop: [0.14, 0.34, 0.64],
  }),
};
