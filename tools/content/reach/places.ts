import { _isSpace } from '../../../Engine/battlefields';
import type { ItemDrop } from '../../../Engine/types';
import type { Reach } from './state';

/** Places open with the party's level, and some have a scene for whoever arrives. */
export function travel(reach: Reach): void {
  const level = reach.levelFromFights('character');
  for (const [id, { minPartyLevel = 1, loreScenes = [] }] of Object.entries(reach.content.zones)) {
    if (minPartyLevel > level) continue;
    reach.zones.add(id);
    for (const { dialogueId } of loreScenes) reach.scenes.add(dialogueId);
  }
  for (const { zoneId, minPartyLevel = 1 } of Object.values(reach.content.battlefields)) {
    if (minPartyLevel <= level) reach.zones.add(zoneId);
  }
}

/** What a zone's encounters and a dungeon's steps bring. */
export function explore(reach: Reach): void {
  const { zones, encounters } = reach.content;
  for (const zoneId of reach.zones.keys()) {
    const { forcedOnly, encounterTableId = '', forcedEncounterQueue: steps = [] } = zones[zoneId] ?? {};
    const { combatPool = [], slots = [] } = (!forcedOnly && encounters[encounterTableId]) || {};
    for (const { enemyId } of [...combatPool, ...steps.flatMap((step) => step.enemyIds ?? [])]) {
      reach.meet(enemyId);
    }
    for (const { rerollIf = '', ...find } of slots) {
      const [, questId] = rerollIf.split('quest_inactive:');
      if (!questId || reach.offers.has(questId)) resolve(reach, find);
    }
    for (const step of steps) resolve(reach, step);
  }
}

/** The skills that finds ask for which are not gathered. */
const EVENT_SKILLS: Readonly<Record<string, string>> = {
  terminal: 'computing',
  climb_obstacle: 'climbing',
  swim_obstacle: 'swimming',
  trap: 'dungeoneering',
};

interface Find {
  readonly type: string;
  readonly nodeId?: string;
  readonly trapId?: string;
}

function resolve(reach: Reach, { type, nodeId = '', trapId = '' }: Find): void {
  const { nodes, events, traps } = reach.content;
  const { requiredProfession: skillId = EVENT_SKILLS[type], minSkillLevel } = nodes[nodeId] ?? {};
  const found: { readonly drops?: readonly ItemDrop[]; readonly xp?: number } | undefined =
    nodes[nodeId] ?? events[nodeId] ?? traps[trapId]?.disarm;
  if (!found || !reach.masters(skillId, minSkillLevel)) return;
  reach.gain(found.drops);
  reach.practise(skillId, found.xp);
}

/** On the ground a battlefield's armies are fought hand to hand, beside those who muster there. */
export function wageWar(reach: Reach): void {
  for (const field of Object.values(reach.content.battlefields)) {
    const { enemyPools, prebuiltTiles, fillRule, startingGenerics = [], recruitLevel } = field;
    if (!reach.zones.has(field.zoneId)) continue;
    for (const { classId, raceId } of startingGenerics) reach.join(classId, raceId, recruitLevel ?? 1);
    if (_isSpace(field)) continue;
    const waves = [...(enemyPools.wave ?? []), ...(enemyPools.elite ?? [])];
    for (const { mobId } of waves) reach.meet(mobId);
    for (const tile of [...Object.values(prebuiltTiles), fillRule]) {
      for (const mobId of Object.keys(tile?.pop ?? {})) reach.meet(mobId);
    }
  }
}

/** What the fallen leave behind, and what a butcher makes of them. */
export function loot(reach: Reach): void {
  for (const creatureId of reach.creatures.keys()) {
    const { loot: carried = [], butcheryLoot, butcheryXp } = reach.content.creatures[creatureId] ?? {};
    const drops = carried.filter(({ chance = 0 }) => chance > 0);
    reach.gain(drops.filter(({ questId }) => !questId || reach.offers.has(questId)));
    if (!reach.masters('butchery')) continue;
    reach.gain(butcheryLoot);
    reach.practise('butchery', butcheryXp);
  }
}
