import { expect, test, vi } from 'vitest';
import { ImmediateUi } from './immediateUi';

// The renderer looks at the browser's name as it loads.
vi.hoisted(() => vi.stubGlobal('navigator', { userAgent: '' }));

test('a press goes to the control on top, and a disabled one swallows it', () => {
  const ui = new ImmediateUi();
  const clicked: string[] = [];
  ui.begin();
  ui.button(0, 0, 100, 40, { onClick: () => clicked.push('under') });
  ui.button(50, 0, 100, 40, { onClick: () => clicked.push('over') });
  ui.disc(0, 0, 10, { enabled: false, onClick: () => clicked.push('disabled') });
  ui.panel(0, 0, 500, 500);
  ui.end();
  const taken = [ui.dispatch(75, 20), ui.dispatch(20, 40), ui.dispatch(5, 5), ui.dispatch(200, 20)];
  expect(taken).toEqual([true, true, true, false]);
  expect(clicked).toEqual(['over', 'under']);
});

test('a shape is built again when its look changes, not when it moves; what a frame leaves out is gone', () => {
  const ui = new ImmediateUi();
  const icon = vi.fn();
  const frame = (x: number, enabled: boolean) => {
    ui.begin();
    ui.disc(x, 0, 20, { icon, enabled });
    ui.end();
    return icon.mock.calls.length;
  };
  expect([frame(0, true), frame(30, true), frame(30, false)]).toEqual([1, 1, 2]);
  ui.begin();
  ui.end();
  expect(ui.view.children.map(({ visible }) => visible)).toEqual([false]);
  expect(ui.dispatch(30, 0)).toBe(false);
});
