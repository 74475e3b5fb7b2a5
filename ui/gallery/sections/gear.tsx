import { useState } from 'react';
import type { InventoryRowView, SocketTarget } from '../../../Engine/host/api';
import { EnchantOverlay } from '../../screens/enchant';
import { SocketOverlay } from '../../screens/sockets';
import { useGalleryGame } from '../game';
import type { GallerySection } from '../section';

const HERO = 'player_main';

function Gear() {
  const { itemCatalog, longGame } = useGalleryGame();
  const { now } = longGame;
  const inventory = now.save?.inventory ?? [];
  const [told, setTold] = useState('');
  const [sockets, setSockets] = useState<SocketTarget | null>(null);
  const [enchant, setEnchant] = useState<(SocketTarget & { bag: readonly InventoryRowView[] }) | null>(null);
  const implanted = now.partyInstances.map(({ instanceId }) => ({
    instanceId,
    enchants: { hands: 'implant_steady_wrist' },
  }));
  const buttons = {
    'Sockets in the bag': () => setSockets({ uid: 'unique_3' }),
    'A plain item': () => setSockets({ instanceId: HERO, slot: 'mainhand' }),
    'An enchanted slot': () => setEnchant({ instanceId: HERO, slot: 'hands', bag: inventory }),
    'A slot without anything': () => setEnchant({ instanceId: HERO, slot: 'mainhand', bag: [] }),
  };
  return (
    <>
      <p className="row-note">Told: {told}</p>
      <div className="buttons">
        {Object.entries(buttons).map(([label, open]) => (
          <button key={label} type="button" className="btn btn--sm" onClick={open}>
            {label}
          </button>
        ))}
      </div>
      {sockets && (
        <SocketOverlay
          target={sockets}
          inventory={inventory}
          partyInstances={now.partyInstances}
          itemCatalog={itemCatalog}
          onSocket={(gem, socket) => setTold(`${gem} into ${socket}`)}
          onRemove={(socket) => setTold(`out of ${socket}`)}
          onClose={() => setSockets(null)}
        />
      )}
      {enchant && (
        <EnchantOverlay
          target={enchant}
          inventory={enchant.bag}
          partyInstances={implanted}
          itemCatalog={itemCatalog}
          onApply={setTold}
          onClose={() => setEnchant(null)}
        />
      )}
    </>
  );
}

export const section: GallerySection = { title: 'Sockets and enchants', View: Gear };
