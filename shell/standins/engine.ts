/** Holds the place of the game's engine: it starts, and offers nothing to call yet. */
export async function installBrowserGameAPI(): Promise<Readonly<Record<string, never>>> {
  return {};
}
