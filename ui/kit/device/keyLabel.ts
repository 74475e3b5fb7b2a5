const KEY_LABELS = new Map([
  ['ctrl', 'Ctrl'],
  ['alt', 'Alt'],
  ['shift', 'Shift'],
  [' ', 'Space'],
  ['arrowup', '↑'],
  ['arrowdown', '↓'],
  ['arrowleft', '←'],
  ['arrowright', '→'],
  ['enter', 'Enter'],
  ['escape', 'Esc'],
  ['backspace', 'Bksp'],
  ['delete', 'Del'],
  ['tab', 'Tab'],
]);

/** A key combination as players read it: "ctrl+shift+k" is "Ctrl+Shift+K". */
export function formatKeyLabel(combo: string | null | undefined): string {
  if (!combo) return '—';
  return combo
    .split('+')
    .map((key) => KEY_LABELS.get(key) ?? (/^(f\d+|.)$/u.test(key) ? key.toUpperCase() : key))
    .join('+');
}
