import type { Session } from './context';
import { detail } from './lines';

/** Why an operation did nothing; null when it was done. A refusal changes nothing. */
export type Refusal = string | null;

export function tellRefusal(session: Session, refusal: Refusal): void {
  if (refusal !== null) session.printLine(detail(refusal));
}
