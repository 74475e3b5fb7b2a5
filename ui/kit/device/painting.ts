/** Runs the work when what has just been drawn is on the screen, and soon where nothing is drawn at all. */
export function afterPainting(work: () => void): void {
  // A page out of sight draws nothing, but its fights go on: the work of hours would pile up.
  if (globalThis.document?.hidden === false) requestAnimationFrame(() => setTimeout(work));
  else setTimeout(work);
}
