import { type ReactNode, useState } from 'react';

export interface ConfirmationProps {
  /** The question, where the place alone does not say it. */
  readonly children?: ReactNode;
  readonly disabled?: boolean | undefined;
  /** Whether something is lost by it. */
  readonly danger?: boolean | undefined;
  readonly onConfirm: () => void;
  readonly onCancel: () => void;
}

/** The second step of an action that cannot be taken back. */
export function Confirmation({ children, disabled, danger = true, onConfirm, onCancel }: ConfirmationProps) {
  return (
    <span className="confirmation">
      {children}
      <button
        type="button"
        className={danger ? 'btn btn--sm btn--danger' : 'btn btn--sm'}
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
  /** What the first key says. */
  readonly children: ReactNode;
  readonly question?: ReactNode;
  readonly disabled?: boolean | undefined;
  /** Marks the first key too; the second always is. */
  readonly danger?: boolean | undefined;
  readonly onConfirm: () => void;
  /** Given where only one of several confirmations may be open; otherwise the button minds its own. */
  readonly open?: boolean | undefined;
  readonly onOpen?: ((open: boolean) => void) | undefined;
}

/** A key that gives way to its own confirmation. */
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
