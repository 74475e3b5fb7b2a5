/** Holds the place of the drawn cursor; until it stands, the system's own shows. */
export function GameCursor() {
  return null;
}
