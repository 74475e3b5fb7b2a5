/*
 * Shows achievements and collections twice, once from a long game and once empty, above a button
 * that plays unlock toasts. `Records` reads the long game and passes its parts to the panels,
 * while `Toasts` keeps a queue of its own and touches no save.
 */
import { useState } from 'react';
import { AchievementsPanel, AchievementToastStack } from '../../screens/achievements';
import { CollectionsPanel } from '../../screens/collections';
import { useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

const UNLOCKS = ['first_blood', 'collector_400', 'coin_1g', 'kills_100', 'bosses_50'];

function Toasts() {
  // Keys are places in `UNLOCKS`, 0 to 4, and a finished toast is removed by key. The button stays
  // disabled until the queue is empty, so a second batch can't reuse keys that are still showing.
  const [queue, setQueue] = useState<readonly { id: string; key: number }[]>([]);
  return (
    <div className="gallery-stack">
      <button
        type="button"
        className="btn"
        disabled={queue.length > 0}
        onClick={() => setQueue(UNLOCKS.map((id, key) => ({ id, key })))}
      >
        Unlock five
      </button>
      <AchievementToastStack
        queue={queue}
        onDone={(done) => setQueue((items) => items.filter(({ key }) => key !== done))}
      />
    </div>
  );
}

function Records() {
  const { longGame, itemCatalog } = useGalleryGame();
  const { save, partyInstances } = longGame.now;
  // Both defaults are needed: one for a missing save, one for a save without these fields.
  const { collections = {}, achievements = {} } = save ?? {};
  return (
    <>
      <Toasts />
      <div className="gallery-panes">
        <Pane title="Achievements of a long game">
          <AchievementsPanel {...{ achievements, collections, partyInstances }} save={save ?? {}} />
        </Pane>
        <Pane title="Nothing unlocked">
          <AchievementsPanel achievements={{}} collections={{}} save={{}} partyInstances={[]} />
        </Pane>
        <Pane title="Collections of a long game">
          <CollectionsPanel collections={collections} itemCatalog={itemCatalog} />
        </Pane>
        <Pane title="Nothing collected">
          <CollectionsPanel collections={{}} itemCatalog={itemCatalog} />
        </Pane>
      </div>
    </>
  );
}

export const section: GallerySection = { title: 'Collections and achievements', View: Records };
