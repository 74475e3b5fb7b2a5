import { canvasGame } from '../../frame/canvasGame';
import { ExogloveGame } from './game';

export const ExogloveComponent = canvasGame({
  create: ({ record, touch }) => new ExogloveGame(record, touch),
});
