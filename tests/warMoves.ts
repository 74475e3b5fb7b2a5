import { neighborsOf } from '../Engine/battlefields/grid';
import type { GameSession } from '../Engine/gameplayloop';
import type { GameAPI } from '../Engine/host/api';
import type { Move } from './botMoves';

type WarName = Extract<
  keyof GameSession & keyof GameAPI,
  | `bf${string}`
  | `ship${string}`
  | `${'resolve' | 'cancel'}SpaceBattle`
  | 'getBattlefieldData'
  | 'getFleetData'
>;

/** The receiver of the commands: the session or the API. */
export type WarOrders = {
  readonly [Name in WarName]: (...order: Parameters<GameAPI[Name]>) => unknown;
};

/** Commands for the battlefields and the fleet. `game` is only read. */
export function warMoves(
  game: GameSession,
  order: WarOrders,
  draw: () => number,
): Partial<Record<WarName, Move>> {
  const oneOf = <T>(list: readonly T[]): T | undefined => list[Math.floor(draw() * list.length)];
  const save = () => game.getSave();
  const member = () => oneOf([...(save()?.party ?? []), ...(save()?.roster ?? [])])?.instanceId ?? 'nobody';

  /** The party's current battlefield, else a known one, with matching tiles and units. */
  const field = () => {
    const { currentZoneBattlefieldId: here } = game.getBattlefieldData();
    const id = (draw() < 0.9 ? here : null) ?? oneOf(Object.keys(save()?.battlefields ?? {})) ?? 'nowhere';
    const { current } = game.getBattlefieldData(id);
    const active = current?.initialized ? current : null;
    const seen = Object.values(active?.tiles ?? {}).filter((tile) => !tile.hidden);
    const ours = seen.filter(({ control }) => control === 'player');
    const manned = ours.filter(({ garrison, ships }) => garrison.length + ships.length > 0);
    const held = oneOf(draw() < 0.6 && manned.length > 0 ? manned : ours);
    const beside = held && active ? neighborsOf(held.key, active.def) : [];
    const recruiting = ours.filter(({ building }) => (building?.recruits.length ?? 0) > 0);
    const barracks = oneOf(recruiting);
    const classId = oneOf(barracks?.building?.recruits ?? [])?.classId ?? 'armsman';
    const races = active?.recruitRaceTables ?? {};
    return {
      id,
      unit: oneOf(active?.units ?? [])?.instanceId ?? 'nobody',
      ship: oneOf(active?.shipUnits ?? [])?.instanceId ?? 'none',
      held: held?.key ?? '0,0',
      beside: oneOf(beside) ?? '0,0',
      building: oneOf(active?.buildings ?? [])?.id ?? 'none',
      barracks: barracks?.key ?? '0,0',
      classId,
      raceId: oneOf(races[classId] ?? races.default ?? []) ?? 'trob',
      orderId: oneOf(active?.buildQueue ?? [])?.id ?? 'none',
    };
  };
  const ship = () => oneOf(game.getFleetData().ships)?.instanceId ?? 'none';
  const orNull = (id: string) => (draw() < 0.3 ? null : id);

  const onField = (give: (at: ReturnType<typeof field>) => unknown) => () => give(field());
  return {
    getBattlefieldData: [1, () => order.getBattlefieldData()],
    bfDeploy: [3, onField(({ id }) => order.bfDeploy(id, member()))],
    bfRecall: [1, onField(({ id, unit }) => order.bfRecall(id, unit))],
    bfStation: [4, onField(({ id, unit, held }) => order.bfStation(id, unit, orNull(held)))],
    bfStationAll: [1, onField(({ id, held, beside }) => order.bfStationAll(id, held, beside))],
    bfDismiss: [0.5, onField(({ id, unit }) => order.bfDismiss(id, unit))],
    bfRenameUnit: [0.5, onField(({ unit }) => order.bfRenameUnit(unit, ' Corporal '))],
    bfBuild: [3, onField(({ id, held, building, unit }) => order.bfBuild(id, held, building, unit))],
    bfUpgrade: [1, onField(({ id, held, unit }) => order.bfUpgrade(id, held, unit))],
    bfQueueBuild: [
      2,
      onField(({ id, held, building, unit }) => order.bfQueueBuild(id, held, building, unit)),
    ],
    bfQueueUpgrade: [1, onField(({ id, held, unit }) => order.bfQueueUpgrade(id, held, unit))],
    bfCancelQueued: [0.5, onField(({ id, orderId }) => order.bfCancelQueued(id, orderId))],
    bfRecruit: [3, onField((at) => order.bfRecruit(at.id, at.barracks, at.classId, at.raceId))],
    bfCollect: [1, onField(({ id }) => order.bfCollect(id))],
    bfAttackTile: [
      3,
      onField(({ id, held, beside }) =>
        order.bfAttackTile(id, held, beside, draw() < 0.7 ? 'power' : 'combat'),
      ),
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
    bfStationAllShips: [1, onField(({ id, held, beside }) => order.bfStationAllShips(id, held, beside))],
    bfRepairShip: [1, onField((at) => order.bfRepairShip(at.id, at.ship))],
    bfAttackSpaceTile: [
      3,
      onField(({ id, held, beside }) =>
        order.bfAttackSpaceTile(id, held, beside, draw() < 0.5 ? 'power' : 'manual'),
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
