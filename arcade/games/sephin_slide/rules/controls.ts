import { KEYS } from '../tables/tuning';

/** What the player asks for in one step. */
export interface Controls {
  /** -1 left, 1 right, 0 both or neither. */
  readonly steer: number;
  readonly slide: boolean;
  readonly hopHeld: boolean;
  readonly hopPressed: boolean;
}

export function readControls(held: ReadonlySet<string>, pressed: ReadonlySet<string>): Controls {
  const isHeld = (key: string) => held.has(key);
  return {
    steer: Number(KEYS.right.some(isHeld)) - Number(KEYS.left.some(isHeld)),
    slide: KEYS.slide.some(isHeld),
    hopHeld: KEYS.hop.some(isHeld),
    hopPressed: KEYS.hop.some((key) => pressed.has(key)),
  };
}
