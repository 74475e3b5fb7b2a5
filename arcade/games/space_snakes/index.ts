import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const spaceSnakes: ArcadeModule = {
  id: 'space_snakes',
  title: 'Space Snakes',
  description:
    'Pilot a void-serpent through the sector ladder: chain the energy cells, run the cargo, and vent your own hull when the tail closes in.',
  controlsHint: '↑↓←→ / WASD or swipe · Space vent · M mute · Esc pause',
  component: lazyPart(async () => (await import('./component')).SpaceSnakesComponent),
  scoring: 'high',
};
