/*
 * Describes the game to the arcade: its texts, its scoring and its component, which is imported
 * dynamically when `lazyPart` asks for it.
 */
import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const ventwayJump: ArcadeModule = {
  id: 'ventway_jump',
  title: 'Ventway Jump',
  description:
    'Bounce a skitter-drone up the station vent shafts. Steer, wrap the walls, mind the live grilles.',
  controlsHint: '◄ ► / A D steer · wraps edges · hold a grapple plate to aim · tilt on mobile · Esc pause',
  component: lazyPart(async () => (await import('./component')).VentwayJumpComponent),
  scoring: 'high',
};
