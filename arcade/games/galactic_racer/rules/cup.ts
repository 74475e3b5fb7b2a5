import { cupVenues } from '../tables/cup';
import { RACER_FIELD_SIZE, RACER_TUNING } from '../tables/tuning';
import type { RivalState } from './racer';
import type { RacerState } from './state';

export interface StandingRow {
  readonly name: string;
  readonly points: number;
  readonly you: boolean;
}

const { score } = RACER_TUNING;

export function pointsForPlace(place: number): number {
  return score.pointsTable[place - 1] ?? 0;
}

export function podiumBonusFor(cupRank: number): number {
  return score.podiumBonus[cupRank - 1] ?? 0;
}

export function isEliminated(state: RacerState): boolean {
  return state.finishPos > score.advanceTop;
}

export function clearPoints(state: RacerState): void {
  state.playerPoints = 0;
  for (const rival of state.rivals) rival.points = 0;
}

/** Best first; the player ranks below a rival with equal points. */
export function rankByPoints(state: RacerState): StandingRow[] {
  const rows = state.rivals.map(({ def, points }) => ({ name: def.name, points, you: false }));
  return [...rows, { name: 'YOU', points: state.playerPoints, you: true }].sort(
    (a, b) => b.points - a.points,
  );
}

/** The rival next above the player on points, or else the next below. The first race of a cup has none. */
export function closestRival(state: RacerState): RivalState | null {
  if (state.race % cupVenues.length === 1) return null;
  let above: RivalState | null = null;
  let leader: RivalState | null = null;
  for (const rival of state.rivals) {
    if (rival.out) continue;
    if (rival.points >= state.playerPoints && rival.points < (above?.points ?? Infinity)) above = rival;
    if (rival.points > (leader?.points ?? -1)) leader = rival;
  }
  return above ?? leader;
}

/** The rivals never cross the line themselves: their order on the road decides. */
export function awardRace(state: RacerState): void {
  const place = state.finishPos;
  state.playerPoints += pointsForPlace(place);
  const order = state.rivals.filter((rival) => !rival.out).sort((a, b) => b.progress - a.progress);
  for (const [i, rival] of order.entries()) rival.points += pointsForPlace(i + 1 < place ? i + 1 : i + 2);
  state.score += score.perRace * (RACER_FIELD_SIZE - place) + Math.round(Math.max(0, state.power));
}
