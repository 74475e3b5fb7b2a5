import type { ReactNode } from 'react';

/** The space that a screen gets between the bars on a phone. */
export function Pane({ title, children }: { readonly title: string; readonly children: ReactNode }) {
  return (
    <figure className="gallery-pane">
      <figcaption>{title}</figcaption>
      <div className="frame-main">{children}</div>
    </figure>
  );
}
