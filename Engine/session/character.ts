import { allocateStat } from '../leveltables';
import { detail } from '../lines';
import { DeathHandler } from '../services/death';
import { changeMember, loadMember } from '../services/members';
import { Currency } from '../services/money';
import { RewardEngine } from '../services/rewards';
import { trainMember } from '../services/skillGains';
import { type Session, STATES } from './context';

/** Operations on a single member. */
export function characterOperations(session: Session) {
  return {
    allocateStat(instanceId: string, stat: string): void {
      changeMember(instanceId, (member) => allocateStat(member, stat));
    },

    /** Revives a party or guildhall member for money. */
    rezMember(instanceId: string): void {
      const fallen = loadMember(instanceId);
      if (!fallen) {
        session.printLine(detail('Companion not found.'));
        return;
      }
      const rescue = DeathHandler.rezForGold(fallen, session.save);
      if (!rescue.ok) {
        session.printLine(detail(`✗ ${rescue.error}`));
        return;
      }
      changeMember(instanceId, () => rescue.inst);
      session.save = rescue.save;
      const price = Currency.toString(DeathHandler.rezPrice(fallen));
      session.printLine(detail(`✓ ${fallen.name} revived for ${price}.`));
      session.internals.autoSave();
    },

    /** Butchers the last fight's beasts manually, if that did not happen automatically. */
    butcherCorpses(): void {
      const waiting = session.save.flags?.pendingButchery;
      if (!Array.isArray(waiting) || waiting.length === 0) {
        session.printLine(detail('No corpses to butcher.'));
        return;
      }
      const beasts = session.lastKills.filter(({ type }) => type === 'beast');
      if (beasts.length === 0) {
        session.printLine(detail('Nothing butcherable.'));
        return;
      }
      const { save, drops } = RewardEngine.applyButchery(session.save, beasts);
      session.save = save;
      if (drops.length > 0) {
        session.printLine(
          detail(`🐾 Butchered ${beasts.length} ${beasts.length > 1 ? 'corpses' : 'corpse'}:`),
          ...drops.map(({ itemId, qty }) => detail(`   +${qty}x ${itemId}`)),
        );
      } else {
        session.printLine(detail('🐾 Nothing useful was recovered.'));
      }
      session.internals.recordCollections([], drops);
      session.internals.unlockAchievements();
      session.internals.autoSave();
    },

    /** Arcade play gives XP to the members in the guildhall. */
    arcadeGamingXp(instanceId: string, amount: number): void {
      if (!session.save.roster?.some((slot) => slot.instanceId === instanceId)) {
        session.printLine(detail('Only guildhall (benched) members are free to play the arcade.'));
        return;
      }
      const player = loadMember(instanceId);
      if (player?.deathState !== 'alive') return;
      const xp = Number.isFinite(Number(amount)) ? Math.max(0, Math.floor(Number(amount))) : 0;
      if (xp > 0) {
        session.printLine(
          detail(`✦ ${player.name} gains ${xp} gaming experience at the arcade.`),
          ...trainMember(instanceId, 'gaming', xp),
        );
      }
      session.internals.bumpStoryCounter('arcade_runs');
      session.internals.unlockAchievements();
      if (session.state !== STATES.IN_COMBAT) session.internals.store();
    },
  };
}
