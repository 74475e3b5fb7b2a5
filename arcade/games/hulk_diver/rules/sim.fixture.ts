import { seededRandom } from '../../../frame/random';
import type { EnemyKind } from '../tables/enemies';
import { STEP_SECONDS } from '../tables/tuning';
import { mkEnemy } from './enemies';
import type { Enemy } from './entities';
import type { HulkEvent } from './events';
import { advance, loadDeck, reset } from './sim';
import type { HulkControls, HulkRun } from './state';

export interface Inputs extends Partial<Pick<HulkControls, 'pointer' | 'pointerDown'>> {
  readonly hold?: readonly string[];
  readonly press?: readonly string[];
}

/** The diver at rest on the tile (c, r) of a deck without enemies. */
export function emptyDeck(deck: number, c: number, r = 18): HulkRun {
  const run = reset(seededRandom(1));
  loadDeck(run, deck, false);
  run.enemies = [];
  run.diver.standAt(c, r);
  play(run, 0.05);
  return run;
}

export function addEnemy(run: HulkRun, kind: EnemyKind, c: number, r = 18): Enemy {
  const enemy = mkEnemy(kind, c, r, () => 0);
  run.enemies.push(enemy);
  return enemy;
}

/** Without a pointer the diver aims level to the right. */
export function controlsOf(
  run: HulkRun,
  { hold, press, pointer, pointerDown = false }: Inputs,
): HulkControls {
  return {
    held: new Set(hold),
    pressed: new Set(press),
    pointer: pointer ?? { x: run.terrain.mapW, y: run.diver.shoulder.y },
    pointerDown,
    aimAssist: false,
  };
}

/** Plays frames of one step each and returns their events. The presses come in the first frame. */
export function play(run: HulkRun, seconds: number, inputs: Inputs = {}): readonly HulkEvent[] {
  for (let frame = 0; frame < Math.round(seconds / STEP_SECONDS); frame++) {
    advance(run, STEP_SECONDS, controlsOf(run, frame === 0 ? inputs : { ...inputs, press: [] }));
  }
  return run.events.drain();
}
