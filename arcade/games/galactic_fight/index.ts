/*
 * Describes the game to the arcade: its id, texts and scoring mode, and a component behind a
 * dynamic import, so that this entry does not load it.
 */
import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const galacticFight: ArcadeModule = {
  id: 'galactic_fight',
  title: 'Galactic Fight',
  description:
    'Best-of-3 bouts up an endless ladder of challengers. Heavy breaks blocking, and a well-timed guard parries.',
  controlsHint:
    '←→ move (double-tap dash) · Space jump · Q block/parry · W/E/R light/med/heavy · M mute · Esc pause',
  component: lazyPart(async () => (await import('./component')).GalacticFightComponent),
  scoring: 'high',
};
