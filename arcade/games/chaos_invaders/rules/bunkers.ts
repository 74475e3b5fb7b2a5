import { INVADER_BOMBS } from '../tables/kinds';
import { BUNKER_GRID } from '../tables/tuning';
import type { InvadersField } from './field';
import { chunkHp, type InvaderBunker, type Point } from './pieces';

const RUBBLE_COLOR = 0x8a8aa8;
const BLAST_SHAKE = 3;

function inArch(col: number, row: number): boolean {
  return row >= BUNKER_GRID.rows - 2 && (col === 3 || col === 4);
}

function setBunkers(field: InvadersField, bunkers: InvaderBunker[]): void {
  field.bunkers = bunkers;
  field.bunkersDirty = true;
}

export function buildBunkers(field: InvadersField): void {
  const { count, cols, rows } = BUNKER_GRID;
  const hp = field.place.def.bunkerHp;
  const buildRow = (row: number) => Array.from({ length: cols }, (_, col) => (inArch(col, row) ? 0 : hp));
  const build = () => ({ cells: Array.from({ length: rows }, (_, row) => buildRow(row)) });
  setBunkers(field, Array.from({ length: count }, build));
}

/** Weakens or removes the bunkers for one wave. */
export function applyBunkerMutator(field: InvadersField): void {
  const factor = field.mutator.bunkerHp;
  if (factor === undefined) return;
  const weaken = (hp: number) => (hp > 0 ? Math.max(1, Math.round(hp * factor)) : 0);
  const weakened = field.bunkers.map(({ cells }) => ({ cells: cells.map((row) => row.map(weaken)) }));
  field.bunkerStash = field.bunkers;
  setBunkers(field, factor === 0 ? [] : weakened);
}

/** Undoes a bunker mutator, and with it all the damage of its wave. */
export function restoreBunkers(field: InvadersField): void {
  if (!field.bunkerStash) return;
  setBunkers(field, field.bunkerStash);
  field.bunkerStash = null;
}

/** Damages the chunk at a point and those within `radius` chunks of it. False when there is none. */
export function hitBunker(field: InvadersField, at: Point, radius = 0): boolean {
  const row = Math.floor((at.y - field.bunkerY) / field.chunkH);
  if (row < 0 || row >= BUNKER_GRID.rows) return false;
  for (const [index, bunker] of field.bunkers.entries()) {
    const col = Math.floor((at.x - field.bunkerX(index)) / field.chunkW);
    if (chunkHp(bunker, col, row) <= 0) continue;
    const destroyed = damageChunks(bunker, col, row, radius);
    field.bunkersDirty = true;
    field.waveLostChunk = true;
    if (radius > 0) announceBlast(field, at);
    else announceChip(field, at, field.bunkerIntegrity(index), destroyed > 0);
    return true;
  }
  return false;
}

/** Returns how many chunks were destroyed. */
function damageChunks({ cells }: InvaderBunker, col: number, row: number, radius: number): number {
  let destroyed = 0;
  cells.forEach((chunks, r) => {
    chunks.forEach((hp, c) => {
      if (hp <= 0 || Math.abs(r - row) > radius || Math.abs(c - col) > radius) return;
      chunks[c] = hp - 1;
      if (hp === 1) destroyed++;
    });
  });
  return destroyed;
}

function announceBlast(field: InvadersField, at: Point): void {
  field.cue('shellBlast', field.pan(at.x));
  field.shards(at, 14, INVADER_BOMBS.shell.color);
  field.fx.push({ t: 'shake', amount: BLAST_SHAKE });
}

function announceChip(field: InvadersField, at: Point, integrity: number, destroyed: boolean): void {
  if (integrity === 0) {
    field.cue('bunkerGone', field.pan(at.x));
    field.shards(at, 10, RUBBLE_COLOR);
    return;
  }
  field.cue('bunkerChunk', integrity, field.pan(at.x));
  if (destroyed) field.shards(at, 3, RUBBLE_COLOR);
}
