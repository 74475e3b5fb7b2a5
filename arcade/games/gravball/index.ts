/*
 * Describes Gravball to the arcade and imports its component dynamically, so the game's own code
 * is loaded only when `lazyPart` calls for it.
 */
import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const gravball: ArcadeModule = {
  id: 'gravball',
  title: 'Gravball',
  description: 'Volley a gravium shard past the house field — the well at center-court bends every rally.',
  controlsHint: '▲▼ / W S move · ◄► press up · SPACE catch · M mute · Esc pause',
  component: lazyPart(async () => (await import('./component')).GravballComponent),
  scoring: 'high',
};
