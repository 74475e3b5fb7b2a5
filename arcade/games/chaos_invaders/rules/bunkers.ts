/*
 * Keeps the bunkers as grids of hit points, where 0 is an empty cell, whether it belongs to the
 * arch or was shot away. Bunkers are built at full strength, may be swapped for weakened copies
 * during a wave, and come back from the stash afterwards. Every swap and every hit raises
 * bunkersDirty, so code that changes cells elsewhere has to raise it too.
 */
import type { Point } from '../../../frame/maths';
import { INVADER_BOMBS } from '../tables/kinds';
import { BUNKER_GRID } from '../tables/tuning';
import { chunkHp, type InvaderBunker } from './pieces';
import type { InvadersState } from './state';

const RUBBLE_COLOR = 0x8a8aa8;
const BLAST_SHAKE = 3;

/**
 * The arch is two columns wide in the bottom two rows; with 6 rows those are rows 4 and 5.
 */
function inArch(col: number, row: number): boolean {
  return row >= BUNKER_GRID.rows - 2 && (col === 3 || col === 4);
}

function setBunkers(state: InvadersState, bunkers: InvaderBunker[]): void {
  state.bunkers = bunkers;
  state.bunkersDirty = true;
}

export function buildBunkers(state: InvadersState): void {
  const { count, cols, rows } = BUNKER_GRID;
  const hp = state.place.def.bunkerHp;
  const buildRow = (row: number) => Array.from({ length: cols }, (_, col) => (inArch(col, row) ? 0 : hp));
  const build = () => ({ cells: Array.from({ length: rows }, (_, row) => buildRow(row)) });
  // Each bunker and each call gets arrays of its own, because damageChunks edits them in place.
  const buildAll = () => Array.from({ length: count }, build);
  setBunkers(state, buildAll());
  // Those that a mutator has put aside come back after the wave.
  if (state.bunkerStash) state.bunkerStash = buildAll();
}

/** Weakens or removes the bunkers for one wave. */
export function applyBunkerMutator(state: InvadersState): void {
  const factor = state.mutator.bunkerHp;
  // Only undefined means no change; 0 is a real factor, which removes the bunkers.
  if (factor === undefined) return;
  // Living chunks keep at least 1: at a factor of 0.25 a chunk of 1 rounds to 0 and is raised to
  // 1. Empty cells stay empty, which preserves the arch.
  const weaken = (hp: number) => (hp > 0 ? Math.max(1, Math.round(hp * factor)) : 0);
  const weakened = state.bunkers.map(({ cells }) => ({ cells: cells.map((row) => row.map(weaken)) }));
  state.bunkerStash = state.bunkers;
  setBunkers(state, factor === 0 ? [] : weakened);
}

/** Undoes a bunker mutator, and with it all the damage of its wave. */
export function restoreBunkers(state: InvadersState): void {
  if (!state.bunkerStash) return;
  setBunkers(state, state.bunkerStash);
  state.bunkerStash = null;
}

/** Damages the chunk at a point and those within `radius` chunks of it. False when there is none. */
export function hitBunker(state: InvadersState, at: Point, radius = 0): boolean {
  const row = Math.floor((at.y - state.bunkerY) / state.chunkH);
  if (row < 0 || row >= BUNKER_GRID.rows) return false;
  for (const [index, bunker] of state.bunkers.entries()) {
    const col = Math.floor((at.x - state.bunkerX(index)) / state.chunkW);
    // An empty cell does not stop the point, so shots and bombs pass through the arch and through
    // holes.
    if (chunkHp(bunker, col, row) <= 0) continue;
    const destroyed = damageChunks(bunker, col, row, radius);
    state.bunkersDirty = true;
    state.waveLostChunk = true;
    if (radius > 0) announceBlast(state, at);
    else announceChip(state, at, state.bunkerIntegrity(index), destroyed > 0);
    return true;
  }
  return false;
}

/** Returns how many chunks were destroyed. */
function damageChunks({ cells }: InvaderBunker, col: number, row: number, radius: number): number {
  let destroyed = 0;
  cells.forEach((chunks, r) => {
    chunks.forEach((hp, c) => {
      // The reach is a square: radius 1 covers up to 3 by 3 chunks, and each living one loses a
      // single hit point.
      if (hp <= 0 || Math.abs(r - row) > radius || Math.abs(c - col) > radius) return;
      chunks[c] = hp - 1;
      if (hp === 1) destroyed++;
    });
  });
  return destroyed;
}

function announceBlast(state: InvadersState, at: Point): void {
  state.cue('shellBlast', state.pan(at.x));
  state.shards(at, 14, INVADER_BOMBS.shell.color);
  state.fx.push({ t: 'shake', amount: BLAST_SHAKE });
}

function announceChip(state: InvadersState, at: Point, integrity: number, destroyed: boolean): void {
  // Integrity was read after the damage, so 0 means that this hit finished the bunker.
  if (integrity === 0) {
    state.cue('bunkerGone', state.pan(at.x));
    state.shards(at, 10, RUBBLE_COLOR);
    return;
  }
  state.cue('bunkerChunk', integrity, state.pan(at.x));
  if (destroyed) state.shards(at, 3, RUBBLE_COLOR);
}
