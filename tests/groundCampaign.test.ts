import { expect, test } from 'vitest';
import type { ActiveFieldView } from '../Engine/battlefields';
import { buildCompanionInstance, COMPANIONS } from '../Engine/companions';
import { DataStore } from '../Engine/datalayer';
import { Rng } from '../Engine/rng';
import type { CommandResult } from '../Engine/session/battlefieldCommands';
import { Player } from './player';

const FIELD = 'bf_western_verge';
const SLOT = 'slot_16';
const PURSE = 100_000;
const COMPANY = ['gralor', 'ondura', 'biggs', 'veya', 'ashan', 'dolm', 'hargan', 'snik', 'milla'];

/** Each hex is beside the one before. None is at the edge of the field, where the waves land. */
const SITES = {
  quarry: '1,8',
  sawmill: '2,8',
  field_mine: '1,7',
  nail_forge: '2,7',
  walled_farm: '2,6',
  blades_hall: '3,6',
  stake_line: '3,7',
};
const CREWS = [
  [SITES.quarry, 'builder'],
  [SITES.sawmill, 'woodcutter'],
  [SITES.field_mine, 'miner'],
  [SITES.walled_farm, 'farmer'],
] as const;

/** A company of level 16 whose builder has never built anything. */
function setOut(): Player {
  Rng.setSeed('the western verge');
  const player = new Player();
  for (const id of COMPANY) {
    const template = COMPANIONS[id];
    if (!template) throw new Error(`No companion ${id}`);
    const member = buildCompanionInstance({ ...template, joinLevel: 16 }, id);
    const skills = id === 'gralor' ? { ...member.skills, construction: 1 } : member.skills;
    DataStore.write(`instances/companions/${id}`, { ...member, skills });
  }
  const roster = COMPANY.map((id) => ({ instanceId: id, templateId: id }));
  player.game.manualSave(SLOT);
  const key = `saves/save_${SLOT}`;
  DataStore.write(key, { ...DataStore.read(key), currency: PURSE, roster, sceneQueue: [] });
  player.game.manualLoad(SLOT);
  return player;
}

function fieldOf({ game }: Player): ActiveFieldView {
  const { current } = game.getBattlefieldData(FIELD);
  if (!current?.initialized) throw new Error('The field is lost.');
  return current;
}

function done(result: CommandResult | null): void {
  if (!result?.ok) throw new Error(result?.error ?? 'Not while fighting.');
}

test('a hundred days on a battlefield raise walls, halls and works, and make nobody rich', () => {
  const player = setOut();
  const { game } = player;
  const wait = (days: number) => {
    for (let trips = 0; trips < days * 10; trips++) player.travel(FIELD);
  };
  const claimAndBuild = (scout: string, buildingId: string, tileKey: string) => {
    done(game.bfStation(FIELD, scout, tileKey));
    done(game.bfQueueBuild(FIELD, tileKey, buildingId, 'gralor'));
  };
  const buildings = () =>
    Object.values(fieldOf(player).tiles).flatMap((tile) => (tile.hidden ? [] : (tile.building?.id ?? [])));

  player.travel('obbos_sundry');
  for (const [itemId, qty] of Object.entries({ softwood_plank: 80, zinc_nail: 110, softwood_log: 50 })) {
    game.buyItem(itemId, qty, 'Obbo');
  }
  game.craftItem('softwood_beam', 'gralor', 'all');
  player.travel(FIELD);
  for (const id of COMPANY) done(game.bfDeploy(FIELD, id));
  const [builder = '', scout = ''] = fieldOf(player).units.map(({ instanceId }) => instanceId);
  for (const [buildingId, tileKey] of Object.entries(SITES)) claimAndBuild(scout, buildingId, tileKey);
  wait(1);
  expect(buildings()).toEqual(expect.arrayContaining(Object.keys(SITES)));

  // The purse goes into workers.
  for (const [tileKey, classId] of [...CREWS, ...CREWS]) {
    done(game.bfRecruit(FIELD, tileKey, classId, 'trob'));
  }
  wait(50);

  // The expedition's builder leaves, and his order with him. Somebody else builds on.
  done(game.bfQueueUpgrade(FIELD, SITES.stake_line, builder));
  done(game.bfDismiss(FIELD, builder));
  claimAndBuild(scout, 'stake_line', '4,7');
  wait(50);
  expect(player.log.join('\n')).toContain('⚠ The Western Verge: A queued upgrade at 3,7 was dropped');
  expect(buildings().filter((id) => id === 'stake_line')).toHaveLength(2);

  done(game.bfCollect(FIELD));
  player.travel('obbos_sundry');
  for (const { itemId } of player.save.inventory) game.sellItem(itemId, 'all');
  expect(player.save.currency).toBeLessThan(PURSE / 2);
});
