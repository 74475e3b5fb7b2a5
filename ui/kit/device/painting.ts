/** Runs `work` after the next paint, or on a timeout where nothing is painted. */
export function afterPainting(work: () => void): void {
  // A hidden page gets no frames, but its fights go on: hours of callbacks would pile up.
  if (globalThis.document?.hidden === false) requestAnimationFrame(() => setTimeout(work));
  else setTimeout(work);
}
