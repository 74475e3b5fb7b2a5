import type { Ref } from 'react';

export interface NoteProps {
  readonly warning?: boolean | undefined;
  readonly ref?: Ref<HTMLParagraphElement> | undefined;
  readonly children: string;
}

/** The outcome of an online call. */
export function Note({ warning, ref, children }: NoteProps) {
  return (
    <p ref={ref} className="online-note" role={warning ? 'alert' : 'status'}>
      {children}
    </p>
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
