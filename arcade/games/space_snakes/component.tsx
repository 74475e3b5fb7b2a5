import { arcadeOnTouch } from '../../frame/ArcadeSurface';
import { canvasGame } from '../../frame/canvasGame';
import { SpaceSnakesGame } from './game';

export const SpaceSnakesComponent = canvasGame({ create: () => new SpaceSnakesGame(arcadeOnTouch) });
