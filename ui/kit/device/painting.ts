/** Runs the work when what has just been drawn is on the screen. */
export function afterPainting(work: () => void): void {
  if (typeof requestAnimationFrame === 'undefined') setTimeout(work);
  else requestAnimationFrame(() => setTimeout(work));
}
