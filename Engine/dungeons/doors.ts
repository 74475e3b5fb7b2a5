import { own } from '../own';
import { meetsReputation } from '../reputation';
import type { ReputationRequirement, Save, ZoneTemplate } from '../types';
import { progressOf } from './run';

/**
 * The standing that keeps the party out of a zone. A dungeon lets in whoever has an open run there or has
 * cleared it, whatever the deeds inside have done to the standing.
 */
export function closedBy(
  save: Save,
  { id, requiresReputation = [] }: ZoneTemplate,
): ReputationRequirement | undefined {
  if (progressOf(save)?.zoneId === id || save.dungeonsCleared?.includes(id)) return undefined;
  return requiresReputation.find(
    (asked) => !meetsReputation(own(save.reputation ?? {}, asked.factionId) ?? 0, asked),
  );
}
