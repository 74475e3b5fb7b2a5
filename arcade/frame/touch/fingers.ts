import type { Container, FederatedPointerEvent } from 'pixi.js';
import { addHitArea } from '../stagePieces';

/** A finger, pen or mouse button that is down. Positions are in the drawing area. */
export interface Finger {
  readonly id: number;
  readonly isMouse: boolean;
  /** 0 for a finger and the main mouse button, 2 for the right one. */
  readonly button: number;
  readonly startX: number;
  readonly startY: number;
  x: number;
  y: number;
}

export interface FingerListeners {
  down?(finger: Finger): void;
  move?(finger: Finger): void;
  /** The player lifted it. */
  up?(finger: Finger): void;
  /** The system or a pause took it away: undo, don't act. */
  cancel?(finger: Finger): void;
  /** The mouse moved with no button down. */
  hover?(x: number, y: number): void;
}

const PAUSE_EVENT = 'arcadepause';

/**
 * Follows every pointer that comes down on the drawing area, by its id. Its hit area is under all that the
 * container holds, so a finger on a button is not one of them.
 */
export class Fingers {
  readonly area: Container;
  /** In the order in which they came down. A finger has left the list when `up` or `cancel` is called. */
  readonly down: Finger[] = [];

  constructor(
    container: Container,
    private readonly listeners: FingerListeners,
  ) {
    this.area = addHitArea(container, { below: true, straddle: true });
    this.area.on('pointerdown', (event) => this.press(event));
    this.area.on('globalpointermove', (event) => this.move(event));
    this.area.on('pointerup', ({ pointerId }) => this.release(pointerId, 'up'));
    this.area.on('pointerupoutside', ({ pointerId }) => this.release(pointerId, 'up'));
    this.area.on('pointercancel', ({ pointerId }) => this.release(pointerId, 'cancel'));
    this.area.on(PAUSE_EVENT, () => {
      for (const { id } of [...this.down]) this.release(id, 'cancel');
    });
  }

  private press({ pointerId: id, pointerType, button, global: { x, y } }: FederatedPointerEvent): void {
    this.release(id, 'cancel');
    const finger = { id, isMouse: pointerType === 'mouse', button, startX: x, startY: y, x, y };
    this.down.push(finger);
    this.listeners.down?.(finger);
  }

  private move({ pointerId, pointerType, global: { x, y } }: FederatedPointerEvent): void {
    const finger = this.down.find(({ id }) => id === pointerId);
    if (finger) {
      finger.x = x;
      finger.y = y;
      this.listeners.move?.(finger);
    } else if (pointerType === 'mouse') {
      this.listeners.hover?.(x, y);
    }
  }

  private release(pointerId: number, how: 'up' | 'cancel'): void {
    const index = this.down.findIndex(({ id }) => id === pointerId);
    const [finger] = index < 0 ? [] : this.down.splice(index, 1);
    if (finger) this.listeners[how]?.(finger);
  }
}

/** The renderer does not deliver `pointercancel`, so the run hears it on the canvas and passes it on. */
export function cancelPointer(stage: Container, pointerId: number): void {
  broadcast(stage, 'pointercancel', { pointerId });
}

/** Makes every `Fingers` on the stage cancel what is down. */
export function dropFingers(stage: Container): void {
  broadcast(stage, PAUSE_EVENT, null);
}

function broadcast(container: Container, name: string, detail: unknown): void {
  container.emit(name, detail);
  for (const child of [...container.children]) broadcast(child, name, detail);
}
