/*
 * Decides when enemy waves strike a battlefield, how strong they are and what they do to the map.
 * runWaves takes the due waves one by one and feeds the state left by one into the next: rollWave
 * makes up the enemies, then sendWave picks a tile by the configured mode and has it settled,
 * reinforced or attacked. Changes to tiles come back as a new state, while losses among ships are
 * made on the ship objects themselves. A null from strikeTile passes straight up and ends the run.
 */
import { pickByShare, pickOne } from '../draws';
import { Rng } from '../rng';
import type { BattlefieldDef, BattlefieldState, EnemyPop, Save, WeightedMob } from '../types';
import {
  describePop,
  enemyPower,
  garrisonCasualties,
  killUnits,
  popTotal,
  resolvePowerBattle,
  survivingPop,
} from './battle';
import { checkCleared, enemyHold, logField, tileAt, tilesHeldBy, unitsOnTile, withTile } from './field';
import { isEdgeTile, neighborsOf } from './grid';
import { crippleShips, damageShips, shipsOnTile, tileShipPower } from './space';
import { _isSpace, COMMAND_POST, tilePopMax, waveInterval } from './tables';
import { garrisonPower } from './units';

/** After a long absence, the remaining waves come with the next advance of the clock. */
const WAVES_PER_ADVANCE = 20;
/**
 * A configured sizeBase or sizeMax of 0 falls back to these values, whereas a sizePerTerritory of
 * 0 is kept and switches off growth by territory.
 */
const DEFAULTS = { sizeBase: 3, sizeMax: 10, sizePerTerritory: 0.5 } as const;

/** The field after its waves; null when one of them has overrun the command post. */
type AfterWave = BattlefieldState | null;

interface Wave {
  readonly save: Save;
  readonly def: BattlefieldDef;
  readonly pop: EnemyPop;
}

/** Sends the waves that are due. A battlefield that never expanded beyond its starting tiles gets none. */
export function runWaves(save: Save, state: BattlefieldState, def: BattlefieldDef): AfterWave {
  const { stopsWhenCleared = false, dormantUntilExpand = true, jitterTicks = 0 } = def.waveConfig ?? {};
  if (state.cleared && stopsWhenCleared) return state;
  const now = save.worldTick ?? 0;
  if (dormantUntilExpand && expandedTileCount(state, def) === 0) {
    // A due wave is put off to a full interval from now, so no backlog waits for the first
    // expansion. The test counts tiles held at this moment, so a field pushed back to its starting
    // tiles goes quiet again.
    return state.nextWaveTick > now ? state : { ...state, nextWaveTick: now + waveInterval(def) };
  }
  let field = state;
  for (let sent = 0; sent < WAVES_PER_ADVANCE && field.nextWaveTick <= now; sent++) {
    const wait = waveInterval(def) + Math.floor(Rng.random() * jitterTicks);
    // The next tick counts from the previous due tick, not from now, which lets missed waves catch
    // up. With a wave due at 100, an interval of 100, no jitter and now at 460, four waves go out
    // and the next is due at 500. The counter moves before the roll, so rollWave sees the new
    // wave's own number.
    field = { ...field, waveCount: field.waveCount + 1, nextWaveTick: field.nextWaveTick + wait };
    const pop = rollWave(field, def);
    if (popTotal(pop) === 0) continue;
    const after = sendWave(field, { save, def, pop });
    if (!after) return null;
    field = after;
  }
  return checkCleared(save, field, def);
}

/** The number of tiles held beyond the starting ones. */
function expandedTileCount(state: BattlefieldState, { startingTiles }: BattlefieldDef): number {
  return tilesHeldBy(state, 'player').filter((key) => !startingTiles.includes(key)).length;
}

/** Waves grow with their number and with the tiles held; an elite is added on top. */
function rollWave(state: BattlefieldState, def: BattlefieldDef): EnemyPop {
  const { sizeGrowthEvery = 0, sizePerTerritory, sizeBase, sizeMax, eliteEvery = 0 } = def.waveConfig ?? {};
  const { wave = [], elite = [] } = def.enemyPools ?? {};
  const growth = sizeGrowthEvery > 0 ? Math.floor(state.waveCount / sizeGrowthEvery) : 0;
  const territory = Math.floor(
    expandedTileCount(state, def) * (sizePerTerritory ?? DEFAULTS.sizePerTerritory),
  );
  // With a base of 3, growth every 5 waves, wave number 12 and 5 extra tiles at 0.5 each, the size
  // is 3 + 2 + 2 = 7, under the default cap of 10.
  const size = Math.min(sizeMax || DEFAULTS.sizeMax, (sizeBase || DEFAULTS.sizeBase) + growth + territory);

  const weightOf = ({ weight = 1 }: WeightedMob) => weight;
  const total = wave.reduce((sum, entry) => sum + weightOf(entry), 0) || 1;
  const rolled = Array.from({ length: size }, () => pickByShare(wave, weightOf, Rng.random() * total));
  // Added after the cap, so such a wave can hold sizeMax + 1 enemies. With eliteEvery at 5, waves
  // 5, 10 and 15 bring one.
  if (eliteEvery > 0 && state.waveCount % eliteEvery === 0) rolled.push(pickOne(elite));
  const counts = new Map<string, number>();
  for (const entry of rolled) if (entry) counts.set(entry.mobId, (counts.get(entry.mobId) ?? 0) + 1);
  return Object.fromEntries(counts);
}

/**
 * The wave's number and its slot in the schedule are already used up here, so returning the state
 * unchanged means the wave is gone, not postponed.
 */
function sendWave(state: BattlefieldState, wave: Wave): AfterWave {
  const { def, save, pop } = wave;
  const besideEnemy = (key: string) =>
    neighborsOf(key, def).some((near) => tileAt(state, near)?.control === 'enemy');
  const playerTile = () => {
    const held = tilesHeldBy(state, 'player');
    const front = held.filter(besideEnemy);
    return pickOne(front.length > 0 ? front : held);
  };
  const strikeOne = () => {
    const target = playerTile();
    return target === undefined ? state : strikeTile(state, target, wave);
  };
  const settle = (key: string, news: string) => {
    // The wave becomes the tile's whole enemy population, which suits the callers: they settle
    // only tiles that neither side holds. The news names the tile, so it is logged only once that
    // tile is discovered.
    const camped = withTile(state, key, { control: 'enemy', enemyPop: pop });
    return state.discovered.includes(key) ? logField(camped, save, `${def.name}: ${news}`) : camped;
  };

  switch (def.waveConfig?.mode) {
    case 'counterattack':
      return tilesHeldBy(state, 'enemy').length > 0 ? strikeOne() : state;
    case 'edge_waves': {
      const key = pickOne(Object.keys(state.tiles).filter((edge) => isEdgeTile(edge, def)));
      if (key === undefined) return state;
      const control = tileAt(state, key)?.control;
      if (control === 'player') return strikeTile(state, key, wave);
      if (control === 'enemy') return reinforce(state, key, wave);
      return settle(key, `${describePop(pop)} made camp at ${key}.`);
    }
    case 'reinfest': {
      const key = pickOne(tilesHeldBy(state, 'neutral').filter(besideEnemy));
      return key === undefined
        ? strikeOne()
        : settle(key, `the hoard re-infested ${key} (${describePop(pop)}).`);
    }
    default:
      return state;
  }
}

/** Adds enemies kind by kind up to the tile's capacity; the excess is dropped. */
function reinforce(state: BattlefieldState, key: string, { def, pop }: Wave): BattlefieldState {
  const held = new Map(Object.entries(tileAt(state, key)?.enemyPop ?? {}));
  // With 2 places left and arrivals of 1 and 3, each kind gains one. On a tile already over
  // capacity the room is negative, and the loop stops at its first kind.
  let room = tilePopMax(def) - popTotal(Object.fromEntries(held));
  for (const [mobId, count] of Object.entries(pop)) {
    const joining = Math.min(count, room);
    if (joining <= 0) break;
    held.set(mobId, (held.get(mobId) ?? 0) + joining);
    room -= joining;
  }
  return withTile(state, key, { enemyPop: Object.fromEntries(held) });
}

/** What defends a tile against a wave: units on the ground, ships in space. */
interface Defence {
  readonly name: string;
  readonly count: number;
  readonly power: number;
  readonly beaten: string;
  readonly lost: string;
  fall(): BattlefieldState;
  suffer(losses: number): { readonly state: BattlefieldState; readonly lost: number };
}

function strikeTile(state: BattlefieldState, key: string, wave: Wave): AfterWave {
  const { save, def, pop } = wave;
  const defence = _isSpace(def) ? picketOf(state, key) : garrisonOf(state, key, save);
  // The casualty fraction belongs to whichever side won: the defence suffers it when the tile
  // holds, the wave when it overruns the tile. A beaten wave leaves nothing on the map.
  const { attackerWins, winnerCasualtyFrac } = resolvePowerBattle(
    enemyPower(pop, def),
    defence.power,
    tileAt(state, key)?.fortBonus,
  );
  if (!attackerWins) {
    const held = defence.suffer(winnerCasualtyFrac);
    const lost = held.lost > 0 ? ` (${held.lost} ${defence.lost})` : '';
    const news = `🛡 ${def.name}: the ${defence.name} at ${key} repelled ${describePop(pop)}${lost}.`;
    return logField(held.state, save, news);
  }
  // The takeover is built on the state that fall returns, so the loss of the defenders is kept
  // along with the change of control. Construction under way on the tile is dropped.
  const overrun = withTile(defence.fall(), key, {
    ...enemyHold(def, survivingPop(pop, winnerCasualtyFrac)),
    underConstruction: null,
  });
  if (tileAt(state, key)?.buildingId === COMMAND_POST) return null;
  const fell = defence.count > 0 ? ` — the ${defence.name} (${defence.count}) ${defence.beaten}` : '';
  return logField(overrun, save, `⚔ ${def.name}: ${describePop(pop)} overran ${key}${fell}.`);
}

function garrisonOf(state: BattlefieldState, key: string, save: Save): Defence {
  const units = unitsOnTile(state, key);
  return {
    name: 'garrison',
    count: units.length,
    power: garrisonPower(state, key),
    beaten: 'has fallen',
    lost: 'lost',
    fall: () => killUnits(save, state, units),
    suffer: (losses) => garrisonCasualties(save, state, units, losses),
  };
}

function picketOf(state: BattlefieldState, key: string): Defence {
  const ships = shipsOnTile(state, key);
  return {
    name: 'picket',
    count: ships.length,
    power: tileShipPower(state, key),
    beaten: 'was crippled',
    lost: 'crippled',
    // Nothing is taken back from crippleShips: the ships change in place, so the field state is
    // returned as it came.
    fall() {
      crippleShips(ships);
      return state;
    },
    suffer: (losses) => ({ state, lost: damageShips(ships, losses) }),
  };
}
