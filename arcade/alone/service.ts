import sharkCards from '../../Data/items/shark_card.json';
import type { ArcadeScores, RosterEntry } from '../../Engine/host/api';
import type { ArcadeStats, SharksState } from '../../Engine/host/arcadeFile';
import type { ArcadeApi } from '../hub/api';

/** A stub game API with only the arcade calls and an in-memory online service. Nothing outlives the page. */
export function loneService(): ArcadeApi {
  let scores: ArcadeScores = {};
  const stats = new Map<string, ArcadeStats>();
  let sharks = starterCards();
  const posted: number[] = [9000, 4200, 800];
  const rankOf = (value: number) => posted.filter((other) => other > value).length + 1;

  return {
    listArcadeScores: async () => scores,
    async submitArcadeScore(gameId, score, player = null, saveLabel = null) {
      const entry = { score, player, saveLabel, timestamp: new Date().toISOString() };
      const best = [...(scores[gameId] ?? []), entry].sort((a, b) => b.score - a.score).slice(0, 10);
      scores = { ...scores, [gameId]: best };
      return scores;
    },
    getArcadeStats: async (gameId) => stats.get(gameId) ?? {},
    async submitArcadeStat(gameId, stat, value) {
      const before = stats.get(gameId) ?? {};
      const after = { ...before, [stat]: Math.max(before[stat] ?? 0, Math.floor(value)) };
      stats.set(gameId, after);
      return after;
    },
    getSharksState: async () => sharks,
    async saveSharksDeck(deck) {
      sharks = { ...sharks, deck };
      return sharks;
    },
    getRosterData: async () => [POZZO],
    netBoards: async () => ({
      ok: true,
      boards: [{ id: 'slagline-1', gameId: 'slagline', title: 'Slagline' }],
    }),
    netStartPlay: async () => ({ ok: true, playToken: 'alone' }),
    async netSubmitScore(_gameId, score) {
      posted.push(score);
      return { ok: true, receipt: { rank: rankOf(score) } };
    },
    netBoard: async (_boardId, { window } = {}) => ({
      ok: true,
      view: {
        entries: (window === 'weekly' ? [] : posted.toSorted((a, b) => b - a)).map((value, i) => ({
          rank: i + 1,
          player: `Player ${value}`,
          value,
          achievedAt: '2026-03-04T21:15:00Z',
          isSelf: value === posted[3],
        })),
        me: null,
        total: posted.length,
        maxRanked: 100,
      },
    }),
  };
}

/** Three of every starter card, and twenty of them in the deck. */
function starterCards(): SharksState {
  const starters = Object.values(sharkCards.items)
    .filter(({ tags }) => tags?.includes('starter'))
    .map(({ id }) => id);
  return {
    collection: Object.fromEntries(starters.map((id) => [id, 3])),
    deck: [...starters, ...starters].slice(0, 20),
    starterGranted: true,
  };
}

const POZZO: RosterEntry = {
  instanceId: 'pozzo',
  templateId: 'pozzo',
  name: 'Pozzo',
  raceId: 'gob',
  classId: 'cook',
  level: 4,
  xp: 0,
  paragonXp: 0,
  unspentStatPoints: 0,
  stats: { raw: { str: 1, dex: 1, con: 1, int: 1, wis: 1, cha: 1, spi: 1, spd: 1 } },
  skills: { gaming: { level: 12, xp: 0 } },
  currentHp: 1,
  maxHp: 1,
  currentMp: 0,
  maxMp: 0,
  deathState: 'alive',
  permadead: false,
  downedAt: null,
  rezCost: 0,
  learnedAbilities: [],
  acquiredTraits: [],
  activeBuffs: [],
  relationship: 0,
  gear: {},
  professions: [],
  inParty: false,
};
