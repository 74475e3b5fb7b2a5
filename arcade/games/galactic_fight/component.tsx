import { canvasGame } from '../../frame/canvasGame';
import { GalacticFightScene } from './game';

export const GalacticFightComponent = canvasGame({
  create: ({ storage }) => new GalacticFightScene(storage),
});
