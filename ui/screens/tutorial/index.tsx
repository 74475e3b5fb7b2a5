import type { HelpPage } from '../../../Engine/types';
import { ModalCard, ModalHead, Paragraphs, useCardKeys } from '../../kit/pieces';
import './tutorial.css';

export interface TutorialOverlayProps {
  readonly page: HelpPage;
  /** The page's position among the pending ones, counted from 1. */
  readonly index: number;
  readonly total: number;
  readonly onDismiss: () => void;
}

/** A help page, the first time it matters. */
export function TutorialOverlay({ page, index, total, onDismiss }: TutorialOverlayProps) {
  useCardKeys((event) => {
    if (event.key !== 'Enter') return;
    event.preventDefault();
    onDismiss();
  });
  return (
    // Remounted for every page, so that a double press dismisses one page, not two.
    <ModalCard
      key={page.title}
      label={`Tip: ${page.title}`}
      className="tutorial settling"
      onClose={onDismiss}
    >
      <ModalHead
        icon="help"
        title={page.title}
        sub={total > 1 ? `New — Tutorial (${index}/${total})` : 'New — Tutorial'}
      />
      <div className="modal-body">
        <Paragraphs>{page.body}</Paragraphs>
      </div>
      <footer className="modal-foot">
        <span className="row-note">Find this again under Codex → Help.</span>
        {/* biome-ignore lint/a11y/noAutofocus: the card is modal, and this button closes it */}
        <button type="button" className="btn btn--primary" autoFocus onClick={onDismiss}>
          Got it ⏎
        </button>
      </footer>
    </ModalCard>
  );
}
