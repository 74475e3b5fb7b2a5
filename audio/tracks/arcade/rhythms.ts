// Rhythms that tracks share: each note's start and length in steps.

// For the lead melody.
export const TURNING = '0:4 4:4 8:6 14:2 16:4 20:4 24:8';
export const EVEN = '0:4 4:4 8:4 12:4 16:4 20:4 24:8';
export const TUMBLING = '0:2 2:2 4:4 8:4 12:4 16:2 18:2 20:4 24:8';
export const HELD = '0:12 16:14';
export const LEANING = '0:6 6:2 8:8 16:6 22:2 24:8';

// For the counter-melody, which falls between the lead's beats.
export const SKIPPING = '2:1 3:3 6:3 10:3 14:2 18:1 19:3 22:3 26:3 30:2';
export const OFFBEATS = '2:2 6:2 10:2 14:2 18:2 22:2 26:2 30:2';
export const PUSHED = '1:2 5:2 9:2 13:2 17:2 21:2 25:2 29:2';
export const RATTLING = '0:2 2:1 3:1 6:2 10:2 14:2 16:2 18:1 19:1 22:2 26:2 30:2';
export const DRIFTING = '2:4 7:4 12:4 18:4 23:4 28:4';
export const ANSWERING = '4:4 12:4 20:4 28:4';
export const LINGERING = '4:6 12:4 20:6 28:4';
