import { type ReactNode, useRef, useState } from 'react';
import { hideOnNextTouch, longPressTip, type PointerPoint } from '../../kit/tips';
import { PointerTip } from './PointerTip';

interface TitleTipsProps {
  readonly className: string;
  readonly children: ReactNode;
}

const CONTROLS = 'button, a, input, select';

/**
 * A touch screen has no hover, so a long press shows the `title` of any element inside. Where a tap does nothing
 * else, it shows the title too.
 */
export function TitleTips({ className, children }: TitleTipsProps) {
  const [tip, setTip] = useState<{ text: string; point: PointerPoint } | null>(null);
  const title = useRef('');
  const isTap = useRef(false);
  const hide = () => setTip(null);
  const press = longPressTip((point) => setTip({ text: title.current, point }), hide);
  return (
    <div
      {...press}
      className={className}
      onTouchStart={(event) => {
        const target = event.target instanceof Element ? event.target : null;
        title.current = target?.closest('[title]')?.getAttribute('title') ?? '';
        isTap.current = title.current !== '' && !target?.closest(CONTROLS);
        // Elsewhere a slow press stays a press.
        if (title.current) press.onTouchStart(event);
      }}
      onTouchMove={(event) => {
        isTap.current = false;
        press.onTouchMove(event);
        // A finger that rested on a move handle is now dragging.
        if (tip) hide();
      }}
      onTouchEnd={({ changedTouches }) => {
        press.onTouchEnd();
        const touch = changedTouches[0];
        if (!isTap.current || !touch) return;
        setTip({ text: title.current, point: touch });
        hideOnNextTouch(hide);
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
