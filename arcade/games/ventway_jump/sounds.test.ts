/*
 * Plays landings into a `VentwaySound` whose audio module is replaced by spies, and reads the
 * pitch back from the last `tone` call.
 */
import { expect, test, vi } from 'vitest';
import { tone } from '../../../audio';
import { VentwaySim } from './rules/sim';
import type { PlatformKind } from './rules/types';
import { VentwaySound } from './sounds';

vi.mock('../../../audio', () => ({ tone: vi.fn(), burst: vi.fn(), TONE_VOLUME: 0.2, BURST_VOLUME: 0.3 }));

test('landings climb the ladder, and one that is no higher or crumbles starts it again', () => {
  const [sound, sim] = [new VentwaySound(), new VentwaySim()];
  const pitchOf = (y: number, kind: PlatformKind = 'normal') => {
    sound.play([{ type: 'land', x: 200, y, kind, perfect: false, strong: false }], sim);
    return vi.mocked(tone).mock.lastCall?.[0];
  };
  // The first landing counts as higher, so it plays the second note; the repeated -80 falls back
  // to 262.
  expect([0, -80, -80, -160].map((y) => pitchOf(y))).toEqual([294, 330, 262, 294]);
  // 240 is the crumble's own tone. Its height is still remembered.
  expect([pitchOf(-240, 'loose'), pitchOf(-320)]).toEqual([240, 294]);
  // The ladder stands at index 1 here, so the tenth landing reaches index 11 and stays there.
  const longClimb = Array.from({ length: 12 }, (_, i) => pitchOf(-400 - i));
  expect(longClimb.slice(-4)).toEqual([988, 1175, 1175, 1175]);
});
