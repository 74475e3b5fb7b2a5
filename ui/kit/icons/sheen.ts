const GLOW_START = '<g class="gi-glow"';

/** The drawing without its glow layers, groups inside them included: the sheen runs over solid parts only. */
export function withoutGlow(markup: string): string {
  const start = markup.indexOf(GLOW_START);
  if (start === -1) return markup;
  let depth = 0;
  for (const tag of markup.slice(start).matchAll(/<g[\s>]|<\/g>/g)) {
    depth += tag[0] === '</g>' ? -1 : 1;
    if (depth === 0) {
      const rest = markup.slice(start + tag.index + tag[0].length);
      return markup.slice(0, start) + withoutGlow(rest);
    }
  }
  return markup.slice(0, start);
}
