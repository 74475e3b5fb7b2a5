import type { EntityCatalog } from '../../../Engine/host/catalogViews';
import type { ItemTemplate } from '../../../Engine/types';

/** What a tooltip reads of an entity, wherever its record comes from. */
export interface EntityFacts {
  readonly name?: string | undefined;
  readonly description?: string | undefined;
  readonly tags?: readonly string[] | undefined;
  readonly type?: string | null | undefined;
  /* abilities */
  readonly passive?: boolean | undefined;
  readonly resourceCost?: Readonly<Record<string, number>> | null | undefined;
  readonly cooldown?: number | undefined;
  /* characters */
  readonly classId?: string | undefined;
  readonly raceId?: string | null | undefined;
  readonly level?: number | undefined;
  /* zones */
  readonly zoneType?: string | null | undefined;
  readonly regionId?: string | null | undefined;
  readonly minLevel?: number | undefined;
  readonly maxLevel?: number | undefined;
  readonly lore?: string | undefined;
}

/** Something that a line of the log can name. */
export interface EntityEntry {
  /** "item", "ability", "zone", "region" or "character"; for a tag that names nothing known, as written there. */
  readonly type: string;
  readonly id: string;
  readonly name: string;
  readonly data: EntityFacts;
}

/** A party member, or as much of it as can be read. */
export interface NamedMember extends EntityFacts {
  readonly instanceId: string;
  readonly name: string;
}

/** Everything that lines can name. Where two share an id, the first one wins, and items come first. */
export function collectLogEntities(
  items?: Readonly<Record<string, ItemTemplate>> | null,
  catalog?: EntityCatalog | null,
  party?: readonly NamedMember[] | null,
): EntityEntry[] {
  const entries = (type: string, records: Readonly<Record<string, EntityFacts>> = {}) =>
    Object.entries(records).map(([id, data]) => ({ type, id, name: data.name ?? '', data }));
  return [
    ...entries('item', items ?? undefined)
      .filter(({ id }) => !id.startsWith('_'))
      .map((item) => ({ ...item, name: item.name || item.id })),
    ...entries('ability', catalog?.abilities),
    ...entries('zone', catalog?.zones),
    ...entries('region', catalog?.regions),
    ...entries('character', catalog?.mobs),
    ...(party ?? []).map((data) => ({ type: 'character', id: data.instanceId, name: data.name, data })),
  ];
}
