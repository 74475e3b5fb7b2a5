/*
 * Describes the game to the arcade as plain data; the component sits behind a dynamic import, so
 * its code is not loaded along with this description.
 */
import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const starpillarRun: ArcadeModule = {
  id: 'starpillar_run',
  title: 'Starpillar Run',
  description:
    'Dash a light-shard along the edge of the Starpillar. One button to leap; hold for height, grav portals flip you, launch fields throw you.',
  controlsHint: 'space / ▲ / tap leap · hold for height · M mute · Esc pause',
  component: lazyPart(async () => (await import('./component')).StarpillarRunComponent),
  scoring: 'high',
};
