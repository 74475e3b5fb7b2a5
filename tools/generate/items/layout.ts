/** Longest value that stays on one line of a content table. */
const LINE = 110;

/**
 * A content table as text: one line per field, short lists and records inside a field on that line,
 * so that a changed number shows as one changed line.
 */
export function layout(table: unknown, openLevels = 3): string {
  return `${text(table, '', openLevels)}\n`;
}

function text(value: unknown, indent: string, openLevels: number): string {
  if (typeof value !== 'object' || value === null) return JSON.stringify(value);
  const parts = Array.isArray(value)
    ? value.map((element) => ['', element] as const)
    : Object.entries(value).map(([key, field]) => [`${JSON.stringify(key)}: `, field] as const);
  const [open, close, pad] = Array.isArray(value) ? ['[', ']', ''] : ['{', '}', ' '];
  if (parts.length === 0) return open + close;

  const inside = `${indent}  `;
  if (openLevels <= 0) {
    const line = parts.map(([key, part]) => key + text(part, '', 0)).join(', ');
    const whole = open + pad + line + pad + close;
    if (!whole.includes('\n') && indent.length + whole.length <= LINE) return whole;
  }
  const lines = parts.map(([key, part]) => inside + key + text(part, inside, openLevels - 1));
  return `${open}\n${lines.join(',\n')}\n${indent}${close}`;
}
