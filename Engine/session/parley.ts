import { Loader } from '../datalayer';
import { PartySkills } from '../encounters';
import { block, detail } from '../lines';
import {
  narrate,
  negotiatorScore,
  parleyChance,
  pickNegotiator,
  resolveParley,
  skillsForRegister,
} from '../negotiation';
import { loadMember } from '../services/members';
import { getSkillLevel } from '../skills';
import type { Encounter, Reaction, Register } from '../types';
import { type Session, STATES } from './context';

export interface NegotiationView {
  readonly register: Register;
  readonly skills: readonly string[];
  readonly enemies: readonly { readonly name: string; readonly silhouette: string | null }[];
  readonly members: readonly {
    readonly instanceId: string;
    readonly name: string;
    readonly cha: number;
    readonly streetwise: number;
    readonly etiquette: number;
    readonly chance: number;
  }[];
  readonly suggestedId: string | null;
}

/** A pending negotiation and the choice of negotiator. */
export function parleyOperations(session: Session) {
  /** The pending group; null when there is none. */
  const talks = (): { readonly encounter: Encounter; readonly reaction: Reaction } | null => {
    const encounter = session.state === STATES.NEGOTIATION_PENDING ? session.pendingNegotiation : null;
    return encounter?.reaction ? { encounter, reaction: encounter.reaction } : null;
  };
  const refuse = (reason: string) => session.printLine(detail(reason));

  return {
    getPendingNegotiation(): NegotiationView | null {
      const pending = talks();
      if (!pending) return null;
      const { register, standing } = pending.reaction;
      const insts = PartySkills.getInsts(session.save, Loader);
      return {
        register,
        skills: skillsForRegister(register),
        enemies: pending.encounter.enemies.map(({ name, silhouette = null }) => ({ name, silhouette })),
        members: insts.map((inst) => {
          const score = negotiatorScore(inst, register);
          return {
            instanceId: inst.instanceId,
            name: inst.name || inst.instanceId,
            cha: score.cha,
            streetwise: getSkillLevel(inst, 'streetwise'),
            etiquette: getSkillLevel(inst, 'etiquette'),
            chance: parleyChance(score, standing),
          };
        }),
        suggestedId: pickNegotiator(insts, register, standing)?.inst.instanceId ?? null,
      };
    },

    chooseNegotiator(instanceId: string) {
      const pending = talks();
      if (!pending) return refuse('No negotiation in progress.');
      const speaker = loadMember(instanceId);
      if (speaker?.deathState !== 'alive') return refuse("That member can't step forward.");
      const { encounter, reaction } = pending;
      const { register, standing } = reaction;
      if (resolveParley(parleyChance(negotiatorScore(speaker, register), standing))) {
        session.internals.settlePeacefully(encounter, instanceId, 'parley_success');
        return;
      }
      session.pendingNegotiation = null;
      session.printLine(block(`⚔ ${narrate(register, 'parley_fail')}`));
      session.internals.offerFight(encounter);
    },

    attackFromNegotiation() {
      const pending = talks();
      if (!pending) return refuse('No negotiation in progress.');
      session.pendingNegotiation = null;
      session.printLine(block('⚔ You choose steel over words.'));
      session.internals.offerFight(pending.encounter);
    },
  };
}
