import { type CSSProperties, type ReactNode, useEffect, useEffectEvent } from 'react';
import { closeTopmost, isShortcut, type PressKind, useCloser } from '../device';
import { GameIcon } from '../icons';

export interface ModalCardProps {
  /** The accessible name of the dialog. */
  readonly label: string;
  /** The card's accent, such as a speaker's colour. */
  readonly accent?: string | undefined;
  readonly className?: string | undefined;
  readonly 'data-press'?: PressKind | undefined;
  /** Called on Escape, on the phone's back button and on a press outside the card. */
  readonly onClose?: (() => void) | undefined;
  /** Called on a press outside a card that cannot be closed. */
  readonly onBackdrop?: (() => void) | undefined;
  readonly children: ReactNode;
}

/** A card over the whole game. Its parts are `ModalHead` and the classes `modal-body` and `modal-foot`. */
export function ModalCard({
  label,
  accent,
  className,
  'data-press': press,
  onClose,
  onBackdrop = onClose,
  children,
}: ModalCardProps) {
  useClosing(onClose);
  const light: (CSSProperties & Record<'--accent', string>) | undefined = accent
    ? { '--accent': accent }
    : undefined;
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the card has a button for whatever a backdrop press does
    <div
      className={className ? `modal ${className}` : 'modal'}
      data-press={press}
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

/** Captures the keys of a card before anything under it hears them, for as long as the card is shown. */
export function useCardKeys(onKey: (event: KeyboardEvent) => void): void {
  useCapturedKeys((event) => {
    if (!isShortcut(event)) onKey(event);
  });
}

/** Captures every key press, the browser's shortcuts included. */
export function useCapturedKeys(onKey: (event: KeyboardEvent) => void): void {
  const handleEvent = useEffectEvent(onKey);
  useEffect(() => {
    const listener = (event: KeyboardEvent) => handleEvent(event);
    window.addEventListener('keydown', listener, true);
    return () => window.removeEventListener('keydown', listener, true);
  }, []);
}

/** Escape and the phone's back button call `onClose`, but only of whatever was opened last. */
export function useClosing(onClose: (() => void) | undefined): void {
  useCloser(onClose);
  useCardKeys((event) => {
    if (event.key !== 'Escape' || !onClose) return;
    event.preventDefault();
    // The cards under the topmost one listen too.
    event.stopImmediatePropagation();
    closeTopmost();
  });
}
