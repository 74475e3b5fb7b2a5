import { useState } from 'react';
import { BagPanel } from '../../screens/bag';
import { useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

function Bag() {
  const { itemCatalog, longGame, moments } = useGalleryGame();
  const [told, setTold] = useState('');
  const [inventory, setInventory] = useState(longGame.now.save?.inventory ?? []);
  const tell =
    (what: string) =>
    (...about: unknown[]) =>
      setTold([what, ...about].join(' '));
  const actions = {
    itemCatalog,
    onUse: tell('use'),
    onSell: tell('sell'),
    onEquip: tell('equip'),
    onOpenSockets: tell('sockets of'),
  };
  const findMore = () =>
    setInventory(
      inventory.map((row, place) =>
        place % 3 || row.uid !== undefined ? row : { ...row, qty: row.qty + 1 },
      ),
    );
  return (
    <>
      <button type="button" className="btn btn--sm" onClick={findMore}>
        Find more of every third thing
      </button>
      <div className="gallery-panes">
        <Pane title={`A full bag in a shop ${told}`}>
          <BagPanel inventory={inventory} currency={1_204_711} isVendorZone {...actions} />
        </Pane>
        <Pane title="Two things">
          <BagPanel
            inventory={moments.home.save?.inventory ?? []}
            currency={46}
            isVendorZone={false}
            {...actions}
          />
        </Pane>
        <Pane title="Nothing">
          <BagPanel inventory={[]} currency={0} isVendorZone={false} {...actions} />
        </Pane>
      </div>
    </>
  );
}

export const section: GallerySection = { title: 'Bag', View: Bag };
