/** Profession experience of one craft at the level where each tier of material begins. */
const TIER_XP: readonly (readonly [level: number, xp: number])[] = [
  [1, 80],
  [5, 80],
  [9, 160],
  [13, 320],
  [17, 640],
  [21, 1280],
  [25, 2560],
  [29, 5120],
  [33, 8000],
  [37, 12000],
  [41, 16000],
  [45, 20000],
  [49, 24560],
  [53, 32640],
  [57, 40720],
  [61, 48800],
  [65, 52800],
  [69, 56800],
  [73, 60800],
  [77, 64800],
  [81, 68800],
  [85, 72800],
  [89, 76800],
  [93, 80800],
];

export function xpAt(level: number): number {
  const tier = TIER_XP.find(([from]) => from === level);
  if (!tier) throw new Error(`No tier of material begins at level ${level}`);
  return tier[1];
}
