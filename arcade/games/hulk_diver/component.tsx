import { canvasGame } from '../../frame/canvasGame';
import { HulkDiverGame } from './game';

export const HulkDiverComponent = canvasGame({ create: ({ touch }) => new HulkDiverGame(touch) });
