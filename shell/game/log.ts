import type { ShellState } from './state';
import type { Store } from './store';

/** The log of the running game. */
export interface LogBuffer {
  /** Oldest first. */
  readonly lines: readonly string[];
  /** How many lines were dropped from the front; the remaining ones keep their numbers. */
  readonly dropped: number;
  /** How many of the last lines came with the last response that had any. */
  readonly newest: number;
}

export const LOG_CAP = 10_000;
export const EMPTY_LOG: LogBuffer = { lines: [], dropped: 0, newest: 0 };

export function appendToLog(log: LogBuffer, messages: readonly string[]): LogBuffer {
  if (messages.length === 0) return log;
  const lines = [...log.lines, ...messages];
  const excess = Math.max(0, lines.length - LOG_CAP);
  return { lines: lines.slice(excess), dropped: log.dropped + excess, newest: messages.length };
}

/** Tells the player something in the log; outside a game, in a notice on the menu. */
export function tellPlayer(store: Store<ShellState>, text: string): void {
  const { screen, log } = store.get();
  store.set(screen === 'game' ? { log: appendToLog(log, [`   ${text}`]) } : { notice: text });
}
