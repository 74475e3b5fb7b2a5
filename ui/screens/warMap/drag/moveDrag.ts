import { type PointerEvent, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { counted } from '../../../kit/locale';
import type { Point } from '../grid';
import type { OnBfAction } from '../view';

/** What is dragged: one unit or ship from its row, or everything on a hex. */
export type DragPayload = { readonly bfId: string; readonly validTargets: readonly string[] } & (
  | { readonly kind: 'unit' | 'ship'; readonly instanceId: string; readonly name: string }
  | { readonly kind: 'bulk-units' | 'bulk-ships'; readonly fromKey: string; readonly count: number }
);

export interface DragState {
  readonly payload: DragPayload;
  /** The pointer, in window pixels. */
  readonly position: Point;
  /** The valid target under the pointer. */
  readonly hoverKey: string | null;
}

/**
 * The drag in progress. It lives outside React, so that a pointer move re-renders only the subscribers whose
 * part of it changed.
 */
export interface MoveDrag {
  get(): DragState | null;
  subscribe(listener: () => void): () => void;
  start(event: PointerEvent, payload: DragPayload): void;
  move(event: PointerEvent): void;
  end(event: PointerEvent): void;
  /** The `ref` of an element that starts drags: when it unmounts, its drag ends without a drop. */
  sourceRef(element: Element | null): () => void;
}

export function hexKeyOf(target: EventTarget | null): string | null {
  return target instanceof Element ? (target.closest('[data-hex]')?.getAttribute('data-hex') ?? null) : null;
}

export function hexKeyAtPoint(x: number, y: number): string | null {
  return hexKeyOf(document.elementFromPoint(x, y));
}

export function dragLabel(payload: DragPayload): string {
  if ('name' in payload) return payload.name;
  return counted(payload.count, payload.kind === 'bulk-ships' ? 'ship' : 'unit');
}

function createMoveDrag(onDrop: (payload: DragPayload, key: string) => void): MoveDrag {
  let state: DragState | null = null;
  let source: { readonly element: Element; readonly pointerId: number } | null = null;
  const listeners = new Set<() => void>();

  const set = (next: DragState | null) => {
    state = next;
    if (!next) source = null;
    for (const listener of listeners) listener();
  };

  return {
    get: () => state,
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    start({ currentTarget: element, pointerId, clientX: x, clientY: y }, payload) {
      // A second finger does not take over.
      if (state) return;
      element.setPointerCapture(pointerId);
      source = { element, pointerId };
      set({ payload, position: { x, y }, hoverKey: null });
    },
    move({ pointerId, clientX: x, clientY: y }) {
      if (!state || pointerId !== source?.pointerId) return;
      const { payload } = state;
      const key = hexKeyAtPoint(x, y);
      set({ payload, position: { x, y }, hoverKey: key && payload.validTargets.includes(key) ? key : null });
    },
    end({ pointerId }) {
      if (!state || pointerId !== source?.pointerId) return;
      const { payload, hoverKey } = state;
      set(null);
      if (hoverKey) onDrop(payload, hoverKey);
    },
    sourceRef(element) {
      // Else the browser takes a quick drop for a fling, and the next tap, wherever it lands, only stops that.
      const refuseFling = (event: Event) => {
        if (state && event.cancelable) event.preventDefault();
      };
      element?.addEventListener('touchmove', refuseFling, { passive: false });
      return () => {
        element?.removeEventListener('touchmove', refuseFling);
        if (source?.element === element) set(null);
      };
    },
  };
}

function sendDrop(onBfAction: OnBfAction, payload: DragPayload, key: string): void {
  if ('fromKey' in payload) {
    const order = payload.kind === 'bulk-ships' ? 'bfStationAllShips' : 'bfStationAll';
    onBfAction(order, payload.bfId, payload.fromKey, key);
  } else {
    onBfAction(
      payload.kind === 'ship' ? 'bfStationShip' : 'bfStation',
      payload.bfId,
      payload.instanceId,
      key,
    );
  }
}

/** One controller for the map and all move handles. Its identity never changes. */
export function useMoveDrag(onBfAction: OnBfAction): MoveDrag {
  const action = useRef(onBfAction);
  useLayoutEffect(() => {
    action.current = onBfAction;
  });
  const [drag] = useState(() => createMoveDrag((payload, key) => sendDrop(action.current, payload, key)));
  return drag;
}

/** Re-renders the component when the selected value changes. */
export function useDragValue<Value>(drag: MoveDrag, select: (state: DragState | null) => Value): Value {
  return useSyncExternalStore(
    drag.subscribe,
    () => select(drag.get()),
    () => select(null),
  );
}
