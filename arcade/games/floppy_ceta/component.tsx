import { canvasGame } from '../../frame/canvasGame';
import { FloppyCetaScene } from './game';

export const FloppyCetaComponent = canvasGame({
  create: ({ bestScore }) => new FloppyCetaScene(bestScore() ?? 0),
});
