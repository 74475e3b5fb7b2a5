import { beforeEach, expect, onTestFinished, test } from 'vitest';
import dungeons from '../../Data/dungeons.json';
import gamemodes from '../../Data/gamemodes.json';
import { DataStore, Loader, Validator } from '../datalayer';
import { SyntheticGameData } from './newGame';
import { memberNow } from './testParty';

const newSave = () => DataStore.read('saves/save_slot_start');

beforeEach(() => SyntheticGameData.seed());

test('a new game starts in the sewers with one hero, six meals and 600 copper', () => {
  const save = newSave();
  expect(Validator.validateNamed(save, 'save').errors).toEqual([]);
  expect(save).toMatchObject({
    mode: 'normal',
    currentZone: 'colonial_sewers',
    currency: 600,
    inventory: [{ itemId: 'grilled_roach_meat', qty: 6 }],
    party: [{ instanceId: 'player_main', templateId: 'vuza_riruvi' }],
    flags: { landed: { rath: true } },
  });
  expect(memberNow('player_main')).toMatchObject({ classId: 'illusionist', level: 1, isPlayer: true });
});

test('the chosen one is an archon, whatever the mode', () => {
  SyntheticGameData.seed({ mode: 'hardcore', ironman: true, chosenOne: true });
  expect(newSave()).toMatchObject({
    mode: 'hardcore',
    ironman: true,
    chosenOne: true,
    solo: false,
    currency: 600,
  });
  expect(memberNow('player_main').classId).toBe('archon');
});

test("a flag's override replaces the fields that it holds, but not with null", () => {
  const overrides = { ...gamemodes.flagOverrides };
  onTestFinished(() => void Object.assign(gamemodes.flagOverrides, overrides));
  Object.assign(gamemodes.flagOverrides, {
    solo: { startingCurrency: 50, startingInventory: null },
    turtle: { startingCurrency: null },
  });
  SyntheticGameData.seed({ solo: true, turtle: true });
  expect(newSave()).toMatchObject({ currency: 50, inventory: [{ itemId: 'grilled_roach_meat', qty: 6 }] });
});

test('seeding again duplicates no shopkeeper and no turn-in scene', () => {
  const turnIns = (zoneId: string) => {
    const scenes = DataStore.read(`templates/zones/${zoneId}`)?.loreScenes ?? [];
    return scenes.filter(({ dialogueId }) => dialogueId.startsWith('dlg_turnin_'));
  };
  SyntheticGameData.seed();
  expect(turnIns('glaags_general_store')).toEqual([
    {
      dialogueId: 'dlg_turnin_rath_population',
      requiresItems: [{ itemId: 'slavers_brand_iron', count: 5 }],
      repeatable: true,
    },
  ]);
  expect(turnIns('east_watch')).toHaveLength(1);
  expect(DataStore.exists('templates/zones/gilded_table')).toBe(false);
  const keepers = DataStore.read('templates/zones/glaags_general_store')?.shopkeepers ?? {};
  expect(Object.keys(keepers)).not.toEqual([]);
});

test('every zone, recipe and node that was seeded loads', () => {
  const errors = (['zones', 'recipes', 'nodes'] as const).flatMap((folder) => {
    const schema = ({ zones: 'zone', recipes: 'recipe', nodes: 'node' } as const)[folder];
    return Loader.loadAll(`templates/${folder}/`, schema).errors;
  });
  expect(errors).toEqual([]);
});

test('dungeons are seeded as zones, except the template entry', () => {
  const written = Object.keys(dungeons.zones).filter((id) => DataStore.exists(`templates/zones/${id}`));
  expect(written).toEqual(['tally_house']);
});
