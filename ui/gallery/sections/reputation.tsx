/*
 * Shows the reputation panel with a standing for each tier, with those of a long game, and with
 * none given. Faction data comes from a promise that `Reputation` unwraps while rendering.
 */
import { use } from 'react';
import type { Faction } from '../../../Engine/types';
import { ReputationPanel } from '../../screens/reputation';
import { useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

/**
 * Created once for the module, because `use` needs the same promise on each render; a new one each
 * time would suspend again. Without a gallery game it is undefined and the catalog stays empty.
 */
const table = globalThis.gameOfGallery?.then(() => globalThis.gameAPI?.getFactionCatalog());

/** One standing in every tier, and cases that no real faction has yet. */
const EVERY_RUNG = {
  rath_population: 645_000,
  rath_colonial_authority: 250_000,
  lodestone_compact: 90_000,
  gilders: 45_000,
  galactic_senate: 0,
  darkmoon_slavers: -1,
  nythox_civilization: -45_000,
  orphans: -420_000,
  alaaga: 3_500,
  caelith: 0,
  trael: -4_000,
  bukaga: -45_000,
  the_tide: -12,
};

function Reputation() {
  const { longGame } = useGalleryGame();
  const factions: Readonly<Record<string, Faction>> = (table && use(table)) ?? {};
  const { rath_population: rath } = factions;
  // Clones one real faction to get opposed factions and an unusual tag. If that faction is absent,
  // `more` is undefined and spreading it adds nothing.
  const more = rath && {
    rath_population: { ...rath, opposes: ['darkmoon_slavers', 'orphans'] },
    the_tide: { ...rath, id: 'the_tide', name: 'The Tide', tags: ['the_seventh'] },
  };
  return (
    <div className="gallery-panes">
      <Pane title="Every rung">
        <ReputationPanel reputation={EVERY_RUNG} factions={{ ...factions, ...more }} saveId="gallery" />
      </Pane>
      <Pane title="As it was left">
        <ReputationPanel reputation={longGame.now.save?.reputation ?? {}} factions={factions} saveId="long" />
      </Pane>
      <Pane title="Unknown">
        <ReputationPanel factions={factions} />
      </Pane>
    </div>
  );
}

export const section: GallerySection = { title: 'Reputation', View: Reputation };
