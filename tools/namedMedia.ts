import { MEDIA } from '../ui/kit/device/media.ts';

const QUERIES: ReadonlyMap<string, string> = new Map(
  Object.entries(MEDIA).map(([name, query]) => [`(--${name})`, query]),
);

interface MediaRule {
  params: string;
  error(message: string): Error;
}

/** A PostCSS plugin that expands `@media (--narrow)`, since browsers do not support custom media yet. */
export const namedMedia = {
  postcssPlugin: 'named-media',
  AtRule: {
    media(rule: MediaRule): void {
      if (!rule.params.includes('(--')) return;
      const query = QUERIES.get(rule.params);
      if (!query) throw rule.error(`Use exactly one of ${[...QUERIES.keys()].join(', ')}.`);
      rule.params = query;
    },
  },
};
