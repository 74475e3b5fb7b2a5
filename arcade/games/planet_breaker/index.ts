import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const planetBreaker: ArcadeModule = {
  id: 'planet_breaker',
  title: 'Planet Breaker',
  description: 'Shatter rotating planet shells, crack the core, ride the powerup flurry. 3 lives.',
  controlsHint: 'Mouse / ←→ move · click / Space launch · M mute · Esc pause',
  component: lazyPart(async () => (await import('./component')).PlanetBreakerComponent),
  scoring: 'high',
};
