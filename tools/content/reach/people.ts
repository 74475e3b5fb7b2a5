import type { DialogueEffect, Quest, QuestObjective } from '../../../Engine/types';
import type { Reach } from './state';

/** The player's own character. */
const HERO = 'vuza_riruvi';

/** Companions wait where they live until the party is ready for them, and bring what they wear. */
export function meetCompanions(reach: Reach): void {
  const level = reach.levelFromFights('character');
  for (const companion of Object.values(reach.content.companions)) {
    const { id, classId, raceId, joinLevel = 1, unlockZone = '', unlockQuest, gear = {} } = companion;
    const isReady =
      joinLevel <= level && reach.zones.has(unlockZone) && (!unlockQuest || reach.quests.has(unlockQuest));
    if (!isReady && id !== HERO) continue;
    reach.join(classId, raceId, joinLevel);
    reach.scenes.add(companion.encounterDialogue);
    for (const worn of Object.values(gear)) if (typeof worn === 'string') reach.items.add(worn);
  }
}

/** Quests are found in their zone or given by a scene, and bring scenes and an enemy of their own. */
export function takeQuests(reach: Reach): void {
  const effects = [...reach.scenes.keys()].flatMap((sceneId) => effectsOf(reach, sceneId));
  const given = effects.flatMap((effect) => (effect.type === 'assignQuest' ? effect.questId : []));
  for (const effect of effects) if (effect.type === 'queueScene') reach.scenes.add(effect.dialogueId);

  for (const quest of Object.values(reach.content.quests)) {
    const { id, zoneId, requiresPartyClass, prerequisites = [], objectives, rewards, script } = quest;
    const isOffered =
      (zoneId ? reach.zones.has(zoneId) : given.includes(id)) &&
      (!requiresPartyClass || reach.classes.has(requiresPartyClass)) &&
      prerequisites.every((earlier) => reach.quests.has(earlier));
    if (!isOffered) continue;
    reach.offers.add(id);
    for (const sceneId of scenesOf(quest)) reach.scenes.add(sceneId);
    if (script?.bossId) reach.meet(script.bossId);
    if (!objectives.every((objective) => canMeet(reach, objective))) continue;
    reach.quests.add(id);
    reach.gain(rewards.items);
  }
}

function effectsOf({ content }: Reach, sceneId: string): DialogueEffect[] {
  const nodes = content.scenes[sceneId]?.nodes ?? [];
  const lines = nodes.flatMap((node) => [node, ...(node.choices ?? [])]);
  return lines.flatMap(({ effects = [] }) => effects);
}

function scenesOf({ onOffer, onStage = [], onComplete, script = {} }: Quest): (string | undefined)[] {
  const { bossScene, rezScene, bossRezScene } = script;
  const stages = onStage.map(({ dialogueId }) => dialogueId);
  return [onOffer, ...stages, bossScene, rezScene, bossRezScene, onComplete];
}

function canMeet(reach: Reach, { type, targetItem, targetId, targetTags = [] }: QuestObjective): boolean {
  if (type === 'story') return true;
  if (type === 'collect') return reach.items.has(targetItem ?? '');
  const tagsOf = (creatureId: string) => reach.content.creatures[creatureId]?.tags ?? [];
  return [...reach.creatures.keys()].some(
    (creatureId) => creatureId === targetId || tagsOf(creatureId).some((tag) => targetTags.includes(tag)),
  );
}

const FLIGHT_AND_TALK = ['riding', 'running', 'streetwise', 'etiquette'];
const PASTIMES = ['gaming', 'trading', 'firemaking', 'performing', 'trapping'];

/** What is learned outside of work: in fights, in flight, in talks, and at leisure. */
export function train(reach: Reach): void {
  const fought = Object.values(reach.content.skills).filter(
    ({ type }) => type === 'weapon' || type === 'magic',
  );
  for (const skillId of [...fought.map(({ id }) => id), ...FLIGHT_AND_TALK]) {
    reach.teach(skillId, reach.levelFromFights('skill'));
  }
  for (const skillId of PASTIMES) reach.teach(skillId);
}

/** Some spells leave something in the bag. */
export function cast(reach: Reach): void {
  for (const { id: skillId, abilities } of Object.values(reach.content.skills)) {
    const known = abilities.filter(({ skillLevel }) => reach.masters(skillId, skillLevel));
    const effects = known.flatMap(({ id }) => {
      const ability = reach.content.abilities[id];
      return typeof ability === 'object' ? ability.effects : [];
    });
    if (effects.some(({ drainSoul }) => drainSoul)) reach.items.add('soul_shard');
    if (effects.some(({ type }) => type === 'create_healthstone')) reach.items.add('healthstone');
  }
}

/** The card game deals everybody their first cards. */
export function dealCards(reach: Reach): void {
  for (const { id, tags = [] } of Object.values(reach.content.items)) {
    if (tags.includes('starter')) reach.items.add(id);
  }
}
