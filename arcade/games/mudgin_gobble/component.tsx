import { arcadeOnTouch } from '../../frame/ArcadeSurface';
import { canvasGame } from '../../frame/canvasGame';
import { MudginGobbleGame } from './game';

export const MudginGobbleComponent = canvasGame({
  create: ({ bestScore }) => new MudginGobbleGame(bestScore() ?? 0, arcadeOnTouch),
});
