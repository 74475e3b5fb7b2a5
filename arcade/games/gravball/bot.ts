import type { Court } from './rules/court';
import { foresee } from './rules/flight';
import { COURT_MIDDLE } from './tables';

const LOOK_AHEAD_STEPS = 480;
/** How far from the paddle's centre it takes the shard, as a part of the paddle's length. */
const CUT = 0.4;

/** Where the scripted player points: it foresees the flight and cuts the return toward the nearer rail. */
export function botTarget(court: Court): number {
  const { myContactX, padHYou } = court;
  const middle = COURT_MIDDLE * court.h;
  if (court.state !== 'play' || court.shard.vx >= 0) return middle;
  const { y } = foresee(court, LOOK_AHEAD_STEPS, ({ x }) => x <= myContactX);
  return y + Math.sign(middle - y) * CUT * padHYou;
}
