import { arcadeOnTouch } from '../../frame/ArcadeSurface';
import { canvasGame } from '../../frame/canvasGame';
import { HulkDiverGame } from './game';

export const HulkDiverComponent = canvasGame({ create: () => new HulkDiverGame(arcadeOnTouch) });
