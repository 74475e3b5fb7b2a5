import { type Session, STATES } from './context';
import { detail } from './lines';

/** While a fight runs the party goes nowhere: the only way out is to flee. Says so when it is held. */
export function isHeldByFight(session: Session): boolean {
  const held = session.state === STATES.IN_COMBAT && session.fight !== null;
  if (held) session.printLine(detail('Not while the party is fighting — break off with Flee first.'));
  return held;
}
