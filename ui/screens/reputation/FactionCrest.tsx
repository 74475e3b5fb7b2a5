/*
 * Draws the small emblem beside a faction: a portrait for a god that has one, otherwise the
 * initials of the name in a colour chosen by tag.
 */
import type { CSSProperties } from 'react';
import type { Faction } from '../../../Engine/types';
import { own } from '../../kit/own';
import { Bust, type PortraitSpec } from '../../kit/portraits';

/** The living gods have portraits. */
const GOD_CRESTS: Readonly<Record<string, PortraitSpec>> = {
  alaaga: { species: 'god_alaaga', accent: '#e0c060' },
  ceta_canaashen: { species: 'god_cetacanaashen', accent: '#6ab0e0' },
  liquimetal_god: { species: 'god_liquimetal', accent: '#9fd0d8' },
  trael: { species: 'god_trael', accent: '#e0b24a' },
  bukaga: { species: 'god_bukaga', accent: '#8fd86a' },
  caelith: { species: 'god_caelith', accent: '#b98fe0' },
};

/** The first of these tags that a faction has colours its monogram. */
const CREST_TAGS = ['criminal', 'rath', 'lodestone', 'core'];

export interface FactionCrestProps {
  readonly factionId: string;
  readonly faction: Pick<Faction, 'name' | 'tags'> | undefined;
  readonly isGod: boolean;
}

export function FactionCrest({ factionId, faction, isGod }: FactionCrestProps) {
  // Both conditions must hold. A god without an entry in the table gets a monogram, and so does a
  // faction whose id is listed but which is not marked as a god.
  const god = isGod ? own(GOD_CRESTS, factionId) : undefined;
  if (god) return <Bust {...god} size={34} />;
  // The order of `CREST_TAGS` decides, not that of the faction's own tags: one tagged "core" and
  // "rath" is coloured as "rath". Without a match the crest is gold.
  const tag = CREST_TAGS.find((word) => faction?.tags?.includes(word));
  const style: CSSProperties = { color: tag ? `var(--crest-${tag})` : 'var(--gold)' };
  return (
    <span className="face-letter crest" style={style} aria-hidden="true">
      {monogram(faction?.name ?? factionId)}
    </span>
  );
}

/** "The Nythox Civilization" is NC. */
export function monogram(name: string): string {
  // The article is removed only when a space follows it, so a faction called just "The" keeps its
  // T. An empty name gives an empty monogram.
  const words = name.replace(/^the\s+/i, '').split(/\s+/);
  return words
    .slice(0, 2)
    .map((word) => word.charAt(0))
    .join('')
    .toUpperCase();
}
