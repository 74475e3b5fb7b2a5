import type { CetaWorld } from './rules/sim';
import type { CetaWorldInput } from './rules/types';

/** The line that it keeps above until the first pillar shows. */
const CRUISING_FLOOR = 0.6;
/** How far it looks ahead in its fall, in seconds, and the room that it leaves above a lip. */
const REACTION_SEC = 1 / 30;
const LIP_MARGIN = 0.004;
const SING_DISTANCE = 0.3;

/** Flaps just before it would sink to the next gap's lower lip, and sings at a rock ahead. */
export function botInput(world: CetaWorld): CetaWorldInput {
  const { hazards, playerX, y, vy, r } = world;
  const next = hazards.find((hazard) => hazard.type === 'pillar' && !hazard.scored);
  const floor = next?.type === 'pillar' ? next.gapY + next.gapH : CRUISING_FLOOR;
  return {
    flap: !world.started || y + r + vy * REACTION_SEC + LIP_MARGIN > floor,
    hold: false,
    pulse: hazards.some(({ type, x }) => type === 'drifter' && x > playerX && x < playerX + SING_DISTANCE),
  };
}
