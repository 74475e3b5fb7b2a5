import { achievementDefs, meetsCriteria, pointsOf } from '../achievements';
import { DataStore } from '../datalayer';
import type { StoredText } from '../datalayer/store';
import { ItemsData } from '../itemsdata';
import { addXpToInst } from '../leveltables';
import { block, detail } from '../lines';
import { own } from '../own';
import { changeMember, loadMember } from '../services/members';
import { Currency } from '../services/money';
import { COIN_POUCH } from '../services/rewards';
import { Sockets } from '../sockets';
import type { AchievementDef, CompanionInstance, Save } from '../types';
import type { Session, SessionInternals } from './context';

export function achievementOperations(session: Session) {
  return {
    /** Unlocks the achievements that are met and returns the new ids. */
    sweepAchievements(): string[] {
      if (!session.loadedSave) return [];
      const before = session.save.achievements ?? {};
      session.internals.unlockAchievements();
      const unlocked = Object.keys(session.save.achievements ?? {}).filter(
        (id) => !Object.hasOwn(before, id),
      );
      if (unlocked.length > 0) session.internals.store();
      return unlocked;
    },
  };
}

export function achievementInternals(
  session: Session,
): Pick<SessionInternals, 'unlockAchievements' | 'recordCollections'> {
  return {
    /** Runs after every tap. What one achievement unlocks counts at once for those after it. */
    unlockAchievements() {
      let company: readonly CompanionInstance[] | undefined;
      const instances = () => {
        company ??= loadAllMembers(session.save);
        return company;
      };
      for (let pass = 0; pass <= achievementDefs.length; pass++) {
        let found = false;
        for (const def of achievementDefs) {
          const { save } = session;
          if (own(save.achievements ?? {}, def.id) || !meetsCriteria(def.criteria, { save, instances }))
            continue;
          found = true;
          unlock(session, def);
          // Experience may have raised somebody's level.
          if (def.rewards?.xp) company = undefined;
        }
        if (!found) return;
      }
    },

    recordCollections(kills, items) {
      const { collections } = session.save;
      const slain = { ...collections?.kills };
      const gained = { ...collections?.items };
      const count = (counts: Record<string, number>, id: string, many: number) => {
        counts[id] = (own(counts, id) ?? 0) + many;
      };
      for (const { templateId, id } of kills) {
        const creatureId = templateId || id;
        if (creatureId) count(slain, creatureId, 1);
      }
      for (const { itemId, qty } of items) {
        if (itemId && itemId !== COIN_POUCH) count(gained, itemId, qty || 1);
      }
      session.save = { ...session.save, collections: { kills: slain, items: gained } };
    },
  };
}

/** Parsed members, cached until their record is written. */
const known = new WeakMap<StoredText, CompanionInstance>();

function loadAllMembers({ party, roster = [] }: Save): CompanionInstance[] {
  return [...party, ...roster].flatMap(({ instanceId }) => {
    const stored = DataStore.stored(`instances/companions/${instanceId}`);
    const member = (stored && known.get(stored)) ?? loadMember(instanceId);
    if (stored && member) known.set(stored, member);
    return member ?? [];
  });
}

function unlock(session: Session, def: AchievementDef): void {
  const { id, name, description, rewards } = def;
  const unlockedAt = new Date().toISOString();
  session.save = { ...session.save, achievements: { ...session.save.achievements, [id]: { unlockedAt } } };
  const points = pointsOf(def);
  session.printLine(
    block(`🏆 Achievement Unlocked: ${name}${points === 0 ? '' : `  (${points} pts)`}`),
    detail(`"${description}"`),
  );
  const printReward = (reward: string) => session.printLine(detail(`✦ Reward: +${reward}`));

  const { xp, currency, items = [], title } = rewards ?? {};
  if (xp) {
    for (const { instanceId } of session.save.party) {
      changeMember(instanceId, (member) => {
        const { inst, levelUpLines } = addXpToInst(member, xp);
        session.printLine(...levelUpLines.map(detail));
        return inst;
      });
    }
    printReward(`${xp} XP (each member)`);
  }
  if (currency) {
    session.save = Currency.add(session.save, currency);
    printReward(Currency.toString(currency));
  }
  for (const { itemId, qty } of items) {
    session.save = Sockets.grantItem(session.save, itemId, qty);
    printReward(`${qty}x ${ItemsData.resolve(itemId)?.name ?? itemId}`);
  }
  if (title) session.printLine(detail(`✦ Title earned: "${title}" — set it on the Leaderboards tab.`));
}
