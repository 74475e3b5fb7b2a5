import { useEffect, useState } from 'react';

/** Achievement id to the percentage of online players who have it. */
export type Rarity = Readonly<Record<string, number>>;

/** Requested once in the app's run, whatever the response. */
export const achievementRarity: { known: Rarity | null; request: Promise<void> | null } = {
  known: null,
  request: null,
};

async function fetchRarity(): Promise<void> {
  const result = await globalThis.gameAPI?.netAchRarity?.();
  if (!result?.ok || result.players <= 0) return;
  achievementRarity.known = Object.fromEntries(result.achievements.map(({ id, pct }) => [id, pct]));
}

export function useRarity(): Rarity | null {
  const [rarity, setRarity] = useState(achievementRarity.known);
  useEffect(() => {
    achievementRarity.request ??= fetchRarity();
    void achievementRarity.request.then(() => setRarity(achievementRarity.known));
  }, []);
  return rarity;
}
