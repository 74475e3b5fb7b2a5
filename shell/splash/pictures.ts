import family from './pictures/family.svg?raw';
import title from './pictures/title.svg?raw';
import { parseSvgPicture } from './svgPicture';

export const FAMILY_WORDMARK = parseSvgPicture(family);
export const TITLE_WORDMARK = parseSvgPicture(title);
