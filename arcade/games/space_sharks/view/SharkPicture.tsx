import { memo } from 'react';
import type { SharkAttribute } from '../../../../Engine/types';
import { SHARK_ATTRIBUTES, type SharkBodyKind } from '../tables';
import { BODY_SHAPES, type BodyShape } from './bodies';

const BELLY = '#eaf4ff';
const EYE = '#0e0e1a';

export interface SharkPictureProps {
  readonly attribute: SharkAttribute;
  readonly body?: SharkBodyKind;
  /** The width in px. Without it the picture fills its container. */
  readonly size?: number;
}

export const SharkPicture = memo(function SharkPicture({ attribute, body = 'pup', size }: SharkPictureProps) {
  return (
    <svg
      className="shark-picture"
      viewBox="0 0 100 64"
      width={size ?? '100%'}
      height={size === undefined ? '100%' : size * 0.64}
      aria-hidden="true"
    >
      <SharkBody attribute={attribute} body={body} />
    </svg>
  );
});

/** A crescent along the lower edge of the trunk; both its tips are on the ellipse. */
function bellyOf({ cx, cy, rx, ry }: BodyShape['trunk']): string {
  const [tail, snout] = [`${cx - 0.92 * rx} ${cy + 0.39 * ry}`, `${cx + 0.99 * rx} ${cy + 0.14 * ry}`];
  return `M${tail}A${rx} ${ry} 0 0 0 ${snout}Q${cx + 0.2 * rx} ${cy + 0.1 * ry} ${tail}Z`;
}

export function SharkBody({ attribute, body }: Required<Omit<SharkPictureProps, 'size'>>) {
  const { main, dark } = SHARK_ATTRIBUTES[attribute];
  const { trunk, eye, tail, dorsal, darkFins, ridge, marks, mouth, teeth, jaw, halo, glint } =
    BODY_SHAPES[body];
  return (
    <g fill="none" strokeLinecap="round" strokeLinejoin="round">
      {halo && <circle {...halo} stroke={main} strokeWidth={1.5} opacity={0.45} />}
      <path d={tail} fill={main} />
      <ellipse {...trunk} fill={main} />
      <path d={bellyOf(trunk)} fill={BELLY} opacity={0.85} />
      <path d={dorsal} fill={main} />
      <path d={darkFins} fill={dark} stroke={main} strokeWidth={0.8} />
      {ridge && <path d={ridge} stroke={dark} strokeWidth={2} />}
      {marks && <path d={marks.d} stroke={dark} strokeWidth={marks.width} opacity={0.6} />}
      <circle {...eye} fill={EYE} />
      <circle cx={eye.cx + 0.3 * eye.r} cy={eye.cy - 0.35 * eye.r} r={0.36 * eye.r} fill={BELLY} />
      {glint && <path d={glint} fill={main} />}
      {teeth && <path d={teeth} fill={BELLY} stroke={EYE} strokeWidth={0.9} />}
      {mouth && <path d={mouth.d} stroke={EYE} strokeWidth={mouth.width} />}
      {jaw && <path d={jaw.gape} fill={EYE} stroke={dark} strokeWidth={2} />}
      {jaw && <path d={jaw.fangs} stroke={BELLY} strokeWidth={2.8} />}
    </g>
  );
}
