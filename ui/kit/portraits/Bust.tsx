import { type CSSProperties, memo } from 'react';
import { SpeakerSilhouette } from './SpeakerSilhouette';
import type { PortraitSpec } from './specs';

export interface BustProps extends PortraitSpec {
  /** The width in pixels. */
  readonly size: number;
  readonly head?: boolean | undefined;
}

/** A framed portrait, backlit in its eye colour. Memoised. */
export const Bust = memo(function Bust({ species, accent, size, head }: BustProps) {
  const light: CSSProperties & Record<'--accent', string> = { '--accent': accent };
  return (
    <span className="bust" style={light}>
      <SpeakerSilhouette species={species} accent={accent} size={size} head={head} />
    </span>
  );
});
