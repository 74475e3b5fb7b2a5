/*
 * Gives the canvas frame a factory that builds the fight scene.
 */
import { canvasGame } from '../../frame/canvasGame';
import { GalacticFightScene } from './game';

export const GalacticFightComponent = canvasGame({
  create: ({ storage, touch }) => new GalacticFightScene(storage, touch),
});
