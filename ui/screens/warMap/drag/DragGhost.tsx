import { createPortal } from 'react-dom';
import { dragLabel, type MoveDrag, useDragValue } from './moveDrag';

/** The label that follows the pointer during a drag. */
export function DragGhost({ drag }: { readonly drag: MoveDrag }) {
  const state = useDragValue(drag, (current) => current);
  if (!state) return null;
  const { payload, position, hoverKey } = state;
  return createPortal(
    <div
      className="drag-ghost"
      data-over={hoverKey ? true : undefined}
      // The percentages are of the label's own size, and keep it inside the window.
      style={{
        translate: `clamp(0px, ${position.x}px - 50%, 100vw - 100%) calc(${position.y}px - 130%)`,
      }}
    >
      {dragLabel(payload)} → {hoverKey ?? '…'}
    </div>,
    document.body,
  );
}
