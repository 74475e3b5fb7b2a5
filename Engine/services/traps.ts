import { pickOne } from '../draws';
import { detail } from '../lines';
import { Rng } from '../rng';
import { getSkillLevel } from '../skills';
import type { CompanionInstance, DamageSpec, DungeonTrap, Save } from '../types';
import { DeathHandler } from './death';
import { changeMember, livingMembers, type PartyMember } from './members';
import { trainParty } from './skillGains';

const DEFAULT_XP = 30;
const DEFAULT_DAMAGE_PCT = 0.15;

/** The trigger fields of a trap, or of the event that failed to disarm it. */
export type TrapSpec = Partial<Pick<DungeonTrap, 'name' | 'xp' | 'effect'>>;

export interface Detection {
  readonly byClass: boolean;
  readonly byDungeoneering: boolean;
  readonly detected: boolean;
}

export interface DetectionReport {
  readonly detected: boolean;
  readonly detectedBy: string | null;
  readonly via: 'class' | 'dungeoneering' | null;
  readonly rolls: readonly (Detection & { readonly instanceId: string; readonly name: string })[];
}

/** Detecting and triggering hidden traps. */
export const TrapSystem = {
  DEFAULT_XP,
  DEFAULT_DAMAGE_PCT,

  livingParty: (save: Save): PartyMember[] => livingMembers(save),

  /** Rolls by character level first; only a miss gets a second roll by dungeoneering. */
  memberDetects(inst: CompanionInstance): Detection {
    const byClass = Rng.random() < (inst.level ?? 1) / 100;
    const byDungeoneering = !byClass && Rng.random() < getSkillLevel(inst, 'dungeoneering') / 100;
    return { byClass, byDungeoneering, detected: byClass || byDungeoneering };
  },

  /** Everyone rolls, even after a success; the first to succeed is reported. */
  rollDetection(living: readonly PartyMember[]): DetectionReport {
    const rolls = living.map(({ inst }) => ({
      instanceId: inst.instanceId,
      name: inst.name,
      ...TrapSystem.memberDetects(inst),
    }));
    const first = rolls.find((roll) => roll.detected);
    return {
      detected: first !== undefined,
      detectedBy: first?.name ?? null,
      via: first ? (first.byClass ? 'class' : 'dungeoneering') : null,
      rolls,
    };
  },

  /** A trap gives XP whether it was spotted or triggered. */
  grantEncounterXp(save: Save, trap?: TrapSpec | null): string[] {
    return trainParty(save, 'dungeoneering', () => trap?.xp ?? DEFAULT_XP);
  },

  damageFor(inst: Pick<CompanionInstance, 'maxHp'>, { damage }: { readonly damage?: DamageSpec }): number {
    if (damage?.mode === 'flat') return Math.max(0, Math.floor(damage.amount ?? 0));
    return Math.max(1, Math.floor((inst.maxHp ?? 1) * (damage?.amount ?? DEFAULT_DAMAGE_PCT)));
  },

  /** The trap springs: on everyone alive, or on one of them at random. */
  fire(save: Save, trap?: TrapSpec | null): string[] {
    const { type = 'damage', target, damage } = trap?.effect ?? {};
    if (type !== 'damage') return [];
    const living = livingMembers(save);
    const targets = target === 'random' ? [pickOne(living)].filter((one) => one !== undefined) : living;
    return targets.flatMap(({ inst }) => woundMember(save, inst.instanceId, damage));
  },
};

/** Damages a member, downs it at 0 hit points, and returns the log line. */
export function woundMember(save: Save, instanceId: string, damage?: DamageSpec): string[] {
  const lines: string[] = [];
  changeMember(instanceId, (member) => {
    const hit = TrapSystem.damageFor(member, { damage });
    const currentHp = Math.max(0, (member.currentHp ?? member.maxHp) - hit);
    const hurt = `✗ ${member.name} takes ${hit} damage`;
    lines.push(detail(currentHp > 0 ? `${hurt}. (${currentHp}/${member.maxHp})` : `${hurt} and is downed!`));
    return { ...(currentHp > 0 ? member : DeathHandler.handleDeath(member, save)), currentHp };
  });
  return lines;
}
