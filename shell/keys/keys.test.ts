import { expect, test } from 'vitest';
import { localStore } from '../../platform/storage';
import { bindingsWith, readOverrides } from './bindings';
import { keyComboOf } from './hotkeys';

test.each([
  [{ key: 'R' }, 'r'],
  [{ key: 'K', shiftKey: true }, 'shift+k'],
  [{ key: 'ArrowUp', altKey: true, ctrlKey: true }, 'ctrl+alt+arrowup'],
  [{ key: 'b', metaKey: true }, null],
  [{ key: 'Shift', shiftKey: true }, null],
  [{ key: 'Tab' }, null],
  [{ key: 'Tab', shiftKey: true }, null],
  [{ key: 'Tab', ctrlKey: true }, 'ctrl+tab'],
  // A saved password is being filled in.
  [{}, null],
])('the press %o is the combo %s', (press, combo) => {
  const nothingHeld = { ctrlKey: false, altKey: false, shiftKey: false, metaKey: false };
  expect(keyComboOf({ ...nothingHeld, ...press })).toBe(combo);
});

test('of two actions on one key the later one wins, and an empty combo binds nothing', () => {
  const { bindings, keyMap } = bindingsWith({ tab_bag: 'q', tab_zones: '' });
  expect([bindings.tab_codex, keyMap.get('q'), keyMap.has('')]).toEqual(['q', 'tab_bag', false]);
});

test.each([
  ['{"tab_bag":"x","tab_gone":"y","tab_camp":7,"confirm_turn":"tab"}', { tab_bag: 'x' }],
  ['null', {}],
  ['{broken', {}],
])('saved bindings %s are read as %o', (stored, overrides) => {
  localStore.write('tovremin_hotkeys', stored);
  expect(readOverrides()).toEqual(overrides);
});
