/*
 * Holds the weighted draws behind an encounter. First buildRollTable turns a zone's slots into a
 * table with combat as the last entry, and rollSlot draws one entry from it; for a fight,
 * rollCombatGroup then draws the enemies. A tracking boost in the save can raise the odds at both
 * stages. The random numbers come from the shared Rng, so adding or reordering a draw changes the
 * later results of a seeded run.
 */
import type { Loader } from '../datalayer';
import { isFields } from '../datalayer/fields';
import { pickByShare } from '../draws';
import { inTruce } from '../reputation';
import { Rng } from '../rng';
import type {
  EncounterFailure,
  EncounterSlot,
  EncounterTable,
  EnemyRecord,
  MobTemplate,
  Save,
} from '../types';

/** One outcome of exploring and its weight. Combat gets the weight that the slots leave. */
export type RollEntry = (EncounterSlot | { readonly type: 'combat' }) & { readonly _chance: number };

interface TrackingBoost {
  readonly targetId: string;
  readonly multiplier: number;
}

export type GroupRoll = { readonly ok: true; readonly enemies: readonly EnemyRecord[] } | EncounterFailure;

export const fail = (...errors: string[]): EncounterFailure => ({ ok: false, errors });

function trackingBoost(save: Save): TrackingBoost | null {
  const boost = save.flags?.trackingBoost;
  if (!isFields(boost) || !boost.targetId) return null;
  // A multiplier that is missing, zero or not a number becomes 1.5.
  return { targetId: String(boost.targetId), multiplier: Number(boost.multiplier) || 1.5 };
}

export function buildRollTable(slots: readonly EncounterSlot[], save: Save): RollEntry[] {
  // Slots of 0.6 in total leave 0.4 for combat. Slots of 1.4 would leave -0.4, which is raised to
  // 0 below.
  const taken = slots.reduce((sum, { chance }) => sum + chance, 0);
  const table: RollEntry[] = [
    ...slots.map((slot) => ({ ...slot, _chance: slot.chance })),
    { type: 'combat', _chance: Math.max(0, 1 - taken) },
  ];
  const boost = trackingBoost(save);
  if (!boost) return table;
  const boosted = table.map((entry) => {
    // A gathering node is tracked by its nodeId and a fight by the word 'combat'. Other slots give
    // undefined or false, which never equals a target string.
    const target = entry.type === 'gather_node' ? entry.nodeId : entry.type === 'combat' && 'combat';
    return target === boost.targetId ? { ...entry, _chance: entry._chance * boost.multiplier } : entry;
  });
  // Scales the chances back to a total of 1. With a slot of 0.6 and combat of 0.4 doubled to 0.8,
  // the sum is 1.4 and the shares become about 0.43 and 0.57.
  const sum = boosted.reduce((total, { _chance }) => total + _chance, 0);
  return boosted.map((entry) => ({ ...entry, _chance: entry._chance / sum }));
}

export function rollSlot(table: readonly RollEntry[]): RollEntry {
  // If no entry is picked, the outcome is a fight, so callers always get an entry.
  return pickByShare(table, ({ _chance }) => _chance, Rng.random()) ?? { type: 'combat', _chance: 1 };
}

interface Candidate {
  readonly enemyId: string;
  readonly weight: number;
  readonly template: MobTemplate | null;
}

function drawByWeight(pool: readonly Candidate[]): Candidate | undefined {
  // Weights need not add up to 1, so the random number is stretched to their total: weights 3 and
  // 1 draw from 0 up to 4.
  const total = pool.reduce((sum, { weight }) => sum + weight, 0);
  return pickByShare(pool, ({ weight }) => weight, Rng.random() * total);
}

/**
 * Rolls a group of the zone's creatures, from one up to the party's size. The first draw only picks the pool:
 * creatures of an exclusive group appear only with each other.
 */
export function rollCombatGroup(
  table: EncounterTable,
  partySize: number,
  save: Save,
  loader: typeof Loader,
): GroupRoll {
  const pool = hostilePool(table, save, loader);
  const lead = pool.length > 0 ? drawByWeight(pool) : undefined;
  if (!lead) return fail('combatPool is empty');
  // If several groups list the lead, the first one counts. The lead is not placed in the fight
  // itself; each enemy is drawn afresh below.
  const company = table.exclusiveGroups?.find((group) => group.includes(lead.enemyId));
  const candidates = company ? pool.filter(({ enemyId }) => company.includes(enemyId)) : pool;
  // For a party of three, a draw of 0.5 gives 1 + floor(1.5) = 2, and the range is 1 to 3. An
  // empty party is treated as one member.
  const size = 1 + Math.floor(Rng.random() * Math.max(1, partySize));
  const now = Date.now();
  const enemies: EnemyRecord[] = [];
  for (let index = 0; index < size; index++) {
    const { enemyId, template } = drawByWeight(candidates) ?? lead;
    // One creature without a record fails the whole group; no smaller group is returned.
    if (!template) return fail(`Enemy load failed: ${enemyId}`);
    // The whole group shares one timestamp, so the index is what keeps two creatures of the same
    // kind apart.
    enemies.push({ ...template, instanceId: `${enemyId}_${index}_${now}` });
  }
  return { ok: true, enemies };
}

/** The creatures that can attack here: none under truce, and only the tracked kind if it is present. */
function hostilePool(table: EncounterTable, save: Save, loader: typeof Loader): Candidate[] {
  const boost = trackingBoost(save);
  const pool = table.combatPool
    .map(({ enemyId, weight }): Candidate => {
      const template = loader.load(`templates/enemies/${enemyId}`, 'enemy').data;
      const factor = boost?.targetId === enemyId ? boost.multiplier : 1;
      // A missing or zero weight counts as 1 before the boost: a tracked creature of weight 2 with
      // a multiplier of 1.5 gets 3.
      return { enemyId, weight: (weight || 1) * factor, template };
    })
    .filter(({ template }) => {
      const factionId = template?.factionId;
      // A creature whose record did not load has no faction and stays in the pool, so drawing it
      // reports the failure. A faction without an entry in the reputation has standing 0.
      return !factionId || !inTruce(save.reputation?.[factionId] ?? 0);
    });
  const track = save.flags?.activeTrack;
  if (typeof track !== 'string' || !track) return pool;
  // The track matches either the creature's type or one of its tags.
  const tracked = pool.filter(({ template }) => template?.type === track || template?.tags?.includes(track));
  return tracked.length > 0 ? tracked : pool;
}
