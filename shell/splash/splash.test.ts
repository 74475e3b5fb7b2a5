import { expect, test } from 'vitest';
import { BOOT_STARS } from './backdrop';
import { fitPicture, parseSvgPicture } from './svgPicture';

test('the splash has the same stars at every start', () => {
  const tints = new Set(BOOT_STARS.map(({ tint }) => tint));
  const counts = [...tints].map((tint) => BOOT_STARS.filter((star) => star.tint === tint).length);
  expect(counts).toEqual([12, 112, 26]);
  const [first] = BOOT_STARS;
  expect([first?.x, first?.y, first?.r, first?.o].map((value) => value?.toFixed(3))).toEqual([
    '0.722',
    '0.469',
    '1.449',
    '0.612',
  ]);
});

test.each([
  [
    '<svg viewBox=" 0,-4  20 10 "><title>A</title><g><title lang="en">B</title></g></svg>',
    [0, -4, 20, 10, '<g></g>'],
  ],
  ['<svg><path/></svg>\n', [0, 0, 1, 1, '<path/>']],
])('the SVG %s is parsed', (text, [x, y, w, h, inner]) => {
  expect(parseSvgPicture(text)).toEqual({ x, y, w, h, inner });
});

test('an image fills the tighter of its bounds', () => {
  const picture = parseSvgPicture('<svg viewBox="0 0 20 10"></svg>');
  expect(fitPicture(picture, 100, 20)).toEqual({ width: 40, height: 20 });
});
