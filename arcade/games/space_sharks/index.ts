/*
 * Describes the game to the arcade and wraps its component in a dynamic import, so that its code
 * can load separately from this entry.
 */
import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const spaceSharks: ArcadeModule = {
  id: 'space_sharks',
  title: 'Space Sharks',
  description:
    'The adorable shark card game. Build a deck, beat ever-stronger rivals — vendors sell new cards.',
  controlsHint: 'Mouse only · m mute · Esc pause',
  component: lazyPart(async () => (await import('./component')).SpaceSharks),
  scoring: 'high',
};
