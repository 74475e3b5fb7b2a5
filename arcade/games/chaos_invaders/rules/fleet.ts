import { drawWeighted } from '../../../frame/random';
import { buildFormation, FLEET_ROWS } from '../tables/formations';
import { INVADER_DEMONS } from '../tables/kinds';
import { INVADER_TUNING as T } from '../tables/tuning';
import { launchBomb } from './bombs';
import type { InvadersField } from './field';
import { ROW_PITCH } from './geometry';
import { type InvaderDemon, isAlive, NO_CORPSE, type Point } from './pieces';

/** Where the fleet of a front's first wave begins, in cells. */
const SPAWN = { u: 1.2, v: 1.6 } as const;
/** Each later wave of the front begins this many cells lower. */
const SPAWN_DROP = 0.5;
/** The fleet turns before it comes this close to a side. */
const EDGE_PX = 8;
/** Measured from a demon's top, in cells. */
const BOMB_BAY = 0.6;
const LANDING_REACH = 0.7;

export function spawnFleet(field: InvadersField): void {
  const { def, waveInFront } = field.place;
  const rows = def.rows.slice(0, FLEET_ROWS - (field.mutator.cull ?? 0));
  field.demons = buildFormation(def.formation).flatMap(({ col, row }) => {
    const kind = rows[row];
    if (!kind) return [];
    return { col, row, kind, hp: INVADER_DEMONS[kind].hp + field.mutHp, dragging: NO_CORPSE, dragT: 0 };
  });
  field.aliveCount = field.demons.length;
  field.fleetStart = Math.max(1, field.aliveCount);
  field.fleetU = SPAWN.u;
  field.fleetV = SPAWN.v + SPAWN_DROP * (waveInFront - 1);
  field.fleetDir = 1;
  field.dreadTopV = field.fleetV + ROW_PITCH * (field.lowestRow ?? 0);
}

/** Whether the fleet, with its grid at `u`, has no room for a step in the direction `dir`. */
export function atEdge(field: InvadersField, u: number, dir: number): boolean {
  const { cell, demonW, w } = field;
  return field.demons.some((demon) => {
    const x = (u + demon.col + dir * T.stepX) * cell;
    return isAlive(demon) && (dir > 0 ? x + demonW > w - EDGE_PX : x < EDGE_PX);
  });
}

export function marchFleet(field: InvadersField, dt: number): void {
  if (field.aliveCount === 0) return;
  const { stepEvery, stepNote } = field;
  field.stepAcc += dt;
  if (field.stepAcc < stepEvery) return;
  field.stepAcc -= stepEvery;
  field.animFrame = field.animFrame === 0 ? 1 : 0;

  const notes = field.place.def.march;
  if (field.aliveCount === 1) field.cue('lastOne', stepNote, notes, stepEvery);
  else field.cue('march', stepNote, notes, stepEvery, field.dread);
  field.stepNote = (stepNote + 1) % notes.length;

  if (atEdge(field, field.fleetU, field.fleetDir)) {
    field.fleetDir = -field.fleetDir;
    field.fleetV += T.stepDrop * (field.mutator.drop ?? 1);
  } else {
    field.fleetU += T.stepX * field.fleetDir;
  }
}

export function hasLanded(field: InvadersField): boolean {
  const { lowestRow } = field;
  return lowestRow !== null && field.rowY(lowestRow) + LANDING_REACH * field.cell >= field.playerY;
}

/** The lowest living demon of each column. */
export function frontRank(field: InvadersField): InvaderDemon[] {
  const byColumn = new Map<number, InvaderDemon>();
  // The fleet is listed from the top, so the last demon set for a column is its lowest.
  for (const demon of field.aliveDemons) byColumn.set(demon.col, demon);
  return [...byColumn.values()];
}

export function dropBomb(field: InvadersField, dt: number): void {
  if (field.aliveCount === 0) return;
  field.bombTimer -= dt;
  if (field.bombTimer > 0) return;
  field.bombTimer = field.bombEvery;
  if (field.bombs.length >= field.bombMax) return;
  const bomber = drawWeighted(frontRank(field), ({ kind }) => INVADER_DEMONS[kind].bombWeight, field.rng);
  if (!bomber) return;
  const { x, y } = field.demonPos(bomber);
  launchBomb(field, x + field.demonW / 2, y + BOMB_BAY * field.cell, INVADER_DEMONS[bomber.kind].bomb);
}

/** A shot strikes a demon at a point. Returns true when it kills. */
export function hitDemon(field: InvadersField, demon: InvaderDemon, at: Point): boolean {
  const { guards, color, points } = INVADER_DEMONS[demon.kind];
  const pan = field.pan(at.x);
  if (guards && field.animFrame === 1) {
    field.fx.push({ t: 'ricochet', x: at.x, y: at.y });
    field.cue('ricochet', pan);
    return false;
  }
  field.waveHits++;
  demon.hp--;
  if (isAlive(demon)) {
    field.cue('armour', pan);
    field.shards(at, 2, color);
    return false;
  }
  killDemon(field, demon, 7);
  field.cue('kill', points, pan);
  return true;
}

export function killDemon(field: InvadersField, demon: InvaderDemon, shards: number): void {
  const { color, points } = INVADER_DEMONS[demon.kind];
  demon.hp = 0;
  demon.dragging = NO_CORPSE;
  demon.dragT = 0;
  field.aliveCount--;
  field.addScore(points);
  field.shards(field.demonCentre(demon), shards, color);
}
