import { use, useState } from 'react';
import type { RosterEntry, Snapshot } from '../../../Engine/host/api';
import { GuildhallPanel } from '../../screens/guildhall';
import { useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

const members = globalThis.gameOfGallery?.then(() => globalThis.gameAPI?.getRosterData());

function Guildhall() {
  useGalleryGame();
  const roster: readonly RosterEntry[] = (members && use(members)) ?? [];
  const [told, setTold] = useState('');
  const tell =
    (what: string) =>
    (...about: unknown[]) =>
      setTold([what, ...about].join(' '));
  const hall = (
    title: string,
    who: readonly RosterEntry[],
    gameState: Snapshot['state'],
    soloLocked = false,
  ) => (
    <Pane title={title}>
      <GuildhallPanel
        roster={who}
        loading={false}
        gameState={gameState}
        soloLocked={soloLocked}
        onSwap={tell('swap')}
        onBench={tell('bench')}
        onRecruit={tell('recruit')}
        onRename={tell('rename')}
        currency={5000}
        onRez={tell('revive')}
      />
    </Pane>
  );
  // Half the guildhall is in the party, including hired recruits.
  const crowd = roster.map((one, place) => ({ ...one, inParty: place < 8, generic: place % 3 === 2 }));
  return (
    <div className="gallery-panes">
      {hall(`A company ${told}`, roster, 'home')}
      {hall('A crowd, in a fight', crowd, 'in_combat')}
      {hall('Alone', roster.slice(0, 1), 'home', true)}
      {hall('Nobody', [], 'home')}
    </div>
  );
}

export const section: GallerySection = { title: 'Guildhall', View: Guildhall };
