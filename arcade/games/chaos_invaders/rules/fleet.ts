import type { Point } from '../../../frame/maths';
import { drawWeighted } from '../../../frame/random';
import { buildFormation, FLEET_ROWS } from '../tables/formations';
import { INVADER_DEMONS } from '../tables/kinds';
import { INVADER_TUNING as T } from '../tables/tuning';
import { launchBomb } from './bombs';
import { ROW_PITCH } from './geometry';
import { type InvaderDemon, isAlive, NO_CORPSE } from './pieces';
import type { InvadersState } from './state';

/** Where the fleet of a front's first wave begins, in cells. */
const SPAWN = { u: 1.2, v: 1.6 } as const;
/** Each later wave of the front begins this many cells lower. */
const SPAWN_DROP = 0.5;
/** The fleet turns before it comes this close to a side. */
const EDGE_PX = 8;
/** Measured from a demon's top, in cells. */
const BOMB_BAY = 0.6;
const LANDING_REACH = 0.7;

export function spawnFleet(state: InvadersState): void {
  const { def, waveInFront } = state.place;
  const rows = def.rows.slice(0, FLEET_ROWS - (state.mutator.cull ?? 0));
  state.demons = buildFormation(def.formation).flatMap(({ col, row }) => {
    const kind = rows[row];
    if (!kind) return [];
    return { col, row, kind, hp: INVADER_DEMONS[kind].hp + state.mutHp, dragging: NO_CORPSE, dragT: 0 };
  });
  state.aliveCount = state.demons.length;
  state.fleetStart = Math.max(1, state.aliveCount);
  state.fleetU = SPAWN.u;
  state.fleetV = SPAWN.v + SPAWN_DROP * (waveInFront - 1);
  state.fleetDir = 1;
  state.dreadTopV = state.fleetV + ROW_PITCH * (state.lowestRow ?? 0);
}

/** Whether the fleet, with its grid at `u`, has no room for a step in the direction `dir`. */
export function atEdge(state: InvadersState, u: number, dir: number): boolean {
  const { cell, demonW, w } = state;
  return state.demons.some((demon) => {
    const x = (u + demon.col + dir * T.stepX) * cell;
    return isAlive(demon) && (dir > 0 ? x + demonW > w - EDGE_PX : x < EDGE_PX);
  });
}

export function marchFleet(state: InvadersState, dt: number): void {
  if (state.aliveCount === 0) return;
  const { stepEvery, stepNote } = state;
  state.stepAcc += dt;
  if (state.stepAcc < stepEvery) return;
  state.stepAcc -= stepEvery;
  state.animFrame = state.animFrame === 0 ? 1 : 0;

  const notes = state.place.def.march;
  if (state.aliveCount === 1) state.cue('lastOne', stepNote, notes, stepEvery);
  else state.cue('march', stepNote, notes, stepEvery, state.dread);
  state.stepNote = (stepNote + 1) % notes.length;

  if (atEdge(state, state.fleetU, state.fleetDir)) {
    state.fleetDir = -state.fleetDir;
    state.fleetV += T.stepDrop * (state.mutator.drop ?? 1);
  } else {
    state.fleetU += T.stepX * state.fleetDir;
  }
}

export function hasLanded(state: InvadersState): boolean {
  const { lowestRow } = state;
  return lowestRow !== null && state.rowY(lowestRow) + LANDING_REACH * state.cell >= state.playerY;
}

/** The lowest living demon of each column. */
export function frontRank(state: InvadersState): InvaderDemon[] {
  const byColumn = new Map<number, InvaderDemon>();
  // The fleet is listed from the top, so the last demon set for a column is its lowest.
  for (const demon of state.aliveDemons) byColumn.set(demon.col, demon);
  return [...byColumn.values()];
}

export function dropBomb(state: InvadersState, dt: number): void {
  if (state.aliveCount === 0) return;
  state.bombTimer -= dt;
  if (state.bombTimer > 0) return;
  state.bombTimer = state.bombEvery;
  if (state.bombs.length >= state.bombMax) return;
  const bomber = drawWeighted(frontRank(state), ({ kind }) => INVADER_DEMONS[kind].bombWeight, state.rng);
  if (!bomber) return;
  const { x, y } = state.demonPos(bomber);
  launchBomb(state, x + state.demonW / 2, y + BOMB_BAY * state.cell, INVADER_DEMONS[bomber.kind].bomb);
}

/** A shot strikes a demon at a point. Returns true when it kills. */
export function hitDemon(state: InvadersState, demon: InvaderDemon, at: Point): boolean {
  const { guards, color, points } = INVADER_DEMONS[demon.kind];
  const pan = state.pan(at.x);
  if (guards && state.animFrame === 1) {
    state.fx.push({ t: 'ricochet', x: at.x, y: at.y });
    state.cue('ricochet', pan);
    return false;
  }
  state.waveHits++;
  demon.hp--;
  if (isAlive(demon)) {
    state.cue('armour', pan);
    state.shards(at, 2, color);
    return false;
  }
  killDemon(state, demon, 7);
  state.cue('kill', points, pan);
  return true;
}

export function killDemon(state: InvadersState, demon: InvaderDemon, shards: number): void {
  const { color, points } = INVADER_DEMONS[demon.kind];
  demon.hp = 0;
  demon.dragging = NO_CORPSE;
  demon.dragT = 0;
  state.aliveCount--;
  state.addScore(points);
  state.shards(state.demonCentre(demon), shards, color);
}
