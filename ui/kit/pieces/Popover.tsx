import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { useClosing } from './ModalCard';

export interface PopoverProps {
  /** The accessible label of the list. */
  readonly label: string;
  /** Called on Escape and on the phone's back button. A press outside is for the owner of the trigger to judge. */
  readonly onClose: () => void;
  readonly children: ReactNode;
}

/** A short list under its trigger, or above it when there is more space. */
export function Popover({ label, onClose, children }: PopoverProps) {
  const popover = useRef<HTMLDivElement>(null);
  useClosing(onClose);
  useLayoutEffect(() => {
    if (popover.current) fitIntoPane(popover.current);
  }, []);

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset has its own border
    <div ref={popover} className="popover" role="group" aria-label={label}>
      <div className="popover-list">{children}</div>
    </div>
  );
}

/** Three rows and a half: a lower list would not show that it scrolls. */
const MIN_HEIGHT = 160;

function fitIntoPane(popover: HTMLElement): void {
  const pane = popover.closest('.frame-main');
  const anchor = popover.offsetParent?.getBoundingClientRect();
  if (!pane || !anchor) return;
  const { top, bottom } = pane.getBoundingClientRect();
  const { height } = popover.getBoundingClientRect();
  // The pane's header covers its top.
  const above = anchor.top - (pane.querySelector('.panel-head')?.getBoundingClientRect().bottom ?? top);
  const below = bottom - anchor.bottom;
  const enough = Math.min(height, MIN_HEIGHT);
  const up = height > below && above > below && above >= enough;
  const space = Math.max(up ? above : below, enough);
  popover.toggleAttribute('data-up', up);
  // The pane may be zoomed.
  if (height > space) popover.style.maxHeight = `${(space * popover.offsetHeight) / height}px`;
  popover.scrollIntoView({ block: 'nearest' });
}
