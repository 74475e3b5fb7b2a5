/*
 * Describes the game to the arcade and leaves its component to a dynamic import inside a lazy
 * part, so listing the game does not by itself pull in the component's code.
 */
import { lazyPart } from '../../../ui/kit/lazyPart';
import type { ArcadeModule } from '../../frame/contract';

export const sephinSlide: ArcadeModule = {
  id: 'sephin_slide',
  title: 'Sephin Slide',
  description:
    'Belly-slide a six-eyed penguin-alien across liquimetal, ice, water, lava and resin. Land flush on a downslope to trade the fall for speed, make the gem quota, take the plunge.',
  controlsHint:
    '◄ ► / A D move · ▲ / W hop (hold for height) · ▼ / S belly-slide, dive in the air · Esc pause',
  component: lazyPart(async () => (await import('./component')).SephinSlideComponent),
  scoring: 'high',
};
