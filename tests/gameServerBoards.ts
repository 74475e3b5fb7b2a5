/** The fixed rows that the test server responds with. It ranks nothing: a signed-in player is always third. */

interface Viewer {
  readonly name: string;
  readonly worn: string | null;
}

export interface FixedBoard {
  readonly board?: object;
  /** The scores of the first, the second and the signed-in player. */
  readonly scores: readonly [object, object, object];
}

const FIRST = {
  player: 'Marrow',
  characterName: 'Viza Dedade',
  saveLabel: 'Second life',
  title: 'Giantsbane',
};
/** With the longest name and every modifier, the widest row there can be. */
const SECOND = { player: 'W'.repeat(20), modifiers: ['solo', 'chosenOne', 'ironman', 'turtle'] };

export const ARCADE_BOARD: FixedBoard = { scores: [{ value: 48_200 }, { value: 9_150 }, { value: 120 }] };

export const SKILL_BOARD: FixedBoard = {
  board: { skillName: 'Running' },
  scores: [{ level: 99, paragon: 3 }, { level: 71 }, { level: 4, paragon: 0 }],
};

export const COUNT_BOARD: FixedBoard = {
  board: { entityName: 'Sewer Rat' },
  scores: [{ count: 1_204_711 }, { count: 880_000 }, { count: 12 }],
};

export const ACHIEVEMENT_BOARD: FixedBoard = {
  board: { maxPoints: 900 },
  scores: [{ points: 850 }, { points: 420 }, { points: 15 }],
};

export function boardFor({ board, scores: [first, second, own] }: FixedBoard, viewer: Viewer | undefined) {
  const title = TITLES.find(({ achievementId }) => achievementId === viewer?.worn)?.title;
  const entries = [
    { rank: 1, ...FIRST, ...first },
    { rank: 2, ...SECOND, ...second },
    ...(viewer ? [{ rank: 3, player: viewer.name, isSelf: true, title, ...own }] : []),
  ];
  const me = viewer ? { rank: 3, ...own } : null;
  return { board, entries, me, total: entries.length, maxRanked: 1_000, maxLevel: 99 };
}

export const SKILL_INDEX = [
  { skillId: 'running', skillName: 'Running', players: 3, top: { ...FIRST, level: 99, paragon: 3 } },
  { skillId: 'staves', skillName: 'Staves', players: 0, top: null },
];

export const COUNT_INDEX = [
  { kind: 'kill', entityId: 'rat', entityName: 'Sewer Rat', players: 3, top: { ...FIRST, count: 1_204_711 } },
  {
    kind: 'item',
    entityId: 'copper_ore',
    entityName: 'Copper Ore',
    players: 1,
    top: { ...SECOND, count: 7 },
  },
];

export const ACHIEVEMENT_INDEX = [
  { boardId: 'overall', category: '', players: 3, maxPoints: 900, top: { ...FIRST, points: 850 } },
  { boardId: 'slayer', category: 'slayer', players: 0, maxPoints: 300, top: null },
];

export const OWN_RANKS = { skills: { running: 3 }, kills: { rat: 3 }, items: { copper_ore: 12 } };

export const RARITY = {
  players: 2_000,
  achievements: [
    { id: 'first_blood', pct: 97.5 },
    { id: 'kills_25000', pct: 0.05 },
  ],
};

export const RECEIPT = {
  mode: 'normal',
  modifiers: [],
  skillsFound: 9,
  improved: ['running'],
  countsFound: 4,
  countsImproved: 2,
  achievementPoints: 15,
  achievementsImproved: 0,
  otherFindings: 0,
};

const TITLES = [
  { achievementId: 'collector_400', achievementName: 'Admission, Two Copper', title: 'the Collector' },
  { achievementId: 'kills_25000', achievementName: 'No Days Off', title: 'the Unrelenting' },
];

export function titlesOf({ worn }: Viewer) {
  return { titles: TITLES.map((title) => ({ ...title, worn: title.achievementId === worn })), worn };
}
