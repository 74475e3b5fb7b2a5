import { useRef } from 'react';
import { usePageKeys } from '../device';

interface BackKeyProps {
  /** The page that it leads to. */
  readonly children: string;
  readonly className?: string;
  readonly onClick: () => void;
}

/** Leads back a page. Escape presses it, unless somebody writes in a field or a card lies over the page. */
export function BackKey({ children, className = '', onClick }: BackKeyProps) {
  const key = useRef<HTMLButtonElement>(null);
  usePageKeys((pressed) => {
    const leads = pressed === 'Escape' && !key.current?.closest('[inert]');
    if (leads) onClick();
    return leads;
  });
  return (
    <button ref={key} type="button" className={`btn btn--quiet ${className}`} onClick={onClick}>
      ← {children}
    </button>
  );
}
