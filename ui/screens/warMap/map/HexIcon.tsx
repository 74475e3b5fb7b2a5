/*
 * Draws the icons of the map and the paints they share. An icon's markup is a string whose
 * gradient and filter ids are redirected to the map's own, then scaled into place. `MapDefs`
 * supplies those ids once, so it must be rendered along with the icons.
 */
import { memo } from 'react';
import { iconRecord, METAL_BOTTOM, METAL_TOP } from '../../../kit/icons';
import { innerHtml } from '../../../kit/icons/extent';

/**
 * The side of an icon before scaling: size 26 scales it by 0.26 and starts it 13 to the left of
 * and above its point.
 */
const ICON_BOX = 100;

interface HexIconProps {
  readonly name: string;
  readonly x: number;
  readonly y: number;
  readonly size: number;
  readonly className?: string;
}

/** An icon of the game's set, centred on a point of the drawing. */
export const HexIcon = memo(function HexIcon({ name, x, y, size, className }: HexIconProps) {
  const { draw, accent } = iconRecord(name);
  // This is plain text replacement, so the new names must match the ids in `MapDefs`.
  const markup = draw(accent).replaceAll('g-metal', 'hex-metal').replaceAll('f-glow', 'hex-glow');
  return (
    <g
      className={className}
      data-icon={name}
      transform={`translate(${x - size / 2} ${y - size / 2}) scale(${size / ICON_BOX})`}
      {...innerHtml(markup)}
    />
  );
});

/** The gradients and the filter that all hexes share. */
export const MapDefs = memo(function MapDefs() {
  // The two relief stops at .45 change from white to black while both are transparent, so no grey
  // band shows between them. The glow's enlarged region keeps the blur from being cut off at the
  // icon's bounds.
  return (
    <defs>
      <linearGradient id="hex-metal" x1="0" y1="0" x2="0" y2="1">
        <stop offset="0" stopColor={METAL_TOP} />
        <stop offset="1" stopColor={METAL_BOTTOM} />
      </linearGradient>
      <filter id="hex-glow" x="-60%" y="-60%" width="220%" height="220%">
        <feGaussianBlur stdDeviation="2.6" />
      </filter>
      <linearGradient id="hex-relief" x1=".25" y1="0" x2=".6" y2="1">
        <stop offset="0" stopColor="#fff" stopOpacity=".13" />
        <stop offset=".45" stopColor="#fff" stopOpacity="0" />
        <stop offset=".45" stopOpacity="0" />
        <stop offset="1" stopOpacity=".42" />
      </linearGradient>
      <radialGradient id="hex-backlight">
        <stop offset="0" stopColor="currentColor" stopOpacity=".75" />
        <stop offset=".6" stopColor="currentColor" stopOpacity=".32" />
        <stop offset="1" stopColor="currentColor" stopOpacity="0" />
      </radialGradient>
      <pattern id="hex-fog" width="7" height="7" patternUnits="userSpaceOnUse" patternTransform="rotate(30)">
        <path className="hex-fog-line" d="M3 0V7" />
      </pattern>
    </defs>
  );
});
