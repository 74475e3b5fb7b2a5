import type { Spot } from './marks';

interface PortraitEyesProps {
  readonly pts: readonly Spot[];
  readonly rx?: number | undefined;
  readonly ry?: number | undefined;
  readonly accent: string;
  /** The portrait's own id, which its glow is named after. */
  readonly uid: string;
}

/** The eyes of a portrait: a glow for each, and a pale core that stays sharp. */
export function PortraitEyes({ pts, rx = 4.4, ry = 2.4, accent, uid }: PortraitEyesProps) {
  if (pts.length === 0) return null;
  return (
    <>
      <g filter={`url(#glow-${uid})`}>
        {pts.map(([x, y]) => (
          <ellipse key={`${x} ${y}`} cx={x} cy={y} rx={rx} ry={ry} fill={accent} />
        ))}
      </g>
      {pts.map(([x, y]) => (
        <ellipse
          key={`${x} ${y}`}
          cx={x}
          cy={y}
          rx={0.43 * rx}
          ry={0.46 * ry}
          fill="#eaf4ff"
          fillOpacity={0.85}
        />
      ))}
    </>
  );
}
