import { putMember, testSave } from '../services/testParty';
import type { BattlefieldDef, BattlefieldState, BattlefieldTile, Save } from '../types';
import { ensureState } from './arrival';
import { lookupField, withField, withTile } from './field';
import { BATTLEFIELD_DEFS } from './tables';

/** A small test battlefield: a 3 x 3 grid with the camp at "0,0" and no fog. */
export function putFieldDef(more: Partial<BattlefieldDef> = {}): BattlefieldDef {
  const def: BattlefieldDef = {
    id: 'meadow',
    name: 'Meadow',
    battlefieldType: 'frontier',
    regionId: 'rath',
    zoneId: 'meadow',
    gridCols: 3,
    gridRows: 3,
    waveConfig: { mode: 'counterattack' },
    enemyPools: {},
    startingTiles: ['0,0'],
    prebuiltTiles: { '0,0': { control: 'player', buildingId: 'command_post' } },
    ...more,
  };
  Object.assign(BATTLEFIELD_DEFS, { [def.id]: def });
  return def;
}

type Tiles = Readonly<Record<string, Partial<BattlefieldTile>>>;

/** Somebody has to hold an enemy tile. */
const ENEMIES = { sprawl_gnawer: 1 };

/** A save with the battlefield set up, these tiles overridden and these members stationed. */
export function fieldSave(
  tiles: Tiles = {},
  standing: Readonly<Record<string, string | null>> = {},
  more: Partial<Save> = {},
): Save {
  const save = ensureState(testSave({ currentZone: 'meadow', ...more }), 'meadow');
  const units = Object.fromEntries(
    Object.entries(standing).map(([id, tileKey]) => [id, { templateId: putMember(id).templateId, tileKey }]),
  );
  const state = Object.entries(tiles).reduce(
    (now, [key, change]) =>
      withTile(now, key, { enemyPop: change.control === 'enemy' ? ENEMIES : null, ...change }),
    stateOf(save),
  );
  return withField(save, 'meadow', { ...state, units });
}

export function stateOf(save: Save, bfId = 'meadow'): BattlefieldState {
  const field = lookupField(save, bfId);
  if (!field) throw new Error(`No field ${bfId}`);
  return field.state;
}

/** The battlefield's log without the day prefixes. */
export const newsOf = (save: Save, bfId = 'meadow'): string[] =>
  stateOf(save, bfId).log.map((line) => line.replace(/^\[Day [\d.]+\] /, ''));
