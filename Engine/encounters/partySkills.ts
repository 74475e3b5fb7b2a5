import type { Loader } from '../datalayer';
import { getSkillLevel } from '../skills';
import type { CompanionInstance, Save } from '../types';

/** The fields of a member that encounters read. */
export type Explorer = Pick<CompanionInstance, 'deathState' | 'level' | 'classId' | 'skills'>;

type Insts = readonly Explorer[];

const living = (insts: Insts): Insts => insts.filter((inst) => inst.deathState === 'alive');

/** Skill queries over the party's living members. */
export const PartySkills = {
  /** The members whose records load, the fallen included, in party order. */
  getInsts(save: Save, loader: typeof Loader): CompanionInstance[] {
    return save.party.flatMap(
      ({ instanceId }) => loader.load(`instances/companions/${instanceId}`, 'companionInstance').data ?? [],
    );
  },

  partyHasProfession: (insts: Insts, skillId: string): boolean =>
    PartySkills.partySkillLevel(insts, skillId) >= 1,

  partySkillLevel: (insts: Insts, skillId: string): number =>
    Math.max(0, ...living(insts).map((inst) => getSkillLevel(inst, skillId))),

  partyHasClass: (insts: Insts, classId: string): boolean =>
    living(insts).some((inst) => inst.classId === classId),
};
