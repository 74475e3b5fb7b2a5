import { anything, flag, listOf, number, numbersByName, oneOf, orNull, record, text, texts } from '../shape';
import type {
  Account,
  AchievementBoardSummary,
  AchievementBoardView,
  AchievementRarity,
  ArcadeBoard,
  ArcadeBoardView,
  CloudSaveEntry,
  CountBoardSummary,
  CountBoardView,
  OwnRanks,
  ProgressReceipt,
  ScoreReceipt,
  SkillBoardSummary,
  SkillBoardView,
  TitleRow,
} from './responses';

const textOrNull = orNull(text);
const numberOrNull = orNull(number);
const ladder = oneOf('normal', 'hardcore');

export const account = record<Account>({ name: text, createdAt: text });
export const arcadeBoards = listOf(record<ArcadeBoard>({ id: text, gameId: text, title: text }, ['id']));

const row = {
  rank: number,
  player: text,
  characterName: textOrNull,
  saveLabel: textOrNull,
  modifiers: texts,
  isSelf: flag,
};

const skillSummary = record<SkillBoardSummary>(
  {
    skillId: text,
    skillName: text,
    top: orNull(
      record({ player: text, characterName: textOrNull, level: number, paragon: number }, [
        'player',
        'level',
      ]),
    ),
    players: number,
  },
  ['skillId'],
);

const countSummary = record<CountBoardSummary>(
  {
    kind: oneOf('item', 'kill'),
    entityId: text,
    entityName: text,
    top: orNull(record({ player: text, count: number }, ['player', 'count'])),
    players: number,
  },
  ['kind', 'entityId'],
);

const achievementSummary = record<AchievementBoardSummary>(
  {
    boardId: text,
    category: text,
    top: orNull(record({ player: text, points: number }, ['player', 'points'])),
    players: number,
    maxPoints: number,
  },
  ['boardId'],
);

const titleRow = record<TitleRow>({ achievementId: text, title: text, achievementName: text, worn: flag }, [
  'achievementId',
  'title',
]);

const cloudSave = {
  slot: text,
  revision: number,
  saveName: textOrNull,
  playerName: textOrNull,
  playerLevel: numberOrNull,
  mode: ladder,
  playtime: number,
  deviceLabel: textOrNull,
  updatedAt: text,
  dead: flag,
};

/**
 * The bodies of the server's responses. A field of the wrong type counts as missing, and a row that lacks what
 * identifies it is dropped.
 */
export const BODIES = {
  refusal: record({ error: record({ code: text, message: text }) }),
  health: record({ service: text, version: text }),
  signIn: record({ token: text, account, recoveryCodes: texts, recoveryCodesLeft: number }),
  me: record({ account, providers: texts, recoveryCodesLeft: number }),

  arcadeBoards: record({ boards: arcadeBoards }),
  ticket: record({ playToken: text, boardId: text }),
  scoreReceipt: record<ScoreReceipt>({ rank: numberOrNull, flagged: flag }),
  arcadeBoard: record<ArcadeBoardView>({
    entries: listOf(record({ ...row, value: number, achievedAt: text }, ['player', 'value'])),
    me: orNull(
      record({ rank: numberOrNull, value: number, flaggedValue: numberOrNull, flagReason: textOrNull }),
    ),
    total: number,
    maxRanked: number,
  }),

  progressReceipt: record<ProgressReceipt>({
    improved: listOf(anything),
    skillsFound: number,
    mode: text,
    modifiers: texts,
    otherFindings: number,
    countsFound: number,
    countsImproved: number,
    achievementPoints: number,
    achievementsImproved: number,
  }),
  skillIndex: record({ mode: ladder, boards: listOf(skillSummary) }),
  skillBoard: record<SkillBoardView>({
    board: record({ skillName: text }),
    filtered: flag,
    entries: listOf(record({ ...row, level: number, paragon: number }, ['player', 'level'])),
    me: orNull(record({ rank: numberOrNull, level: number, paragon: number })),
    total: number,
    maxRanked: number,
    maxLevel: number,
  }),
  countIndex: record({ boards: listOf(countSummary) }),
  countBoard: record<CountBoardView>({
    board: record({ entityName: text }),
    entries: listOf(record({ ...row, count: number }, ['player', 'count'])),
    me: orNull(record({ rank: numberOrNull, count: number })),
    maxRanked: number,
  }),
  ownRanks: record<OwnRanks>({ skills: numbersByName, kills: numbersByName, items: numbersByName }),
  achievementIndex: record({ maxPoints: number, boards: listOf(achievementSummary) }),
  achievementBoard: record<AchievementBoardView>({
    board: record({ maxPoints: number }),
    entries: listOf(record({ ...row, points: number, title: textOrNull }, ['player', 'points'])),
    me: orNull(record({ rank: numberOrNull, points: number })),
  }),
  rarity: record({
    players: number,
    achievements: listOf(record<AchievementRarity>({ id: text, pct: number }, ['id', 'pct'])),
  }),
  titles: record({ titles: listOf(titleRow), worn: textOrNull }),
  report: record({ reportId: text }),

  cloudSaves: record({
    saves: listOf(record<CloudSaveEntry>(cloudSave, ['slot', 'revision'])),
    maxSlots: number,
  }),
  // The host checks a save and an arcade record as a whole: neither may be repaired in silence.
  cloudSave: record({ meta: record<Partial<CloudSaveEntry>>(cloudSave), save: anything }),
  cloudDelete: record({ deleted: anything }),
  arcadeMerge: record({ arcade: anything }),
};
