/*
 * Builds the scene, with 0 where no best score exists.
 */
import { canvasGame } from '../../frame/canvasGame';
import { FloppyCetaScene } from './game';

export const FloppyCetaComponent = canvasGame({
  create: ({ bestScore, touch }) => new FloppyCetaScene(bestScore() ?? 0, touch),
});
