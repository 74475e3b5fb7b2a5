import { type DemoRun, defineDemo } from '../../frame/demo';
import { HulkBot } from './bot';
import { HulkDiverGame } from './game';
import { die } from './rules/outcome';
import { loadDeck } from './rules/sim';
import type { HulkRun } from './rules/state';
import { KEYS } from './tables/tuning';
import { isBlinkedOut } from './view/diver';

const LONGEST_DIVE = 90;

const bots = new WeakMap<HulkRun, HulkBot | 'off'>();

function play({ run, input, pointer, renderer }: HulkDiverGame): void {
  const bot = bots.get(run) ?? new HulkBot(run);
  bots.set(run, bot);
  if (bot === 'off') return;
  const controls = bot.next();
  for (const key of Object.values(KEYS).flat()) input.hold(key, controls.held.has(key));
  pointer.position = renderer.camera.toScreen(controls.pointer);
  if (controls.pointerDown) pointer.tap(pointer.position);
}

/** The bot plays until `reached` holds. */
function playUntil(reached: (run: HulkRun) => boolean) {
  return ({ run }: HulkDiverGame, demo: DemoRun) => demo.play(LONGEST_DIVE, () => reached(run));
}

/** Puts the diver before the enraged guardian. The bot knows only its route, so it stays out of this. */
function enterChamber({ run, pointer, renderer }: HulkDiverGame, demo: DemoRun): void {
  bots.set(run, 'off');
  loadDeck(run, 1, false);
  Object.assign(run, { hasRoll: true, hasBomb: true, salvage: 7, kills: 10, elapsed: 62, banner: '' });
  for (const block of run.terrain.breakables) block.hp = 0;
  for (const enemy of run.enemies) if (enemy.kind === 'guardian') enemy.hp = 10;
  run.diver.standAt(37, 18);
  run.diver.iframe = 2;
  demo.wait(1.5);
  pointer.position = renderer.camera.toScreen({ x: 39.4, y: 14.8 });
}

/** An invulnerable diver is missing from every other screenshot. */
function endBlink({ run }: HulkDiverGame, demo: DemoRun): void {
  demo.wait(0.1, () => !isBlinkedOut(run));
}

/** A fan and a bomb blast, again and again, at the last point of energy. */
function sustain({ run }: HulkDiverGame, frame: number): void {
  run.energy = 1;
  run.diver.iframe = 1;
  if (frame % 20 !== 0) return;
  run.bombs.push({ x: 40.5, y: 18.5, t: 0.1 });
  for (const enemy of run.enemies) {
    if (enemy.kind === 'guardian') Object.assign(enemy, { mode: 'fan', warn: 0.15 });
  }
}

const demo = defineDemo(HulkDiverGame, {
  play,
  sustain,
  moments: {
    start: (_, { wait }) => wait(0.2),
    ledges: playUntil((run) => run.hasRoll && run.diver.vy < -6),
    turret: playUntil((run) => run.diver.px > 23.5),
    gate: playUntil((run) => run.diver.rolled && run.diver.px > 30),
    hatch: playUntil((run) => run.diver.px > 39),
    plate: playUntil((run) => run.bombs.length > 1),
    shielded: playUntil((run) => run.deckIndex === 1 && run.diver.px > 27),
    core: playUntil((run) => run.salvage === 8),
    won(game, demo) {
      playUntil((run) => run.won)(game, demo);
      demo.wait(0.3);
    },
    lost({ run }, { play, wait }) {
      play(12);
      run.energy = 0;
      die(run);
      wait(0.2);
    },
    heaviest(game, demo) {
      enterChamber(game, demo);
      sustain(game, 0);
      demo.wait(0.25);
      endBlink(game, demo);
    },
    // The diver fires at the guardian from the doorway while its fan spreads.
    thumbnail(game, demo) {
      const { run, input } = game;
      enterChamber(game, demo);
      run.enemies = run.enemies.filter(({ kind, x }) => kind === 'guardian' || (kind === 'flyer' && x < 36));
      for (const enemy of run.enemies) {
        if (enemy.kind === 'guardian')
          Object.assign(enemy, { x: 38.4, phase: -0.6, mode: 'fan', warn: 0.01 });
      }
      demo.wait(0.17);
      input.keyDown('f');
      demo.wait(0.04);
      endBlink(game, demo);
    },
  },
  crop: [0.36, 0.065, 0.64],
});

export const demos = { hulk_diver: demo };
