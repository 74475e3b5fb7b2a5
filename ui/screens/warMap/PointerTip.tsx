import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { createPortal } from 'react-dom';
import { clampBox, type PointerPoint } from '../../kit/tips';

const GAP = 12;

interface PointerTipProps {
  readonly point: PointerPoint;
  /** A finger would cover a tooltip beside it, so that one is shown above. */
  readonly touch: boolean;
  readonly children: ReactNode;
}

/** A tooltip at the pointer, kept inside the window. */
export function PointerTip({ point: { clientX, clientY }, touch, children }: PointerTipProps) {
  const box = useRef<HTMLDivElement>(null);
  // No dependency list: any render may have changed the size.
  useLayoutEffect(() => {
    if (!box.current) return;
    const { offsetWidth: width, offsetHeight: height, style } = box.current;
    const x = touch ? clientX - width / 2 : clientX + GAP;
    const y = touch ? clientY - height - 3 * GAP : clientY - height / 2;
    const { left, top } = clampBox(x, y, width, height);
    style.translate = `${left}px ${top}px`;
  });
  return createPortal(
    <div ref={box} className="entity-tooltip war-tip" role="tooltip">
      {children}
    </div>,
    document.body,
  );
}
