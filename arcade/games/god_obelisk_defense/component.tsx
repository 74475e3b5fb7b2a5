import { arcadeOnTouch } from '../../frame/ArcadeSurface';
import { canvasGame } from '../../frame/canvasGame';
import { GodDefenseScene } from './game';

export const GodDefenseComponent = canvasGame({ create: () => new GodDefenseScene(arcadeOnTouch) });
