import { detail } from '../lines';
import { firstEntryQty, takeItems } from '../services/bag';
import { changeMember } from '../services/members';
import { gearItemId } from '../sockets';
import type { CombatResult } from '../types';
import type { Session } from './context';

/** Takes the shots from the bag; any shortfall empties a shooter's ammo slot. */
export function spendAmmo(session: Session, { ammoUsed, party }: CombatResult): void {
  for (const [ammoId, shots] of Object.entries(ammoUsed)) {
    const { inventory } = session.save;
    const taken = Math.min(shots, firstEntryQty(inventory, ammoId));
    if (taken > 0) session.save = { ...session.save, inventory: takeItems(inventory, ammoId, taken) };
    let owed = shots - taken;
    for (const unit of party) {
      if (owed <= 0) break;
      if (unit.isPet || gearItemId(unit.gear.ammo) !== ammoId) continue;
      changeMember(unit.id, (member) => {
        if (gearItemId(member.gear.ammo) !== ammoId) return member;
        owed -= 1;
        const ammo = session.internals.itemName(ammoId);
        session.printLine(detail(`🏹 ${unit.name} fires their last ${ammo} — out of ammo.`));
        return { ...member, gear: { ...member.gear, ammo: null } };
      });
    }
  }
}
