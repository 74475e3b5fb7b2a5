import type { GameHost } from './gameHost';

/** The arcade's own record, which needs no game. */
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
