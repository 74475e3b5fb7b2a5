/*
 * Pins the cell size and the stacking of the HUD that `layOutBoard` picks for four screens; the
 * last two differ only in `touch`, which takes the cell from 42 to 35.
 */
import { expect, test } from 'vitest';
import { layOutBoard } from './layout';

test.each([
  { name: 'a phone in portrait', w: 390, h: 650, touch: true, cell: 16, hudStacked: true },
  { name: 'a phone in landscape', w: 844, h: 346, touch: true, cell: 19, hudStacked: false },
  { name: 'a desktop window', w: 1024, h: 724, touch: false, cell: 42, hudStacked: false },
  { name: 'a tablet, clear of the vent button', w: 1024, h: 724, touch: true, cell: 35, hudStacked: false },
])('the board on $name', ({ w, h, touch, cell, hudStacked }) => {
  expect(layOutBoard({ w, h }, touch)).toMatchObject({ cell, hudStacked });
});
