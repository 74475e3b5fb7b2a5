import family from './images/family.svg?raw';
import title from './images/title.svg?raw';
import { parseSvgPicture } from './svgPicture';

export const FAMILY_WORDMARK = parseSvgPicture(family);
export const TITLE_WORDMARK = parseSvgPicture(title);
