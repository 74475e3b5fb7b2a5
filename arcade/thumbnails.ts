const thumbnails = import.meta.glob<string>('./games/thumbs/*.webp', { eager: true, import: 'default' });

/** The thumbnail on the card of a game, if there is one. */
export function arcadeThumbnail(gameId: string): string | undefined {
  const path = `./games/thumbs/${gameId}.webp`;
  return Object.hasOwn(thumbnails, path) ? thumbnails[path] : undefined;
}
