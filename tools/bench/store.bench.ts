/*
 * Compares the record store with plain JSON on one and the same companion record. `run` writes the
 * record first, so that `read` and `load` find it under `key`, and removes it once they are done.
 * The round trip is measured both before and after the store, and the better rate becomes the
 * yardstick for a load.
 */
import { DataStore, Loader } from '../../Engine/datalayer';
import { type CompanionInstance, GEAR_SLOTS } from '../../Engine/types';
import { type Benchmark, rate } from './benchmark';

/** A member well into the game: about 4 KB of JSON. */
const member: CompanionInstance = {
  instanceId: 'bench_member',
  templateId: 'bench',
  _version: 1,
  name: 'Ilse of the Long Bench',
  raceId: 'sephir',
  classId: 'illusionist',
  level: 42,
  xp: 10_430,
  paragonXp: 0,
  unspentStatPoints: 2,
  stats: { raw: { str: 12, dex: 13, con: 14, int: 45, spi: 34, wis: 33, spd: 12, cha: 12 } },
  skills: Object.fromEntries(
    Array.from({ length: 70 }, (_, n) => [`skill_number_${n}`, { level: 1 + n, xp: n * 317 }]),
  ),
  currentHp: 512,
  maxHp: 800,
  currentMp: 52,
  maxMp: 300,
  deathState: 'alive',
  permadead: false,
  downedAt: null,
  rezCost: 0,
  learnedAbilities: [],
  acquiredTraits: [],
  activeBuffs: [{ id: 'campfire_warmth_2', remainingDuration: 4 }],
  relationship: 0,
  gear: Object.fromEntries(
    GEAR_SLOTS.map((slot, n) => [
      slot,
      n % 3
        ? `${slot}_of_the_deep`
        : { itemId: `${slot}_cut`, uid: `u${n}`, sockets: 2, gems: ['ruby', null] },
    ]),
  ),
};
const key = 'instances/companions/bench_member';

export const benchmarks: Benchmark[] = [
  {
    name: 'Record store: one member record',
    run() {
      // Turns the same record into text and back without the store, which gives a scale that moves
      // with the speed of the machine.
      const measureRoundTrip = () => rate('plain JSON round trip', () => JSON.parse(JSON.stringify(member)));
      const before = measureRoundTrip();
      const write = rate('write', () => DataStore.write(key, member));
      const read = rate('read', () => DataStore.read(key));
      const load = rate('load', () => Loader.load(key, 'companionInstance'));
      DataStore.remove(key);
      // Whatever runs first runs slow, which would flatter the store.
      const after = measureRoundTrip();
      // The values are rates, so the greater one is the faster. Divided by the rate of `load` it
      // gives the price of a load: 30,000 round trips against 20,000 loads in the same time make
      // 1.5.
      const roundTrip = after.value > before.value ? after : before;
      return [
        { label: 'size', value: JSON.stringify(member).length, unit: 'characters' },
        roundTrip,
        write,
        read,
        load,
        // At most 1.5: records are loaded on every tap.
        { label: 'one load costs', value: roundTrip.value / load.value, unit: 'round trips' },
      ];
    },
  },
];
