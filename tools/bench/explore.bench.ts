import { ensureState, recruitGeneric } from '../../Engine/battlefields';
import { buildCompanionInstance, COMPANIONS } from '../../Engine/companions';
import { DataStore } from '../../Engine/datalayer';
import { HomeScreen, SyntheticGameData } from '../../Engine/gameplayloop';
import { ItemsData } from '../../Engine/itemsdata';
import { addXp, xpToNextLevel } from '../../Engine/leveltables';
import { Rng } from '../../Engine/rng';
import type { PartySlot, Save } from '../../Engine/types';
import type { Benchmark } from './benchmark';

const WARM_UP = 300;
const EXPLORATIONS = 2000;
const SLOT = 'slot_bench';

/** A game that has gone on for long: eight members, a full bag, everything seen. */
function writeLongGame(): void {
  SyntheticGameData.seed();
  const start = DataStore.read('saves/save_slot_start');
  if (!start) throw new Error('No new game was written.');
  const friends = Object.values(COMPANIONS)
    .slice(1, 8)
    .map((template): PartySlot => {
      const instanceId = `bench_${template.id}`;
      let member = buildCompanionInstance(template, instanceId);
      while (member.level < 60) member = addXp(member, xpToNextLevel(member.level));
      DataStore.write(`instances/companions/${instanceId}`, member);
      return { instanceId, templateId: template.id };
    });
  const many = (count: number, prefix: string) => Array.from({ length: count }, (_, n) => `${prefix}${n}`);
  const done = { objectives: { all: 5 }, completed: true, assignedTick: 1 };
  const longGame: Save = {
    ...start,
    saveId: SLOT,
    currency: 5_000_000,
    party: [...start.party, ...friends],
    inventory: Object.keys(ItemsData.items)
      .slice(0, 300)
      .map((itemId) => ({ itemId, qty: 3 })),
    quests: Object.fromEntries(many(200, 'q_told_').map((questId) => [questId, done])),
    seenScenes: many(200, 'dlg_told_'),
  };
  DataStore.write(`saves/save_${SLOT}`, BATTLEFIELDS.reduce(withGarrison, longGame));
}

const BATTLEFIELDS = ['bf_chainworks', 'bf_western_verge', 'bf_undersprawl'];
const GARRISON = 34;

function withGarrison(save: Save, bfId: string): Save {
  const prepared = ensureState(save, bfId);
  const field = prepared.battlefields?.[bfId];
  if (!field) throw new Error(`No battlefield ${bfId}`);
  const recruits = Array.from(
    { length: GARRISON },
    () => recruitGeneric('swordsman', 'trob', 10)?.instanceId ?? '',
  );
  const units = recruits.map((instanceId) => [
    instanceId,
    { templateId: 'generic_swordsman', tileKey: null },
  ]);
  const manned = { ...field, units: { ...field.units, ...Object.fromEntries(units) } };
  return { ...prepared, battlefields: { ...prepared.battlefields, [bfId]: manned } };
}

export const benchmarks: Benchmark[] = [
  {
    name: 'Exploring at the end of a long game',
    run() {
      Rng.setSeed('explore');
      writeLongGame();
      const game = HomeScreen.createSession();
      game.init(SLOT);
      const tap = () => {
        const start = performance.now();
        game.runEncounter();
        game.sweepAchievements();
        game.flush();
        game.flushCombatEvents();
        return performance.now() - start;
      };
      for (let n = 0; n < WARM_UP; n++) tap();
      const taps = Array.from({ length: EXPLORATIONS }, tap).sort((a, b) => a - b);
      const at = (share: number) => taps[Math.floor(taps.length * share)] ?? 0;
      return [
        { label: 'tap time, median (goal: 4)', value: at(0.5), unit: 'ms' },
        { label: 'tap time, 99th percentile (goal: 15)', value: at(0.99), unit: 'ms' },
      ];
    },
  },
];
