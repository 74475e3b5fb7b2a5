import type { SvgPicture } from './svgPicture';

interface PictureViewProps {
  readonly picture: SvgPicture;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** A picture in a box of the card around it. */
export function PictureView({ picture, ...box }: PictureViewProps) {
  const { x, y, w, h, inner } = picture;
  return (
    <svg
      {...box}
      viewBox={`${x} ${y} ${w} ${h}`}
      aria-hidden="true"
      // biome-ignore lint/security/noDangerouslySetInnerHtml: the markup is one of the game's own pictures
      dangerouslySetInnerHTML={{ __html: inner }}
    />
  );
}
