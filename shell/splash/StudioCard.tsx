import { PictureView } from './PictureView';
import { fitPicture, STUDIO_MARK, STUDIO_NOTICE, STUDIO_TAGLINE } from './pictures';
import type { CardProps } from './SplashCard';
import { SplashCard } from './SplashCard';

const GREY = '#8d929e';

/** Who made it. */
export function StudioCard(props: CardProps) {
  const { W, H } = props;
  const u = H / 1080;
  const mark = fitPicture(STUDIO_MARK, Math.min(0.62 * W, 1.42 * H), 0.2 * H);
  const left = (W - mark.width) / 2;
  const top = 0.455 * H - mark.height / 2;
  const rule = top + mark.height + 54 * u;
  const p = Math.min(u, (0.74 * W) / STUDIO_TAGLINE.w);
  const line = (picture: typeof STUDIO_TAGLINE, baseline: number, opacity?: number) => (
    <PictureView
      picture={picture}
      x={W / 2 + picture.x * p}
      y={baseline + picture.y * p}
      width={picture.w * p}
      height={picture.h * p}
      color={GREY}
      {...(opacity !== undefined && { opacity })}
    />
  );
  return (
    <SplashCard {...props} label="Halvorn Industries">
      <defs>
        <pattern
          id="studio-hatch"
          width={8 * u}
          height={8 * u}
          patternUnits="userSpaceOnUse"
          patternTransform="rotate(45)"
        >
          <path d={`M0 0V${8 * u}`} stroke="#d8dce6" strokeOpacity=".05" strokeWidth={2 * u} />
        </pattern>
        <linearGradient id="studio-fade" x2="0" y2="1">
          <stop offset=".02" stopColor="#fff" />
          <stop offset=".9" stopColor="#fff" stopOpacity="0" />
        </linearGradient>
        <mask id="studio-mask">
          <rect width={W} height={H} fill="url(#studio-fade)" />
        </mask>
        <radialGradient id="studio-depth" cx=".5" cy=".44" r=".78">
          <stop stopColor="#2b2e36" stopOpacity=".75" />
          <stop offset=".55" stopColor="#17181d" stopOpacity=".2" />
          <stop offset="1" stopColor="#050507" stopOpacity=".85" />
        </radialGradient>
        <filter id="studio-noise" x="0" y="0" width="100%" height="100%">
          <feTurbulence type="fractalNoise" baseFrequency=".9" numOctaves="1" stitchTiles="stitch" />
          <feColorMatrix values="0 0 0 0 1  0 0 0 0 1  0 0 0 0 1  0 0 0 0 .9  0 0 0 0 0" />
        </filter>
        <pattern id="studio-grain" width="220" height="220" patternUnits="userSpaceOnUse">
          <rect width="220" height="220" filter="url(#studio-noise)" />
        </pattern>
      </defs>
      <rect width={W} height={H} fill="#17181d" />
      <rect width={W} height={H} fill="url(#studio-hatch)" mask="url(#studio-mask)" />
      <rect width={W} height={H} fill="url(#studio-depth)" />
      <rect width={W} height={H} fill="url(#studio-grain)" opacity=".045" />
      <path
        d={brackets(W, H, 54 * u, 46 * u)}
        fill="none"
        stroke="#8d929e"
        strokeOpacity=".6"
        strokeWidth={2 * u}
      />
      <g className="splash-mark">
        <PictureView picture={STUDIO_MARK} x={left} y={top} {...mark} />
      </g>
      <rect x={left} y={rule} width={mark.width} height={u} fill="#8d929e" opacity=".45" />
      <rect x={W / 2 - 58 * u} y={rule - u} width={116 * u} height={3 * u} fill="#e23b3b" />
      {line(STUDIO_TAGLINE, rule + 62 * u)}
      {line(STUDIO_NOTICE, H - 80 * u, 0.7)}
    </SplashCard>
  );
}

/** Four corners, `inset` from the edges, each with two strokes of this length. */
function brackets(W: number, H: number, inset: number, length: number): string {
  const corners = [
    [inset, inset, 1, 1],
    [W - inset, inset, -1, 1],
    [inset, H - inset, 1, -1],
    [W - inset, H - inset, -1, -1],
  ] as const;
  return corners.map(([x, y, dx, dy]) => `M${x + dx * length} ${y}H${x}V${y + dy * length}`).join('');
}
