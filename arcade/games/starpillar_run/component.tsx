/*
 * Wraps the game as a canvas component, with 0 as the best score when there is none yet.
 */
import { canvasGame } from '../../frame/canvasGame';
import { StarpillarRunGame } from './game';

export const StarpillarRunComponent = canvasGame({
  create: ({ bestScore }) => new StarpillarRunGame(bestScore() ?? 0),
});
