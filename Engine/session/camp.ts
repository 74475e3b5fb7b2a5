import { Loader } from '../datalayer';
import { detail } from '../lines';
import { plainStack, takeFromStacks } from '../services/bag';
import { restAtGuildhall, TimeSystem } from '../services/clock';
import { RidingSystem } from '../services/escape';
import { changeMember, livingMembers, loadMember } from '../services/members';
import { grantPartySkillXp, trainMember } from '../services/skillGains';
import { getSkillLevel } from '../skills';
import type { CompanionInstance, ItemTemplate } from '../types';
import {
  bestFiremaking,
  CAMP_RULES,
  type CampPlan,
  campTime,
  daysText,
  fuelAt,
  laterCampTime,
  MAX_TENDS,
  planTo,
  roman,
  skillCap,
  tierOf,
  timeForTier,
  warmthAt,
} from './campfire';
import { type Session, STATES } from './context';
import { printRefusal, type Refusal } from './refusal';

export interface CampView {
  readonly cumTicks: number;
  readonly capTicks: number;
  readonly tier: number;
  readonly tierAt: readonly number[];
  readonly skillAt: readonly number[];
  readonly bestFiremaking: number;
  readonly logsNeeded: number;
  readonly tendTicks: number;
  readonly skillCap: number;
  readonly nextPlan: CampPlan | null;
  readonly maxPlan: CampPlan | null;
  readonly wood: readonly { readonly itemId: string; readonly name: string; readonly qty: number }[];
  readonly performers: readonly {
    readonly instanceId: string;
    readonly name: string;
    readonly performingLevel: number;
  }[];
  readonly ticksPerDay: number;
}

/** Resting between fights. Orders given during a fight are deferred until it ends. */
export function campOperations(session: Session) {
  const afterFight = (key: string, act: () => Refusal) => {
    const run = () => printRefusal(session, act());
    if (session.state === STATES.IN_COMBAT) session.internals.deferUntilAfterEncounter(key, run);
    else run();
  };

  return {
    getCampData: (): CampView => campView(session),

    tendFire(woodItemId: string): void {
      afterFight('tend the campfire', () => tendOnce(session, woodItemId));
    },

    /** Tends the fire until the next warmth tier, or the highest that the party's skill allows. */
    tendFireUntil(woodItemId: string, target = 'next'): void {
      afterFight('stoke the campfire', () => stoke(session, woodItemId, target === 'max'));
    },

    performAtCamp(instanceId: string): void {
      afterFight('perform for the party', () => perform(session, instanceId));
    },
  };
}

function campView({ save }: Session): CampView {
  const time = campTime(save);
  const firemaking = bestFiremaking(save);
  const tier = warmthAt(time, firemaking);
  const cap = skillCap(firemaking);
  const plan = (to: number) => (tier < cap ? planTo(to, time, firemaking) : null);
  return {
    cumTicks: time,
    capTicks: CAMP_RULES.CAP_TICKS,
    tier,
    tierAt: CAMP_RULES.TIER_AT,
    skillAt: CAMP_RULES.SKILL_AT,
    bestFiremaking: firemaking,
    logsNeeded: fuelAt(tier),
    tendTicks: CAMP_RULES.TEND_TICKS,
    skillCap: cap,
    nextPlan: plan(tier + 1),
    maxPlan: plan(cap),
    wood: save.inventory.flatMap(({ itemId, qty, uid }) => {
      const wood = uid === undefined ? loadWood(itemId) : null;
      return wood ? [{ itemId, name: wood.name, qty }] : [];
    }),
    performers: livingMembers(save)
      .map(({ inst }) => ({
        instanceId: inst.instanceId,
        name: inst.name,
        performingLevel: getSkillLevel(inst, 'performing'),
      }))
      .filter(({ performingLevel }) => performingLevel >= 1),
    ticksPerDay: TimeSystem.TICKS_PER_DAY,
  };
}

function loadWood(itemId: string): ItemTemplate | null {
  const item = Loader.load(`templates/items/${itemId}`, 'item').data;
  return item?.tags?.includes('wood') ? item : null;
}

const woodLeft = ({ save }: Session, { id }: ItemTemplate): number =>
  plainStack(save.inventory, id)?.qty ?? 0;

/** The wood and the skill to burn it, or what is missing. */
function makeReady({ save }: Session, woodItemId: string) {
  const wood = loadWood(woodItemId);
  if (!wood) return { refusal: "That won't burn well enough to camp on." };
  if (livingMembers(save).length === 0) return { refusal: 'No one is in any shape to make camp.' };
  const firemaking = bestFiremaking(save);
  return firemaking < 1 ? { refusal: 'No one in the party knows firemaking.' } : { wood, firemaking };
}

interface Tend {
  readonly fuel: number;
  readonly time: number;
  readonly tier: number;
  readonly xp: number;
}

/** Feeds the fire once, for a quarter of a day; null when the wood does not suffice. */
function tend(session: Session, wood: ItemTemplate, firemaking: number): Tend | null {
  const before = campTime(session.save);
  const fuel = fuelAt(warmthAt(before, firemaking));
  const inventory =
    woodLeft(session, wood) >= fuel ? takeFromStacks(session.save.inventory, wood.id, fuel) : null;
  if (!inventory) return null;
  const { TEND_TICKS } = CAMP_RULES;
  session.save = TimeSystem.advanceTime({ ...session.save, inventory }, TEND_TICKS, 'camp');
  const time = laterCampTime(before);
  const tier = warmthAt(time, firemaking);
  session.save = { ...session.save, camp: { cumTicks: time, lastTendTick: session.save.worldTick ?? 0 } };
  for (const { inst } of livingMembers(session.save)) {
    changeMember(inst.instanceId, (member) => {
      const rested = restAtGuildhall(member, TEND_TICKS);
      return tier > 0 ? withCampBuff(rested, 'campfire_warmth_', tier, time) : rested;
    });
  }
  const xp = 20 + 20 * tier;
  session.save = grantPartySkillXp(session.save, 'firemaking', xp);
  return { fuel, time, tier, xp };
}

/** A member has only the latest camp buff of each kind. */
function withCampBuff(
  member: CompanionInstance,
  kind: string,
  tier: number,
  remainingDuration: number,
): CompanionInstance {
  const others = member.activeBuffs.filter(
    (buff) => !(typeof buff === 'string' ? buff : buff.id).startsWith(kind),
  );
  return { ...member, activeBuffs: [...others, { id: `${kind}${tier}`, remainingDuration }] };
}

const fireText = ({ time, tier }: Tend, xp: number): string => {
  const warmth = tier > 0 ? ` — Campfire Warmth ${roman(tier)}` : '';
  return `Camp time: ${daysText(time)} days${warmth}. (+${xp} firemaking xp)`;
};

function tendOnce(session: Session, woodItemId: string): Refusal {
  const { wood, firemaking, refusal } = makeReady(session, woodItemId);
  if (!wood) return refusal;
  const needed = fuelAt(warmthAt(campTime(session.save), firemaking));
  const done = tend(session, wood, firemaking);
  if (!done) return `Need ${needed}x ${wood.name} to keep the fire fed (have ${woodLeft(session, wood)}).`;
  const news = `🔥 The party tends the fire (${done.fuel}x ${wood.name}). ${fireText(done, done.xp)}`;
  session.printLine(detail(news));
  session.internals.autoSave();
  return null;
}

function stoke(session: Session, woodItemId: string, toTheLimit: boolean): Refusal {
  const { wood, firemaking, refusal } = makeReady(session, woodItemId);
  if (!wood) return refusal;
  const tier = warmthAt(campTime(session.save), firemaking);
  const cap = skillCap(firemaking);
  if (tier >= cap) return "The fire is already as hot as the party's firemaking can hold it.";

  const target = toTheLimit ? cap : tier + 1;
  const tends: Tend[] = [];
  while (campTime(session.save) < timeForTier(target) && tends.length < MAX_TENDS) {
    const done = tend(session, wood, firemaking);
    if (!done) break;
    tends.push(done);
  }
  const last = tends.at(-1);
  if (!last) return `Not enough ${wood.name} to get the fire going (have ${woodLeft(session, wood)}).`;

  const total = (part: 'fuel' | 'xp') => tends.reduce((sum, done) => sum + done[part], 0);
  const days = daysText(tends.length * CAMP_RULES.TEND_TICKS);
  const effort = `${tends.length} tends, ${total('fuel')}x ${wood.name}`;
  session.printLine(
    detail(`🔥 The party keeps the fire fed for ${days} days (${effort}). ${fireText(last, total('xp'))}`),
  );
  if (last.tier < target) {
    session.printLine(detail(`The fuel ran out short of Campfire Warmth ${roman(target)}.`));
  }
  session.internals.autoSave();
  return null;
}

function perform(session: Session, instanceId: string): Refusal {
  const inParty = session.save.party.some((slot) => slot.instanceId === instanceId);
  if (!inParty) return 'The performer must be in the party.';
  const performer = loadMember(instanceId);
  if (performer?.deathState !== 'alive') return 'That performer is in no shape for a show.';
  const { name } = performer;
  const tier = tierOf(CAMP_RULES.PERFORM_TIER_AT, getSkillLevel(performer, 'performing'));
  if (tier === 0) return `${name} doesn't know performing.`;

  session.save = TimeSystem.advanceTime(session.save, CAMP_RULES.PERFORM_TICKS, 'perform');
  for (const { inst } of livingMembers(session.save)) {
    changeMember(inst.instanceId, (member) =>
      withCampBuff(member, 'inspired_performance_', tier, CAMP_RULES.PERFORM_DURATION),
    );
  }
  const xp = 60 * RidingSystem.getHighestPartyLevel(session.save);
  const news = trainMember(instanceId, 'performing', xp);
  session.printLine(
    detail(`🎶 ${name} performs for the party — Inspired Performance ${roman(tier)}. (+${xp} performing xp)`),
    ...news,
  );
  session.internals.autoSave();
  return null;
}
