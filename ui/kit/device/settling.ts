/** What comes up under the finger takes no press for this time, since the press was meant for what was there before. */
export const SETTLING_MS = 600;
