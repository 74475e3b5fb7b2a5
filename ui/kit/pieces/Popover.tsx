import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';

export interface PopoverProps {
  /** The accessible label of the list. */
  readonly label: string;
  readonly children: ReactNode;
}

/** A short list under its trigger, or above it when it would leave the screen. */
export function Popover({ label, children }: PopoverProps) {
  const list = useRef<HTMLDivElement>(null);
  const [up, setUp] = useState(false);

  useLayoutEffect(() => {
    const screen = list.current?.closest('.frame-main')?.getBoundingClientRect();
    const anchor = list.current?.offsetParent?.getBoundingClientRect();
    const box = list.current?.getBoundingClientRect();
    if (!screen || !anchor || !box) return;
    setUp(anchor.bottom + box.height > screen.bottom && anchor.top - box.height > screen.top);
  }, []);

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset has its own border
    <div ref={list} className="popover" data-up={up || undefined} role="group" aria-label={label}>
      {children}
    </div>
  );
}
