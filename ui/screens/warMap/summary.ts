import type { ActiveFieldView } from '../../../Engine/host/api';
import { TICKS_PER_DAY } from '../../kit/worldTime';
import { forceMembers } from './forces';
import { isEdgeKey } from './grid';
import { forceOn, isIdle, isSpace, type VisibleTile, visibleNeighbors, visibleTiles } from './view';

/** A running field at a glance. Only visible tiles count. */
export interface FieldSummary {
  readonly space: boolean;
  readonly playerTiles: number;
  readonly enemyTiles: number;
  readonly neutralTiles: number;
  readonly playerPower: number;
  readonly enemyPower: number;
  /** The player holds a tile beyond the starting ones. */
  readonly expanded: boolean;
  /** No wave comes until the player expands. */
  readonly dormant: boolean;
  readonly cleared: boolean;
  readonly waveEtaTicks: number | null;
  readonly waveEtaDays: number | null;
  /** Held tiles that touch the enemy and have no able force. */
  readonly exposedKeys: readonly string[];
  /** Held tiles that the next wave may strike. */
  readonly threatKeys: readonly string[];
  /** The able units or ships, including the hurt ones. */
  readonly units: number;
  readonly downed: number;
  readonly hurt: number;
  readonly activeBuilds: number;
  /** Works whose units make nothing. */
  readonly idleWorks: number;
  readonly queued: number;
}

const keysOf = (tiles: readonly VisibleTile[]) => tiles.map(({ key }) => key);
const total = (values: readonly number[]) => Math.round(values.reduce((sum, value) => sum + value, 0));

export function summarizeField(view: ActiveFieldView): FieldSummary {
  const { def, cleared } = view;
  const space = isSpace(view);
  const tiles = visibleTiles(view);
  const held = tiles.filter(({ control }) => control === 'player');
  const hostile = tiles.filter(({ control }) => control === 'enemy');
  const front = held.filter(({ key }) =>
    visibleNeighbors(view, key).some(({ control }) => control === 'enemy'),
  );
  const border = held.filter(({ key }) => isEdgeKey(key, def.gridCols, def.gridRows));
  const expanded = held.some(({ key }) => !def.startingTiles.includes(key));
  const dormant = def.dormantUntilExpand && !expanded && !cleared;
  const waveEtaTicks = dormant || cleared ? null : Math.max(0, view.nextWaveTick - view.nowTick);
  const members = forceMembers(space, view);
  const able = members.filter(({ down }) => !down);

  return {
    space,
    playerTiles: held.length,
    enemyTiles: hostile.length,
    neutralTiles: tiles.length - held.length - hostile.length,
    playerPower: total(held.map((tile) => forceOn(tile, space).power)),
    enemyPower: total(hostile.map(({ enemyPower }) => enemyPower)),
    expanded,
    dormant,
    cleared,
    waveEtaTicks,
    waveEtaDays: waveEtaTicks === null ? null : waveEtaTicks / TICKS_PER_DAY,
    exposedKeys: keysOf(front.filter((tile) => forceOn(tile, space).able === 0)),
    threatKeys: waveEtaTicks === null ? [] : keysOf(def.waveMode === 'edge_waves' ? border : front),
    units: able.length,
    downed: members.length - able.length,
    hurt: able.filter(({ hp, maxHp }) => hp < maxHp).length,
    activeBuilds: tiles.filter(({ underConstruction }) => underConstruction).length,
    idleWorks: held.filter(isIdle).length,
    queued: view.buildQueue.length,
  };
}
