/*
 * Wraps the scene as a component; `create` makes a new scene each time.
 */
import { canvasGame } from '../../frame/canvasGame';
import { SpaceJewelsScene } from './game';

export const SpaceJewelsComponent = canvasGame({ create: () => new SpaceJewelsScene() });
