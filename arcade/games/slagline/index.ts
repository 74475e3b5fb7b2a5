/*
 * Describes the two Slagline modes for the arcade: their ids, texts, scoring and components. Each
 * component sits behind a dynamic import, so the game's code is loaded on demand and not along
 * with this list.
 */
import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

/**
 * Shared by both modes, so a changed key must fit both.
 */
const controlsHint = '←→ move · ↑/X/Z rotate · ↓ nudge · Space drop · C rack · V vent · M mute · Esc pause';

export const slagline: ArcadeModule = {
  id: 'slagline',
  title: 'Slagline',
  description:
    'Slagside foundry: stack hot billets down the casting shaft, pour clean rows for alloy, and burn off the slag before it buries you.',
  controlsHint,
  component: lazyPart(async () => (await import('./component')).Slagline),
  scoring: 'high',
};

export const slaglineDaily: ArcadeModule = {
  id: 'slagline_daily',
  title: 'Slagline: Day Shift',
  description:
    'The same shaft for everyone, every day. One feed, one seed, until UTC midnight rolls it over — so a score is a comparison, not a coincidence.',
  controlsHint,
  component: lazyPart(async () => (await import('./component')).SlaglineDaily),
  scoring: 'high',
};
