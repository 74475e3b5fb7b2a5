import type { GameHost } from './gameHost';

/** Calls for the arcade record; they need no running game. */
export const arcadeCalls = ({ arcade }: GameHost) => ({
  listArcadeScores: () => arcade.readArcadeScores(),
  submitArcadeScore: (gameId: string, score: number, player?: string | null, saveLabel?: string | null) =>
    arcade.submitArcadeScore(gameId, score, player, saveLabel),
  getArcadeStats: (gameId: string) => arcade.readArcadeStats(gameId),
  submitArcadeStat: (gameId: string, stat: string, value: number) =>
    arcade.submitArcadeStat(gameId, stat, value),
  getSharksState: () => arcade.getSharksState(),
  saveSharksDeck: (deck: readonly string[]) => arcade.saveSharksDeck(deck),
});
