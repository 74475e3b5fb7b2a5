import { useEffect, useEffectEvent, useRef } from 'react';
import { TYPED_FIELD } from './typedField';

interface BackKeyProps {
  /** The page that it leads to. */
  readonly children: string;
  readonly className?: string;
  readonly onClick: () => void;
}

/** Leads back a page. Escape presses it, unless somebody writes in a field or a card lies over the page. */
export function BackKey({ children, className = '', onClick }: BackKeyProps) {
  const key = useRef<HTMLButtonElement>(null);
  const hear = useEffectEvent(({ key: pressed, target, defaultPrevented }: KeyboardEvent) => {
    // A card that has used the press may be gone by now.
    if (pressed !== 'Escape' || defaultPrevented || key.current?.closest('[inert]')) return;
    if (!(target instanceof Element && target.matches(TYPED_FIELD))) onClick();
  });
  useEffect(() => {
    const listen = (press: KeyboardEvent) => hear(press);
    document.addEventListener('keydown', listen);
    return () => document.removeEventListener('keydown', listen);
  }, []);
  return (
    <button ref={key} type="button" className={`btn btn--quiet ${className}`} onClick={onClick}>
      ← {children}
    </button>
  );
}
