import mobs from '../../Data/mobs.json';
import { CombatBridge, flushCombatEvents } from '../../Engine/combat';
import { DataStore } from '../../Engine/datalayer';
import { getStatsAtLevel, newInstance, poolMaxima } from '../../Engine/leveltables';
import { Rng } from '../../Engine/rng';
import { loadMember } from '../../Engine/services/members';
import { startingSkills } from '../../Engine/skills';
import type { CombatState, CompanionInstance, Gear } from '../../Engine/types';
import { type Benchmark, type Measure, rate, stopwatch } from './benchmark';

const LEVEL = 20;
const BIG_SIDE = 40;
/** Enough turns for the JIT compiler to have seen every kind of fighter. */
const WARM_UP_TURNS = 5000;

const FIGHTERS: readonly { readonly classId: string; readonly gear: Gear }[] = [
  { classId: 'armsman', gear: { mainhand: 'zinc_sword' } },
  { classId: 'illusionist', gear: { mainhand: 'softwood_staff' } },
  { classId: 'assassin', gear: { mainhand: 'zinc_dagger' } },
  { classId: 'elementalist', gear: { ranged: 'softwood_wand' } },
  { classId: 'survivalist', gear: { ranged: 'softwood_bow', ammo: 'zinc_arrow' } },
];

/** Members are in the record store, so a turn includes the cost of storing their XP. */
function members(count: number): CompanionInstance[] {
  return Array.from({ length: count }, (_, place) => {
    const { classId, gear } = FIGHTERS[place % FIGHTERS.length] ?? { classId: 'armsman', gear: {} };
    const id = `bench_${place}`;
    const raw = getStatsAtLevel(null, classId, LEVEL);
    const { maxHp, maxMp } = poolMaxima(raw, LEVEL);
    DataStore.write(`instances/companions/${id}`, {
      ...newInstance(id, classId),
      level: LEVEL,
      stats: { raw },
      skills: startingSkills(classId, LEVEL),
      gear,
      maxHp,
      maxMp,
      currentHp: maxHp,
      currentMp: maxMp,
    });
    const member = loadMember(id);
    if (!member) throw new Error(`${id} does not load`);
    return member;
  });
}

function startFight(party: readonly CompanionInstance[]): CombatState {
  const creatures = Object.values(mobs.mobs).filter(({ level = 1 }) => level >= LEVEL - 10);
  const enemies = party.map((_, place) => {
    const creature = creatures[place % creatures.length];
    if (!creature) throw new Error('No creature to fight');
    return { ...creature, instanceId: `${creature.id}_${place}` };
  });
  return CombatBridge.startCombat({ zoneId: 'bench', enemies }, party);
}

/** Members are reset between fights, so every fight costs the same. */
function turnsPerSecond(): Measure {
  Rng.setSeed('bench');
  const party = members(5);
  let state = startFight(party);
  const playTurn = () => {
    const step = CombatBridge.stepTurn(state, [], { mode: 'auto' });
    state = step.outcome ? startFight(party) : { ...step, allLogs: [] };
    flushCombatEvents();
  };
  for (let turn = 0; turn < WARM_UP_TURNS; turn++) playTurn();
  return rate('turns, five against five', playTurn);
}

/** The longest wait that a fight can cost: a whole assault in one call, up to its turn limit. */
function wholeAssault(): Measure {
  Rng.setSeed('assault');
  let state = startFight(members(BIG_SIDE));
  const elapsed = stopwatch();
  for (let turn = 0; turn < 4 * BIG_SIDE; turn++) {
    const step = CombatBridge.stepTurn(state, [], { mode: 'auto' });
    if (step.outcome) break;
    state = { ...step, allLogs: [] };
  }
  flushCombatEvents();
  return { label: 'a whole assault, forty against forty', value: elapsed(), unit: 'ms' };
}

export const benchmarks: readonly Benchmark[] = [
  { name: 'Fights', run: () => [turnsPerSecond(), wholeAssault()] },
];
