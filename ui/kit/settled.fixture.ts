/**
 * Resolves when React has rendered and the page has painted. Counting frames is not enough: React renders in a
 * task of its own, and a busy browser runs frames first. The second round is for what effects and observers start.
 */
export async function settled(): Promise<void> {
  for (let round = 0; round < 2; round++) {
    await new Promise((done) => requestAnimationFrame(() => requestIdleCallback(done)));
  }
}
