import { Loader } from '../datalayer';
import type { Dialogue, DialogueNode, Quest, Save } from '../types';
import { lineFrom } from './absence';

export const loadDialogue = (id: string): Dialogue | null =>
  Loader.load(`templates/dialogues/${id}`, 'dialogue').data;

export const loadQuest = (id: string): Quest | null => Loader.load(`templates/quests/${id}`, 'quest').data;

/** The dialogue and node at the head of the queue; null when one of them is missing. */
export function loadPendingNode(save: Save): { dialogue: Dialogue; node: DialogueNode } | null {
  const head = save.sceneQueue?.[0];
  const dialogue = head ? loadDialogue(head.dialogueId) : null;
  const node = dialogue && lineFrom(save, dialogue, head?.nodeId);
  return dialogue && node ? { dialogue, node } : null;
}
