import races from '../../Data/races.json';
import { own } from '../own';
import { changeMember } from '../services/members';
import { trainableSkills } from '../skills';
import { resolvePendingScene } from '../story';
import type { CompanionInstance, InventoryEntry, Save, SkillMap } from '../types';

/** Item ids of older versions and their replacements. */
const ITEM_ID_MIGRATIONS: Readonly<Record<string, string>> = Object.fromEntries(
  [
    'high-quality_animal_fat',
    ...['egg-layer', 'flesh-eater'].flatMap((fish) =>
      ['dull', 'lean', 'shimmering', 'patterned', 'trophy', 'rare_rath'].map((kind) => `${kind}_${fish}`),
    ),
  ].map((oldId) => [oldId, oldId.replaceAll('-', '_')]),
);

/** Gives renamed items their new ids; a renamed stack joins an earlier one of the same item. */
export function migrateItemIds(bag: Save['inventory']): Save['inventory'] {
  if (!bag.some(({ itemId }) => Object.hasOwn(ITEM_ID_MIGRATIONS, itemId))) return bag;
  const migrated: InventoryEntry[] = [];
  for (const entry of bag) {
    const itemId = own(ITEM_ID_MIGRATIONS, entry.itemId);
    if (itemId === undefined) {
      migrated.push(entry);
    } else if (entry.uid !== undefined) {
      migrated.push({ ...entry, itemId });
    } else {
      const place = migrated.findIndex((earlier) => earlier.itemId === itemId && earlier.uid === undefined);
      const qty = entry.qty + (migrated[place]?.qty ?? 0);
      migrated.splice(place < 0 ? migrated.length : place, 1, { itemId, qty });
    }
  }
  return migrated;
}

/** A queued scene whose dialogue is missing cannot be advanced, and would block the queue. */
export function dropLostScenes(save: Save): Save {
  if (!save.sceneQueue) return save;
  const sceneQueue = save.sceneQueue.filter((entry) => resolvePendingScene({ ...save, sceneQueue: [entry] }));
  return { ...save, sceneQueue };
}

/**
 * Older versions marked the runner's scene as played whatever the answer, and left some parties without a way back
 * into the story. He asks them once more; the second flag, which they did not know, shows that he has.
 */
export function reopenBetrayal(save: Save): Save {
  const { flags = {} } = save;
  if (!flags.darkmoon_betrayed || Object.hasOwn(flags, 'darkmoon_on_loan')) return save;
  return { ...save, flags: { ...flags, darkmoon_betrayed: false, darkmoon_on_loan: false } };
}

/**
 * In older versions Merq could be sent away, or sworn to, after a lost fight against him. The hunt for him then
 * never ended, and the journal waited for it.
 */
export function settleMerqHunt(save: Save): Save {
  const { q_kill_merq: hunt, ...quests } = save.quests;
  if (!hunt || hunt.completed) return save;
  const isOver = save.flags?.merq_dismissed || Object.hasOwn(quests, 'q_shes_alive');
  return isOver ? { ...save, quests } : { ...save, flags: { ...save.flags, merq_fought: true } };
}

/** In the party, the guildhall and the garrisons. */
function forEveryone(save: Save, change: (member: CompanionInstance) => CompanionInstance): void {
  const { party, roster = [], battlefields = {} } = save;
  const garrisons = Object.values(battlefields).flatMap(({ units }) => Object.keys(units));
  const members = [...party, ...roster].map(({ instanceId }) => instanceId);
  for (const instanceId of [...members, ...garrisons]) changeMember(instanceId, change);
}

/**
 * Members saved before mounts existed get their race's mount. Not for every load: whoever has taken theirs off has no
 * such field either.
 */
export function migrateMounts(save: Save): void {
  forEveryone(save, (member) => {
    if (Object.hasOwn(member.gear, 'mount')) return member;
    const mount = own(races.races, member.raceId)?.startingMountId ?? null;
    return { ...member, gear: { ...member.gear, mount, pet: member.gear.pet ?? null } };
  });
}

/** Botany became cultivation, and skills that a class has gained since begin at level 1. */
export function migrateCompanionSkills(save: Save): void {
  forEveryone(save, (member) => {
    const { botany, ...kept } = member.skills;
    const known: SkillMap =
      botany === undefined || Object.hasOwn(kept, 'cultivation') ? kept : { ...kept, cultivation: botany };
    const missing = trainableSkills(member.classId, member).filter(
      (skillId) => !Object.hasOwn(known, skillId),
    );
    if (botany === undefined && missing.length === 0) return member;
    const added = Object.fromEntries(missing.map((skillId) => [skillId, { level: 1, xp: 0 }]));
    return { ...member, skills: { ...known, ...added } };
  });
}
