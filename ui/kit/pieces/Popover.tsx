import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';

export interface PopoverProps {
  /** What can be chosen here, for a reader. */
  readonly label: string;
  readonly children: ReactNode;
}

/** A short list under what opened it, or above it where the screen ends. */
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
    // biome-ignore lint/a11y/useSemanticElements: a fieldset draws its own frame
    <div ref={list} className="popover" data-up={up || undefined} role="group" aria-label={label}>
      {children}
    </div>
  );
}
