/*
 * Turns the game's events into short synthesised sounds and keeps two continuous drones in step
 * with the shard. One table maps each event kind to fixed rows, to a function of the event and the
 * court, or to null. playSounds runs a batch of events through that table, while updateHum reads
 * the court's present state and passes it to wellHum. Both paths place sound through panAt, so
 * effects and hum agree on where the shard is. The only thing left running between calls is the
 * drones, which updateHum stops outside play.
 */
import { SoundKit } from '../../../audio';
import { clamp } from '../../frame/maths';
import { type EventsBy, noteRun, playRows, soundsFrom } from '../../frame/run/sounds';
import type { Court } from './rules/court';
import type { GravballEvent } from './rules/types';
import { accelSnap, fadeAt } from './rules/wells';
import { SPEED_BAND } from './tables';

const DRONE_PREFIX = 'gravball.';
/** The pan at either end of the court. */
const WIDEST_PAN = 0.85;

/**
 * Maps the court's width to the stereo field: x = 0 gives -0.85, x = w / 2 gives 0 and x = w gives
 * 0.85. Positions beyond the ends go further out until the clamp holds them, so x = 1.2 * w would
 * be 1.19 and becomes 1.
 */
function panAt(x: number, { w }: Court): number {
  return clamp(((2 * x) / w - 1) * WIDEST_PAN, -1, 1);
}

/**
 * Entries written as functions work out pitch and pan from the event. The fixed rows have no court
 * to measure against, so those that belong to one end carry WIDEST_PAN themselves: positive for
 * the house's end, negative for yours.
 */
const playSound = soundsFrom<EventsBy<GravballEvent, 'kind'>, Court>({
  serve_tick({ step, x }, court) {
    // Each tick is higher and louder than the one before: step 0 starts at 110 Hz, step 1 at 260
    // Hz and step 2 at 410 Hz.
    const rise = step / 2;
    playRows(
      [
        {
          hz: 110 + 300 * rise,
          to: 150 + 380 * rise,
          seconds: 0.14,
          type: 'triangle',
          vol: 0.05 + 0.06 * rise,
        },
      ],
      { pan: panAt(x, court) },
    );
  },
  launch({ x }, court) {
    playRows(
      [
        { hz: 300, to: 620, seconds: 0.2, type: 'triangle', vol: 0.2 },
        { hz: 150, to: 300, seconds: 0.24, type: 'sine', vol: 0.12 },
      ],
      { pan: panAt(x, court) },
    );
  },
  wall({ x, heat }, court) {
    playRows([{ hz: 660 + 380 * heat, seconds: 0.035, type: 'sine', vol: 0.09 }], { pan: panAt(x, court) });
  },
  return({ side, x, heat }, court) {
    // The two sides differ in pitch and waveform, so a rally can be followed by ear. Heat raises
    // both alike: at heat 1 the factor is 1.85, which makes 962 Hz for you and 740 Hz for the
    // house.
    const hz = (side === 'you' ? 520 : 400) * (1 + 0.85 * heat);
    playRows(
      [
        { hz, to: 1.5 * hz, seconds: 0.055, type: side === 'you' ? 'square' : 'triangle', vol: 0.16 },
        { hz: 2 * hz, to: 2.6 * hz, seconds: 0.07, type: 'sine', vol: 0.1, at: 0.03 },
        { noise: 0.04, lp: 1800 + 2600 * heat, vol: 0.1 },
      ],
      { pan: panAt(x, court) },
    );
  },
  catch({ x }, court) {
    playRows(
      [
        { hz: 900, to: 300, seconds: 0.09, type: 'sine', vol: 0.16 },
        { noise: 0.07, lp: 700, vol: 0.14 },
      ],
      { pan: panAt(x, court) },
    );
  },
  release({ x, charge }, court) {
    // A charge of 0 starts at 300 Hz and sweeps to 960 Hz; a full charge of 1 starts at 560 Hz and
    // sweeps to 1792 Hz.
    const hz = 300 + 260 * charge;
    playRows(
      [
        { hz, to: 3.2 * hz, seconds: 0.16, type: 'sawtooth', vol: 0.2 },
        { hz: 1.5 * hz, to: 4 * hz, seconds: 0.12, vol: 0.1, at: 0.04 },
      ],
      { pan: panAt(x, court) },
    );
  },
  whip({ x }, court) {
    playRows(
      [
        { hz: 240, to: 1500, seconds: 0.26, type: 'sawtooth', vol: 0.17 },
        { hz: 360, to: 1900, seconds: 0.22, type: 'sine', vol: 0.1, at: 0.02 },
        { noise: 0.2, lp: 3200, vol: 0.1 },
      ],
      { pan: panAt(x, court) },
    );
  },
  goal: null,
  point_won: [
    { noise: 0.2, lp: 2200, vol: 0.3, pan: WIDEST_PAN },
    { hz: 420, to: 900, seconds: 0.14, vol: 0.18, pan: WIDEST_PAN },
    { hz: 630, to: 1250, seconds: 0.18, vol: 0.14, at: 0.07, pan: WIDEST_PAN },
  ],
  set_won: [
    ...noteRun([523, 659, 784, 1047, 1319], 0.075, { seconds: 0.16, vol: 0.2 }),
    { hz: 131, to: 262, seconds: 0.5, type: 'sawtooth', vol: 0.14 },
  ],
  era: [
    { hz: 90, to: 200, seconds: 0.7, type: 'sawtooth', vol: 0.2 },
    { hz: 1400, to: 500, seconds: 0.5, type: 'sine', vol: 0.1, at: 0.1 },
  ],
  point_lost: [
    { noise: 0.26, lp: 900, vol: 0.42, pan: -WIDEST_PAN },
    { hz: 170, to: 48, seconds: 0.3, type: 'sawtooth', vol: 0.26, pan: -WIDEST_PAN },
  ],
  house_set_point: [
    { hz: 200, to: 160, seconds: 0.3, type: 'sawtooth', vol: 0.18 },
    { hz: 300, to: 240, seconds: 0.34, type: 'sawtooth', vol: 0.14, at: 0.12 },
  ],
  run_lost: [
    ...noteRun([392, 311, 247, 175], 0.13, { seconds: 0.24, type: 'triangle', vol: 0.2 }),
    { noise: 0.6, lp: 400, vol: 0.24, at: 0.2 },
  ],
});

export function playSounds(events: readonly GravballEvent[], court: Court): void {
  for (const event of events) playSound(event.kind, event, court);
}

/** The wells growl with their pull on the shard, and the shard sings with its speed. */
export function wellHum(pull: number, speed: number, pan: number): void {
  // Gain stops growing at a pull of 1.3, where it is 0.1, while pitch and filter go on rising with
  // the pull.
  SoundKit.drone(`${DRONE_PREFIX}well`, {
    gain: 0.035 + 0.05 * Math.min(1.3, pull),
    freq: 46 + 70 * pull,
    type: 'sawtooth',
    lp: 240 + 420 * pull,
    pan,
    glide: 0.06,
  });
  SoundKit.drone(`${DRONE_PREFIX}shard`, {
    gain: 0.006 + 0.028 * speed,
    freq: 320 + 900 * speed,
    type: 'sine',
    lp: 2600,
    pan,
    glide: 0.04,
  });
}

export function updateHum(court: Court): void {
  // Both drone names begin with DRONE_PREFIX, so this one call ends the pair. A new drone needs
  // the same prefix, or it would sound on after play.
  if (court.state !== 'play' && court.state !== 'held') {
    SoundKit.stopDrones(DRONE_PREFIX);
    return;
  }
  const { x, y } = court.shard;
  const pull = accelSnap(court, x, y, fadeAt(court.sinceHit));
  // The pull is measured against 2.2 court heights, so the hum does not depend on the size of the
  // court. A pull of 1.1 heights gives 0.5, and with it a growl at 81 Hz.
  wellHum(
    clamp(Math.hypot(pull.x, pull.y) / (2.2 * court.h), 0, 1.35),
    clamp(court.speedOverTarget / SPEED_BAND.max, 0, 1),
    panAt(x, court),
  );
}
