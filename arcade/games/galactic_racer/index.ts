import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const galacticRacer: ArcadeModule = {
  id: 'galactic_racer',
  title: 'Galactic Racer',
  description:
    'Ten-circuit hover GP across six worlds. Pick a machine, then race: boosting spends the power that keeps you alive, drafting and drifting give speed back, and recharge strips give the power back. Finish top 3 to stay in — or take a circuit alone in Time Trial and chase your own ghost.',
  controlsHint:
    '↑↓ menu row · ←→ choose · Space commit · ↑ accel · ←→ steer · ↓ brake (+steer = drift, release for a mini-boost) · Space boost (lap 2+), or on GO for a perfect launch · M sound · Esc pause · touch: analog thumb pad (slide to steer), TILT to steer by phone roll',
  component: lazyPart(async () => (await import('./component')).GalacticRacerComponent),
  scoring: 'high',
};
