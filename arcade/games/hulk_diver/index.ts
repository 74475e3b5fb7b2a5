import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const hulkDiver: ArcadeModule = {
  id: 'hulk_diver',
  title: 'Hulk Diver',
  description:
    'Dive an infested derelict: morph the gate, bomb the plate, kill the reactor guardian, touch the core.',
  controlsHint:
    '◄ ►/A D move · W/Space jump · ↓/S morph toggle · Mouse aim · Click/F fire (bomb while morphed) · Esc pause',
  component: lazyPart(async () => (await import('./component')).HulkDiverComponent),
  scoring: 'high',
};
