import { ModalCard, ModalHead } from '../../kit/pieces';

export interface ExitConfirmOverlayProps {
  /** An action is in progress. */
  readonly loading: boolean;
  readonly onConfirm: () => void;
  readonly onCancel: () => void;
}

/** The confirmation before leaving a run. */
export function ExitConfirmOverlay({ loading, onConfirm, onCancel }: ExitConfirmOverlayProps) {
  return (
    <ModalCard label="Exit to main menu" onClose={onCancel}>
      <ModalHead icon="exit" title="Exit to Menu" sub="Leave this run" />
      <div className="modal-body">Return to the main menu. Your current unsaved progress will be lost.</div>
      <footer className="modal-foot">
        <span>Are you sure?</span>
        {/* biome-ignore lint/a11y/noAutofocus: the harmless button takes a stray Enter */}
        <button type="button" className="btn" autoFocus onClick={onCancel}>
          Cancel
        </button>
        <button type="button" className="btn btn--danger" disabled={loading} onClick={onConfirm}>
          Exit to Menu
        </button>
      </footer>
    </ModalCard>
  );
}
