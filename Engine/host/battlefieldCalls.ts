import type { BattlefieldData, FleetData } from './api';
import type { GameHost } from './gameHost';
import { actionsOf } from './playCalls';
import { promised } from './promised';

const NO_BATTLEFIELDS: BattlefieldData = { battlefields: [], currentZoneBattlefieldId: null, current: null };
const NO_FLEET: FleetData = { ships: [], crew: [] };

/** Battlefields, ships and the battles between them. */
export function battlefieldCalls(host: GameHost) {
  const act = actionsOf(host);
  return {
    getBattlefieldData: promised(
      (battlefieldId?: string | null) => host.playing?.getBattlefieldData(battlefieldId) ?? NO_BATTLEFIELDS,
    ),
    bfDeploy: act('bfDeploy'),
    bfRecall: act('bfRecall'),
    bfStation: act('bfStation'),
    bfStationAll: act('bfStationAll'),
    bfDismiss: act('bfDismiss'),
    bfRenameUnit: act('bfRenameUnit'),
    bfBuild: act('bfBuild'),
    bfUpgrade: act('bfUpgrade'),
    bfQueueBuild: act('bfQueueBuild'),
    bfQueueUpgrade: act('bfQueueUpgrade'),
    bfCancelQueued: act('bfCancelQueued'),
    bfRecruit: act('bfRecruit'),
    bfCollect: act('bfCollect'),
    bfAttackTile: act('bfAttackTile'),

    getFleetData: promised(() => host.playing?.getFleetData() ?? NO_FLEET),
    shipAssignPilot: act('shipAssignPilot'),
    shipAssignNavigator: act('shipAssignNavigator'),
    shipEquipPart: act('shipEquipPart'),
    bfDeployShip: act('bfDeployShip'),
    bfRecallShip: act('bfRecallShip'),
    bfStationShip: act('bfStationShip'),
    bfStationAllShips: act('bfStationAllShips'),
    bfRepairShip: act('bfRepairShip'),
    bfAttackSpaceTile: act('bfAttackSpaceTile'),
    resolveSpaceBattle: act('resolveSpaceBattle'),
    cancelSpaceBattle: act('cancelSpaceBattle'),
  };
}
