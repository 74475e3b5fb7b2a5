/*
 * Registers the game with the arcade: its title, hint and scoring are plain data, while a dynamic
 * import inside a function keeps the component's code out of this module.
 */
import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const floppyCeta: ArcadeModule = {
  id: 'floppy_ceta',
  title: 'Floppy Ceta',
  description:
    'Flap a space-whale down a lane through the belt. Thread the lips for a chain, drink motes, and sing the rocks apart.',
  controlsHint: 'Space / click / ↑ flap · hold to glide · S / ↓ sing · M mute · Esc pause',
  component: lazyPart(async () => (await import('./component')).FloppyCetaComponent),
  scoring: 'high',
};
