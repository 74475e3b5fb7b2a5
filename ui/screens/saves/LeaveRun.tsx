import { useState } from 'react';
import { TwoStepButton } from '../../kit/pieces';

export interface LeaveRunProps {
  /** An action is in progress. */
  readonly loading: boolean;
  readonly onNewGame: () => void;
  readonly onExitToMenu: () => void;
}

/** The two ways out of the running game. Only one confirmation is open at a time. */
export function LeaveRun({ loading, onNewGame, onExitToMenu }: LeaveRunProps) {
  const [asking, setAsking] = useState<'new' | 'exit' | null>(null);

  const way = (id: 'new' | 'exit', text: string, label: string, onConfirm: () => void) => (
    <div className="row leave-row">
      <p className="row-main">{text} Your current unsaved progress will be lost.</p>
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
      {way('new', 'Set up a fresh adventure.', 'Start New Game', onNewGame)}
      {way('exit', 'Return to the main menu.', 'Exit to Menu', onExitToMenu)}
    </section>
  );
}
