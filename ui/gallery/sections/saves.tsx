/*
 * Shows the save screens over sample slots and cloud copies. `Saves` keeps the slots in state and
 * gives both save panels the same callbacks, so naming or deleting a slot in one pane shows in the
 * other. Loading, starting a game and the cloud actions do nothing, and `SLOTS` itself is never
 * changed.
 */
import { useState } from 'react';
import type { CloudSaveEntry, SaveSlotInfo } from '../../../Engine/host/api';
import { SaveLoadPanel } from '../../screens/saves';
import { CloudSaveRow } from '../../screens/saves/CloudSaveRow';
import { ConflictBox } from '../../screens/saves/CloudSavesPanel';
import { useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

const nothing = () => {};

/**
 * The shared fields come from the place in the list: place 0 gets day 9 and is active, place 2
 * gets day 7, so the slots run from newest to oldest. The third name has 40 letters, as many as
 * `SlotNameField` accepts.
 */
const SLOTS: readonly SaveSlotInfo[] = [
  { slotId: 'slot_1', saveName: null, playtime: 22_320, zone: 'east_rathian_grasslands', partySize: 4 },
  {
    slotId: 'slot_2',
    saveName: 'Before the Tally House',
    playtime: 20_000,
    zone: 'the_dry_canal',
    partySize: 4,
  },
  { slotId: 'slot_3', saveName: 'W'.repeat(40), playtime: 59, zone: '', partySize: 1 },
].map((slot, place) => ({
  ...slot,
  timestamp: `2026-03-0${9 - place}T09:15:00Z`,
  playerName: 'Viza Dedade',
  playerLevel: 10,
  isActive: place === 0,
}));

/**
 * Only the first copy has a local slot of the same id; for the other two the lookup of `replaced`
 * finds nothing. They also leave out fields such as the player name, play time or date, which the
 * row has to do without.
 */
const COPIES: readonly CloudSaveEntry[] = [
  {
    slot: 'slot_1',
    revision: 12,
    playerName: 'Viza Dedade',
    playerLevel: 10,
    playtime: 22_100.4,
    deviceLabel: 'Android',
    updatedAt: '2026-03-09T09:15:00Z',
  },
  {
    slot: 'slot_7',
    revision: 3,
    saveName: 'One life',
    mode: 'hardcore',
    playtime: 90,
    deviceLabel: 'Web browser',
  },
  { slot: 'slot_9', revision: 1, playerName: 'Viza Dedade', playerLevel: 4, dead: true, mode: 'hardcore' },
];

function Saves() {
  useGalleryGame();
  const [slots, setSlots] = useState(SLOTS);
  // Reaches the row of the first copy only; the other rows are given null.
  const [asking, setAsking] = useState<'download' | 'delete' | null>(null);
  // Serves saving and renaming alike. An empty name is stored as null, the value an unnamed slot
  // starts with, and an unknown id changes nothing.
  const name = (slotId: string, saveName: string) =>
    setSlots(slots.map((slot) => (slot.slotId === slotId ? { ...slot, saveName: saveName || null } : slot)));
  const calls = {
    loading: false,
    onSaveToSlot: name,
    onLoadFromSlot: nothing,
    // The second pane shows the first slot left: once `slot_1` is deleted it shows `slot_2`, while
    // the active id stays `slot_1`.
    onDeleteSlot: (slotId: string) => setSlots(slots.filter((slot) => slot.slotId !== slotId)),
    onRenameSlot: name,
    onNewGame: nothing,
    onExitToMenu: nothing,
    onRefreshSlots: nothing,
    onSlotReplaced: async () => false,
  };
  return (
    <div className="gallery-panes">
      <Pane title="Three saves">
        <SaveLoadPanel {...calls} slots={slots} activeSlotId="slot_1" />
      </Pane>
      <Pane title="One life">
        <SaveLoadPanel {...calls} slots={slots.slice(0, 1)} activeSlotId="slot_1" hardcore />
      </Pane>
      <Pane title="Copies in the cloud">
        <div className="panel-body" data-domain="online">
          {COPIES.slice(0, 1).map((copy) => (
            <ConflictBox
              key={copy.slot}
              copy={copy}
              replaced={SLOTS[0]}
              working={false}
              onKeepCloud={nothing}
              onKeepMine={nothing}
              onCancel={nothing}
            />
          ))}
          {COPIES.map((copy, place) => (
            <CloudSaveRow
              key={copy.slot}
              copy={copy}
              replaced={SLOTS.find(({ slotId }) => slotId === copy.slot)}
              working={false}
              loading={false}
              asking={place === 0 ? asking : null}
              onAsk={setAsking}
              onDownload={nothing}
              onDelete={nothing}
            />
          ))}
        </div>
      </Pane>
    </div>
  );
}

export const section: GallerySection = { title: 'Saves', View: Saves };
