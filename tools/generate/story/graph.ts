import type { Dialogue, DialogueEffect, DialogueNode } from '../../../Engine/types';

/** One spoken line. Lines without a name of their own are numbered in playing order. */
export interface Line extends Omit<DialogueNode, 'id'> {
  readonly id?: string;
}

/** Lines of one speaker: `const gralor = voice('gralor')`, then `gralor('I break this door now.')`. */
export const voice =
  (speaker: string) =>
  (text: string, more: Omit<Line, 'speaker' | 'text'> = {}): Line => ({ speaker, text, ...more });

export const viza = voice('vuza_riruvi');
export const narrator = voice('narrator');
export const gralor = voice('gralor');
export const ondura = voice('ondura');

function nodesOf(lines: readonly Line[]): DialogueNode[] {
  let numbered = 0;
  const ids = lines.map(({ id }) => {
    if (id) return id;
    numbered += 1;
    return `n${numbered}`;
  });
  return lines.map(({ id: _, next, choices, ...line }, i) => ({
    id: ids[i] ?? '',
    ...line,
    // A line that says nothing else leads to the one below it.
    ...(choices ? { choices } : { next: next === undefined ? (ids[i + 1] ?? null) : next }),
  }));
}

const scene =
  (channel: Dialogue['channel']) =>
  (id: string, tags: readonly string[], ...lines: readonly Line[]): Dialogue => ({
    id: `dlg_${id}`,
    _version: 1,
    channel,
    tags,
    nodes: nodesOf(lines),
  });

/** A scene with somebody whom the party meets. */
export const meeting = scene('encounter');
/** An entry in the player character's own log. */
export const log = scene('personal_log');
/** A message from somebody who is no longer there. */
export const commune = scene('commune');

export const flag = (name: string): DialogueEffect => ({ type: 'setFlag', flag: name });
export const unflag = (name: string): DialogueEffect => ({ type: 'setFlag', flag: name, value: false });
export const fight = (enemyId: string): DialogueEffect => ({ type: 'startCombat', enemyId });
export const assign = (questId: string): DialogueEffect => ({ type: 'assignQuest', questId });
export const complete = (questId: string): DialogueEffect => ({ type: 'completeQuest', questId });
export const pay = (currency: number): DialogueEffect => ({ type: 'giveReward', currency });
export const afterwards = (id: string): DialogueEffect => ({
  type: 'queueScene',
  dialogueId: `dlg_${id}`,
  force: true,
});

/** The companion joins. The flag tells partners and later scenes who has been asked along. */
export const recruit = (companionId: string): DialogueEffect[] => [
  { type: 'recruitCompanion', companionId },
  flag(`${companionId}_recruited`),
];

export const standing = (amounts: Readonly<Record<string, number>>): DialogueEffect => ({
  type: 'adjustReputation',
  changes: Object.entries(amounts).map(([factionId, amount]) => ({ factionId, amount })),
});
