import mobsTable from '../../../Data/mobs.json';
import type { MobTemplate } from '../../../Engine/types';
import { own } from '../../kit/own';
import type { TooltipEntry } from '../../kit/tips';
import { idWords, titleCaseId } from '../../kit/words';

type Mob = Pick<MobTemplate, 'name'> & {
  readonly type?: string;
  readonly level?: number;
  readonly description?: string;
};

export const NAMED_MOBS: Readonly<Record<string, Mob>> = Object.fromEntries(
  Object.entries<Mob>(mobsTable.mobs).filter(([, mob]) => mob.name),
);

export const MOB_NAMES: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(NAMED_MOBS).map(([id, { name }]) => [id, name]),
);

export type Counts = Readonly<Record<string, number>>;

export interface CollectionRow {
  readonly id: string;
  readonly name: string;
  readonly count: number;
}

/** The highest count first; equal counts stay in the order of the save. */
export function collectionRows(counts: Counts, nameOf: (id: string) => string | undefined): CollectionRow[] {
  return Object.entries(counts)
    .map(([id, count]) => ({ id, count, name: nameOf(id) || idWords(id) }))
    .toSorted((a, b) => b.count - a.count);
}

export function creatureTooltipEntry(mobId: string, name: string, rankNote?: string): TooltipEntry {
  const { type, level, description } = own(NAMED_MOBS, mobId) ?? {};
  return {
    name,
    kindLabel: 'Creature',
    lines: [...(type ? [titleCaseId(type)] : []), ...(level ? [`Level ${level}`] : [])],
    desc: description || null,
    rankNote,
  };
}
