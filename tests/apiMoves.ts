import type { GameSession } from '../Engine/gameplayloop';
import type { GameAPI } from '../Engine/host/api';
import type { Move } from './botMoves';

const SLOTS = ['slot_1', 'slot_2', 'slot_3', 'slot_start'];
const GAMES = ['ventway_jump', 'snake', ''];

/** What the interface does besides ordering the session: slots, records, panels, war and fleet. */
export function apiMoves(
  game: GameSession,
  order: GameAPI,
  draw: () => number,
): Partial<Record<keyof GameAPI, Move>> {
  const oneOf = <T>(list: readonly T[]): T | undefined => list[Math.floor(draw() * list.length)];
  const slot = () => oneOf(SLOTS) ?? '';
  const save = () => game.getSave();
  const member = () => oneOf([...(save()?.party ?? []), ...(save()?.roster ?? [])])?.instanceId ?? 'nobody';

  /** A field that the party knows, with its tiles and whoever stands there. */
  const field = () => {
    const id = oneOf(Object.keys(save()?.battlefields ?? {})) ?? 'nowhere';
    const { current } = game.getBattlefieldData(id);
    const active = current?.initialized ? current : null;
    const held = Object.values(active?.tiles ?? {}).filter(
      (tile) => !tile.hidden && tile.control === 'player',
    );
    return {
      id,
      unit: oneOf(active?.units ?? [])?.instanceId ?? 'nobody',
      ship: oneOf(active?.shipUnits ?? [])?.instanceId ?? 'none',
      held: oneOf(held)?.key ?? '0,0',
      any: oneOf(Object.keys(active?.tiles ?? {})) ?? '0,0',
      building: oneOf(active?.buildings ?? []),
      orderId: oneOf(active?.buildQueue ?? [])?.id ?? 'none',
    };
  };
  const ship = () => oneOf(game.getFleetData().ships)?.instanceId ?? 'none';
  const orNull = (id: string) => (draw() < 0.3 ? null : id);

  const onField = (give: (at: ReturnType<typeof field>) => unknown) => () => give(field());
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

    getBattlefieldData: [1, () => order.getBattlefieldData()],
    bfDeploy: [3, onField(({ id }) => order.bfDeploy(id, member()))],
    bfRecall: [1, onField(({ id, unit }) => order.bfRecall(id, unit))],
    bfStation: [4, onField(({ id, unit, held }) => order.bfStation(id, unit, orNull(held)))],
    bfStationAll: [1, onField(({ id, held, any }) => order.bfStationAll(id, held, any))],
    bfDismiss: [0.5, onField(({ id, unit }) => order.bfDismiss(id, unit))],
    bfRenameUnit: [0.5, onField(({ unit }) => order.bfRenameUnit(unit, ' Corporal '))],
    bfBuild: [
      3,
      onField(({ id, held, building, unit }) => order.bfBuild(id, held, building?.id ?? '', unit)),
    ],
    bfUpgrade: [1, onField(({ id, held, unit }) => order.bfUpgrade(id, held, unit))],
    bfQueueBuild: [
      2,
      onField(({ id, held, building, unit }) => order.bfQueueBuild(id, held, building?.id ?? '', unit)),
    ],
    bfQueueUpgrade: [1, onField(({ id, held, unit }) => order.bfQueueUpgrade(id, held, unit))],
    bfCancelQueued: [0.5, onField(({ id, orderId }) => order.bfCancelQueued(id, orderId))],
    bfRecruit: [3, onField(({ id, held }) => order.bfRecruit(id, held, 'armsman', 'trob'))],
    bfCollect: [1, onField(({ id }) => order.bfCollect(id))],
    bfAttackTile: [
      3,
      onField(({ id, held, any }) => order.bfAttackTile(id, held, any, draw() < 0.7 ? 'power' : 'combat')),
    ],

    shipAssignPilot: [1, () => order.shipAssignPilot(ship(), orNull(member()))],
    shipAssignNavigator: [1, () => order.shipAssignNavigator(ship(), orNull(member()))],
    shipEquipPart: [
      2,
      () => {
        const row = oneOf(game.getFleetData().ships);
        const slots = row && 'slots' in row ? row.slots : [];
        const part = oneOf(save()?.inventory.filter(({ itemId }) => itemId.includes('_frigate_')) ?? []);
        order.shipEquipPart(row?.instanceId ?? '', oneOf(slots)?.slot ?? '', orNull(part?.itemId ?? ''));
      },
    ],
    bfDeployShip: [2, onField(({ id }) => order.bfDeployShip(id, ship()))],
    bfRecallShip: [1, onField((at) => order.bfRecallShip(at.id, at.ship))],
    bfStationShip: [3, onField((at) => order.bfStationShip(at.id, at.ship, at.held))],
    bfStationAllShips: [1, onField(({ id, held, any }) => order.bfStationAllShips(id, held, any))],
    bfRepairShip: [1, onField((at) => order.bfRepairShip(at.id, at.ship))],
    bfAttackSpaceTile: [
      3,
      onField(({ id, held, any }) =>
        order.bfAttackSpaceTile(id, held, any, draw() < 0.5 ? 'power' : 'manual'),
      ),
    ],
    resolveSpaceBattle: [
      2,
      () =>
        order.resolveSpaceBattle(oneOf(['victory', 'defeat', 'retreat'] as const) ?? 'retreat', {
          hullLostFrac: draw(),
          drops: { zinc_ore: 2 },
          bonusCurrency: Math.floor(draw() * 100),
        }),
    ],
    cancelSpaceBattle: [0.5, () => order.cancelSpaceBattle()],
  };
}
