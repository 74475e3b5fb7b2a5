import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const godObeliskDefense: ArcadeModule = {
  id: 'god_obelisk_defense',
  title: 'GOD: Dizozuv Obelisk Defense',
  description:
    'Raise obelisks along the path — the chaos-warp horde marches on the great Obelisk. Every fifth wave, the ground offers you a bargain.',
  controlsHint:
    'Tap a plot to build · tap an obelisk to upgrade/branch/aim · Pulse & speed buttons · Esc pause',
  component: lazyPart(async () => (await import('./component')).GodDefenseComponent),
  scoring: 'high',
};
