/*
 * Casts abilities at home or while a fight is pending, and reports their effects in one printed
 * line. useAbility checks the state, picks the first party member who can pay, takes the mana,
 * then runs the effects in order through applyInField. The effects write to the members or to the
 * save and return short texts for the report. Refusals come before the mana is taken, so a refused
 * cast costs nothing.
 */
import { abilityById, buffById } from '../combat/catalogue';
import { Modifiers } from '../datalayer';
import { detail } from '../lines';
import { RidingSystem } from '../services/escape';
import { changeMember, livingMembers, partyMembers } from '../services/members';
import { getSkillLevel, normSkill } from '../skills';
import type { Ability, CompanionInstance, EffectEntry } from '../types';
import { type Session, STATES } from './context';
import { printRefusal, type Refusal } from './refusal';

/** Abilities used between fights, or at the last moment before one. */
export function fieldAbilityOperations(session: Session) {
  return {
    useAbility(abilityId: string): void {
      printRefusal(session, useAbility(session, abilityId));
    },
  };
}

function useAbility(session: Session, abilityId: string): Refusal {
  const ability = abilityById(abilityId);
  if (!ability) return `Unknown ability: ${abilityId}.`;
  const name = ability.name || ability.id;
  const atHome = session.state === STATES.HOME;
  if (!atHome && session.state !== STATES.COMBAT_PENDING) {
    return 'Abilities can only be used from home or before combat.';
  }
  // At home an ability must be marked for use out of combat; before a fight it must instead have
  // at least one effect with a flee bonus.
  if (atHome && !ability.outOfCombatOnly) return `${name} can only be used in combat.`;
  if (!atHome && !ability.effects.some((effect) => fleeBonusOf(effect) > 0)) {
    return `${name} cannot be used before combat.`;
  }
  const user = partyMembers(session.save).find(({ inst }) => canUse(inst, ability))?.inst;
  if (!user) return `No party member can use ${name} (not learned or insufficient mana).`;

  const { mana = 0 } = ability.resourceCost ?? {};
  // canUse has already compared the cost with this member's mana, so paying does not take it below
  // zero.
  changeMember(user.instanceId, (member) => ({ ...member, currentMp: member.currentMp - mana }));
  // Order matters: a member revived by one effect can be healed by the next.
  const effects = ability.effects.flatMap((effect) => applyInField(session, effect, user.instanceId));
  const news = effects.length > 0 ? `: ${effects.join(', ')}` : '';
  session.printLine(detail(`${user.name} uses ${name}${news}.`));

  if (!atHome && session.pendingFight) {
    // Read after the effects have run, so the chance includes a bonus just gained. A missing or
    // non-numeric flag counts as 0.
    const bonus = Number(session.save.flags?.fleeBonus) || 0;
    const chance = RidingSystem.getFleeChance(session.save, session.pendingFight.enemies, bonus);
    session.printLine(detail(`Flee chance now: ${Math.round(chance * 100)}%`));
  }
  // Nothing here undoes the cast when storing fails; the player is told and the command still
  // counts as done.
  if (!session.internals.store().ok) session.printLine(detail('✗ Save failed.'));
  return null;
}

function fleeBonusOf({ type, buffId }: EffectEntry): number {
  return type === 'buff' || type === 'debuff' ? (buffById(buffId)?.fleeBonus ?? 0) : 0;
}

/** Between fights there is only mana to pay with. */
function canUse({ learnedAbilities, currentMp }: CompanionInstance, { id, resourceCost }: Ability): boolean {
  // A cost in another kind than mana is compared with 0: 5 rage fails, while 30 mana passes with
  // 40 in the pool. An ability without costs is payable.
  const payable = Object.entries(resourceCost ?? {}).every(
    ([kind, cost]) => cost <= (kind === 'mana' ? currentMp : 0),
  );
  return payable && learnedAbilities.includes(id);
}

/** Applies an effect outside combat and reports it. */
function applyInField(session: Session, effect: EffectEntry, userId: string): string[] {
  switch (effect.type) {
    case 'set_track':
      session.save = Modifiers.setFlag(session.save, 'activeTrack', effect.trackType);
      return [`now tracking ${effect.trackType}s`];
    case 'buff':
    case 'debuff': {
      const bonus = fleeBonusOf(effect);
      if (!bonus) return [];
      // Bonuses add up: a second 0.1 on top of 0.1 stores 0.2.
      const before = Number(session.save.flags?.fleeBonus) || 0;
      session.save = Modifiers.setFlag(session.save, 'fleeBonus', before + bonus);
      return [`+${Math.round(bonus * 100)}% flee chance`];
    }
    case 'pick_lock':
      return [grantLockpickingXp(userId)];
    case 'revive':
      return [reviveFirst(session, effect)];
    case 'restore_party_mana':
      return restoreParty(session, 'currentMp', 'maxMp', 'mana', effect.percent);
    case 'restore_party_hp':
      return restoreParty(session, 'currentHp', 'maxHp', 'HP', effect.percent);
    case 'create_healthstone':
      if (session.save.inventory.some(({ itemId }) => itemId === 'healthstone')) {
        return ['already have a Healthstone'];
      }
      session.save = Modifiers.addToInventory(session.save, 'healthstone');
      return ['Healthstone created'];
    // Effect types not listed here do nothing and add no text to the report.
    default:
      return [];
  }
}

function grantLockpickingXp(userId: string): string {
  let text = 'already knows Lockpicking';
  // The text is set inside the callback, so changeMember has to run it before returning.
  changeMember(userId, (member) => {
    if (getSkillLevel(member, 'lockpicking') > 0) return member;
    text = 'learned Lockpicking';
    return { ...member, skills: { ...member.skills, lockpicking: normSkill(1) } };
  });
  return text;
}

function reviveFirst({ save }: Session, { hpPct = 0.5, clearMana }: EffectEntry): string {
  const fallen = partyMembers(save).find(({ inst }) => inst.deathState === 'downed' && !inst.permadead)?.inst;
  if (!fallen) return 'no fallen companions to revive';
  // At least 1 HP, so a small maximum cannot leave a revived member at 0: floor(1 * 0.5) would be
  // 0.
  const currentHp = Math.max(1, Math.floor(fallen.maxHp * hpPct));
  changeMember(fallen.instanceId, (member) => ({
    ...member,
    deathState: 'alive',
    currentHp,
    currentMp: clearMana ? 0 : member.currentMp,
  }));
  return `${fallen.name} revived to ${currentHp} HP`;
}

function restoreParty(
  { save }: Session,
  current: 'currentHp' | 'currentMp',
  max: 'maxHp' | 'maxMp',
  pool: string,
  percent = 0.4,
): string[] {
  return livingMembers(save).flatMap(({ inst }) => {
    // Rounded down, so 10% of 9 gives nothing and the member is skipped, as is one whose pool is
    // full. The cap in the write stops 95 of 100 plus 10 at 100.
    const amount = Math.floor(inst[max] * percent);
    if (amount <= 0 || inst[current] >= inst[max]) return [];
    changeMember(inst.instanceId, (member) => ({
      ...member,
      [current]: Math.min(member[max], member[current] + amount),
    }));
    return [`+${amount} ${pool} to ${inst.name}`];
  });
}
