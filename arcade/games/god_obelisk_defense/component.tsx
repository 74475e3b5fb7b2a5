/*
 * Makes the canvas component, passing the touch setting to its scene.
 */
import { canvasGame } from '../../frame/canvasGame';
import { GodDefenseScene } from './game';

export const GodDefenseComponent = canvasGame({ create: ({ touch }) => new GodDefenseScene(touch) });
