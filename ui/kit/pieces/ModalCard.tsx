import { type CSSProperties, type ReactNode, useEffect, useEffectEvent } from 'react';
import { GameIcon } from '../icons';

export interface ModalCardProps {
  /** The accessible name of the dialog. */
  readonly label: string;
  /** The card's accent, such as a speaker's colour. */
  readonly accent?: string | undefined;
  readonly className?: string | undefined;
  /** Called on a press outside the card. */
  readonly onBackdrop?: (() => void) | undefined;
  readonly children: ReactNode;
}

/** A card over the whole game. Its parts are `ModalHead` and the classes `modal-body` and `modal-foot`. */
export function ModalCard({ label, accent, className, onBackdrop, children }: ModalCardProps) {
  const light: (CSSProperties & Record<'--accent', string>) | undefined = accent
    ? { '--accent': accent }
    : undefined;
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the card has a button for whatever a backdrop press does
    <div
      className={className ? `modal ${className}` : 'modal'}
      style={light}
      role="presentation"
      onClick={(event) => {
        if (event.target === event.currentTarget) onBackdrop?.();
      }}
    >
      <div className="modal-card" role="dialog" aria-modal="true" aria-label={label}>
        {children}
      </div>
    </div>
  );
}

export interface ModalHeadProps {
  readonly icon?: string | undefined;
  readonly title: ReactNode;
  readonly sub?: ReactNode;
  /** Adds a close button to the header. */
  readonly onClose?: (() => void) | undefined;
}

export function ModalHead({ icon, title, sub, onClose }: ModalHeadProps) {
  return (
    <header className="modal-head">
      {icon && <GameIcon name={icon} size={34} />}
      <div className="modal-words">
        <h2 className="modal-title">{title}</h2>
        {sub && <p className="modal-sub">{sub}</p>}
      </div>
      {onClose && (
        <button type="button" className="btn btn--quiet btn--icon" aria-label="Close" onClick={onClose}>
          ✕
        </button>
      )}
    </header>
  );
}

/** Captures every key press before anything under the card, for as long as the card is shown. */
export function useCapturedKeys(onKey: (event: KeyboardEvent) => void): void {
  const handleEvent = useEffectEvent(onKey);
  useEffect(() => {
    const listener = (event: KeyboardEvent) => handleEvent(event);
    window.addEventListener('keydown', listener, true);
    return () => window.removeEventListener('keydown', listener, true);
  }, []);
}

/** Escape closes the card and does not propagate. */
export function useEscape(onLeave: () => void): void {
  useCapturedKeys((event) => {
    if (event.key !== 'Escape') return;
    event.preventDefault();
    event.stopPropagation();
    onLeave();
  });
}
