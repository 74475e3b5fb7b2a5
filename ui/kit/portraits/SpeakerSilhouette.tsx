import { type ReactNode, useId } from 'react';
import { lookOf } from './looks';
import type { Layer, Mark, OwnPaint, Paint } from './marks';
import { PortraitEyes } from './PortraitEyes';
import { skinOf } from './palettes';
import './portraits.css';

export interface SpeakerSilhouetteProps {
  readonly species?: string | undefined;
  readonly accent?: string | undefined;
  /** The width in pixels. */
  readonly size?: number | undefined;
  /** Only the head, in a square. */
  readonly head?: boolean | undefined;
}

/** The bust of one species. By default it is the player character's own. */
export function SpeakerSilhouette({
  species = 'sephir_greyskin',
  accent = '#6aa9e0',
  size = 96,
  head = false,
}: SpeakerSilhouetteProps) {
  const uid = useId().replaceAll(':', '');
  const [body, shade] = skinOf(species);
  const { own, layers } = lookOf(species);
  const ink: Ink = { uid, accent, own: own && `url(#${own.id}-${uid})` };

  return (
    <svg
      className="speaker-silhouette"
      width={size}
      height={head ? size : size * 1.3}
      viewBox={head ? '8 0 84 92' : '0 0 100 130'}
      role="img"
      aria-label={`${species} speaker portrait`}
    >
      <defs>
        <linearGradient id={`skin-${uid}`} x1="0" y1="0" x2="0" y2="1">
          <stop offset="0" stopColor={body} />
          <stop offset="1" stopColor={shade} />
        </linearGradient>
        <filter id={`glow-${uid}`} x="-200%" y="-200%" width="500%" height="500%">
          <feGaussianBlur in="SourceGraphic" stdDeviation="1.6" result="halo" />
          <feMerge>
            <feMergeNode in="halo" />
            <feMergeNode in="SourceGraphic" />
          </feMerge>
        </filter>
      </defs>
      {own && <OwnGradient paint={own} uid={uid} />}
      {drawAll(layers, ink)}
    </svg>
  );
}

/** The actual colours for a look's colour roles in one portrait. */
interface Ink {
  readonly uid: string;
  readonly accent: string;
  readonly own: string | undefined;
}

function OwnGradient({ paint: { id, line, stops }, uid }: { paint: OwnPaint; uid: string }) {
  const colours = stops.map(([offset, colour]) => <stop key={offset} offset={offset} stopColor={colour} />);
  const name = `${id}-${uid}`;
  if (!line) {
    return (
      <defs>
        <radialGradient id={name} cx="50%" cy="52%" r="55%">
          {colours}
        </radialGradient>
      </defs>
    );
  }
  const [x1, y1, x2, y2] = line;
  return (
    <defs>
      <linearGradient id={name} x1={x1} y1={y1} x2={x2} y2={y2}>
        {colours}
      </linearGradient>
    </defs>
  );
}

/** A look never changes its layers, so their indices serve as keys. */
const drawAll = (layers: readonly Layer[], ink: Ink): ReactNode[] =>
  layers.map((layer, place) => draw(layer, place, ink));

function draw(layer: Layer, place: number, ink: Ink): ReactNode {
  if ('eyes' in layer) {
    return (
      <PortraitEyes
        key={place}
        pts={layer.eyes}
        rx={layer.rx}
        ry={layer.ry}
        accent={ink.accent}
        uid={ink.uid}
      />
    );
  }
  if ('layers' in layer) {
    return (
      <g
        key={place}
        filter={layer.glow ? `url(#glow-${ink.uid})` : undefined}
        opacity={layer.opacity}
        transform={layer.transform}
      >
        {drawAll(layer.layers, ink)}
      </g>
    );
  }
  return <path key={place} {...strokesAndFills(layer, ink)} />;
}

function strokesAndFills(
  { d, fill, fillOpacity, stroke, strokeOpacity, width, dash, reach }: Mark,
  ink: Ink,
) {
  return {
    d,
    fill: fill ? colourOf(fill, ink) : 'none',
    fillOpacity,
    ...(stroke && {
      stroke: colourOf(stroke, ink),
      strokeOpacity,
      strokeWidth: width,
      strokeLinecap: 'round' as const,
      strokeLinejoin: 'round' as const,
    }),
    strokeDasharray: reach ? `${reach} 2` : dash,
    pathLength: reach && 1,
  };
}

function colourOf(paint: Paint, { uid, accent, own }: Ink): string | undefined {
  if (paint === 'skin') return `url(#skin-${uid})`;
  if (paint === 'accent') return accent;
  return paint === 'own' ? own : paint;
}
