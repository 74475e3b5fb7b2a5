/*
 * Lets the player choose how fights run: the combat mode, automatic eating and drinking, and the
 * AI profile of a member. Each setter checks its argument, changes the state it concerns and
 * prints what came of it. The combat mode lives on the session with a copy in the save, the
 * auto-consume switches are flags in the save, and a profile belongs to the member, with a second
 * copy on the unit of a running fight.
 */
import { CombatBridge, isAiProfile } from '../combat';
import { Modifiers } from '../datalayer';
import { detail } from '../lines';
import { changeMember, loadMember } from '../services/members';
import type { CombatMode } from '../types';
import { COMBAT_MODES, type Session } from './context';

const AUTO_CONSUME = {
  eat: { flag: 'autoEat', label: 'Auto-Eat' },
  drink: { flag: 'autoDrink', label: 'Auto-Drink' },
} as const;

/** Settings for automatic combat, eating and drinking. */
export function fightSettingOperations(session: Session) {
  return {
    /** An unknown mode counts as `auto`. A turtle run is always manual. */
    setCombatMode(wanted: string): void {
      let mode: CombatMode = COMBAT_MODES.find((known) => known === wanted) ?? 'auto';
      if (session.loadedSave?.turtle && mode !== 'full_manual') {
        session.printLine(detail('Turtle mode: combat is full manual only.'));
        mode = 'full_manual';
      }
      session.combatMode = mode;
      session.printLine(detail(`Combat mode: ${mode}`));
      // Without a loaded save the mode holds for the session alone, and nothing is stored.
      if (!session.loadedSave) return;
      session.save = { ...session.save, combatMode: mode };
      session.internals.store();
    },

    getCombatMode: () => session.combatMode,

    setAutoConsume(kind: string, on: boolean): void {
      if (kind !== 'eat' && kind !== 'drink') {
        session.printLine(detail(`Unknown auto-consume kind: ${kind}`));
        return;
      }
      const { flag, label } = AUTO_CONSUME[kind];
      // Only a strict `true` switches the flag on; any other value clears it.
      session.save =
        on === true ? Modifiers.setFlag(session.save, flag) : Modifiers.clearFlag(session.save, flag);
      session.printLine(detail(`${label}: ${on === true ? 'ON' : 'OFF'}`));
      session.internals.store();
    },

    getAiProfiles: () =>
      Object.entries(CombatBridge.AI_PROFILES).map(([id, { name, description }]) => ({
        id,
        name,
        description,
      })),

    /** Works on members in and out of the party, and applies immediately in a running fight. */
    setMemberAiProfile(instanceId: string, profileId: string): void {
      if (!isAiProfile(profileId)) {
        session.printLine(detail(`Unknown AI profile "${profileId}".`));
        return;
      }
      const member = loadMember(instanceId);
      if (!member) {
        session.printLine(detail(`Unknown party member "${instanceId}".`));
        return;
      }
      changeMember(instanceId, (now) => ({ ...now, aiProfile: profileId }));
      // A fight carries its own units, so the change to the member would not reach it. An id that
      // matches no unit, such as that of a member outside the party, leaves the units as they are.
      if (session.fight) {
        const party = session.fight.party.map((unit) =>
          unit.id === instanceId ? { ...unit, aiProfile: profileId } : unit,
        );
        session.fight = { ...session.fight, party };
      }
      const { name } = CombatBridge.AI_PROFILES[profileId];
      session.printLine(detail(`${member.name || instanceId} AI behavior: ${name}`));
    },
  };
}
