import { canvasGame } from '../../frame/canvasGame';
import { MudginGobbleGame } from './game';

export const MudginGobbleComponent = canvasGame({
  create: ({ bestScore, touch }) => new MudginGobbleGame(bestScore() ?? 0, touch),
});
