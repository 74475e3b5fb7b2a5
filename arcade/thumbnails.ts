const pictures = import.meta.glob<string>('./games/thumbs/*.webp', { eager: true, import: 'default' });

/** The picture on the card of a game, if there is one. */
export function arcadeThumbnail(gameId: string): string | undefined {
  const path = `./games/thumbs/${gameId}.webp`;
  return Object.hasOwn(pictures, path) ? pictures[path] : undefined;
}
