import { EventQueue } from '../../frame/run/events';
import type { Controls } from './rules/controls';
import type { SeaLevel } from './rules/level';
import { advance } from './rules/sim';
import { SlideRun } from './rules/state';

/** The bot's plans hold for frames of this length. */
export const BOT_FRAME = 1 / 60;
/** It changes its mind no more than ten times a second. */
const FRAMES_PER_MOVE = 6;
const MAX_EXPANSIONS = 20_000;
/** It does not rely on being lifted out of a gap from deeper than this. */
const MAX_DIP = 0.05;
const WEIGHT = { missedGem: 0.5, second: 0.25 } as const;

export type Move = Omit<Controls, 'hopPressed'>;

const REST: Move = { steer: 0, slide: false, hopHeld: false };
const MOVES: readonly Move[] = [1, 0, -1].flatMap((steer) =>
  [true, false].flatMap((slide) => [false, true].map((hopHeld) => ({ steer, slide, hopHeld }))),
);

interface Branch {
  readonly run: SlideRun;
  readonly move: Move;
  readonly parent: Branch | null;
  readonly merit: number;
}

/** Searches the rules for a way through each sea, and then plays it. */
export class SlideBot {
  private plan: Move[] = [];
  private plannedFor: SeaLevel | null = null;
  private last = REST;

  constructor(private readonly run: SlideRun) {}

  /** The controls for the next frame. */
  next(): Controls {
    const { run, last } = this;
    if (!run.playing) {
      this.plannedFor = null;
      this.plan = [];
    } else if (this.plannedFor !== run.lvl) {
      this.plannedFor = run.lvl;
      this.plan = planSea(run, last);
    }
    this.last = this.plan.pop() ?? REST;
    return controlsOf(this.last, last);
  }
}

function controlsOf(move: Move, before: Move): Controls {
  return { ...move, hopPressed: move.hopHeld && !before.hopHeld };
}

/** A best-first search. Returns one move per frame, the last first; none when it finds no way. */
function planSea(start: SlideRun, move: Move): Move[] {
  const open: Branch[] = [{ run: withoutSunkGems(start), move, parent: null, merit: 0 }];
  const seen = new Set<string>();
  for (let expansions = 0; expansions < MAX_EXPANSIONS; expansions++) {
    const parent = open.pop();
    if (!parent) break;
    for (const move of MOVES) {
      const run = playMove(parent, move);
      const branch = { run, move, parent, merit: meritOf(run) };
      if (run.stageIdx !== start.stageIdx) return framesTo(branch);
      const key = keyOf(branch);
      if (isLost(run) || seen.has(key)) continue;
      seen.add(key);
      open.splice(open.findLastIndex(({ merit }) => merit < branch.merit) + 1, 0, branch);
    }
  }
  return [];
}

function withoutSunkGems(start: SlideRun): SlideRun {
  const run = copyOf(start);
  run.lvl = { ...run.lvl, gems: run.lvl.gems.filter(({ x }) => run.groundAt(x)) };
  return run;
}

function playMove(from: Branch, move: Move): SlideRun {
  const run = copyOf(from.run);
  const { lvl } = run;
  for (let frame = 0; frame < FRAMES_PER_MOVE && run.lvl === lvl; frame++) {
    advance(run, BOT_FRAME, controlsOf(move, frame === 0 ? from.move : move));
  }
  return run;
}

function copyOf(run: SlideRun): SlideRun {
  const { segs, gems, spikes } = run.lvl;
  const lvl = {
    ...run.lvl,
    segs: segs.map((seg) => (seg.frail ? { ...seg } : seg)),
    gems: gems.map((gem) => ({ ...gem })),
    spikes: spikes.map((spike) => ({ ...spike })),
  };
  return Object.assign(new SlideRun(lvl, run.field), run, { lvl, wake: [], events: new EventQueue() });
}

function missedGems({ lvl, x }: SlideRun): number {
  return lvl.gems.filter((gem) => !gem.got && gem.x < x - 0.07).length;
}

function meritOf(run: SlideRun): number {
  return run.x - WEIGHT.missedGem * missedGems(run) - WEIGHT.second * run.t;
}

function isLost(run: SlideRun): boolean {
  const { segs, gems, need } = run.lvl;
  const farSide = run.groundAt(run.x) ? undefined : segs.find(({ x0 }) => x0 > run.x);
  const dropped = farSide !== undefined && run.vy > 0 && run.y > farSide.y0 + MAX_DIP;
  return !run.playing || dropped || gems.length - missedGems(run) < need;
}

/** Branches with the same key count as one. Time tells them apart only before a vent. */
function keyOf({ run, move }: Branch): string {
  const beforeVent = run.lvl.vents.some(({ x }) => x > run.x && x < run.x + 0.5);
  const cells = [run.x / 0.04, run.y / 0.03, run.vx / 0.15, run.vy / 0.3, beforeVent ? run.t / 0.3 : 0];
  return [...cells.map(Math.round), run.sliding, move.hopHeld, run.gemsGot].join();
}

function framesTo(end: Branch): Move[] {
  const frames: Move[] = [];
  for (let branch = end; branch.parent; branch = branch.parent) {
    for (let frame = 0; frame < FRAMES_PER_MOVE; frame++) frames.push(branch.move);
  }
  return frames;
}
