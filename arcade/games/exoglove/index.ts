import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const exoglove: ArcadeModule = {
  id: 'exoglove',
  title: 'Exoglove',
  description:
    'Pick a crawler, descend the sealed sublevels. Hull always drains — keycards, vaults, glove mods and something new every fifth floor.',
  controlsHint:
    'WASD move · mouse aim, hold to fire (or Space) · Shift punch/parry · E overcharge · Q place cell · M mute · Esc pause',
  component: lazyPart(async () => (await import('./component')).ExogloveComponent),
  scoring: 'high',
};
