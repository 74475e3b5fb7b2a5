import { battlefieldTick, ensureState, getBattlefieldView, recruitGeneric } from '../../Engine/battlefields';
import { Rng } from '../../Engine/rng';
import { changeMember } from '../../Engine/services/members';
import type { BattlefieldState, GarrisonEntry, Save } from '../../Engine/types';
import { type Benchmark, type Measure, rate } from './benchmark';

const FIELDS = ['bf_chainworks', 'bf_western_verge', 'bf_undersprawl'];
const UNITS = 200;
/** What one Explore takes on the world clock. */
const TICKS = 3;
/** Rest heals everybody within 333. */
const EXPLORES = 300;

/** Three fields far into the game: halls and works on every tile held, and 200 units between them. */
function longGame(): Save {
  Rng.setSeed('a long campaign');
  const empty: Save = {
    saveId: 'bench',
    _version: 1,
    timestamp: '',
    party: [],
    quests: {},
    inventory: [],
    worldTick: 10_000,
  };
  return { ...empty, battlefields: Object.fromEntries(FIELDS.map((bfId) => [bfId, manned(empty, bfId)])) };
}

function manned(save: Save, bfId: string): BattlefieldState {
  const state = ensureState(save, bfId).battlefields?.[bfId];
  if (!state) throw new Error(`No field ${bfId}`);
  const held = Object.keys(state.tiles).slice(-12);
  const tiles = held.flatMap((key, n) => {
    const tile = state.tiles[key];
    const buildingId = n % 2 ? 'blades_hall' : 'sawmill';
    return tile
      ? [[key, { ...tile, control: 'player' as const, enemyPop: null, buildingId, buildingTier: 3 }]]
      : [];
  });
  const units = Array.from({ length: Math.ceil(UNITS / FIELDS.length) }, (_, n): [string, GarrisonEntry] => {
    const unit = recruitGeneric(n % 2 ? 'swordsman' : 'woodcutter', 'trob', 20);
    const tileKey = held[n % held.length] ?? null;
    return [unit?.instanceId ?? '', { templateId: unit?.templateId ?? '', tileKey }];
  });
  return {
    ...state,
    tiles: { ...state.tiles, ...Object.fromEntries(tiles) },
    units: Object.fromEntries(units),
    nextWaveTick: Number.MAX_SAFE_INTEGER,
  };
}

/** Times the clock's update of all battlefields over repeated Explores. */
function exploreOn(start: Save, label: string, warmUp: number): Measure[] {
  let save = start;
  const times: number[] = [];
  for (let explore = 0; explore < warmUp + EXPLORES; explore++) {
    save = { ...save, worldTick: (save.worldTick ?? 0) + TICKS };
    const before = performance.now();
    save = battlefieldTick(save, TICKS);
    if (explore >= warmUp) times.push(performance.now() - before);
  }
  times.sort((a, b) => a - b);
  const at = (share: number) => times[Math.floor(share * (times.length - 1))] ?? 0;
  return [
    { label: `${label}, median`, value: at(0.5), unit: 'ms' },
    { label: `${label}, 90th percentile`, value: at(0.9), unit: 'ms' },
  ];
}

function wound(save: Save): void {
  for (const { units } of Object.values(save.battlefields ?? {})) {
    for (const id of Object.keys(units)) changeMember(id, (unit) => ({ ...unit, currentHp: 1, maxHp: 1e9 }));
  }
}

export const benchmarks: readonly Benchmark[] = [
  {
    // At most 2 ms: every Explore and the end of every fight wait for it.
    name: 'Battlefields: updating three battlefields and 200 units per Explore',
    run() {
      const save = longGame();
      const rested = exploreOn(save, 'the clock, everybody rested', EXPLORES);
      wound(save);
      const hurt = exploreOn(save, 'the clock, everybody hurt', 0);
      return [...rested, ...hurt, rate('war map drawn up', () => getBattlefieldView(save, 'bf_undersprawl'))];
    },
  },
];
