/*
 * Gives the arcade its entry for the game; the component's module is imported on demand, so that
 * listing the game does not load the code for playing it.
 */
import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const chaosInvaders: ArcadeModule = {
  id: 'chaos_invaders',
  title: 'Chaos Invaders',
  description: 'Chaos demons descend in ranks. Hold the line — the bunkers won’t.',
  controlsHint:
    '←→ / AD move · Space fire · M sound · C screen · Esc pause · touch: on-screen pad, TILT to steer by phone roll + tap to fire',
  component: lazyPart(async () => (await import('./component')).ChaosInvadersComponent),
  scoring: 'high',
};
