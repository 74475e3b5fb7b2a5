/*
 * Connects the session to the battlefields module, whose functions work on a save. Each `bf`
 * command wraps one of them in a function of the save and hands it to runFieldCommand, without
 * touching `session.save` itself. Reading the data and the two steps work on the session directly:
 * notices are printed and then emptied, and the result of a tile battle is written back into the
 * save.
 */
import * as fields from '../battlefields';
import { Loader } from '../datalayer';
import type { Session, SessionSteps } from './context';
import { runFieldCommand } from './fieldCommands';
import { detail } from './lines';

export interface BattlefieldData {
  /** The fields of the current region, or all where there is none. */
  readonly battlefields: readonly fields.BattlefieldSummary[];
  /**
   * Null when the current zone has no battlefield, whichever field is being viewed.
   */
  readonly currentZoneBattlefieldId: string | null;
  readonly current: fields.BattlefieldView | null;
}

type Id = string;

/** The commands of the battlefields. Orders that only change a list take no time. */
export function fieldOperations(session: Session) {
  return {
    getBattlefieldData(bfId?: Id | null): BattlefieldData {
      // Must come before the save is read: printing notices replaces `session.save`, and an
      // earlier copy would still hold them.
      session.steps.printBattlefieldNotices();
      const { save } = session;
      const regionId = Loader.load(`templates/zones/${save.currentZone}`, 'zone').data?.regionId;
      const here = fields.battlefieldIdForZone(save.currentZone);
      // Without an id the view falls to the battlefield of the current zone; when there is none
      // either, `current` is null.
      const shown = bfId ?? here;
      return {
        battlefields: fields
          .listBattlefields(save)
          .filter((field) => regionId === undefined || field.regionId === regionId),
        currentZoneBattlefieldId: here,
        current: shown === null ? null : fields.getBattlefieldView(save, shown),
      };
    },

    bfDeploy: (bfId: Id, instanceId: Id) =>
      runFieldCommand(session, (save) => fields.deployUnit(save, bfId, instanceId)),
    bfRecall: (bfId: Id, instanceId: Id) =>
      runFieldCommand(session, (save) => fields.recallUnit(save, bfId, instanceId)),
    // An omitted tile is passed on as it is, and stationUnit decides what that means.
    bfStation: (bfId: Id, instanceId: Id, tileKey?: string | null) =>
      runFieldCommand(session, (save) => fields.stationUnit(save, bfId, instanceId, tileKey)),
    bfStationAll: (bfId: Id, fromKey: string, toKey: string) =>
      runFieldCommand(session, (save) => fields.stationAllUnits(save, bfId, fromKey, toKey)),
    // The final 0 is the time spent, as for renaming and the queue orders below.
    bfDismiss: (bfId: Id, instanceId: Id) =>
      runFieldCommand(session, (save) => fields.dismissUnit(save, bfId, instanceId), 0),
    bfRenameUnit: (instanceId: Id, name?: string | null) =>
      runFieldCommand(session, (save) => fields.renameGenericUnit(save, instanceId, name), 0),

    bfBuild: (bfId: Id, tileKey: string, buildingId: Id, builderId: Id) =>
      runFieldCommand(session, (save) => fields.buildStructure(save, bfId, tileKey, buildingId, builderId)),
    bfUpgrade: (bfId: Id, tileKey: string, builderId: Id) =>
      runFieldCommand(session, (save) => fields.upgradeBuilding(save, bfId, tileKey, builderId)),
    bfQueueBuild: (bfId: Id, tileKey: string, buildingId: Id, builderId: Id) =>
      runFieldCommand(session, (save) => fields.queueBuild(save, bfId, tileKey, buildingId, builderId), 0),
    bfQueueUpgrade: (bfId: Id, tileKey: string, builderId: Id) =>
      runFieldCommand(session, (save) => fields.queueUpgrade(save, bfId, tileKey, builderId), 0),
    bfCancelQueued: (bfId: Id, orderId: Id) =>
      runFieldCommand(session, (save) => fields.cancelQueuedBuild(save, bfId, orderId), 0),
    bfRecruit: (bfId: Id, tileKey: string, classId: Id, raceId: Id) =>
      runFieldCommand(session, (save) => fields.recruitUnit(save, bfId, tileKey, classId, raceId)),
    bfCollect: (bfId: Id) => runFieldCommand(session, (save) => fields.collectStockpile(save, bfId)),

    bfDeployShip: (bfId: Id, shipId: Id) =>
      runFieldCommand(session, (save) => fields.deployShip(save, bfId, shipId)),
    // Takes no time, unlike bfRecall for units, which leaves the last argument out.
    bfRecallShip: (bfId: Id, shipId: Id) =>
      runFieldCommand(session, (save) => fields.recallShip(save, bfId, shipId), 0),
    bfStationShip: (bfId: Id, shipId: Id, tileKey: string) =>
      runFieldCommand(session, (save) => fields.stationShip(save, bfId, shipId, tileKey)),
    bfStationAllShips: (bfId: Id, fromKey: string, toKey: string) =>
      runFieldCommand(session, (save) => fields.stationAllShips(save, bfId, fromKey, toKey)),
    bfRepairShip: (bfId: Id, shipId: Id) =>
      runFieldCommand(session, (save) => fields.repairShip(save, bfId, shipId)),
  };
}

export function fieldSteps(
  session: Session,
): Pick<SessionSteps, 'printBattlefieldNotices' | 'settleTileBattle'> {
  return {
    printBattlefieldNotices() {
      const notices = session.save.battlefieldNotices ?? [];
      // Returns before the write, so a call with nothing to print keeps the same save object.
      if (notices.length === 0) return;
      session.printLine(...notices.map(detail));
      // Emptied in a new save object, so the next call does not print the same notices again.
      session.save = { ...session.save, battlefieldNotices: [] };
    },

    // The outcome is passed by itself as well as inside the result. The save that comes back
    // replaces the session's whole save, so a copy taken before this call is out of date
    // afterwards.
    settleTileBattle(result, { bfId, fromKey, tileKey }) {
      session.save = fields.onTileBattleResolved(
        session.save,
        bfId,
        fromKey,
        tileKey,
        result.outcome,
        result,
      );
    },
  };
}
