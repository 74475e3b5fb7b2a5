import { memo } from 'react';
import { GameIcon } from '../../kit/icons';

interface IconProps {
  readonly name: string;
  readonly size?: number;
}

/** An icon inside a line of text, with a light behind it. */
export const Icon = memo(function Icon({ name, size = 14 }: IconProps) {
  return (
    <span className="backlit war-icon">
      <GameIcon name={name} size={size} />
    </span>
  );
});
