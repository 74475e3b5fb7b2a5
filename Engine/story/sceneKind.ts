import type { Dialogue } from '../types';

export type SceneKind =
  | 'commune'
  | 'vendor'
  | 'turnin'
  | 'offering'
  | 'class_quest'
  | 'boss'
  | 'lore'
  | 'companion'
  | 'story'
  | 'log'
  | 'encounter';

/** How a scene presents itself. The first match decides, so a shop's tag outweighs a companion's. */
export function sceneKind({
  tags = [],
  channel = 'personal_log',
}: Pick<Dialogue, 'tags' | 'channel'>): SceneKind {
  if (channel === 'commune') return 'commune';
  if (tags.includes('shop')) return 'vendor';
  if (tags.includes('turnin')) return tags.includes('faction') ? 'turnin' : 'offering';
  for (const kind of ['class_quest', 'boss', 'lore', 'companion'] as const) {
    if (tags.includes(kind)) return kind;
  }
  if (tags.includes('story')) return channel === 'encounter' ? 'story' : 'log';
  return channel === 'encounter' ? 'encounter' : 'log';
}
