// One game without the rest, for development: `npm run dev`, then /arcade.html?game=slagline.
// Without a game it shows the hub. Scores are kept until the page is closed.
import { createRoot } from 'react-dom/client';
import type { ArcadeScores } from '../../Engine/host/api';
import { ActivityHost } from '../hub/ActivityHost';
import { ArcadePanel } from '../hub/ArcadePanel';
import type { ArcadeApi } from '../hub/api';
import { ARCADE_MODULES } from '../hub/registry';

let scores: ArcadeScores = {};

const api: ArcadeApi = {
  listArcadeScores: async () => scores,
  submitArcadeScore: async (gameId, score, player = null, saveLabel = null) => {
    const entry = { score, player, saveLabel, timestamp: new Date().toISOString() };
    const best = [...(scores[gameId] ?? []), entry].sort((a, b) => b.score - a.score).slice(0, 10);
    scores = { ...scores, [gameId]: best };
    return scores;
  },
  getRosterData: async () => [],
};

const wanted = new URLSearchParams(location.search).get('game');
const module = ARCADE_MODULES.find(({ id }) => id === wanted);

function draw(): void {
  const common = { api, scenePaused: false, hidden: false, playerName: 'Viza Dedade', saveLabel: null };
  root.render(
    module ? (
      <ActivityHost
        {...common}
        module={module}
        gamerName={null}
        onGamingXp={null}
        bestScore={scores[module.id]?.[0]?.score ?? null}
        onScoresChanged={draw}
        onExit={() => root.render(null)}
      />
    ) : (
      <ArcadePanel {...common} onGamingXp={() => {}} />
    ),
  );
}

const element = document.getElementById('root');
if (!element) throw new Error('The page has no root.');
const root = createRoot(element);
draw();
