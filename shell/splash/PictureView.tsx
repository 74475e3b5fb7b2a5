import type { SvgPicture } from './svgPicture';

interface PictureViewProps {
  readonly picture: SvgPicture;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** An SVG image placed in a box of the surrounding card. */
export function PictureView({ picture, ...box }: PictureViewProps) {
  const { x, y, w, h, inner } = picture;
  return (
    <svg
      {...box}
      viewBox={`${x} ${y} ${w} ${h}`}
      aria-hidden="true"
      // biome-ignore lint/security/noDangerouslySetInnerHtml: the markup is one of the game's own SVG files
      dangerouslySetInnerHTML={{ __html: inner }}
    />
  );
}
