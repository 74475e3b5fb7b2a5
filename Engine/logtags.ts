/** Marks an entity inside an output line, so that the log can show its name and link it. */
export const TAG_OPEN = '\u27E6';
export const TAG_CLOSE = '\u27E7';

export function tag(kind: string, id: string): string {
  return `${TAG_OPEN}${kind}:${id}${TAG_CLOSE}`;
}
