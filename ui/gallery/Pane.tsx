import type { ReactNode } from 'react';

/** The room that a phone leaves a screen between its bars. */
export function Pane({ title, children }: { readonly title: string; readonly children: ReactNode }) {
  return (
    <figure className="gallery-pane">
      <figcaption>{title}</figcaption>
      <div className="frame-main">{children}</div>
    </figure>
  );
}
