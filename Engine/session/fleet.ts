import { loadMember } from '../services/members';
import { assignNavigator, assignPilot, equipShipPart, type FleetRow, listShips } from '../ships';
import { getSkillLevel } from '../skills';
import type { PartySlot } from '../types';
import { runShipCommand } from './battlefieldCommands';
import type { Session } from './context';

export interface CrewRow {
  readonly instanceId: string;
  readonly name: string;
  readonly level: number;
  readonly inParty: boolean;
  readonly piloting: number;
  readonly navigation: number;
}

export interface FleetData {
  readonly ships: readonly FleetRow[];
  readonly crew: readonly CrewRow[];
}

/** The ships at home, and who may fly them. */
export function fleetOperations(session: Session) {
  return {
    getFleetData(): FleetData {
      const { save } = session;
      const crew = [...crewOf(save.party, true), ...crewOf(save.roster ?? [], false)];
      return { ships: listShips(save), crew };
    },

    shipAssignPilot: (shipId: string, companionId?: string | null) =>
      runShipCommand(session, (save) => assignPilot(save, shipId, companionId)),
    shipAssignNavigator: (shipId: string, companionId?: string | null) =>
      runShipCommand(session, (save) => assignNavigator(save, shipId, companionId)),
    shipEquipPart: (shipId: string, slot: string, partId?: string | null) =>
      runShipCommand(session, (save) => equipShipPart(save, shipId, slot, partId)),
  };
}

function crewOf(slots: readonly PartySlot[], inParty: boolean): CrewRow[] {
  return slots.flatMap(({ instanceId }) => {
    const member = loadMember(instanceId);
    if (!member) return [];
    const { name, level } = member;
    const piloting = getSkillLevel(member, 'piloting');
    return [{ instanceId, name, level, inParty, piloting, navigation: getSkillLevel(member, 'navigation') }];
  });
}
