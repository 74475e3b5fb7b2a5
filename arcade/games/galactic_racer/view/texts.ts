/** Every word that the HUD, the cards and the select screen show. */
import { isEliminated, podiumBonusFor, pointsForPlace } from '../rules/cup';
import { cyclic } from '../rules/cyclic';
import { marginAtGain, paceAtGain } from '../rules/rivalPace';
import { currentRow, type SelectRow } from '../rules/select';
import type { RacerSim } from '../rules/sim';
import { gainOfCycle } from '../rules/state';
import { cupVenues } from '../tables/cup';
import { RACER_MACHINES } from '../tables/machines';
import { RACER_FIELD_SIZE, RACER_TUNING } from '../tables/tuning';

/**
 * One line of a card or menu; an empty text is a spacer, which `TextBlock` gives half the height
 * of a line.
 */
export interface TextLine {
  readonly text: string;
  /** A `table` line loses its columns when it wraps, so the text shrinks first. */
  readonly style: 'body' | 'table' | 'heading' | 'highlight' | 'hint';
}

const KMH_PER_UNIT = 9;
/** "GO!" shows a little early, as the cue for a perfect launch. */
const GO_LEAD_SECONDS = 0.35;
/**
 * Indexed by cup rank minus one.
 */
const PODIUM_TITLES = ['CUP CHAMPION!', 'CUP RUNNER-UP!', 'CUP THIRD PLACE!'];

const line = (text: string, style: TextLine['style'] = 'body'): TextLine => ({ text, style });
const BLANK = line('');
const ANY_KEY = line('press any key', 'hint');

const kmh = (speed: number) => `${Math.round(speed * KMH_PER_UNIT)} km/h`;

/**
 * Writes minutes, seconds and tenths: 75.34 s is 753 tenths, which gives 1 minute and 153 tenths,
 * so 1:15.3.
 */
export function formatLapTime(seconds: number): string {
  // Rounding comes before the split into minutes, so that 59.97 s becomes 600 tenths and reads
  // 1:00.0.
  const tenths = Math.round(seconds * 10);
  // Padding to four characters keeps the leading zero, as in 0:05.2.
  return `${Math.floor(tenths / 600)}:${((tenths % 600) / 10).toFixed(1).padStart(4, '0')}`;
}

/**
 * Good for places up to 20; 21 would become "21th".
 */
export function ordinalOf(n: number): string {
  return `${n}${['st', 'nd', 'rd'][n - 1] ?? 'th'}`;
}

/**
 * Takes a cycle counted from zero. The first two cycles are described in words, and the later ones
 * by percentages worked out from the gain of that cycle.
 */
export function rivalTierText(cycle: number): string {
  if (cycle <= 0) return 'They race it without boost, without a launch, and without drift.';
  if (cycle === 1) return 'Now they boost, they launch off the line, and they will drift a corner.';
  const pace = Math.round(100 * paceAtGain(gainOfCycle(cycle)));
  const grip = Math.round(100 * marginAtGain(gainOfCycle(cycle)));
  return `${pace}% of their top speed on the straights, ${grip}% of the grip in a corner.`;
}

function bestLapText({ fastestLap }: RacerSim): string {
  return fastestLap === null ? '—' : formatLapTime(fastestLap);
}

/** The HUD's first line, in three parts: a narrow screen shows them in the reverse order. */
export function raceItems(sim: RacerSim): { where: string[]; event: string; standing: string[] } {
  // A time trial leaves early with these two, because it has no race number, tier or place.
  const where = [sim.venue.name, sim.venue.planet];
  if (sim.timeTrial) return { where, event: 'TIME TRIAL', standing: [`Lap ${sim.lap}`] };
  const { laps } = RACER_TUNING;
  // The results show the recorded finishing place instead of the running position.
  const place = sim.phase === 'results' ? sim.finishPos : sim.position();
  return {
    where: sim.cycle > 0 ? [...where, `TIER ${sim.cycle + 1}`] : where,
    event: `Race ${sim.race}`,
    standing: [`Lap ${Math.min(sim.lap, laps)}/${laps}`, `Pos ${place}/${RACER_FIELD_SIZE}`],
  };
}

/** The HUD's second line. */
export function paceItems(sim: RacerSim): string[] {
  // Held at zero, so a lap start later than the race time cannot give a negative time.
  const lapTime = formatLapTime(Math.max(0, sim.raceT - sim.lapStartT));
  // The sign is written by hand and the figure is absolute, so a delta of -0.25 reads −0.25 and
  // zero reads +0.00.
  const gap = `${sim.ghostDelta >= 0 ? '+' : '−'}${Math.abs(sim.ghostDelta).toFixed(2)}`;
  const items = [kmh(sim.speed), `Lap ${lapTime}`, `Best ${bestLapText(sim)}`];
  if (!sim.timeTrial) return [...items, `Score ${sim.score}`];
  // Without a ghost there is nothing to compare with, so the gap is left out.
  return sim.hasGhost ? [...items, gap] : items;
}

export function statBlock({ stats }: RacerSim): TextLine[] {
  // Both columns are padded, so each row has 46 characters and the rows line up when centred;
  // `padEnd` does not shorten a longer text.
  const row = (left: string, right: string) => line(left.padEnd(24) + right.padEnd(22), 'table');
  return [
    line('THIS RACE', 'heading'),
    row(`top speed ${kmh(stats.topSpeed)}`, `boosts ${stats.boosts}`),
    row(`air ${stats.airTime.toFixed(1)}s`, `drifts paid ${stats.drifts}`),
    row(`in the tow ${stats.slipTime.toFixed(1)}s`, `contacts ${stats.hits}`),
    row(`on the wall ${stats.wallTime.toFixed(1)}s`, `power taken ${Math.round(stats.powerGained)}`),
  ];
}

export function standingsBlock(sim: RacerSim): TextLine[] {
  return sim.standings().map(({ name, points, you }, i) => {
    // Place, name and points have fixed widths, and a blank stands in for the marker, so your own
    // row is as long as the others while names stay within 8 characters and points within 3
    // digits.
    const text = `${you ? '▶' : ' '} ${i + 1}  ${name.padEnd(8)} ${String(points).padStart(3)}`;
    return line(text, you ? 'highlight' : 'table');
  });
}

/**
 * The card before the start. A time trial names its goal; a cup race adds the rivals' tier from
 * the second cycle on.
 */
function countdownLines(sim: RacerSim): TextLine[] {
  const { name, planet } = sim.venue;
  const title = line(`${sim.timeTrial ? 'TIME TRIAL' : `RACE ${sim.race}`} — ${name}`, 'heading');
  const lines = [title, line(planet.toUpperCase())];
  if (sim.timeTrial) {
    const goal = sim.hasGhost ? `Best ${bestLapText(sim)} — beat your ghost.` : 'Set a lap.';
    return [...lines, BLANK, line(goal), BLANK, line('BOOST on GO for a perfect launch.', 'hint')];
  }
  // Tiers are shown counting from one: cycle 2 reads TIER 3.
  if (sim.cycle > 0) lines.push(line(`TIER ${sim.cycle + 1} GRID — ${rivalTierText(sim.cycle)}`));
  return [...lines, BLANK, line('No boost on the opening lap. BOOST on GO for a perfect launch.', 'hint')];
}

function resultsLines(sim: RacerSim): TextLine[] {
  const laps = sim.lapTimes.map(formatLapTime).join('   ');
  // As a `table` line it makes the whole card try smaller sizes before this text breaks at a wide
  // gap.
  return [
    line(`+${pointsForPlace(sim.finishPos)} pts    Laps  ${laps}`, 'table'),
    line(`Best lap here ${bestLapText(sim)}`),
    BLANK,
    ...statBlock(sim),
    BLANK,
    line('CUP STANDINGS', 'heading'),
    ...standingsBlock(sim),
    BLANK,
    ANY_KEY,
  ];
}

/**
 * Shown while `cycle` is still that of the finished cup, so the next cup is described with `cycle
 * + 1` and numbered `cycle + 2`. After the first cup that is TIER 2.
 */
function podiumLines(sim: RacerSim): TextLine[] {
  const bonus = podiumBonusFor(sim.cupRank);
  // A rank without a bonus gets no line, not a "+0".
  return [
    ...(bonus > 0 ? [line(`Podium bonus +${bonus}`, 'highlight')] : []),
    BLANK,
    line('FINAL CUP STANDINGS', 'heading'),
    ...standingsBlock(sim),
    BLANK,
    line(`THE SAME TEN CIRCUITS — AGAINST TIER ${sim.cycle + 2}`, 'heading'),
    line(rivalTierText(sim.cycle + 1)),
    ANY_KEY,
  ];
}

/** The lines under the banner; none during a race. */
export function cardLines(sim: RacerSim): TextLine[] {
  if (sim.phase === 'countdown') return countdownLines(sim);
  if (sim.phase === 'results') return resultsLines(sim);
  // The other phases get an empty list; the select screen has `menuLines` and `helpLines` instead.
  return sim.phase === 'podium' ? podiumLines(sim) : [];
}

export function bannerText(sim: RacerSim): string {
  switch (sim.phase) {
    case 'select':
      return sim.timeTrial ? 'TIME TRIAL' : 'CHOOSE YOUR MACHINE';
    case 'countdown':
      // Counts down in whole seconds, rounded up: 2.4 shows 3, 0.36 shows 1, and from 0.35 down it
      // is GO!.
      return sim.phaseT > GO_LEAD_SECONDS ? String(Math.ceil(sim.phaseT)) : 'GO!';
    case 'race':
      return sim.bannerFlashT > 0 ? sim.bannerFlash : '';
    case 'results':
      return `FINISH — ${ordinalOf(sim.finishPos)}!${isEliminated(sim) ? '  Out of the running.' : ''}`;
    case 'podium':
      // Ranks from fourth down have no title and fall back to the plain text.
      return PODIUM_TITLES[sim.cupRank - 1] ?? 'CUP COMPLETE';
    case 'over':
      // Only an explosion gets a banner; a run that ends otherwise shows none.
      return sim.explodeFx ? 'MACHINE DESTROYED' : '';
  }
}

/**
 * The rows to choose from; the circuit row exists only in a time trial, so only there does the
 * venue's name count toward the width.
 */
export function menuLines(sim: RacerSim): TextLine[] {
  const mode = sim.timeTrial ? 'TIME TRIAL' : 'CHAMPIONSHIP CUP';
  const venue = cyclic(cupVenues, sim.selectVenue).name;
  // Rows of one length line up when they are centred.
  const longest = Math.max(mode.length, sim.timeTrial ? venue.length : 0);
  function menuRow(row: SelectRow, label: string, value: string): TextLine {
    const isCurrent = currentRow(sim) === row;
    // Blanks after the arrow make up for a shorter value: beside a venue of 14 letters, TIME TRIAL
    // gets four of them.
    const text = `${isCurrent ? '▸' : ' '} ${label.padEnd(9)}◄ ${value} ►${' '.repeat(longest - value.length)}`;
    return line(text, isCurrent ? 'highlight' : 'heading');
  }
  const modeRow = menuRow('mode', 'MODE', mode);
  return sim.timeTrial ? [modeRow, menuRow('venue', 'CIRCUIT', venue)] : [modeRow];
}

/**
 * The machine row has its marker here, on the name of the machine, and not in `menuLines`.
 */
export function helpLines(sim: RacerSim): TextLine[] {
  const { name, blurb } = cyclic(RACER_MACHINES, sim.selectIdx);
  const isCurrent = currentRow(sim) === 'machine';
  const mode = sim.timeTrial
    ? 'Empty circuit, your own best lap as a ghost, nothing on the board.'
    : 'Ten circuits, seven rivals, top three to stay in.';
  return [
    line(`${isCurrent ? '▸ ' : ''}${name} — ${blurb}`, isCurrent ? 'highlight' : 'body'),
    BLANK,
    line('bars:  SPEED · ACCEL · WEIGHT      (weight wins collisions and costs you grip)', 'hint'),
    line(mode),
    line('↑↓ row      ←→ choose      BOOST / space to commit', 'hint'),
  ];
}
