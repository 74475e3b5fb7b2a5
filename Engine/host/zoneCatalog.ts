import { DataStore, Loader } from '../datalayer';
import type { ZoneTemplate } from '../types';

export interface ZoneCatalog {
  readonly all: readonly ZoneTemplate[];
  readonly byId: ReadonlyMap<string, ZoneTemplate>;
  /** The quests that a dialogue hands out, in its order. */
  questsFrom(dialogueId: string): readonly string[];
}

/** The zone catalog, needed after every tap. Rebuilt only when a zone or a dialogue changes in the store. */
export function createZoneCatalog(): () => ZoneCatalog {
  let catalog: ZoneCatalog | null = null;
  let madeFor = '';
  return () => {
    const versions = `${DataStore.version('templates/zones/')} ${DataStore.version('templates/dialogues/')}`;
    if (!catalog || versions !== madeFor) catalog = readZones();
    madeFor = versions;
    return catalog;
  };
}

function readZones(): ZoneCatalog {
  const all = Loader.loadAll('templates/zones/', 'zone').items;
  const quests = new Map<string, readonly string[]>();
  return {
    all,
    byId: new Map(all.map((zone) => [zone.id, zone])),
    questsFrom(dialogueId) {
      const known = quests.get(dialogueId) ?? questsAssignedBy(dialogueId);
      quests.set(dialogueId, known);
      return known;
    },
  };
}

function questsAssignedBy(dialogueId: string): string[] {
  const { data } = Loader.load(`templates/dialogues/${dialogueId}`, 'dialogue');
  return (data?.nodes ?? [])
    .flatMap(({ effects = [], choices = [] }) => [
      ...effects,
      ...choices.flatMap((choice) => choice.effects ?? []),
    ])
    .flatMap((effect) => (effect.type === 'assignQuest' && effect.questId ? [effect.questId] : []));
}
