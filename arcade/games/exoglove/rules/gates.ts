import { EXO_COLORS } from '../tables/colors';
import { cue, msg, poof, shake } from './feedback';
import { cellCenter, cellKey, type GridCell, NEIGHBOURS } from './floors/grid';
import type { ExoRun } from './state';

/** The crawler stops 0.8 from a door's centre, and at most one step before that. */
const DOOR_REACH = 0.85;
const NEED_KEY_GAP = 2;
const OPENING_RATE = 3.2;

/** The reach counts only towards the door, so that an approach off its middle opens it too. */
function touchedDoor(run: ExoRun): GridCell | undefined {
  for (const step of NEIGHBOURS) {
    const cx = Math.floor(run.px) + step.x;
    const cy = Math.floor(run.py) + step.y;
    const ahead = (cx + 0.5 - run.px) * step.x + (cy + 0.5 - run.py) * step.y;
    if (ahead < DOOR_REACH && run.doors.has(cellKey(cx, cy))) return { cx, cy };
  }
  return undefined;
}

/** Door cells that touch are one gate. Returns the cells removed. */
function removeGate(doors: Set<number>, { cx, cy }: GridCell): GridCell[] {
  if (!doors.delete(cellKey(cx, cy))) return [];
  return [{ cx, cy }, ...NEIGHBOURS.flatMap(({ x, y }) => removeGate(doors, { cx: cx + x, cy: cy + y }))];
}

export function handleDoors(run: ExoRun): void {
  const door = touchedDoor(run);
  if (!door) return;
  if (run.keysHeld === 0) {
    if (run.needKeyT > 0) return;
    run.needKeyT = NEED_KEY_GAP;
    msg(run, 'NEED A KEYCARD');
    cue(run, 'denied');
    return;
  }
  run.keysHeld--;
  const cells = removeGate(run.doors, door);
  run.flowKey = null;
  run.opening = { cells, t: 0 };
  for (const { cx, cy } of cells) poof(run, cellCenter(cx, cy), EXO_COLORS.door, 8);
  shake(run, 4);
  cue(run, 'unlock');
  msg(run, 'GATE OPENED');
}

export function updateOpening(run: ExoRun, dt: number): void {
  if (!run.opening) return;
  run.opening.t += OPENING_RATE * dt;
  if (run.opening.t >= 1) run.opening = null;
}
