import type { ReportReason } from '../../../Engine/host/api';

export const REPORT_REASON_OPTIONS: readonly { id: ReportReason; label: string; hint: string }[] = [
  { id: 'name', label: 'Offensive name', hint: 'The player name itself' },
  { id: 'label', label: 'Offensive character or save name', hint: 'The smaller text on the row' },
  { id: 'cheating', label: 'Impossible score', hint: 'A number that cannot be legitimate' },
  { id: 'other', label: 'Something else', hint: 'Tell us below' },
];

export const MAX_REPORT_NOTE = 500;

/** Refusals that leave the player nothing to put right. */
const FINAL_REFUSALS = ['ALREADY_REPORTED', 'TOO_MANY'];

interface Report {
  readonly targetName: string;
  readonly reason: ReportReason;
  readonly context: string;
  readonly note: string;
}

export interface ReportOutcome {
  readonly phase: 'done' | 'error';
  readonly message: string;
}

export async function sendReport({ targetName, reason, context, note }: Report): Promise<ReportOutcome> {
  const api = globalThis.gameAPI;
  if (!api?.netReport) {
    const message = 'Reporting needs an app restart — this window is running an older desktop bridge.';
    return { phase: 'error', message };
  }
  const result = await api.netReport(targetName, reason, { context, note: note.trim() || null });
  if (result.ok) return { phase: 'done', message: 'Reported. Someone will take a look.' };
  return { phase: FINAL_REFUSALS.includes(result.code) ? 'done' : 'error', message: result.message };
}
