// Plays each kind of battlefield a little way, for the gallery's war map.
import { DataStore } from '../../Engine/datalayer';
import type { GameAPI, Snapshot } from '../../Engine/host/api';
import { testSave } from '../../Engine/services/testParty';
import { grantShip } from '../../Engine/ships';
import type { Save } from '../../Engine/types';
import type { FieldMoment, GalleryGame } from '../../ui/gallery/game';
import { grown } from './company';

const BENCH = ['pozzo', 'ondura', 'hargan', 'vess', 'dolm'];
const BUILDER = 'dolm';
const MATERIALS = ['softwood_beam', 'softwood_plank', 'zinc_nail'].map((itemId) => ({ itemId, qty: 30 }));

export async function playFields(
  api: GameAPI,
  arrive: (change?: Partial<Save>) => Promise<Snapshot>,
): Promise<GalleryGame['fields']> {
  const look = async (id: string): Promise<FieldMoment> => ({
    now: await api.getCurrentView(),
    data: await api.getBattlefieldData(id),
    fleetData: await api.getFleetData(),
    rosterData: await api.getRosterData(),
  });
  const setOut = async (id: string, change: Partial<Save> = {}) => {
    for (const member of BENCH) DataStore.write(`instances/companions/${member}`, grown(member, member));
    const builder = { ...grown(BUILDER, BUILDER), skills: { construction: { level: 12, xp: 0 } } };
    DataStore.write(`instances/companions/${BUILDER}`, builder);
    const roster = BENCH.map((member) => ({ instanceId: member, templateId: member }));
    await arrive({ roster, inventory: MATERIALS, ...change });
    await api.selectZone(id);
  };
  /** Marches the whole force along a path of hexes, attacking where the enemy is in the way. */
  const march = async (id: string, path: readonly string[]) => {
    for (const member of BENCH.slice(1)) await api.bfDeploy(id, member);
    for (const [step, to] of path.slice(1).entries()) {
      const from = path[step] ?? '';
      await api.bfAttackTile(id, from, to, 'power');
      await api.bfStationAll(id, from, to);
    }
  };

  await arrive();
  const unreached = await look('bf_chainworks');

  await setOut('bf_chainworks');
  await march('bf_chainworks', ['0,4', '1,4', '2,4']);
  await api.bfQueueBuild('bf_chainworks', '1,4', 'blades_hall', BUILDER);
  await api.bfQueueUpgrade('bf_chainworks', '1,4', BUILDER);
  const warfront = await look('bf_chainworks');

  await setOut('bf_western_verge');
  await march('bf_western_verge', ['0,9', '1,8', '2,8', '3,7', '3,6', '4,6']);
  const frontier = await look('bf_western_verge');

  await setOut('bf_undersprawl');
  await march('bf_undersprawl', ['0,9', '1,8']);
  const charnelhoard = await look('bf_undersprawl');

  const { ships = [] } = grantShip(grantShip(testSave(), 'driftrunner').save, 'driftrunner').save;
  await setOut('bf_assembler', { ships });
  await api.bfDeployShip('bf_assembler', ships[0]?.instanceId ?? '');
  const space = await look('bf_assembler');

  return { unreached, warfront, frontier, charnelhoard, space };
}
