import type { ItemQuality } from '../../Engine/types';

export const QUALITY_CLASSES: Readonly<Record<ItemQuality, string>> = {
  poor: 'q-poor',
  common: 'q-common',
  uncommon: 'q-uncommon',
  rare: 'q-rare',
  epic: 'q-epic',
  legendary: 'q-legendary',
};

const CLASSES = new Map<string, string>(Object.entries(QUALITY_CLASSES));

/** The class that colours an item's name; none for an unknown quality. */
export function qualityClass(quality: string | null | undefined): string | undefined {
  return CLASSES.get(quality ?? '');
}
