import { canvasGame } from '../../frame/canvasGame';
import { SpaceSnakesGame } from './game';

export const SpaceSnakesComponent = canvasGame({ create: ({ touch }) => new SpaceSnakesGame(touch) });
