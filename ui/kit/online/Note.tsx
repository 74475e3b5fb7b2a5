import { type Ref, useEffect, useRef } from 'react';
import type { Outcome } from './work';

export interface NoteProps {
  readonly warning?: boolean | undefined;
  readonly ref?: Ref<HTMLParagraphElement> | undefined;
  readonly children: string;
}

/** What a server, or the way to it, has to say. */
export function Note({ warning, ref, children }: NoteProps) {
  return (
    <p ref={ref} className="online-note" role={warning ? 'alert' : 'status'}>
      {children}
    </p>
  );
}

/** On a phone, what has just appeared may be off screen. */
export function bringIntoView(element: HTMLElement | null): void {
  element?.scrollIntoView({ block: 'nearest' });
}

/** They have been in view: the player may have scrolled on, or come back from another page. */
const seen = new WeakSet<Outcome>();

/** The outcome of an action. It comes into view, since the button may be anywhere on the page. */
export function OutcomeNote({ outcome }: { readonly outcome: Outcome }) {
  const note = useRef<HTMLParagraphElement>(null);
  // After the layout effect of the pane, which opens scrolled to the top.
  useEffect(() => {
    if (seen.has(outcome)) return;
    seen.add(outcome);
    bringIntoView(note.current);
  }, [outcome]);
  return (
    <Note ref={note} warning={outcome.warning}>
      {outcome.text}
    </Note>
  );
}

/** Shown in place of a feature whose calls the game API lacks. `feature` is a plural, such as "Leaderboards". */
export function Unavailable({ feature }: { readonly feature: string }) {
  return (
    <Note warning>
      {globalThis.gameAPI
        ? `${feature} need an app restart — this window is running an older desktop bridge.`
        : `${feature} are unavailable in this build.`}
    </Note>
  );
}
