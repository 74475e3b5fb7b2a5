import { Loader } from '../datalayer';
import { joinsParty } from '../reputation';
import { companyOf, loadMember } from '../services/members';
import type { Dialogue, DialogueNode, Save } from '../types';

/**
 * The line with that id, or the first after it that somebody is still there to say. The story goes on without its
 * companions, so their lines can be left out, save those that ask the player or change something.
 */
export function lineFrom(save: Save, dialogue: Dialogue, id?: string | null): DialogueNode | undefined {
  const line = dialogue.nodes.find((node) => node.id === id);
  if (!line || line.choices || line.effects || !isGone(save, line.speaker ?? '')) return line;
  return lineFrom(save, dialogue, line.next);
}

/** Whether a companion is dead, or has turned from the party and said goodbye. */
export function isGone(save: Save, companionId: string): boolean {
  const { walkouts = [], sceneQueue = [], reputation = {} } = save;
  const companion = Loader.load(`templates/companions/${companionId}`, 'companion').data;
  if (!companion) return false;
  const { factionId, benchDialogue, walkoutDialogue } = companion;
  const farewells = [benchDialogue, walkoutDialogue];
  if (sceneQueue.some(({ dialogueId }) => farewells.includes(dialogueId))) return false;
  if (walkouts.includes(companionId)) return true;
  const slot = companyOf(save).find(({ templateId }) => templateId === companionId);
  if (!slot) return false;
  const refuses = !!factionId && !joinsParty(reputation[factionId] ?? 0);
  return refuses || loadMember(slot.instanceId)?.permadead === true;
}
