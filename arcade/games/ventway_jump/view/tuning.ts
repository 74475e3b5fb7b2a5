import { motionScale } from '../../../frame/motion';

export const REDUCED_MOTION = motionScale() < 1;
