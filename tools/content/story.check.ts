import climbing from '../../Data/climbing.json';
import companionsTable from '../../Data/companions.json';
import computing from '../../Data/computing.json';
import dialoguesTable from '../../Data/dialogues.json';
import dungeoneering from '../../Data/dungeoneering.json';
import dungeonsTable from '../../Data/dungeons.json';
import factionsTable from '../../Data/factions.json';
import mobsTable from '../../Data/mobs.json';
import questsTable from '../../Data/quests.json';
import speakersTable from '../../Data/speakers.json';
import swimming from '../../Data/swimming.json';
import zonesTable from '../../Data/zones.json';
import { BATTLEFIELD_DEFS } from '../../Engine/battlefields';
import { Validator } from '../../Engine/datalayer';
import { SHIP_DEFS } from '../../Engine/ships';
import type { Dialogue, DialogueEffect, DialogueNode, DungeonStep, Quest } from '../../Engine/types';
import { speciesPalettes } from '../../ui/kit/portraits/palettes';
import { GOD_SIGIL_PATHS } from '../../ui/kit/portraits/species/powers';
import { ITEMS } from '../generate/items/files';
import { dialogues as written } from '../generate/story/dialogues';
import { type ContentCheck, eachRecord } from './check';
import { countFaults, lengthFault, repeated } from './counts';

const { dialogues } = dialoguesTable;
const { speakers } = speakersTable;
const { realQuests, testQuests } = questsTable;
const { companions } = companionsTable;
const { factions } = factionsTable;
const { mobs } = mobsTable;
const { zones } = zonesTable;
const { tally_house: tallyHouse } = dungeonsTable.zones;
const steps = tallyHouse?.forcedEncounterQueue ?? [];
const battlefieldZones = Object.fromEntries(Object.values(BATTLEFIELD_DEFS).map((def) => [def.zoneId, def]));

const HERO = 'vuza_riruvi';

const TABLES = {
  scene: dialogues,
  speaker: speakers,
  quest: realQuests,
  companion: companions,
  creature: mobs,
  faction: factions,
  item: ITEMS,
  ship: SHIP_DEFS,
  zone: { ...zones, ...dungeonsTable.zones, ...battlefieldZones },
  trap: dungeoneering.traps,
  event: { ...computing.terminals, ...climbing.obstacles, ...swimming.obstacles },
} as const;

/** Referenced ids that do not exist. An omitted reference is not a violation. */
const missing = (kind: keyof typeof TABLES, ...ids: (string | null | undefined)[]): string[] =>
  ids.flatMap((id) => (id && !Object.hasOwn(TABLES[kind], id) ? [`no ${kind} ${id}`] : []));

function schemaFaults(records: Readonly<Record<string, { readonly id: string }>>, schema: string): string[] {
  return eachRecord(records, (record, key) => [
    ...(record.id === key ? [] : [`has the id ${record.id}`]),
    ...Validator.validateNamed(record, schema).errors,
  ]);
}

/** The dialogue table is loaded unfiltered, so a comment entry would count as an empty scene. */
const effectsOf = ({ nodes = [] }: Dialogue): DialogueEffect[] =>
  nodes.flatMap(({ effects = [], choices = [] }) => [
    ...effects,
    ...choices.flatMap((choice) => choice.effects ?? []),
  ]);

const everyEffect = Object.values(dialogues).flatMap(effectsOf);
const flagsSet = everyEffect.flatMap((effect) => (effect.type === 'setFlag' ? [effect.flag] : []));

/** Whether a scene does something: `does('dlg_x', 'startCombat', 'merq_cornered')`. */
const does = (sceneId: string | undefined, type: DialogueEffect['type'], what: string | undefined): boolean =>
  !!sceneId &&
  !!what &&
  effectsOf(dialogues[sceneId] ?? { id: '', nodes: [] }).some(
    (effect) => effect.type === type && Object.values(effect).includes(what),
  );

function effectFaults(effect: DialogueEffect): string[] {
  const sides = (changes: readonly { factionId: string }[] = []) =>
    missing('faction', ...changes.map(({ factionId }) => factionId));
  const goods = (items: readonly { itemId: string }[] = []) =>
    missing('item', ...items.map(({ itemId }) => itemId));
  switch (effect.type) {
    case 'assignQuest':
    case 'completeQuest':
      return missing('quest', effect.questId);
    case 'startCombat':
      return missing('creature', effect.enemyId);
    case 'recruitCompanion':
      return missing('companion', effect.companionId);
    case 'grantShip':
      return missing('ship', effect.shipId);
    case 'queueScene':
      return missing('scene', effect.dialogueId);
    case 'travel':
      return missing('zone', effect.zoneId);
    case 'adjustReputation':
      return [...missing('faction', effect.factionId), ...sides(effect.changes)];
    case 'setReputation':
      return sides(effect.changes);
    case 'giveReward':
      return goods(effect.items);
    case 'turnIn':
      return [...goods(effect.items), ...goods(effect.rewardItems), ...sides(effect.reputation)];
    case 'setFlag':
      return [];
  }
}

/** Where a line can lead; nowhere is the end of the scene. */
const after = ({ next, choices }: DialogueNode): (string | null | undefined)[] =>
  choices ? choices.map((choice) => choice.next) : [next];

/** Walks every path of a scene and says what cannot be reached, left or ended. */
function pathFaults({ nodes = [] }: Dialogue): string[] {
  const reached = new Set<string>();
  const faults = new Set<string>();
  const walk = (id: string, passed: readonly string[]): void => {
    const node = nodes.find((one) => one.id === id);
    if (!node) faults.add(`leads to ${id}, which is not there`);
    else if (passed.includes(id)) faults.add(`comes back to ${id}`);
    else {
      reached.add(id);
      for (const next of after(node)) if (next) walk(next, [...passed, id]);
    }
  };
  walk('n1', []);
  for (const { id } of nodes) if (!reached.has(id)) faults.add(`never comes to ${id}`);
  return [...faults, ...repeated(nodes.map(({ id }) => id))];
}

const HINTS = ['bag', 'shops', 'character', 'quests', 'crafting', 'zones'];

function lineFaults({ id, speaker, text = '', hint, effects = [], next, choices }: DialogueNode): string[] {
  const lasting = effects.some(({ type }) => type === 'startCombat' || type === 'queueScene');
  return [
    speaker ? '' : 'has no speaker',
    lengthFault(text, 5, 459),
    /[\n{}<>]/.test(text) ? 'holds markup' : '',
    hint && !HINTS.includes(hint) ? `opens ${hint}` : '',
    choices && (next !== undefined || hint || effects.length > 0) ? 'asks and goes on at once' : '',
    choices && (choices.length < 2 || choices.length > 4 || !choices.some(({ requires }) => !requires))
      ? 'can hold the player for good'
      : '',
    lasting && next ? 'starts what should wait for the end of the scene' : '',
    ...(choices ?? []).map(({ label }) => lengthFault(label, 21, 77)),
    ...missing('speaker', speaker),
    ...missing('companion', ...(choices ?? []).map(({ requires }) => requires?.companionId)),
  ].flatMap((fault) => (fault ? [`${id}: ${fault}`] : []));
}

const FACES = [...Object.keys(speciesPalettes), ...Object.keys(GOD_SIGIL_PATHS)];

const sceneChecks: readonly ContentCheck[] = [
  {
    name: 'the scenes are the ones that tools/generate/story.ts writes',
    faults: () =>
      [...new Set([...Object.keys(written), ...Object.keys(dialogues)])].filter(
        (id) => JSON.stringify(written[id]) !== JSON.stringify(dialogues[id]),
      ),
  },
  {
    name: 'every scene can be played to an end by every path, and each of its lines is reachable',
    faults: () => [
      ...schemaFaults(dialogues, 'dialogue'),
      ...eachRecord(dialogues, (scene, id) => [
        ...(id.startsWith('dlg_') ? [] : ['does not begin with dlg_']),
        ...pathFaults(scene),
        ...(scene.nodes ?? []).flatMap(lineFaults),
        ...effectsOf(scene).flatMap(effectFaults),
      ]),
    ],
  },
  {
    name: 'every scene has a trigger',
    faults: () => {
      const played = [
        ...Object.values(realQuests).flatMap(({ onOffer, onComplete, onStage = [], script = {} }) => [
          onOffer,
          onComplete,
          ...onStage.map(({ dialogueId }) => dialogueId),
          script.bossScene,
          script.rezScene,
          script.bossRezScene,
        ]),
        ...Object.values(companions).flatMap((one) => [
          one.encounterDialogue,
          one.benchDialogue,
          one.walkoutDialogue,
        ]),
        ...Object.values(zones).flatMap(({ loreScenes = [] }) => loreScenes.map((scene) => scene.dialogueId)),
        ...everyEffect.map((effect) => (effect.type === 'queueScene' ? effect.dialogueId : undefined)),
        // A new game adds the two turn-ins to their zones, and travel brings the third.
        'dlg_turnin_rath_population',
        'dlg_turnin_rath_colonial_authority',
        'dlg_darkmoon_betrayal',
      ].filter((id) => typeof id === 'string');
      return countFaults(new Set(played), Object.fromEntries(Object.keys(dialogues).map((id) => [id, 1])));
    },
  },
  {
    name: 'every flag that a scene or a place asks for is set by some scene',
    faults: () => {
      const asked = [
        ...Object.values(dialogues).flatMap(({ nodes = [] }) =>
          nodes.flatMap(({ choices = [] }) => choices.map(({ requires }) => requires?.flag)),
        ),
        ...Object.values(zones).flatMap(({ loreScenes = [] }) =>
          loreScenes.map((scene) => scene.requiresFlag),
        ),
        'rath_arc_complete',
      ];
      return asked.flatMap((flag) => (flag && !flagsSet.includes(flag) ? [flag] : []));
    },
  },
  {
    name: 'every companion but the two who are still away can be recruited',
    faults: () =>
      countFaults(
        new Set(
          everyEffect.flatMap((effect) => (effect.type === 'recruitCompanion' ? [effect.companionId] : [])),
        ),
        Object.fromEntries(
          Object.keys(companions)
            .filter((id) => ![HERO, 'grosk', 'fizk'].includes(id))
            .map((id) => [id, 1]),
        ),
      ),
  },
  {
    name: 'the story can go on without companions who are dead or have left',
    faults: () =>
      eachRecord(dialogues, (scene, id) => {
        const isNeeded = ({ speaker = '', choices, effects }: DialogueNode) => {
          const companion = speaker === HERO ? undefined : companions[speaker];
          const isTheirOwn = companion?.encounterDialogue === id || does(id, 'recruitCompanion', speaker);
          return companion && !isTheirOwn && (choices || effects);
        };
        return (scene.nodes ?? []).filter(isNeeded).map((node) => `${node.id} needs ${node.speaker}`);
      }),
  },
  {
    name: 'every speaker has a name, a color and a face that is drawn',
    faults: () => [
      ...schemaFaults(speakers, 'speaker'),
      ...eachRecord(speakers, ({ accent = '', silhouette }, id) => [
        ...(/^#[0-9a-f]{6}$/.test(accent) ? [] : [`shines in ${accent}`]),
        ...(id === 'narrator' || FACES.includes(silhouette ?? '') ? [] : [`looks like ${silhouette}`]),
      ]),
    ],
  },
];

/** Quest items that creatures carry while the quest runs. */
const carried = Object.values(mobs).flatMap(({ loot = [] }) =>
  loot.flatMap(({ itemId, questId }) => (questId ? [`${questId} ${itemId}`] : [])),
);

/** The one quest that needs a skill which nobody on Rath teaches. */
const AWAITED = 'q_pilot_1';

function questFaults(quest: Quest): string[] {
  const { id, description = '', objectives, rewards, prerequisites = [], type } = quest;
  const length = lengthFault(description, 111, 426);
  return [
    ...missing('zone', quest.zoneId),
    ...missing('quest', ...prerequisites.filter((other) => other !== AWAITED)),
    ...missing(
      'scene',
      quest.onOffer,
      quest.onComplete,
      ...(quest.onStage ?? []).map((one) => one.dialogueId),
    ),
    ...missing('item', ...(rewards.items ?? []).map(({ itemId }) => itemId)),
    ...missing('faction', quest.factionId, ...(rewards.reputation ?? []).map((change) => change.factionId)),
    ...(length ? [length] : []),
    ...objectives.flatMap(({ targetId, targetItem, targetTags = [], description: line = '', count }) => [
      ...missing('creature', targetId),
      ...(!targetItem || carried.includes(`${id} ${targetItem}`) ? [] : [`nobody carries ${targetItem}`]),
      ...targetTags.filter((tag) => !Object.values(mobs).some(({ tags = [] }) => tags.includes(tag))),
      ...(line.includes(String(count)) ? [] : ['does not say how many']),
    ]),
    ...(type === 'story' ? scriptFaults(quest) : []),
  ];
}

/** The boss scene starts the fight, its defeat is remembered, and the last scene closes the quest. */
function scriptFaults({ id, onOffer, onComplete, script = {} }: Quest): string[] {
  const { bossId, bossAt, bossScene, bossRezScene, attemptedFlag } = script;
  return [
    ...missing('creature', bossId),
    ...missing('scene', script.rezScene),
    ...(does(onComplete ?? onOffer, 'completeQuest', id) ? [] : ['is never completed']),
    ...(bossAt && !bossScene ? ['has a boss whom no scene brings'] : []),
    ...(!bossScene || does(bossScene, 'startCombat', bossId) ? [] : [`${bossScene} brings no boss`]),
    ...(!bossRezScene || does(bossRezScene, 'setFlag', attemptedFlag) ? [] : ['forgets the first attempt']),
  ];
}

const questChecks: readonly ContentCheck[] = [
  {
    name: 'every quest can be found, done and paid',
    faults: () => [
      ...schemaFaults({ ...realQuests, ...testQuests }, 'quest'),
      ...eachRecord(realQuests, questFaults),
    ],
  },
];

function stepFaults(step: DungeonStep): string[] {
  const { type, speaker, lines = [], enemyIds = [], introDialogue = [], outroDialogue = [] } = step;
  const told = introDialogue.length > 0 && outroDialogue.length > 0;
  return [
    ...missing('creature', ...enemyIds.map(({ enemyId }) => enemyId)),
    ...missing('trap', step.trapId),
    ...missing('event', step.nodeId),
    ...(type === 'text' && !(speaker && lines.length === 3) ? ['is half a text'] : []),
    ...(type === 'boss' && !told ? ['has a boss who says nothing'] : []),
  ];
}

const dungeonChecks: readonly ContentCheck[] = [
  {
    name: 'the Tally House has valid steps and admits only enemies of the Darkmoon',
    faults: () => [
      ...steps.flatMap((step, i) => stepFaults(step).map((fault) => `step ${i + 1} ${fault}`)),
      ...missing('faction', ...(tallyHouse?.requiresReputation ?? []).map((side) => side.factionId)),
      ...(tallyHouse?.requiresReputation?.[0]?.max === -1 ? [] : ['lets friends in']),
    ],
  },
];

export const checks: readonly ContentCheck[] = [...sceneChecks, ...questChecks, ...dungeonChecks];
