/** Why a zone of this kind rolls no encounters; null when it does. */
export function encounterBlockReason(zoneType: string | undefined, zoneName: string): string | null {
  switch (zoneType) {
    case 'shop':
      return `\n🏪 ${zoneName} — Use the shop or travel to another zone.`;
    case 'battlefield':
      return `\n⚔ ${zoneName} — Battlefield operations run from Zones ▸ Battlefields, not random encounters.`;
    case 'lore':
      return `\n📖 ${zoneName} — a quiet place. Whatever it had to say, it says on arrival.`;
    default:
      return null;
  }
}

export const zoneAllowsEncounters = (zoneType: string | undefined): boolean =>
  encounterBlockReason(zoneType, '') === null;
