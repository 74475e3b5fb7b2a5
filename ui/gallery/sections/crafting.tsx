import { useState } from 'react';
import { CraftingPanel } from '../../screens/crafting';
import { useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

function Crafting() {
  const { itemCatalog, longGame } = useGalleryGame();
  const { now, crafting, getAddSocketInfo } = longGame;
  const [told, setTold] = useState('');
  const tell =
    (what: string) =>
    (...about: unknown[]) =>
      setTold([what, ...about.map((one) => JSON.stringify(one))].join(' '));
  const company = {
    itemCatalog,
    getAddSocketInfo,
    partyInstances: now.partyInstances,
    inventory: now.save?.inventory ?? [],
    loading: false,
    onCraft: tell('craft'),
    onAddSocket: tell('add a socket to'),
  };
  return (
    <div className="gallery-panes">
      <Pane title={`A company ${told}`}>
        <CraftingPanel {...company} {...crafting} />
      </Pane>
      <Pane title="Nobody">
        <CraftingPanel {...company} {...crafting} crafters={[]} />
      </Pane>
    </div>
  );
}

export const section: GallerySection = { title: 'Professions', View: Crafting };
