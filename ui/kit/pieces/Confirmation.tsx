import { type ReactNode, useState } from 'react';

export interface ConfirmationProps {
  /** The question, where the context does not make it obvious. */
  readonly children?: ReactNode;
  readonly disabled?: boolean | undefined;
  /** Whether the action is destructive. */
  readonly danger?: boolean | undefined;
  readonly onConfirm: () => void;
  readonly onCancel: () => void;
}

/** The second step of an action that cannot be undone. */
export function Confirmation({ children, disabled, danger = true, onConfirm, onCancel }: ConfirmationProps) {
  return (
    <span className="confirmation">
      {children}
      <button
        type="button"
        className={danger ? 'btn btn--sm btn--danger' : 'btn btn--sm'}
        data-press="final-here"
        disabled={disabled}
        onClick={onConfirm}
      >
        Confirm
      </button>
      <button type="button" className="btn btn--sm" onClick={onCancel}>
        Cancel
      </button>
    </span>
  );
}

export interface TwoStepButtonProps {
  /** The label of the first button. */
  readonly children: ReactNode;
  readonly question?: ReactNode;
  readonly disabled?: boolean | undefined;
  /** Styles the first button as dangerous too; the second always is. */
  readonly danger?: boolean | undefined;
  readonly onConfirm: () => void;
  /** Makes it controlled, where only one of several confirmations may be open; otherwise it holds its own state. */
  readonly open?: boolean | undefined;
  readonly onOpen?: ((open: boolean) => void) | undefined;
}

/** A button that is replaced by its confirmation when pressed. */
export function TwoStepButton({
  children,
  question,
  disabled,
  danger,
  onConfirm,
  open,
  onOpen,
}: TwoStepButtonProps) {
  const [ownOpen, setOwnOpen] = useState(false);
  const turn = (next: boolean) => {
    setOwnOpen(next);
    onOpen?.(next);
  };
  if (open ?? ownOpen) {
    const confirm = () => {
      turn(false);
      onConfirm();
    };
    return (
      <Confirmation disabled={disabled} onConfirm={confirm} onCancel={() => turn(false)}>
        {question}
      </Confirmation>
    );
  }
  return (
    <button
      type="button"
      className={danger ? 'btn btn--sm btn--danger' : 'btn btn--sm'}
      disabled={disabled}
      onClick={() => turn(true)}
    >
      {children}
    </button>
  );
}
