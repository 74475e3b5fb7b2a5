/*
 * Produces the encounter for one step of exploring. Something forced by the save wins over
 * something forced by the zone, and only without either is the zone's table rolled. A roll that
 * the party cannot use, or that turns out empty, makes generate call itself with a greater depth
 * until it settles for a plain fight. Failures come back as results with ok set to false and are
 * not retried.
 */
import type { Loader } from '../datalayer';
import { isFields } from '../datalayer/fields';
import { pickOne } from '../draws';
import { rollGroupReaction } from '../negotiation';
import type { Encounter, EncounterFailure, EncounterTable, NodePayload, Save } from '../types';
import { checkReroll, eligibleQuests, eligibleRecruits } from './eligibility';
import { type Explorer, PartySkills } from './partySkills';
import { buildRollTable, fail, type RollEntry, rollCombatGroup, rollSlot } from './rolls';

/** How often an unusable roll is repeated before falling back to a fight. */
const MAX_REROLLS = 8;

type Result = Encounter | EncounterFailure;

/**
 * Generates one encounter per Explore. Call `generate` through this object: dungeons replace it to serve
 * their steps in order.
 */
export const EncounterGenerator = { generate, buildRollTable, rollSlot, rollCombatGroup };

/** The inputs of a roll. */
interface Ground {
  readonly zoneId: string;
  readonly save: Save;
  readonly loader: typeof Loader;
  readonly table: EncounterTable;
  readonly insts: readonly Explorer[];
}

function generate(zoneId: string, save: Save, loader: typeof Loader, depth = 0): Result {
  const zone = loader.load(`templates/zones/${zoneId}`, 'zone');
  // Depths 0 to 8 roll normally, which is one first try and eight rerolls; depth 9 ends the
  // recursion here. Without this limit a table whose slots are all unusable would never return.
  if (depth > MAX_REROLLS) return plainFight(zoneId, zone.data?.encounterTableId, save, loader);
  if (!zone.ok) return fail(...zone.errors);

  const forced = save.flags?.forcedEncounter;
  // The flag is only read here, so it keeps forcing the same encounter for as long as it stays in
  // the save.
  if (isForced(forced)) return forcedEncounter(zoneId, forced);
  // Only the head of the queue is used, and only in a forcedOnly zone; the queue itself is not
  // shortened.
  const [authored] = zone.data.forcedEncounterQueue ?? [];
  if (zone.data.forcedOnly && authored) return forcedEncounter(zoneId, authored);

  const table = loader.load(`templates/encounter_tables/${zone.data.encounterTableId}`, 'encounterTable');
  if (!table.ok) return fail(...table.errors);
  const insts = PartySkills.getInsts(save, loader);
  const entry = rollSlot(buildRollTable(table.data.slots, save));
  // A fight has no reroll condition, so it is never judged useless.
  const useless = entry.type !== 'combat' && checkReroll(entry, save, table.data, insts, loader);
  const ground = { zoneId, save, loader, table: table.data, insts };
  // Null stands for both a useless slot and an empty one, and either leads to another try. A
  // failure is an object, not null, so it goes straight to the caller.
  return (useless ? null : playEntry(entry, ground)) ?? generate(zoneId, save, loader, depth + 1);
}

function plainFight(zoneId: string, tableId: string | undefined, save: Save, loader: typeof Loader): Result {
  const table = loader.load(`templates/encounter_tables/${tableId}`, 'encounterTable').data;
  // The last resort skips the slots and the group's reaction. A missing table or a failed group
  // both end in the error below.
  const group = table && rollCombatGroup(table, save.party.length, save, loader);
  if (!group?.ok) return fail('EncounterGenerator: max retry depth exceeded');
  return encounter(zoneId, 'combat', { enemies: group.enemies });
}

/**
 * The given fields are spread last and replace the empty defaults, so each caller names only what
 * its kind of encounter adds.
 */
function encounter(zoneId: string, encounterType: string, more: Partial<Encounter> = {}): Encounter {
  return {
    ok: true,
    zoneId,
    encounterType,
    enemies: [],
    gatheringNodes: [],
    companionRecruit: null,
    ...more,
  };
}

type Forced = Readonly<Record<string, unknown>> & { readonly type: string };

/**
 * Flags can hold any value. One without a string type is ignored, and the normal roll goes on.
 */
const isForced = (value: unknown): value is Forced => isFields(value) && typeof value.type === 'string';

/** An encounter forced by the save or the zone. Enemies are only ids here; the session loads them. */
function forcedEncounter(zoneId: string, forced: { readonly type: string }): Encounter {
  // The order matters: the defaults overwrite fields of the same name, so enemies is empty even if
  // the forced data had a list, while extra fields such as enemyId survive.
  return { ...forced, ...encounter(zoneId, forced.type), forced: true };
}

/** The encounter for the rolled entry; null when it turns out to be empty. */
function playEntry(entry: RollEntry, { zoneId, save, loader, table, insts }: Ground): Result | null {
  switch (entry.type) {
    case 'companion': {
      const id = pickOne(eligibleRecruits(table, save, insts, loader));
      // Reached when nobody is eligible, for instance when the slot has no reroll condition.
      if (id === undefined) return null;
      const companionRecruit = loader.load(`templates/companions/${id}`, 'companion').data;
      return encounter(zoneId, 'companion', { companionRecruit });
    }
    case 'quest': {
      // Prerequisites, class and level are tested here but not by the 'no_eligible_quests'
      // condition, so a slot can pass that and still give null.
      const quest = pickOne(eligibleQuests(zoneId, save, insts));
      return quest ? encounter(zoneId, 'quest', { quest }) : null;
    }
    case 'gather_node':
      // The slot type 'gather_node' becomes the encounter type 'gathering'; code that reads the
      // result must look for the latter.
      return encounter(zoneId, 'gathering', { gatheringNodes: [nodePayload(entry.nodeId ?? '', loader)] });
    case 'locked_chest':
    case 'fishing_spot':
      return encounter(zoneId, entry.type);
    case 'trap': {
      const trap = loader.load(`templates/traps/${entry.trapId}`, 'trap').data;
      // A trap whose record does not load gives null and so causes a reroll.
      return trap && encounter(zoneId, 'trap', { trap });
    }
    case 'terminal':
    case 'climb_obstacle':
    case 'swim_obstacle': {
      // The slot type selects the folder: a 'climb_obstacle' is loaded from templates/climbs under
      // its nodeId.
      const node = loader.load(`templates/${EVENT_FOLDERS[entry.type]}/${entry.nodeId}`, 'eventNode').data;
      return node && encounter(zoneId, entry.type, { node, blocking: false });
    }
    default: {
      const group = rollCombatGroup(table, save.party.length, save, loader);
      // A group that cannot be rolled is returned as a failure and ends the exploring step instead
      // of causing a reroll.
      if (!group.ok) return group;
      const reaction = rollGroupReaction(group.enemies, save.reputation);
      // Without a reaction the key is left out altogether.
      return encounter(zoneId, 'combat', { enemies: group.enemies, ...(reaction && { reaction }) });
    }
  }
}

const EVENT_FOLDERS = { terminal: 'terminals', climb_obstacle: 'climbs', swim_obstacle: 'swims' } as const;

/** A node whose record is missing is still encountered, but yields nothing. */
function nodePayload(nodeId: string, loader: typeof Loader): NodePayload {
  const node = loader.load(`templates/nodes/${nodeId}`, 'node').data;
  return {
    nodeId,
    name: node?.name ?? nodeId,
    drops: node?.drops ?? [],
    skillGain: node?.skillGain ?? 0,
    requiredProfession: node?.requiredProfession ?? null,
    rolls: node?.rolls ?? 1,
    minSkillLevel: node?.minSkillLevel ?? 0,
    ...(node?.xp !== undefined && { xp: node.xp }),
  };
}
