import { useRef } from 'react';
import { usePageKeys } from '../device';

interface BackButtonProps {
  /** The page that it leads to. */
  readonly children: string;
  readonly className?: string;
  readonly onClick: () => void;
}

/** Goes back a page. Escape triggers it, unless a field has the focus or a card covers the page. */
export function BackButton({ children, className = '', onClick }: BackButtonProps) {
  const button = useRef<HTMLButtonElement>(null);
  usePageKeys((key) => {
    const goesBack = key === 'Escape' && !button.current?.closest('[inert]');
    if (goesBack) onClick();
    return goesBack;
  });
  return (
    <button ref={button} type="button" className={`btn btn--quiet ${className}`} onClick={onClick}>
      ← {children}
    </button>
  );
}
