import type { ReactNode } from 'react';

export interface CardProps {
  /** The size of the splash in whole pixels; a card is laid out for 1080 units of height. */
  readonly W: number;
  readonly H: number;
  readonly phase: 'in' | 'out';
}

interface SplashCardProps extends CardProps {
  readonly label: string;
  readonly children: ReactNode;
}

export function SplashCard({ W, H, phase, label, children }: SplashCardProps) {
  return (
    <svg className="splash-card" data-phase={phase} viewBox={`0 0 ${W} ${H}`} role="img" aria-label={label}>
      {children}
    </svg>
  );
}
