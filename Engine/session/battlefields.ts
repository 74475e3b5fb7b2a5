import * as battlefields from '../battlefields';
import { Loader } from '../datalayer';
import { detail } from '../lines';
import { runBattlefieldCommand } from './battlefieldCommands';
import { type Session, type SessionInternals, STATES } from './context';

export interface BattlefieldData {
  /** The battlefields of the current region, or all of them if the zone has no region. */
  readonly battlefields: readonly battlefields.BattlefieldSummary[];
  readonly currentZoneBattlefieldId: string | null;
  readonly current: battlefields.BattlefieldView | null;
}

type Id = string;

/** Battlefield commands. Those that only edit a list take no time. */
export function battlefieldOperations(session: Session) {
  return {
    getBattlefieldData(bfId?: Id | null): BattlefieldData {
      const { save } = session;
      const regionId = Loader.load(`templates/zones/${save.currentZone}`, 'zone').data?.regionId;
      const here = battlefields.battlefieldIdForZone(save.currentZone);
      const shown = bfId ?? here;
      return {
        battlefields: battlefields
          .listBattlefields(save)
          .filter((field) => regionId === undefined || field.regionId === regionId),
        currentZoneBattlefieldId: here,
        current: shown === null ? null : battlefields.getBattlefieldView(save, shown),
      };
    },

    bfDeploy: (bfId: Id, instanceId: Id) =>
      runBattlefieldCommand(session, (save) => battlefields.deployUnit(save, bfId, instanceId)),
    bfRecall: (bfId: Id, instanceId: Id) =>
      runBattlefieldCommand(session, (save) => battlefields.recallUnit(save, bfId, instanceId)),
    bfStation: (bfId: Id, instanceId: Id, tileKey?: string | null) =>
      runBattlefieldCommand(session, (save) => battlefields.stationUnit(save, bfId, instanceId, tileKey)),
    bfStationAll: (bfId: Id, fromKey: string, toKey: string) =>
      runBattlefieldCommand(session, (save) => battlefields.stationAllUnits(save, bfId, fromKey, toKey)),
    bfDismiss: (bfId: Id, instanceId: Id) =>
      runBattlefieldCommand(session, (save) => battlefields.dismissUnit(save, bfId, instanceId), 0),
    bfRenameUnit: (instanceId: Id, name?: string | null) =>
      runBattlefieldCommand(session, (save) => battlefields.renameGenericUnit(save, instanceId, name), 0),

    bfBuild: (bfId: Id, tileKey: string, buildingId: Id, builderId: Id) =>
      runBattlefieldCommand(session, (save) =>
        battlefields.buildStructure(save, bfId, tileKey, buildingId, builderId),
      ),
    bfUpgrade: (bfId: Id, tileKey: string, builderId: Id) =>
      runBattlefieldCommand(session, (save) => battlefields.upgradeBuilding(save, bfId, tileKey, builderId)),
    bfQueueBuild: (bfId: Id, tileKey: string, buildingId: Id, builderId: Id) =>
      runBattlefieldCommand(
        session,
        (save) => battlefields.queueBuild(save, bfId, tileKey, buildingId, builderId),
        0,
      ),
    bfQueueUpgrade: (bfId: Id, tileKey: string, builderId: Id) =>
      runBattlefieldCommand(session, (save) => battlefields.queueUpgrade(save, bfId, tileKey, builderId), 0),
    bfCancelQueued: (bfId: Id, orderId: Id) =>
      runBattlefieldCommand(session, (save) => battlefields.cancelQueuedBuild(save, bfId, orderId), 0),
    bfRecruit: (bfId: Id, tileKey: string, classId: Id, raceId: Id) =>
      runBattlefieldCommand(session, (save) =>
        battlefields.recruitUnit(save, bfId, tileKey, classId, raceId),
      ),
    bfCollect: (bfId: Id) =>
      runBattlefieldCommand(session, (save) => battlefields.collectStockpile(save, bfId)),

    bfDeployShip: (bfId: Id, shipId: Id) =>
      runBattlefieldCommand(session, (save) => battlefields.deployShip(save, bfId, shipId)),
    bfRecallShip: (bfId: Id, shipId: Id) =>
      runBattlefieldCommand(session, (save) => battlefields.recallShip(save, bfId, shipId), 0),
    bfStationShip: (bfId: Id, shipId: Id, tileKey: string) =>
      runBattlefieldCommand(session, (save) => battlefields.stationShip(save, bfId, shipId, tileKey)),
    bfStationAllShips: (bfId: Id, fromKey: string, toKey: string) =>
      runBattlefieldCommand(session, (save) => battlefields.stationAllShips(save, bfId, fromKey, toKey)),
    bfRepairShip: (bfId: Id, shipId: Id) =>
      runBattlefieldCommand(session, (save) => battlefields.repairShip(save, bfId, shipId)),
  };
}

export function battlefieldInternals(
  session: Session,
): Pick<SessionInternals, 'printBattlefieldNotices' | 'settleTileBattle'> {
  return {
    printBattlefieldNotices() {
      const notices = session.save.battlefieldNotices ?? [];
      // On a phone, the card of an event would cover them.
      if (notices.length === 0 || session.state === STATES.EVENT_PENDING) return;
      session.printLine(...notices.map(detail));
      session.save = { ...session.save, battlefieldNotices: [] };
    },

    settleTileBattle(result, { bfId, fromKey, tileKey }) {
      session.save = battlefields.onTileBattleResolved(
        battlefields.buryRecruits(session.save, bfId),
        bfId,
        fromKey,
        tileKey,
        result.outcome,
        result,
      );
    },
  };
}
