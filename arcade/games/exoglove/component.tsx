import { arcadeOnTouch } from '../../frame/ArcadeSurface';
import { canvasGame } from '../../frame/canvasGame';
import { ExogloveGame } from './game';

export const ExogloveComponent = canvasGame({
  create: ({ record }) => new ExogloveGame(record, arcadeOnTouch),
});
