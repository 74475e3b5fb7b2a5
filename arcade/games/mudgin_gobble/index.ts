import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const mudginGobble: ArcadeModule = {
  id: 'mudgin_gobble',
  title: 'Mudgin Gobble',
  description:
    'Hop the bog-maze gobbling grubs while the Glut magnates close in — sporecaps turn the tables.',
  controlsHint: '↑↓←→ / WASD (hold to steer) or swipe · M mute · Esc pause',
  component: lazyPart(async () => (await import('./component')).MudginGobbleComponent),
  scoring: 'high',
};
