import type { GameSession } from '../Engine/gameplayloop';
import type { GameAPI } from '../Engine/host/api';
import type { Move } from './botMoves';
import { warMoves } from './warMoves';

const SLOTS = ['slot_1', 'slot_2', 'slot_3', 'slot_start'];
const GAMES = ['ventway_jump', 'snake', ''];

/** The API calls besides session operations: slots, records, panels, battlefields and fleet. */
export function apiMoves(
  game: GameSession,
  order: GameAPI,
  draw: () => number,
): Partial<Record<keyof GameAPI, Move>> {
  const oneOf = <T>(list: readonly T[]): T | undefined => list[Math.floor(draw() * list.length)];
  const slot = () => oneOf(SLOTS) ?? '';
  return {
    saveToSlot: [2, () => order.saveToSlot(slot(), oneOf(['Deep', '', null]))],
    loadFromSlot: [1, () => order.loadFromSlot(slot())],
    renameSaveSlot: [1, () => order.renameSaveSlot(slot(), oneOf([' Far ', null]))],
    deleteSaveSlot: [1, () => order.deleteSaveSlot(slot())],
    submitArcadeScore: [1, () => order.submitArcadeScore(oneOf(GAMES) ?? '', draw() * 1000, 'Viza', null)],
    submitArcadeStat: [1, () => order.submitArcadeStat(oneOf(GAMES) ?? '', 'height', draw() * 1000)],
    getSharksState: [1, () => order.getSharksState()],
    getCraftingData: [2, () => order.getCraftingData()],
    getEntityCatalog: [0.2, () => order.getEntityCatalog()],
    cloudUpload: [0.5, () => order.cloudUpload(slot())],
    ...warMoves(game, order, draw),
  };
}
