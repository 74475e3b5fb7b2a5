import { detail } from '../lines';
import type { Session } from './context';

/** Why an operation did nothing; null when it was done. A refusal changes nothing. */
export type Refusal = string | null;

export function printRefusal(session: Session, refusal: Refusal): void {
  if (refusal !== null) session.printLine(detail(refusal));
}
