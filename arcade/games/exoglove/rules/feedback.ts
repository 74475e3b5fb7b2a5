import type { Point } from '../../../frame/maths';
import { EXO_TUNING as T } from '../tables/tuning';
import type { PitchedCue, PlacedCue, PlainCue } from './events';
import type { ExoRun } from './state';

/** How the rules tell the player what happened. */

export function msg({ msgs }: ExoRun, text: string): void {
  const [newest] = msgs;
  if (newest?.text === text) {
    newest.t = T.msgTime;
    return;
  }
  msgs.unshift({ text, t: T.msgTime });
  msgs.splice(T.maxMsgs);
}

export function cue(run: ExoRun, name: PlainCue): void {
  run.events.push({ kind: 'cue', cue: name });
}

export function cueAt(run: ExoRun, name: PlacedCue, { x, y }: Point): void {
  run.events.push({ kind: 'placedCue', cue: name, x, y });
}

export function pitchedCue(run: ExoRun, name: PitchedCue, value: number): void {
  run.events.push({ kind: 'pitchedCue', cue: name, value });
}

export function shake(run: ExoRun, magnitude: number): void {
  run.events.push({ kind: 'shake', magnitude });
}

export function pop(run: ExoRun, { x, y }: Point, text: string, color: number, size = 13): void {
  run.events.push({ kind: 'popup', x, y, text, color, size });
}

export function popAboveCrawler(run: ExoRun, text: string, color: number, size?: number): void {
  pop(run, { x: run.px, y: run.py - 0.9 }, text, color, size);
}

export function poof(run: ExoRun, { x, y }: Point, color: number, count = 6, speed = 2.14): void {
  run.events.push({ kind: 'particles', x, y, color, count, speed, angle: null });
}

export function spray(
  run: ExoRun,
  { x, y }: Point,
  color: number,
  angle: number,
  count = 5,
  speed = 3,
): void {
  run.events.push({ kind: 'particles', x, y, color, count, speed, angle });
}

export function addDecal({ decals }: ExoRun, { x, y }: Point, color: number, r: number): void {
  decals.push({ x, y, color, r });
  if (decals.length > T.decalMax) decals.shift();
}
