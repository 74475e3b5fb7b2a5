import type { ReactNode } from 'react';
import { BOOT_STARS, FAMILY_LOBES, type SplashLobe, TITLE_LOBES } from './backdrop';
import { PictureView } from './PictureView';
import { type CardProps, SplashCard } from './SplashCard';
import { fitPicture, type SvgPicture } from './svgPicture';
import { FAMILY_WORDMARK, TITLE_WORDMARK } from './wordmarks';

interface Rule {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  /** Pixels of one design unit. */
  readonly u: number;
}

interface BrandCardFrameProps extends CardProps {
  readonly label: string;
  readonly ground: string;
  readonly lobes: readonly SplashLobe[];
  readonly wordmark: SvgPicture;
  /** The content under the wordmark. */
  readonly rule: (rule: Rule) => ReactNode;
}

/** A wordmark among the stars. */
function BrandCardFrame({ ground, lobes, wordmark, rule, ...card }: BrandCardFrameProps) {
  const { W, H } = card;
  const u = H / 1080;
  const mark = fitPicture(wordmark, Math.min(0.74 * W, H), 0.34 * H);
  const top = 0.47 * H - mark.height / 2;
  const width = 0.88 * mark.width;
  return (
    <SplashCard {...card}>
      <defs>
        {lobes.map(({ id, color, a }) => (
          <radialGradient key={id} id={`lobe-${id}`}>
            <stop stopColor={color} stopOpacity={a} />
            <stop offset=".6" stopColor={color} stopOpacity="0" />
          </radialGradient>
        ))}
      </defs>
      <rect width={W} height={H} fill={ground} />
      {lobes.map(({ id, cx, cy, rx, ry }) => (
        <ellipse key={id} cx={cx * W} cy={cy * H} rx={rx * u} ry={ry * u} fill={`url(#lobe-${id})`} />
      ))}
      <g opacity=".5">
        {BOOT_STARS.map(({ x, y, r, o, tint }) => (
          <circle key={x} cx={x * W} cy={y * H} r={r * u} fill={tint} opacity={o} />
        ))}
      </g>
      <g className="splash-mark">
        <PictureView picture={wordmark} x={(W - mark.width) / 2} y={top} {...mark} />
      </g>
      {rule({ x: (W - width) / 2, y: top + mark.height + 48 * u, width, u })}
    </SplashCard>
  );
}

export function FamilyCard(props: CardProps) {
  return (
    <BrandCardFrame
      {...props}
      label="Kestrune Universe"
      ground="#080a18"
      lobes={FAMILY_LOBES}
      wordmark={FAMILY_WORDMARK}
      rule={({ u, ...box }) => (
        <>
          <linearGradient id="family-rule">
            <stop stopColor="#6fe3ff" stopOpacity="0" />
            <stop offset=".16" stopColor="#6fe3ff" />
            <stop offset=".38" stopColor="#6aa0ff" />
            <stop offset=".58" stopColor="#b9a0ff" />
            <stop offset=".78" stopColor="#ff9fd0" />
            <stop offset=".92" stopColor="#fff0cf" stopOpacity=".5" />
            <stop offset="1" stopColor="#fff0cf" stopOpacity="0" />
          </linearGradient>
          <rect {...box} height={1.5 * u} fill="url(#family-rule)" />
        </>
      )}
    />
  );
}

export function TitleCard(props: CardProps) {
  return (
    <BrandCardFrame
      {...props}
      label="Kestrune Davizuzor"
      ground="#0b0d16"
      lobes={TITLE_LOBES}
      wordmark={TITLE_WORDMARK}
      rule={({ u, ...box }) => (
        <>
          <rect {...box} height={u} fill="#6d6690" opacity=".6" />
          <rect x={props.W / 2 - 58 * u} y={box.y - u} width={116 * u} height={3 * u} fill="#c8a951" />
        </>
      )}
    />
  );
}
