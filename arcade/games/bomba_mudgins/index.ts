import type { ArcadeModule } from '../../frame/contract';

export const bombaMudgins: ArcadeModule = {
  id: 'bomba_mudgins',
  title: 'Bomba Mudgins',
  description: "Launch indestructible Mudgins off a Glut magnate's belly and crumble Orc & Grekin warcamps.",
  controlsHint: 'drag & release launch · ▲▼ aim + Space charge · M mute · Esc pause',
  scoring: 'high',
};
