/*
 * Handles harm to the diver and the two ways a run can end. `hurtPlayer` takes energy and calls
 * `die` when none is left, while `win` is called from elsewhere. Either ending works out the
 * score, sets the hold time and writes the summary, but the score is only left pending. The
 * `ended` checks keep a finished run from being ended or hurt again.
 */
import { END_HOLD, HURT, SCORE } from '../tables/tuning';
import type { HulkRun } from './state';

type SummaryRow = readonly [label: string, middle: string | number, value?: number];

const COLUMNS = { label: 11, middle: 8, value: 9 } as const;

export function formatRunTime(seconds: number): string {
  // Fractions are cut off, not rounded: 65.9 gives 1:05. Negative times show as 0:00.
  const whole = Math.max(0, Math.floor(seconds));
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`;
}

/** What a win multiplies the haul by: 2.5 at the start, falling to 1 at par. */
export function timeMultiplier(elapsed: number): number {
  // With a par of 190 s, 95 s gives 1 + 0.5 × 1.5 = 1.75. Times beyond par stay at 1.
  return 1 + Math.max(0, (SCORE.par - elapsed) / SCORE.par) * SCORE.timeBonus;
}

export function showSummary(run: HulkRun, rows: readonly SummaryRow[]): void {
  run.summary = rows
    .map(([label, middle, value]) => {
      // A row with a value is 11 + 8 + 9 = 28 characters wide. One without ends after the middle
      // column.
      const last = value === undefined ? '' : String(value).padStart(COLUMNS.value);
      return label.padEnd(COLUMNS.label) + String(middle).padStart(COLUMNS.middle) + last;
    })
    .join('\n');
}

/** The rows that count whether or not the diver survives. */
function lootRows({ salvage, kills, killPts }: HulkRun): SummaryRow[] {
  return [
    ['SALVAGE', `${salvage}×${SCORE.salvage}`, salvage * SCORE.salvage],
    ['KILLS', kills, killPts],
  ];
}

function totalOf(rows: readonly SummaryRow[]): number {
  // Rows without a value count as 0.
  return rows.reduce((sum, [, , value = 0]) => sum + value, 0);
}

export function win(run: HulkRun): void {
  if (run.ended) return;
  const earned: SummaryRow[] = [
    ['CLEAR', '', SCORE.clear],
    ...lootRows(run),
    ['ENERGY', `${run.energy}×${SCORE.energy}`, run.energy * SCORE.energy],
  ];
  if (run.untouched) earned.push(['UNTOUCHED', '', SCORE.untouched]);
  // Summed before the HAUL row is added, which would otherwise count the same points twice.
  const haul = totalOf(earned);
  const multiplier = timeMultiplier(run.elapsed);

  run.won = true;
  run.pendingScore = Math.round(haul * multiplier);
  run.endHold = END_HOLD.won;
  run.showBanner('REACTOR CORE REACHED', 2.6);
  showSummary(run, [
    ...earned,
    ['HAUL', '', haul],
    ['TIME', formatRunTime(run.elapsed)],
    ['MULTIPLIER', `×${multiplier.toFixed(2)}`],
    ['SCORE', '', run.pendingScore],
  ]);
  run.events.push({ kind: 'win', at: run.diver.center });
}

export function die(run: HulkRun): void {
  if (run.ended) return;
  const earned = lootRows(run);
  run.dead = true;
  // A death scores salvage and kills only, with no multiplier.
  run.pendingScore = totalOf(earned);
  run.endHold = END_HOLD.dead;
  run.showBanner('DIVER LOST', 2);
  showSummary(run, [...earned, ['NO CLEAR', '', 0], ['SCORE', '', run.pendingScore]]);
  run.events.push({ kind: 'die', at: run.diver.center });
}

/** Takes one point of energy and knocks the diver away from `sourceX`. */
export function hurtPlayer(run: HulkRun, sourceX: number): void {
  const { diver } = run;
  if (diver.iframe > 0 || run.ended) return;
  run.energy -= 1;
  run.untouched = false;
  diver.iframe = HURT.invulnerable;
  // A diver whose centre is exactly at `sourceX` is pushed to the right.
  diver.vx = diver.center.x < sourceX ? -HURT.knockback : HURT.knockback;
  diver.vy = -HURT.lift;
  // While he counts as airborne, `steer` does not brake, so the knockback is not eaten up at once.
  diver.onGround = false;
  run.events.push({ kind: 'hurt' });
  if (run.energy <= 0) die(run);
}
