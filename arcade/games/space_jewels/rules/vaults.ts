/*
 * Maps an endless vault number, counted from 0, to a layout, its plates and a display name. The
 * remainder by the table length picks the layout and the whole quotient is the depth. With eight
 * layouts, vault 17 is the second layout at depth 2, where crust has 4 hit points.
 */
import { at } from '../../../frame/lists';
import { CRUST_BASE_HP, SLAG_HP } from '../tables/tuning';
import { VAULTS, type VaultLayout } from '../tables/vaults';
import { mapCells } from './cells';
import type { PlateKind, Terrain } from './types';

const NUMERALS = ['I', 'II', 'III', 'IV', 'V', 'VI', 'VII', 'VIII', 'IX', 'X'];
const PLATE_KINDS: Readonly<Record<string, PlateKind>> = { c: 'crust', s: 'slag' };

/** Vaults never end: the layouts repeat, each lap one depth further down. */
export function vaultLayout(vault: number): VaultLayout {
  return at(VAULTS, vault % VAULTS.length);
}

function vaultDepth(vault: number): number {
  return Math.floor(vault / VAULTS.length);
}

export function plateHp(kind: PlateKind, depth: number): number {
  if (kind === 'none') return 0;
  return kind === 'crust' ? CRUST_BASE_HP + depth : SLAG_HP;
}

export function buildTerrain(vault: number): Terrain {
  const { rows } = vaultLayout(vault);
  return mapCells(({ r, c }) => {
    const kind = PLATE_KINDS[at(rows, r).charAt(c)] ?? 'none';
    return { kind, hp: plateHp(kind, vaultDepth(vault)) };
  });
}

export function plateCount(vault: number): number {
  return vaultLayout(vault).rows.join('').replace(/[^cs]/g, '').length;
}

/**
 * Depth 0 gives the bare name and depth 1 adds "II". The numerals end at depth 9 with "X", so
 * depth 10 reads "x11".
 */
export function vaultName(vault: number): string {
  const { name } = vaultLayout(vault);
  const depth = vaultDepth(vault);
  return depth === 0 ? name : `${name} ${NUMERALS[depth] ?? `x${depth + 1}`}`;
}
