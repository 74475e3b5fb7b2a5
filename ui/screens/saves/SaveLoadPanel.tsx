import type { SaveSlotInfo } from '../../../Engine/host/api';
import { Panel } from '../../kit/pieces';
import { isNameTaken, replacedByNewGame } from '../../kit/saveSlots';
import { CloudSavesPanel, type CloudSavesPanelProps } from './CloudSavesPanel';
import { LeaveRun, type LeaveRunProps } from './LeaveRun';
import { NewSave } from './NewSave';
import { SaveLoadSlotRow } from './SaveLoadSlotRow';
import './saves.css';

export interface SaveLoadPanelProps
  extends Omit<LeaveRunProps, 'replaced'>,
    Pick<CloudSavesPanelProps, 'onSlotReplaced'> {
  /** Newest first. */
  readonly slots?: readonly SaveSlotInfo[];
  /** The slot being played. */
  readonly activeSlotId: string;
  /** The run has one life, and so one slot. */
  readonly hardcore?: boolean;
  readonly onSaveToSlot: (slotId: string, name: string) => void;
  readonly onLoadFromSlot: (slotId: string) => void;
  readonly onDeleteSlot: (slotId: string) => void;
  readonly onRenameSlot: (slotId: string, name: string) => void;
  readonly onRefreshSlots: () => void;
}

/** The saved games: on this device, and in the cloud. */
export function SaveLoadPanel(props: SaveLoadPanelProps) {
  const { slots = [], activeSlotId, loading, hardcore = false, onSaveToSlot, onLoadFromSlot } = props;
  const { onDeleteSlot, onRenameSlot, onNewGame, onExitToMenu, onRefreshSlots, onSlotReplaced } = props;
  return (
    <Panel title="Save / Load">
      <LeaveRun
        replaced={replacedByNewGame(slots)}
        loading={loading}
        onNewGame={onNewGame}
        onExitToMenu={onExitToMenu}
      />
      <section className="section">
        <h3 className="section-head">New Save</h3>
        {hardcore ? (
          <p className="saves-note">
            Hardcore run — the game auto-saves to its single slot. Manual saves are disabled.
          </p>
        ) : (
          <NewSave slots={slots} loading={loading} onSaveToSlot={onSaveToSlot} />
        )}
      </section>
      <section className="section">
        <h3 className="section-head">Save Slots ({slots.length})</h3>
        {slots.length === 0 && <p className="empty">No saves yet.</p>}
        {slots.map((slot) => {
          const { slotId, saveName } = slot;
          const active = slotId === activeSlotId;
          return (
            <SaveLoadSlotRow
              key={slotId}
              slot={slot}
              active={active}
              loading={loading}
              isNameTaken={(name) => isNameTaken(slots, slotId, name)}
              onLoad={active ? undefined : () => onLoadFromSlot(slotId)}
              onSave={hardcore ? undefined : () => onSaveToSlot(slotId, saveName ?? '')}
              onRename={(name) => onRenameSlot(slotId, name)}
              onDelete={active ? undefined : () => onDeleteSlot(slotId)}
            />
          );
        })}
      </section>
      <CloudSavesPanel
        slots={slots}
        activeSlotId={activeSlotId}
        loading={loading}
        hardcore={hardcore}
        onSlotsRefreshed={onRefreshSlots}
        onSlotReplaced={onSlotReplaced}
      />
    </Panel>
  );
}
