export const TICKS_PER_DAY = 100;

/** The day of a tick of the world's clock: "12.34". */
export const tickDay = (tick: number): string => (tick / TICKS_PER_DAY).toFixed(2);
