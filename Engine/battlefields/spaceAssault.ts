/*
 * Resolves a strike by ships on a neighbouring enemy tile by weighing total power. strikeForce
 * chooses the ships or gives a refusal, and attackTileSpace then settles the defeat or the
 * capture, using occupyTile to hand over the tile. Ship records are rewritten on the spot, while
 * the field and money change only in the returned save, so the refusals have to come before any
 * casualties.
 */
import { Currency } from '../services/money';
import type { BattlefieldDef, BattlefieldState, Save } from '../types';
import { enemyPower, resolvePowerBattle, spoilsOf, survivingPop } from './battle';
import {
  checkCleared,
  type Field,
  type FieldCommandResult,
  logField,
  onField,
  type Refused,
  refusal,
  revealField,
  tileAt,
  withField,
  withTile,
} from './field';
import { NOT_SPACE } from './fleetCommands';
import { neighborsOf } from './grid';
import {
  breakAsteroid,
  crippleShips,
  damageShips,
  isAbleShip,
  moveShips,
  shipsOnTile,
  tileShipPower,
} from './space';
import { _isSpace, shipsPerTile } from './tables';

/**
 * After a defeat, lost and currency are both 0, although the whole force was crippled.
 */
export interface SpaceAssaultResult {
  readonly attackerWins: boolean;
  /** Ships crippled. */
  readonly lost: number;
  readonly currency: number;
}

/** The able ships that can strike the target, or why none can. */
export function strikeForce({ def, state }: Field, fromKey: string, targetKey: string): Refused | string[] {
  if (tileAt(state, fromKey)?.control !== 'player') return refusal('Attacks launch from a tile you hold.');
  if (tileAt(state, targetKey)?.control !== 'enemy') return refusal('There is no enemy on that tile.');
  if (!neighborsOf(fromKey, def).includes(targetKey)) {
    return refusal('That tile is out of reach — attack from an adjacent tile.');
  }
  const able = shipsOnTile(state, fromKey).filter(isAbleShip);
  return able.length > 0 ? able : refusal('No able ship on the attacking tile.');
}

export function attackTileSpace(
  save: Save,
  bfId: string,
  fromKey: string,
  targetKey: string,
): FieldCommandResult<{ readonly result: SpaceAssaultResult }> {
  return onField(save, bfId, (field) => {
    const { def, state } = field;
    if (!_isSpace(def)) return refusal(NOT_SPACE);
    const ships = strikeForce(field, fromKey, targetKey);
    // A ship list is an array without an error property, so this tells it from a refusal.
    if ('error' in ships) return ships;
    const { enemyPop = null, fortBonus = 0 } = tileAt(state, targetKey) ?? {};
    // Power is read before casualties are applied; crippled ships on the tile add 0 to it.
    const { attackerWins, winnerCasualtyFrac } = resolvePowerBattle(
      tileShipPower(state, fromKey),
      enemyPower(enemyPop, def),
      fortBonus,
    );
    if (!attackerWins) {
      crippleShips(ships);
      // The winning defenders pay too: their losses stay on the tile for the next strike.
      const held = withTile(state, targetKey, { enemyPop: survivingPop(enemyPop, winnerCasualtyFrac) });
      const news = `☠ ${def.name}: the strike on ${targetKey} was driven off — the ships are crippled.`;
      const result = { attackerWins, lost: 0, currency: 0 };
      return { save: withField(save, bfId, logField(held, save, news)), result };
    }

    const { copper } = spoilsOf(enemyPop);
    const lost = damageShips(ships, winnerCasualtyFrac);
    // Searches again after the damage, since a ship that was able before may now be crippled. If
    // none is left, the tile is taken but stays empty of ships.
    const taken = occupyTile(save, state, def, targetKey, ships.find(isAbleShip));
    const crippled = lost > 0 ? ` (${lost} crippled)` : '';
    const news = `⚔ ${def.name}: ${targetKey} taken${crippled}${seized(copper)}.`;
    const won = checkCleared(save, revealField(logField(taken, save, news), def), def);
    const result = { attackerWins, lost, currency: copper };
    return { save: withField(Currency.add(save, copper), bfId, won), result };
  });
}

/**
 * Gives ', 70c seized' for 70, and nothing for 0, so the news has no empty clause.
 */
export const seized = (copper: number): string => (copper > 0 ? `, ${copper}c seized` : '');

/** The tile changes hands with its building; one ship moves in and breaks any asteroid there. */
export function occupyTile(
  save: Save,
  state: BattlefieldState,
  def: BattlefieldDef,
  key: string,
  shipId: string | undefined,
): BattlefieldState {
  const taken = withTile(state, key, { control: 'player', enemyPop: null });
  // Crippled ships count towards the limit as well.
  const hasPlace = shipsOnTile(taken, key).length < shipsPerTile(def);
  const manned = shipId !== undefined && hasPlace ? moveShips(taken, [shipId], key) : taken;
  // Runs even when no ship moved in, so a captured tile does not keep its asteroid.
  return breakAsteroid(save, manned, key);
}
