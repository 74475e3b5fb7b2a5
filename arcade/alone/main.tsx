// The arcade without the rest of the game, for development: `npm run dev`, then /arcade.html for the hub
// or /arcade.html?game=slagline for one game alone. Scores are kept until the page is closed.
import { useState } from 'react';
import { createRoot } from 'react-dom/client';
import { ActivityHost } from '../hub/ActivityHost';
import { ArcadePanel } from '../hub/ArcadePanel';
import { ARCADE_MODULES } from '../hub/registry';
import { DemoDriver } from './demoDriver';
import { loneService } from './service';
import './alone.css';

const api = loneService();
const wanted = new URLSearchParams(location.search).get('game');
const module = ARCADE_MODULES.find(({ id }) => id === wanted);
if (module) globalThis.demoDriver = new DemoDriver(module.id);

function LoneGame({ module }: { readonly module: (typeof ARCADE_MODULES)[number] }) {
  const [best, setBest] = useState<number | null>(null);
  const [left, setLeft] = useState(false);
  if (left) return <p className="empty">Left. Best: {best ?? '—'}</p>;
  return (
    <ActivityHost
      api={api}
      module={module}
      scenePaused={false}
      hidden={false}
      playerName="Viza Dedade"
      saveLabel={null}
      gamerName={null}
      onGamingXp={null}
      bestScore={best}
      onScoresChanged={(scores) => setBest(scores[module.id]?.[0]?.score ?? null)}
      onExit={() => setLeft(true)}
    />
  );
}

/** The hub, with toggles that simulate the surrounding game. */
function LoneHub() {
  const [elsewhere, setElsewhere] = useState(false);
  const [scene, setScene] = useState(false);
  const [earned, setEarned] = useState('');
  return (
    <div className="alone">
      <div className="alone-hub">
        <ArcadePanel
          api={api}
          hidden={elsewhere}
          scenePaused={scene}
          playerName="Viza Dedade"
          saveLabel="Viza Dedade — lv10"
          onGamingXp={(instanceId, score) => setEarned(`${instanceId} earned ${score}`)}
        />
      </div>
      <footer>
        <button
          type="button"
          className="btn btn--sm"
          aria-pressed={elsewhere}
          onClick={() => setElsewhere(!elsewhere)}
        >
          Another tab
        </button>
        <button type="button" className="btn btn--sm" aria-pressed={scene} onClick={() => setScene(!scene)}>
          A scene
        </button>
        <output>{earned}</output>
      </footer>
    </div>
  );
}

const root = document.getElementById('root');
if (root) createRoot(root).render(module ? <LoneGame module={module} /> : <LoneHub />);
