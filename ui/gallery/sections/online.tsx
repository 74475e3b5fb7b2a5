/*
 * Shows the leaderboard screens on canned answers, next to the account tab and a list of recovery
 * codes. The constants build three ranked rows and a summary, `SERVER` returns them from async
 * functions, and `Online` passes that object to `Leaderboards` as its `api`. The second pane gives
 * `LeaderboardsPanel` no api at all, which is the case without a server.
 */
import { AccountTab } from '../../screens/account';
import { RecoveryCodes } from '../../screens/account/AccountPanel';
import { LeaderboardsPanel } from '../../screens/leaderboards';
import type { LeaderboardsApi } from '../../screens/leaderboards/api';
import { Leaderboards } from '../../screens/leaderboards/LeaderboardsPanel';
import { useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

const SCORES = { level: 99, paragon: 3, count: 1_204_711, points: 4_850 };
/**
 * `SCORES` is spread last, so a level or count written before it in a row would be overwritten.
 */
const FIRST = { rank: 1, player: 'Marrow', characterName: 'Viza Dedade', title: 'Giantsbane', ...SCORES };
const OWN = { rank: 12, player: 'Ilse', isSelf: true, level: 41, count: 310, points: 615 };
/**
 * Twenty wide letters and three modifiers in one row show whether the layout holds at its widest.
 */
const WIDEST = { rank: 2, player: 'W'.repeat(20), modifiers: ['solo', 'chosenOne', 'ironman'], ...SCORES };
/**
 * The player's own row is both in `entries` and in `me`, so the view has to cope with meeting it
 * twice.
 */
const VIEW = { entries: [FIRST, WIDEST, OWN], me: OWN, total: 340, maxRanked: 1_000, maxLevel: 99 };
const SUMMARY = { top: FIRST, players: 340 };
const TITLES = [
  { achievementId: 'bosses_50', achievementName: 'The Chair Is Empty Again', title: 'Giantsbane' },
];

/** A server on which every board has the same three rows. */
const SERVER: LeaderboardsApi = {
  netSkillIndex: async () => ({
    ok: true,
    boards: [{ skillId: 'running', skillName: 'Running', ...SUMMARY }],
  }),
  netSkillBoard: async () => ({ ok: true, view: { ...VIEW, board: { skillName: 'Running' } } }),
  // The category doubles as the board id, which keeps the two boards apart in a list.
  netAchBoards: async () => ({
    ok: true,
    maxPoints: 6_000,
    boards: ['', 'slayer'].map((category) => ({ boardId: category, category, maxPoints: 6_000, ...SUMMARY })),
  }),
  netAchBoard: async () => ({ ok: true, view: { ...VIEW, board: { maxPoints: 6_000 } } }),
  netSearchCountBoards: async () => ({
    ok: true,
    boards: [{ kind: 'item', entityId: 'copper_ore', entityName: 'Copper Ore', ...SUMMARY }],
  }),
  netCountBoard: async () => ({ ok: true, view: { ...VIEW, board: { entityName: 'Copper Ore' } } }),
  netBoards: async () => ({ ok: true, boards: [] }),
  netTitles: async () => ({ ok: true, titles: TITLES, worn: null }),
  // Echoes the choice without storing it, so a later `netTitles` again answers that no title is
  // worn.
  netSetTitle: async (worn) => ({ ok: true, titles: TITLES, worn }),
  netSubmitSkills: async () => ({ ok: true, receipt: { mode: 'normal', skillsFound: 9, countsImproved: 2 } }),
};

const CODES = ['7KQ2-M9XD-41TB', 'C0HN-88RW-ZE3A', 'P5VV-J2LS-6YGU', 'XD47-B1QK-N9MC'];

function Online() {
  useGalleryGame();
  return (
    <div className="gallery-panes">
      <Pane title="Leaderboards; a row opens its board, a flag the report dialog">
        <Leaderboards api={SERVER} />
      </Pane>
      <Pane title="Without a server address">
        <LeaderboardsPanel />
      </Pane>
      <Pane title="Account">
        <AccountTab />
      </Pane>
      <Pane title="Recovery codes">
        <div className="panel-body">
          <RecoveryCodes codes={CODES} onSaved={() => {}} />
        </div>
      </Pane>
    </div>
  );
}

export const section: GallerySection = { title: 'Leaderboards and account', View: Online };
