/*
 * Registers the game with the arcade frame. The dynamic import sits inside a function, so loading
 * this entry does not itself load the component.
 */
import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const bombaMudgins: ArcadeModule = {
  id: 'bomba_mudgins',
  title: 'Bomba Mudgins',
  description: "Launch indestructible Mudgins off a Glut magnate's belly and crumble Orc & Grekin warcamps.",
  controlsHint: 'drag & release launch · ▲▼ aim + Space charge · M mute · Esc pause',
  component: lazyPart(async () => (await import('./component')).BombaMudginsComponent),
  scoring: 'high',
};
