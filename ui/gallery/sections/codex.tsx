import { use } from 'react';
import type { SaveView, StoryDirective } from '../../../Engine/host/api';
import type { Quest } from '../../../Engine/types';
import { CodexPanel } from '../../screens/codex';
import { useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

const books = globalThis.gameOfGallery?.then(async () => {
  const api = globalThis.gameAPI;
  return Promise.all([api?.getQuestCatalog(), api?.getHelpCatalog(), api?.getEncyclopediaCatalog()]);
});

const OUT_OF_REACH: StoryDirective = {
  questId: 'q_the_toll',
  name: 'The Toll',
  zoneId: 'north_rathian_mountains',
  zoneName: 'North Rathian Mountains',
  zoneType: 'combat',
  planetId: 'rath',
  planetName: 'Rath',
  sameRegion: true,
  minLevel: 7,
  where: 'North Rathian Mountains',
  blocked: 'level',
  blockText: 'Your party is not ready — North Rathian Mountains expects level 7.',
  approach: null,
};

/** The first quests of the game, taken one after the other; every third is done, the others half way. */
function halfWay(catalog: Readonly<Record<string, Quest>>): SaveView['quests'] {
  const taken = Object.values(catalog).slice(0, 12);
  return Object.fromEntries(
    taken.map(({ id, objectives }, place) => [
      id,
      {
        completed: place % 3 === 2,
        assignedTick: place * 125,
        objectives: Object.fromEntries(
          objectives.map((objective, step) => [
            objective.id,
            step > 0 ? Math.floor(objective.count / 2) : objective.count,
          ]),
        ),
      },
    ]),
  );
}

function Codex() {
  useGalleryGame();
  const [questCatalog = {}, help = null, encyclopedia = null] = (books && use(books)) ?? [];
  const unlocks = Object.values(encyclopedia?.entries ?? {}).map(({ unlock }) => unlock);
  const flags = Object.fromEntries(unlocks.map((flag, place) => [flag, place % 4 > 0]));
  const shared = {
    questCatalog,
    helpCatalog: help,
    encyclopediaCatalog: encyclopedia,
    flags,
    slotId: 'gallery',
  };
  return (
    <div className="gallery-panes">
      <Pane title="Half way">
        <CodexPanel {...shared} quests={halfWay(questCatalog)} storyDirective={null} />
      </Pane>
      <Pane title="The next step is out of reach">
        <CodexPanel
          {...shared}
          quests={{ lost_quest: { completed: false, objectives: {}, assignedAt: '2026-03-04T09:15:00Z' } }}
          storyDirective={OUT_OF_REACH}
        />
      </Pane>
      <Pane title="Encyclopedia">
        <CodexPanel {...shared} storyDirective={null} initialView="encyclopedia" />
      </Pane>
      <Pane title="Help">
        <CodexPanel {...shared} storyDirective={null} initialView="help" />
      </Pane>
      <Pane title="Nothing yet">
        <CodexPanel storyDirective={null} helpCatalog={null} encyclopediaCatalog={null} />
      </Pane>
    </div>
  );
}

export const section: GallerySection = { title: 'Codex', View: Codex };
