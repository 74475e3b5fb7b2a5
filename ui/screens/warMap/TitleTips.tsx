import { type ReactNode, useRef, useState } from 'react';
import { longPressTip, type PointerPoint } from '../../kit/tips';
import { PointerTip } from './PointerTip';

interface TitleTipsProps {
  readonly className: string;
  readonly children: ReactNode;
}

/** A touch screen has no hover, so a long press shows the `title` of any element inside. */
export function TitleTips({ className, children }: TitleTipsProps) {
  const [tip, setTip] = useState<{ text: string; point: PointerPoint } | null>(null);
  const title = useRef('');
  const hide = () => setTip(null);
  const press = longPressTip((point) => setTip({ text: title.current, point }), hide);
  return (
    <div
      {...press}
      className={className}
      onTouchStart={(event) => {
        const { target } = event;
        title.current = (target instanceof Element && target.closest('[title]')?.getAttribute('title')) || '';
        // Elsewhere a slow press stays a press.
        if (title.current) press.onTouchStart(event);
      }}
      onTouchMove={(event) => {
        press.onTouchMove(event);
        // A finger that rested on a move handle is now dragging.
        if (tip) hide();
      }}
    >
      {children}
      {tip && (
        <PointerTip point={tip.point} touch>
          {tip.text}
        </PointerTip>
      )}
    </div>
  );
}
