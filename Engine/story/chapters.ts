import questTable from '../../Data/quests.json';
import { Loader } from '../datalayer';
import { closedBy } from '../dungeons/doors';
import { own } from '../own';
import { givesQuests } from '../reputation';
import type { Quest, Save } from '../types';

/** The main story in order; class quests are separate. */
const STORY_QUESTS: readonly Quest[] = Object.values(questTable.realQuests).filter(
  ({ type, requiresPartyClass }) => type === 'story' && !requiresPartyClass,
);

const isDone = ({ quests }: Save, questId: string): boolean => own(quests, questId)?.completed === true;
const isTaken = ({ quests }: Save, questId: string): boolean => Object.hasOwn(quests, questId);

export const hasActiveStory = (save: Save): boolean =>
  STORY_QUESTS.some(({ id }) => isTaken(save, id) && !isDone(save, id));

/** The quest with which the main story goes on, already taken or not. Null at its end. */
export function storyChapter(save: Save): Quest | null {
  // A hunt that a scene begins has no zone of its own, and the story does not wait for it.
  const isOpen = ({ id, zoneId, prerequisites = [] }: Quest) =>
    zoneId !== undefined && !isDone(save, id) && prerequisites.every((questId) => isDone(save, questId));
  return STORY_QUESTS.find(isOpen) ?? null;
}

/** The faction whose standing keeps the party from the next chapter: it closes the zone or refuses the quest. */
export function storyBarrier(save: Save): string | null {
  const chapter = storyChapter(save);
  if (!chapter?.zoneId) return null;
  const { id, zoneId, factionId } = chapter;
  const zone = zoneId === save.currentZone ? null : Loader.load(`templates/zones/${zoneId}`, 'zone').data;
  const gate = zone && closedBy(save, zone);
  if (gate) return gate.factionId;
  const refused = factionId && !isTaken(save, id) && !givesQuests(own(save.reputation ?? {}, factionId) ?? 0);
  return refused ? factionId : null;
}
