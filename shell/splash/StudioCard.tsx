import { type CSSProperties, useState } from 'react';
import { firstCardAge } from './firstCard';
import type { CardProps } from './SplashCard';
import { STUDIO_NAME, studioMarkup } from './studioMarkup';

/** Continues the fade-in from where the pre-React first card has got to. */
export function StudioCard({ W, H, phase }: CardProps) {
  const [age] = useState(firstCardAge);
  const begun: CSSProperties & Record<'--begun', string> = { '--begun': `${-age}ms` };
  return (
    <svg
      className="splash-card"
      data-phase={phase}
      style={begun}
      viewBox={`0 0 ${W} ${H}`}
      role="img"
      aria-label={STUDIO_NAME}
      // biome-ignore lint/security/noDangerouslySetInnerHtml: the markup is the game's own
      dangerouslySetInnerHTML={{ __html: studioMarkup(W, H) }}
    />
  );
}
