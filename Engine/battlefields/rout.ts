/*
 * Closes a lost battlefield and hands back a save without it. Units and ships are changed in their
 * own stored records as the loops run, while the roster, fleet and notice go into the returned
 * save. That save has to be kept, or the records and the save disagree.
 */
import { loadShip, shipRoster, storeShip } from '../ships';
import type { BattlefieldDef, BattlefieldState, PartySlot, Save } from '../types';
import { withNotices } from './field';
import { changeUnit, eraseUnit, fallen, loadCompanion } from './units';

/**
 * The command post has fallen: the battlefield and its buildings are lost. Companions and ships return
 * beaten; recruits are lost.
 */
export function routExpedition(save: Save, state: BattlefieldState, def: BattlefieldDef): Save {
  const survivors: PartySlot[] = [];
  for (const [instanceId, { templateId }] of Object.entries(state.units)) {
    const unit = loadCompanion(instanceId);
    if (!unit) continue;
    if (unit.generic) {
      eraseUnit(instanceId);
      continue;
    }
    // A living companion goes through fallen; one already down keeps its death state and just has
    // its HP set to 0.
    changeUnit(instanceId, () =>
      unit.deathState === 'alive' ? fallen(unit, save) : { ...unit, currentHp: 0 },
    );
    survivors.push({ instanceId, templateId });
  }
  // Unlike a unit, a ship whose record cannot be loaded still returns to the fleet list.
  const ships = Object.entries(state.shipUnits).map(([instanceId, { defId }]) => {
    const ship = loadShip(instanceId);
    if (ship) storeShip({ ...ship, disabled: true, currentHullHp: 0 });
    return { instanceId, defId };
  });
  // Copies the other battlefields and leaves the given save untouched.
  const { [def.id]: _lost, ...battlefields } = save.battlefields ?? {};
  // Nobody survives a rout in a hardcore game.
  const survived = save.mode === 'hardcore' ? '' : ' Survivors limped back to the guildhall.';
  const notice = `☠ The Command Post at ${def.name} has fallen — the expedition was routed.${survived}`;
  const roster = [...(save.roster ?? []), ...survivors];
  return withNotices({ ...save, roster, ships: [...shipRoster(save), ...ships], battlefields }, notice);
}
