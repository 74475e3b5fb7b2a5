import { canvasGame } from '../../frame/canvasGame';
import { BombaMudginsGame } from './game';

export const BombaMudginsComponent = canvasGame({ create: () => new BombaMudginsGame() });
