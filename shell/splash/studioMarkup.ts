import notice from './images/notice.svg?raw';
import studio from './images/studio.svg?raw';
import tagline from './images/tagline.svg?raw';
import { fitPicture, parseSvgPicture, type SvgPicture } from './svgPicture';

export const STUDIO_NAME = 'Halvorn Industries';

const STUDIO_MARK = parseSvgPicture(studio);
/** The two lines of text have their origin at the centre of their baseline. */
const STUDIO_TAGLINE = parseSvgPicture(tagline);
const STUDIO_NOTICE = parseSvgPicture(notice);

const GREY = '#8d929e';

/** The studio card at this size, as a markup string because it is shown before React has loaded. */
export function studioMarkup(W: number, H: number, ground = studioGround(W, H)): string {
  const u = H / 1080;
  const mark = fitPicture(STUDIO_MARK, Math.min(0.62 * W, 1.42 * H), 0.2 * H);
  const left = (W - mark.width) / 2;
  const top = 0.455 * H - mark.height / 2;
  const rule = top + mark.height + 54 * u;
  const p = Math.min(u, (0.74 * W) / STUDIO_TAGLINE.w);
  const line = (picture: SvgPicture, baseline: number) =>
    place(picture, W / 2 + picture.x * p, baseline + picture.y * p, picture.w * p, picture.h * p);
  return `<rect width="${W}" height="${H}" fill="#17181d"/>
  ${ground}
  <path d="${brackets(W, H, 54 * u, 46 * u)}" fill="none" stroke="${GREY}" stroke-opacity=".6" stroke-width="${2 * u}"/>
  <g class="splash-mark">${place(STUDIO_MARK, left, top, mark.width, mark.height)}</g>
  <rect x="${left}" y="${rule}" width="${mark.width}" height="${u}" fill="${GREY}" opacity=".45"/>
  <rect x="${W / 2 - 58 * u}" y="${rule - u}" width="${116 * u}" height="${3 * u}" fill="#e23b3b"/>
  <g color="${GREY}">${line(STUDIO_TAGLINE, rule + 62 * u)}</g>
  <g color="${GREY}" opacity=".7">${line(STUDIO_NOTICE, H - 80 * u)}</g>`;
}

/** The card's background hatching, vignette and grain: subtle, but most of the painting cost. */
export function studioGround(W: number, H: number): string {
  const u = H / 1080;
  const cover = `width="${W}" height="${H}"`;
  return `<defs>
    <pattern id="studio-hatch" width="${8 * u}" height="${8 * u}" patternUnits="userSpaceOnUse" patternTransform="rotate(45)">
      <path d="M0 0V${8 * u}" stroke="#d8dce6" stroke-opacity=".05" stroke-width="${2 * u}"/>
    </pattern>
    <linearGradient id="studio-fade" x2="0" y2="1">
      <stop offset=".02" stop-color="#fff"/><stop offset=".9" stop-color="#fff" stop-opacity="0"/>
    </linearGradient>
    <mask id="studio-mask"><rect ${cover} fill="url(#studio-fade)"/></mask>
    <radialGradient id="studio-depth" cx=".5" cy=".44" r=".78">
      <stop stop-color="#2b2e36" stop-opacity=".75"/>
      <stop offset=".55" stop-color="#17181d" stop-opacity=".2"/>
      <stop offset="1" stop-color="#050507" stop-opacity=".85"/>
    </radialGradient>
    <filter id="studio-noise" x="0" y="0" width="100%" height="100%">
      <feTurbulence type="fractalNoise" baseFrequency=".9" numOctaves="1" stitchTiles="stitch"/>
      <feColorMatrix values="0 0 0 0 1  0 0 0 0 1  0 0 0 0 1  0 0 0 1 0"/>
    </filter>
    <pattern id="studio-grain" width="220" height="220" patternUnits="userSpaceOnUse">
      <rect width="220" height="220" filter="url(#studio-noise)"/>
    </pattern>
  </defs>
  <rect ${cover} fill="url(#studio-hatch)" mask="url(#studio-mask)"/>
  <rect ${cover} fill="url(#studio-depth)"/>
  <rect ${cover} fill="url(#studio-grain)" opacity=".045"/>`;
}

function place({ x, y, w, h, inner }: SvgPicture, left: number, top: number, width: number, height: number) {
  const box = `x="${left}" y="${top}" width="${width}" height="${height}"`;
  return `<svg ${box} viewBox="${x} ${y} ${w} ${h}">${inner}</svg>`;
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
