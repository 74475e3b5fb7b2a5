import { Loader } from '../datalayer';
import type { Dialogue, DialogueEffect, Save, Speaker } from '../types';
import { lineFrom } from './absence';
import { loadDialogue, loadPendingNode } from './records';
import { meetsChoiceRequirement } from './requirements';
import { type SceneKind, sceneKind } from './sceneKind';

/** The pending scene as the player sees it. */
export interface SceneView {
  readonly dialogueId: string;
  readonly channel: NonNullable<Dialogue['channel']>;
  readonly kind: SceneKind;
  readonly nodeId: string;
  readonly speaker: Pick<Speaker, 'id' | 'name' | 'accent' | 'silhouette' | 'rune'> | null;
  readonly text: string;
  /** The UI panel that the text refers to. */
  readonly hint: string | null;
  readonly choices: readonly { readonly index: number; readonly label: string; readonly locked: boolean }[];
  readonly isLast: boolean;
}

export interface SceneStep {
  readonly save: Save;
  /** The effects of this step; not applied yet. */
  readonly effects: readonly DialogueEffect[];
  readonly sceneEnded: boolean;
}

export function hasPendingScene(save: Save): boolean {
  return (save.sceneQueue?.length ?? 0) > 0;
}

/** Queues an unseen scene; `force` also queues a seen one. A scene is never queued twice. */
export function enqueueScene(save: Save, dialogueId: string, { force = false } = {}): Save {
  const first = loadDialogue(dialogueId)?.nodes[0];
  const queue = save.sceneQueue ?? [];
  if (!first || queue.some((entry) => entry.dialogueId === dialogueId)) return save;
  if (!force && save.seenScenes?.includes(dialogueId)) return save;
  return { ...save, sceneQueue: [...queue, { dialogueId, nodeId: first.id }] };
}

export function resolvePendingScene(save: Save): SceneView | null {
  const pending = loadPendingNode(save);
  if (!pending) return null;
  const { dialogue, node } = pending;
  const choices = node.choices ?? [];
  return {
    dialogueId: dialogue.id,
    channel: dialogue.channel ?? 'personal_log',
    kind: sceneKind(dialogue),
    nodeId: node.id,
    speaker: speakerOf(node.speaker),
    text: node.text ?? '',
    hint: node.hint ?? null,
    choices: choices.map(({ label, requires }, index) => ({
      index,
      label,
      locked: !meetsChoiceRequirement(save, requires),
    })),
    isLast: choices.length === 0 && !lineFrom(save, dialogue, node.next),
  };
}

function speakerOf(speakerId?: string | null): SceneView['speaker'] {
  const speaker = speakerId ? Loader.load(`templates/speakers/${speakerId}`, 'speaker').data : null;
  if (!speaker) return null;
  const { id, name, accent, silhouette, rune } = speaker;
  return { id, name, accent, silhouette, rune };
}

/** What a scene does only the first time it is played: a boss scene comes again with every try. */
const PAID_ONCE: readonly DialogueEffect['type'][] = ['adjustReputation', 'giveReward'];

/** Moves past the current node; on a node with choices by the chosen one, else by the first. */
export function advanceScene(save: Save, choice?: number | null): SceneStep {
  const [head, ...waiting] = save.sceneQueue ?? [];
  if (!head) return { save, effects: [], sceneEnded: false };
  const pending = loadPendingNode(save);
  // A scene whose dialogue is missing must not block the queue.
  if (!pending) return { save: { ...save, sceneQueue: waiting }, effects: [], sceneEnded: true };

  const { dialogue, node } = pending;
  const taken = node.choices?.[choice ?? 0] ?? node.choices?.[0];
  if (taken && !meetsChoiceRequirement(save, taken.requires)) return { save, effects: [], sceneEnded: false };
  const { next: nextId, effects: all = [] } = taken ?? node;
  const isReplay = save.seenScenes?.includes(head.dialogueId);
  const effects = isReplay ? all.filter(({ type }) => !PAID_ONCE.includes(type)) : all;
  const next = lineFrom(save, dialogue, nextId);
  if (next) {
    const sceneQueue = [{ ...head, nodeId: next.id }, ...waiting];
    return { save: { ...save, sceneQueue }, effects, sceneEnded: false };
  }
  const seen = save.seenScenes ?? [];
  const seenScenes = seen.includes(head.dialogueId) ? seen : [...seen, head.dialogueId];
  return { save: { ...save, sceneQueue: waiting, seenScenes }, effects, sceneEnded: true };
}
