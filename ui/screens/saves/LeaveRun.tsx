import { useState } from 'react';
import type { SaveSlotInfo } from '../../../Engine/host/api';
import { TwoStepButton } from '../../kit/pieces';
import { saveSlotLabel } from '../../kit/saveSlots';

export interface LeaveRunProps {
  /** The saved game that a new one deletes. */
  readonly replaced: SaveSlotInfo | undefined;
  /** An action is in progress. */
  readonly loading: boolean;
  readonly onNewGame: () => void;
  readonly onExitToMenu: () => void;
}

/** The two ways out of the running game. Only one confirmation is open at a time. */
export function LeaveRun({ replaced, loading, onNewGame, onExitToMenu }: LeaveRunProps) {
  const [asking, setAsking] = useState<'new' | 'exit' | null>(null);

  const way = (id: 'new' | 'exit', text: string, label: string, onConfirm: () => void, more = '') => (
    <div className="row leave-row">
      <p className="row-main">
        {text} Your current unsaved progress will be lost.{more}
      </p>
      <TwoStepButton
        question="Are you sure?"
        danger={id === 'new'}
        disabled={loading}
        open={asking === id}
        onOpen={(open) => setAsking(open ? id : null)}
        onConfirm={onConfirm}
      >
        {label}
      </TwoStepButton>
    </div>
  );
  return (
    <section className="section">
      <h3 className="section-head">Leave This Run</h3>
      {way(
        'new',
        'Set up a fresh adventure.',
        'Start New Game',
        onNewGame,
        replaced && ` Beginning it also deletes your saved run “${saveSlotLabel(replaced)}”.`,
      )}
      {way('exit', 'Return to the main menu.', 'Exit to Menu', onExitToMenu)}
    </section>
  );
}
