/*
 * Plays out the encounters that are not fights: gathering, quests, companions, chests, fishing
 * spots and traps. An entry function prints what happens, puts any changes into `session.save` and
 * sets the state back to HOME. Two trap cases leave earlier: one that can be disarmed goes on as a
 * field event, and one that ends the run stops there. `session.save` is replaced at each change,
 * so a step has to read it anew and not hold on to an older copy.
 */
import { Modifiers } from '../datalayer';
import { wholeBetween } from '../draws';
import { AUTO_SAVED, block, detail, entry } from '../lines';
import { tag } from '../logtags';
import { givesQuests, joinsParty, meetsReputation } from '../reputation';
import { partyMembers } from '../services/members';
import { Currency } from '../services/money';
import { grantPartySkillXp, workXp } from '../services/skillGains';
import { TrapSystem } from '../services/traps';
import { getSkillLevel } from '../skills';
import { enqueueScene } from '../story';
import type { CompanionTemplate, Encounter, NodePayload, Quest, QuestRewards } from '../types';
import { type Session, STATES } from './context';
import { runEnded } from './core';
import { listItems, packItems, rollDrops } from './drops';

/** Non-combat encounters. Each is over when its function returns, except a trap that can be disarmed. */

export function gather(session: Session, { gatheringNodes }: Encounter): void {
  const { internals } = session;
  // Entries without a `nodeId` are left out, of the heading as well as of the harvest.
  const nodes = gatheringNodes.filter((node) => 'nodeId' in node);
  session.printLine(block(`🌿 Gathering — ${nodes.map(({ name }) => name).join(', ')}`));
  session.save = Modifiers.codexFire(session.save, 'first_gather');
  for (const node of nodes) gatherNode(session, node);
  internals.completeCollectQuests();
  // Before the auto-save, so that the stored game does not carry the flags of a finished
  // encounter.
  internals.clearEncounterFlags();
  internals.autoSave();
  session.state = STATES.HOME;
}

function gatherNode(session: Session, node: NodePayload): void {
  const { internals } = session;
  const { name, requiredProfession: profession, minSkillLevel, drops, rolls } = node;
  // The party's best skill counts, and meeting the level exactly is enough: a node of level 5
  // opens to a best skill of 5. A node that is too hard gives no drops, no XP and no count towards
  // the story. Without a profession anybody may gather.
  if (profession && minSkillLevel > internals.partyBestSkill(profession)) {
    session.printLine(detail(`${name} is beyond the party's ${profession} skill (needs ${minSkillLevel}).`));
    return;
  }
  // Rolled once; the bag, the collections and the printed line must all use this same result.
  const found = rollDrops(drops, rolls);
  session.save = packItems(session.save, found);
  internals.recordCollections([], found);
  internals.bumpStoryCounter('nodes_gathered');
  const harvest = listItems(found, (itemId) => tag('item', itemId));
  session.printLine(
    detail(found.length > 0 ? `Gathered: ${harvest}` : `The ${name} yields nothing this time.`),
  );
  // The XP does not depend on the find, so a node that yields nothing still teaches.
  if (profession) {
    session.save = grantPartySkillXp(session.save, profession, workXp(node.xp, minSkillLevel));
  }
}

export function takeQuest(session: Session, { quest }: Encounter): void {
  // Undefined both when there is no quest and when nobody objects, which is why the next line
  // tests the quest as well.
  const unwelcomeTo = quest && questBlocker(session, quest);
  if (!quest || unwelcomeTo) {
    const reason = quest
      ? `A quest here needs different standing with ${unwelcomeTo}.`
      : 'A quest was available but failed to load.';
    session.printLine(block(`📜 ${reason}`));
    session.state = STATES.HOME;
    return;
  }
  const { id, name, description = '', objectives, rewards = {}, onOffer } = quest;
  session.printLine(
    block(`📜 Quest: ${name}`),
    entry(description),
    ...objectives.map((objective) => entry(`☐ ${objective.description ?? ''}  [0/${objective.count}]`)),
  );
  session.printLine(...rewardLines(rewards));

  const { quests, worldTick: assignedTick = 0 } = session.save;
  // Progress is kept by objective id and starts at zero: objectives `a` and `b` give `{ a: 0, b: 0
  // }`.
  const open = Object.fromEntries(objectives.map((objective) => [objective.id, 0]));
  const state = { objectives: open, completed: false, assignedTick };
  // Replaces any entry with the same id, so its progress starts over.
  session.save = { ...session.save, quests: { ...quests, [id]: state } };
  // Queued before the game is stored, so the scene is part of the save.
  if (onOffer) session.save = enqueueScene(session.save, onOffer);
  printAndStore(session, '✓ Quest accepted.');
}

/** The faction whose standing keeps the quest from the party. */
function questBlocker(
  { save: { reputation = {} } }: Session,
  { requiresReputation = [], factionId }: Quest,
): string | undefined {
  // The quest's own bounds are checked first, and the first one not met is named. A faction
  // without a recorded standing counts as 0.
  const unmet = requiresReputation.find(
    (bounds) => !meetsReputation(reputation[bounds.factionId] ?? 0, bounds),
  );
  if (unmet) return unmet.factionId;
  // With all bounds met, the faction that gives the quest can still refuse by its general
  // standing.
  return factionId && !givesQuests(reputation[factionId] ?? 0) ? factionId : undefined;
}

/** "Rewards: 50 XP | 1s 20c"; no line for a quest that pays nothing. */
export function rewardLines({ xp, currency, items = [], reputation = [] }: QuestRewards): string[] {
  const standings = reputation.map(({ factionId, amount }) => `+${amount} ${factionId} rep`).join(', ');
  // Parts that are empty drop out, so a quest with only 50 XP reads "Rewards: 50 XP" without a
  // stray bar.
  const rewards = [
    xp ? `${xp} XP` : '',
    currency ? Currency.toString(currency) : '',
    listItems(items),
    standings,
  ].filter(Boolean);
  return rewards.length > 0 ? [entry(`Rewards: ${rewards.join(' | ')}`)] : [];
}

export function meetCompanion(session: Session, { companionRecruit: recruit }: Encounter): void {
  // With nobody to recruit, the encounter still ends and the game is stored.
  if (recruit) greet(session, recruit);
  printAndStore(session);
}

function greet(session: Session, recruit: CompanionTemplate): void {
  const { name, refuseLine, encounterDialogue, joinDialogue = [] } = recruit;
  const unwelcomeTo = companionBlocker(session, recruit);
  // A refusal goes before everything else. A companion with a dialogue only gets a scene queued
  // here; one without it is recruited on the spot.
  if (unwelcomeTo) {
    const refusal = refuseLine
      ? `${name}: "${refuseLine}"`
      : `${name} sizes you up, unimpressed. Earn more standing with ${unwelcomeTo} first.`;
    session.printLine(block(`🤝 ${refusal}`));
  } else if (encounterDialogue) {
    session.printLine(block('🤝 You cross paths with someone...'));
    session.save = enqueueScene(session.save, encounterDialogue, { force: true });
  } else {
    session.printLine(block('🤝 Companion encounter!'), ...joinDialogue.map((line) => entry(`"${line}"`)));
    session.internals.recruitToParty(recruit);
  }
}

function companionBlocker(
  { save: { flags, reputation = {} } }: Session,
  { id, unlockRepFaction, unlockRepRequired, factionId }: CompanionTemplate,
): string | null {
  // Whoever the party hunts has no say in being found.
  if (flags?.[`${id}_fought`]) return null;
  // The companion's own demand comes first: standing 10 against a required 25 names that faction.
  // Without a required number the bar is 0, so only a negative standing blocks.
  if (unlockRepFaction && (reputation[unlockRepFaction] ?? 0) < (unlockRepRequired ?? 0))
    return unlockRepFaction;
  return factionId && !joinsParty(reputation[factionId] ?? 0) ? factionId : null;
}

export function openChest(session: Session): void {
  const { internals } = session;
  // One member with level 1 is enough, and a higher level does not raise the find.
  if (partyMembers(session.save).some(({ inst }) => getSkillLevel(inst, 'lockpicking') >= 1)) {
    const coin = wholeBetween(100, 399);
    session.save = Currency.add(session.save, coin);
    session.printLine(
      block('🔓 Locked Chest — A lockpicker in your party picks the lock!'),
      detail(`Found: +${Currency.toString(coin)}`),
    );
  } else {
    session.printLine(block('🔒 Locked Chest — You cannot open it without Lockpicking.'));
  }
  internals.clearEncounterFlags();
  internals.autoSave();
  session.state = STATES.HOME;
}

export function passFishingSpot(session: Session): void {
  session.printLine(block('🎣 Fishing Spot — (fishing not yet implemented)'));
  session.internals.clearEncounterFlags();
  session.state = STATES.HOME;
}

export function meetTrap(session: Session, encounter: Encounter): void {
  const { internals } = session;
  const { trap } = encounter;
  session.printLine(block('🪤 Trap!'));
  const living = TrapSystem.livingParty(session.save);
  // With nobody alive there is no roll, no XP and no step onwards in the dungeon.
  if (living.length === 0) {
    session.printLine(detail('The mechanism clicks, but no one is left to spring it.'));
    session.state = STATES.HOME;
    return;
  }
  const { detected, detectedBy, via } = TrapSystem.rollDetection(living);
  // Granted before the outcome is looked at, so the party learns from a trap whether it was
  // spotted or not. The lines are kept and printed last.
  const lessons = TrapSystem.grantEncounterXp(session.save, trap);
  const quoted = (text?: string) => (text ? [detail(`"${text}"`)] : []);
  // Both are needed: without trap data even a successful detection takes the other branch, which
  // has fallback words for a nameless trap.
  if (detected && trap) {
    const how = via === 'dungeoneering' ? ' (dungeoneering)' : '';
    session.printLine(
      detail(`🪤 ${detectedBy} spots ${trap.name || 'a hidden trap'}${how}!`),
      ...quoted(trap.detectText),
      ...lessons,
    );
    if (trap.disarm) {
      // Returns with the encounter still open: its flags stay, the dungeon does not advance and
      // the state is not set to HOME here.
      internals.startFieldEvent({ ...encounter, encounterType: 'trap', blocking: false });
      return;
    }
    internals.clearEncounterFlags();
  } else {
    // `fire` runs while the arguments are being gathered, so the trap has already done its work
    // when the first of these lines is printed.
    session.printLine(
      detail(`🪤 ${trap?.name || 'A hidden trap'} springs — no one saw it coming!`),
      ...quoted(trap?.triggerText),
      ...TrapSystem.fire(session.save, trap),
      ...lessons,
    );
    internals.clearEncounterFlags();
    // Checked only after the trap has fired. If the run is over, the steps below must not follow.
    if (runEnded(session, `Killed by ${trap?.name || 'a hidden trap'}.`)) return;
  }
  // Before the auto-save, so the stored game includes the progress.
  internals.advanceDungeon();
  internals.autoSave();
  session.state = STATES.HOME;
}

/**
 * Ends an encounter: stores the game and prints its lines and the auto-save line, with a smaller indent than
 * usual.
 */
function printAndStore(session: Session, ...news: readonly string[]): void {
  session.internals.clearEncounterFlags();
  // A failed store does not hold up the encounter: only the last line differs, and the state still
  // goes to HOME.
  const { ok } = session.internals.store();
  session.printLine(...[...news, ok ? AUTO_SAVED : '✗ Save failed.'].map(entry));
  session.state = STATES.HOME;
}
