/** What comes up under the finger takes no press for this time, since the press was meant for what was there before. */
export const SETTLING_MS = 600;
/** Whoever presses in a steady rhythm has not seen yet what came under the finger. */
export const REST_MS = 1200;
