/*
 * Describes the game to the arcade. The scene sits behind a dynamic import, so reading this entry
 * does not load the game's code.
 */
import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const spaceJewels: ArcadeModule = {
  id: 'space_jewels',
  title: 'Space Jewels',
  description:
    'Match 3+. Runs of 4 leave a lance, 5 a nova. Fire two specials together for a combo, crack the vault to descend.',
  controlsHint: 'Swipe or click two gems · arrows + space · m mute · Esc pause',
  component: lazyPart(async () => (await import('./component')).SpaceJewelsComponent),
  scoring: 'high',
};
