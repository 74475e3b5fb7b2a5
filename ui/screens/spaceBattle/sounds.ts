/*
 * Ties the battle's event types to tones or SoundKit calls, and sets the engine's hum from the
 * state of the flight.
 */
import { type EventsBy, soundsFrom } from '../../../arcade/frame/run/sounds';
import { SoundKit } from '../../../audio';
import type { SpaceBattleSim } from './rules/state';
import type { BattleEvent } from './rules/types';

export const playSound = soundsFrom<EventsBy<BattleEvent, 'type'>>({
  primary: [{ hz: 920, to: 620, seconds: 0.04, type: 'square', vol: 0.1 }],
  secondary: [{ hz: 360, to: 240, seconds: 0.09, type: 'sawtooth', vol: 0.18 }],
  torpedo: () => SoundKit.boost(),
  impact: null,
  detonation: () => SoundKit.explode(),
  kill: ({ isBoss }) => (isBoss ? SoundKit.explode() : SoundKit.mine()),
  rockBroken: () => SoundKit.land(),
  mined({ ore }) {
    // The event also comes with an empty list, which makes no sound.
    if (ore.length > 0) SoundKit.pad();
  },
  salvage: () => SoundKit.pad(),
  shieldHit: [{ hz: 1240, seconds: 0.05, type: 'sine', vol: 0.12 }],
  hullHit: () => SoundKit.bump(),
  wave: () => SoundKit.go(),
  crewCheck: null,
  ending: ({ outcome }) =>
    outcome === 'defeat' ? SoundKit.explode() : SoundKit.finish(outcome === 'victory'),
  report: null,
});

export function playEngineHum({ menu, ending, thrust }: SpaceBattleSim): void {
  // Thrust 0 gives 0.25 and thrust 1 gives 0.55, so the engine is heard while the ship hovers; a
  // menu or an ending passes null instead.
  SoundKit.engine(menu || ending ? null : 0.25 + 0.3 * thrust);
}
