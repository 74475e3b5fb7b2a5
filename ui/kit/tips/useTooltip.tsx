import { type PointerEvent, type ReactNode, useState } from 'react';
import { EntityTooltip, type TooltipEntry } from './EntityTooltip';
import { ItemTooltip } from './ItemTooltip';
import type { ItemView } from './itemView';
import { longPressTip } from './longPress';
import { type PointerPoint, tooltipAnchor } from './place';

export type TooltipContent =
  | { readonly item: ItemView; readonly rankNote?: string | null | undefined }
  | { readonly entry: TooltipEntry };

export interface Tooltips {
  /**
   * The properties of an element that is explained: by the mouse over it, or by a finger resting on it.
   * What there is to say is put together only when somebody asks.
   */
  over(explain: () => TooltipContent | null | undefined): ReturnType<typeof tipHandlers>;
  hide(): void;
  /** The open tooltip, for a place near the end of the screen's markup. */
  readonly tooltip: ReactNode;
}

/** The one tooltip that a screen shows at a time. */
export function useTooltip(): Tooltips {
  const [tip, setTip] = useState<{ content: TooltipContent; x: number; y: number }>();
  const hide = () => setTip(undefined);
  return {
    over: (explain) =>
      tipHandlers((point) => {
        const content = explain();
        setTip(content ? { content, ...tooltipAnchor(point) } : undefined);
      }, hide),
    hide,
    tooltip:
      tip &&
      ('item' in tip.content ? (
        <ItemTooltip {...tip.content} x={tip.x} y={tip.y} />
      ) : (
        <EntityTooltip {...tip.content} x={tip.x} y={tip.y} />
      )),
  };
}

/** Keys in a row explain themselves, and a tip beside the pointer would lie over the next ones. */
function isOverOwnButton({ target, currentTarget }: PointerEvent): boolean {
  const button = target instanceof Element && target.closest('button');
  return button && button !== currentTarget ? currentTarget.contains(button) : false;
}

function tipHandlers(show: (point: PointerPoint) => void, hide: () => void) {
  // A tap also counts as a pointer that enters; a finger has its long press.
  const follow = (event: PointerEvent) => {
    if (event.pointerType === 'touch') return;
    if (isOverOwnButton(event)) hide();
    else show(event);
  };
  return {
    onPointerEnter: follow,
    onPointerMove: follow,
    onPointerLeave: (event: PointerEvent) => {
      if (event.pointerType !== 'touch') hide();
    },
    ...longPressTip(show, hide),
  };
}
