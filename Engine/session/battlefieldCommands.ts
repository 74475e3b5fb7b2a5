import { detail } from '../lines';
import { TimeSystem } from '../services/clock';
import type { Save } from '../types';
import { type Session, STATES } from './context';

/** The result of a battlefield or fleet command. */
export type CommandResult =
  | { readonly ok: true; readonly save: Save }
  | { readonly ok: false; readonly save: Save; readonly error: string };

export const WHILE_FIGHTING = 'Not while the party is fighting.';

/** Runs a command on a battlefield; most of them take time. */
export function runBattlefieldCommand<Result extends CommandResult>(
  session: Session,
  command: (save: Save) => Result,
  ticks = 1,
): Result | null {
  const result = attempt(session, command);
  if (!result?.ok) return result;
  session.save = TimeSystem.advanceTime(session.save, ticks, 'battlefield');
  session.internals.autoSave();
  return result;
}

/** Runs a command on the fleet, which takes no time. */
export function runShipCommand<Result extends CommandResult>(
  session: Session,
  command: (save: Save) => Result,
): Result | null {
  const result = attempt(session, command);
  if (result?.ok) session.internals.autoSave();
  return result;
}

function attempt<Result extends CommandResult>(
  session: Session,
  command: (save: Save) => Result,
): Result | null {
  if (session.state === STATES.IN_COMBAT) {
    session.printLine(detail(WHILE_FIGHTING));
    return null;
  }
  const result = command(session.save);
  if (result.ok) session.save = result.save;
  else session.printLine(detail(result.error));
  return result;
}
