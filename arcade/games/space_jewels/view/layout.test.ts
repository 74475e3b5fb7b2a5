/*
 * Checks the cell size in screen pixels and the HUD place that `layOutBoard` picks for typical
 * screens.
 */
import { expect, test } from 'vitest';
import { JEWEL_CELL_SIZE } from '../tables/looks';
import { layOutBoard } from './layout';

// Moving the HUD beside the board takes 280 pixels more width than height; the third screen has
// just 600 - 356 = 244.
test.each([
  { name: 'a phone in portrait', w: 390, h: 650, cell: 48.75, hudPlace: 'stacked' },
  { name: 'a phone in landscape', w: 844, h: 345, cell: 43.125, hudPlace: 'beside' },
  { name: 'a low window without room at the sides', w: 600, h: 356, cell: 40, hudPlace: 'oneRow' },
  { name: 'a desktop window', w: 1024, h: 724, cell: 86, hudPlace: 'oneRow' },
])('the board on $name', ({ w, h, cell, hudPlace }) => {
  const layout = layOutBoard({ w, h });
  expect([layout.scale * JEWEL_CELL_SIZE, layout.hudPlace]).toEqual([cell, hudPlace]);
});
