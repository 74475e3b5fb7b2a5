import { type KeyboardEvent, useState } from 'react';
import { isShortcut } from '../../ui/kit/device/pageKeys';

/** The names that games read: "space" for the space bar, every other key in lower case. */
export function normalizeKey(key: string): string {
  return key === ' ' ? 'space' : key.toLowerCase();
}

export const NOTHING_PRESSED: ReadonlySet<string> = new Set();

/** Keys, taps and analogue axes of one run, whether they come from a keyboard or a thumb. */
export class ArcadeInput {
  /** Keys that are down now, in the order in which they went down. */
  readonly held = new Set<string>();
  /** Keys that went down since the last `consumePressed`. */
  pressed = new Set<string>();
  readonly axes = new Map<string, number>();

  keyDown(key: string): void {
    const name = normalizeKey(key);
    if (!this.held.has(name)) this.pressed.add(name);
    this.held.add(name);
  }

  /** A key pressed and released between two frames stays in `pressed` and is seen once. */
  keyUp(key: string): void {
    this.held.delete(normalizeKey(key));
  }

  /** Takes back a press. The key is up until it is pressed anew. */
  drop(name: string): void {
    this.held.delete(name);
    this.pressed.delete(name);
  }

  /** A press and its release at once, as from a tap button. */
  tap(key: string): void {
    this.keyDown(key);
    this.keyUp(key);
  }

  /** Puts a key down or lets it go. */
  hold(key: string, down: boolean): void {
    if (down) this.keyDown(key);
    else this.keyUp(key);
  }

  isHeld(name: string): boolean {
    return this.held.has(name);
  }

  /** What the arrow keys and WASD ask for along one axis: -1 left or up, 1 right or down, 0 both or neither. */
  direction(axis: 'x' | 'y'): -1 | 0 | 1 {
    const { held } = this;
    const back = axis === 'x' ? held.has('arrowleft') || held.has('a') : held.has('arrowup') || held.has('w');
    const forth =
      axis === 'x' ? held.has('arrowright') || held.has('d') : held.has('arrowdown') || held.has('s');
    if (back === forth) return 0;
    return forth ? 1 : -1;
  }

  /** Call it once a frame; most frames get the same empty set. */
  consumePressed(): ReadonlySet<string> {
    if (this.pressed.size === 0) return NOTHING_PRESSED;
    const taken = this.pressed;
    this.pressed = new Set();
    return taken;
  }

  /** Null removes the axis. */
  setAxis(name: string, value: number | null): void {
    if (value === null) this.axes.delete(name);
    else this.axes.set(name, value);
  }

  axis(name: string): number | null {
    return this.axes.get(name) ?? null;
  }

  /** Whether the player is at the controls. An axis at rest does not tell, as of a phone that is held straight. */
  get isUsed(): boolean {
    return this.held.size + this.pressed.size > 0 || [...this.axes.values()].some((value) => value !== 0);
  }

  clear(): void {
    this.held.clear();
    this.pressed.clear();
    this.axes.clear();
  }
}

/** These would scroll the page or press the focused button. */
const PLAYED_KEYS = new Set(['arrowup', 'arrowdown', 'arrowleft', 'arrowright', 'space', 'w', 'a', 's', 'd']);

export interface ArcadeKeys {
  readonly input: ArcadeInput;
  /** For the focusable element around the game. */
  readonly handlers: {
    onKeyDown(event: KeyboardEvent): void;
    onKeyUp(event: KeyboardEvent): void;
  };
}

/** A game without buttons has nothing for the Tab key to go to, and would stop hearing keys. */
const leavesGame = ({ key, currentTarget }: KeyboardEvent): boolean =>
  key === 'Tab' && !currentTarget.querySelector('button');

function makeKeys(): ArcadeKeys {
  const input = new ArcadeInput();
  return {
    input,
    handlers: {
      onKeyDown(event) {
        if (isShortcut(event.nativeEvent)) return;
        if (PLAYED_KEYS.has(normalizeKey(event.key)) || leavesGame(event)) event.preventDefault();
        // A key that a pause has let go of stays up, however long the player still holds it.
        if (!event.repeat) input.keyDown(event.key);
      },
      onKeyUp(event) {
        input.keyUp(event.key);
      },
    },
  };
}

function useArcadeKeys(): ArcadeKeys {
  const [keys] = useState(makeKeys);
  return keys;
}

/** For a component that hosts a run: one input and its key handlers, the same two for the host's life. */
export const bindArcadeKeys = useArcadeKeys;
