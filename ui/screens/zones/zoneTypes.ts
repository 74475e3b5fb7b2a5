import { own } from '../../kit/own';
import { titleCaseId } from '../../kit/words';

const ZONE_TYPE_LABELS: Readonly<Record<string, string>> = {
  combat: 'Combat',
  shop: 'Vendor',
  dungeon: 'Dungeon',
  lore: 'Lore',
  unknown: '?',
};

/** The tag that says what kind of place a card leads to. */
export function zoneTypeLabel(type: string | undefined): string {
  return own(ZONE_TYPE_LABELS, type ?? 'unknown') ?? type ?? '';
}

/** A region is shown by its id: "ceta_canaashen" is "Ceta Canaashen". */
export function regionLabel(region: string | null | undefined): string {
  return titleCaseId(region) || 'Unknown';
}

/** The kinds of places that the zones tab lists, in its order. Shops have a tab of their own. */
export const ZONE_SECTIONS = [
  { id: 'combat', label: 'Encounter Zones', icon: 'swords', empty: 'No encounter zones within reach.' },
  { id: 'dungeon', label: 'Dungeons', icon: 'dungeon', empty: 'No dungeons on this planet.' },
  { id: 'battlefield', label: 'Battlefields', icon: 'banner', empty: 'No battlefields on this planet.' },
  { id: 'lore', label: 'Lore', icon: 'book', empty: 'No lore sites found here yet.' },
] as const;

export type ZoneSectionId = (typeof ZONE_SECTIONS)[number]['id'];
