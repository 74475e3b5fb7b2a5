import { arcadeOnTouch } from '../../frame/ArcadeSurface';
import { canvasGame } from '../../frame/canvasGame';
import { PlanetBreakerScene } from './game';

export const PlanetBreakerComponent = canvasGame({
  create: () => new PlanetBreakerScene(arcadeOnTouch),
  hidesCursor: true,
});
