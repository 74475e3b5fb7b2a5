import { canvasGame } from '../../frame/canvasGame';
import { PlanetBreakerScene } from './game';

export const PlanetBreakerComponent = canvasGame({
  create: ({ touch }) => new PlanetBreakerScene(touch),
  hidesCursor: true,
});
