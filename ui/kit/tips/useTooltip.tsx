import { type PointerEvent, type ReactNode, useMemo, useState } from 'react';
import { EntityTooltip, type TooltipEntry } from './EntityTooltip';
import { ItemTooltip } from './ItemTooltip';
import type { ItemView } from './itemView';
import { longPressTip } from './longPress';
import { type PointerPoint, tooltipAnchor } from './place';

export type TooltipContent =
  | { readonly item: ItemView; readonly rankNote?: string | null | undefined }
  | { readonly entry: TooltipEntry };

export interface Tooltips {
  /** The props of an element with a tooltip, shown on hover or long press. The content is built only when needed. */
  over(explain: () => TooltipContent | null | undefined): ReturnType<typeof tipHandlers>;
  hide(): void;
  /** The open tooltip, to be rendered near the end of the screen's markup. */
  readonly tooltip: ReactNode;
}

/** The one tooltip that a screen shows at a time. */
export function useTooltip(): Tooltips {
  const [tip, setTip] = useState<{ content: TooltipContent; x: number; y: number }>();
  // They never change, so a memoised list skips the re-renders of a moving tooltip.
  const controls = useMemo((): Omit<Tooltips, 'tooltip'> => {
    const hide = () => setTip(undefined);
    return {
      over: (explain) =>
        tipHandlers((point) => {
          const content = explain();
          setTip(content ? { content, ...tooltipAnchor(point) } : undefined);
        }, hide),
      hide,
    };
  }, []);
  return {
    ...controls,
    tooltip:
      tip &&
      ('item' in tip.content ? (
        <ItemTooltip {...tip.content} x={tip.x} y={tip.y} />
      ) : (
        <EntityTooltip {...tip.content} x={tip.x} y={tip.y} />
      )),
  };
}

/** A row's buttons need no tooltip, and one beside the pointer would cover the next buttons. */
function isOverOwnButton({ target, currentTarget }: PointerEvent): boolean {
  const button = target instanceof Element && target.closest('button');
  return button && button !== currentTarget ? currentTarget.contains(button) : false;
}

function tipHandlers(show: (point: PointerPoint) => void, hide: () => void) {
  // Touch uses the long press instead.
  const follow = (event: PointerEvent) => {
    if (event.pointerType === 'touch') return;
    if (isOverOwnButton(event)) hide();
    else show(event);
  };
  return {
    // No pointerenter: browsers also fire it when a screen opens under a pointer that rests.
    onPointerMove: follow,
    onPointerLeave: (event: PointerEvent) => {
      if (event.pointerType !== 'touch') hide();
    },
    ...longPressTip(show, hide),
  };
}
