/*
 * Runs a field event from its start to the return home. startFieldEvent builds the pending event,
 * then waits in EVENT_PENDING for one of the player's operations. Rolling the dice, answering and
 * reacting decide success and go through resolveFieldEvent, which pays or punishes and then calls
 * finishFieldEvent; standing back goes straight to the finish. The finish clears the pending
 * event, moves the dungeon on where allowed and sets the state to HOME, unless the run has ended.
 * Whether the party moves on depends on success and on `blocking`.
 */
import { Loader } from '../datalayer';
import { pickOne } from '../draws';
import { PartySkills } from '../encounters';
import {
  EVENT_SKILL,
  EVENT_STAT,
  type EventKind,
  eventAutoChance,
  partyAverages,
  type QteSpec,
  qteSpecFor,
} from '../events';
import { block, detail } from '../lines';
import { checkAnswer, generatePuzzle, puzzleTimeLimitSec } from '../puzzles';
import { Rng } from '../rng';
import { loadMember } from '../services/members';
import { TrapSystem, woundMember } from '../services/traps';
import { getSkillLevel } from '../skills';
import type { Encounter, StatKey } from '../types';
import { type EventSubject, type PendingEvent, type Session, type SessionInternals, STATES } from './context';
import { runEnded } from './core';
import { failEvent, rewardEvent, rulesOf } from './eventOutcomes';

/**
 * What a display needs to show the pending event. It is rebuilt on each request, so it is a
 * snapshot that does not follow later changes.
 */
export interface EventView {
  readonly kind: EventKind;
  readonly nodeId: string;
  readonly name: string;
  readonly approachText: string | null;
  readonly blocking: boolean;
  readonly canStandBack: true;
  /**
   * The opposite of `blocking`: stepping back from a barrier leaves the party in front of it.
   */
  readonly standBackAdvances: boolean;
  readonly autoChance: number;
  readonly attempter: {
    readonly instanceId: string;
    readonly name: string;
    readonly skillId: string;
    readonly skillLevel: number;
    readonly statId: StatKey;
  } | null;
  /**
   * Filled for climbs and swims alone; terminals and traps leave it null.
   */
  readonly partyAvg: {
    readonly skillId: string;
    readonly avgSkill: number;
    readonly statId: StatKey;
    readonly avgStat: number;
  } | null;
  readonly puzzle: {
    readonly prompt: readonly string[];
    readonly timeLimitSec: number;
    readonly difficulty: number;
  } | null;
  readonly qte: QteSpec | null;
  readonly attempts: number;
}

const EVENT_ICON = { terminal: '🖥', disarm: '🪤', climb: '🧗', swim: '🌊' } as const;

const percent = (chance: number): string => `${Math.round(chance * 100)}%`;
const toTenths = (value: number): number => Math.round(value * 10) / 10;

/** Operations for field events: terminals, traps to disarm, climbs and swims. */
export function fieldEventOperations(session: Session) {
  /** The pending event; prints a message and returns null when there is none. */
  const eventInProgress = (): PendingEvent | null => {
    const event = session.state === STATES.EVENT_PENDING ? session.pendingEvent : null;
    if (!event) session.printLine(detail('No event in progress.'));
    return event;
  };

  return {
    // Unlike the operations below, it prints nothing when no event is pending, so a display can
    // ask at any time.
    getPendingEvent(): EventView | null {
      const event = session.state === STATES.EVENT_PENDING ? session.pendingEvent : null;
      return event && viewOf(session, event);
    },

    resolveEventAuto(): void {
      const event = eventInProgress();
      if (!event) return;
      // With a chance of 0.7 a draw of 0.69 succeeds and 0.7 itself fails.
      const success = Rng.random() < event.chance;
      session.printLine(detail(`🎲 ${success ? 'Success' : 'Failure'} (${percent(event.chance)}).`));
      session.internals.resolveFieldEvent(success);
    },

    /** Without an answer the time has run out. */
    submitEventAnswer(answer?: string | null): void {
      const event = eventInProgress();
      if (!event) return;
      // A blocking terminal without an attempter has no puzzle; it is left to the dice or to
      // stepping back.
      if (event.kind !== 'terminal' || !event.puzzle) {
        session.printLine(detail('Nothing here takes an answer.'));
        return;
      }
      const right = checkAnswer(event.puzzle, answer);
      // Null and undefined both read as a timeout. This picks the message; success still rests on
      // what checkAnswer returned.
      const wrong = (answer ?? null) === null ? '✗ TIMEOUT — the cipher rotates.' : '✗ REJECTED.';
      session.printLine(detail(right ? '✓ ACCESS GRANTED.' : wrong));
      session.internals.resolveFieldEvent(right);
    },

    submitEventOutcome(trueMoves: number): void {
      const event = eventInProgress();
      if (!event) return;
      if (!event.qte) {
        session.printLine(detail('Nothing here to react to.'));
        return;
      }
      const { rounds, requiredHits } = event.qte;
      // Brings the input to a whole count from 0 up: 3.9 becomes 3, -2 becomes 0, and NaN or
      // Infinity becomes 0.
      const count = Number.isFinite(trueMoves) ? Math.max(0, Math.trunc(trueMoves)) : 0;
      session.printLine(detail(`${count}/${rounds} true moves (needed ${requiredHits}).`));
      session.internals.resolveFieldEvent(count >= requiredHits);
    },

    standBackEvent(): void {
      const event = eventInProgress();
      if (!event) return;
      const { kind, node, blocking } = event;
      if (blocking) session.printLine(detail(`You step back. ${node.name} still bars the way.`));
      else if (kind === 'disarm') {
        session.printLine(detail(`The party steps around ${node.name}, leaving it armed.`));
      } else session.printLine(detail(node.standBackText || 'The party moves on.'));
      // Calls the finish directly, so stepping back brings no reward, no event damage and no
      // failed try.
      session.internals.finishFieldEvent(!blocking, `Killed by ${node.name}.`);
    },
  };
}

/**
 * The puzzle object itself is not handed out: its prompt and difficulty are copied, and the time
 * limit is worked out from the event's difficulty.
 */
function viewOf(session: Session, event: PendingEvent): EventView {
  const { kind, node, blocking, chance, puzzle, qte, attempterId, difficulty } = event;
  const [skillId, statId] = [EVENT_SKILL[kind], EVENT_STAT[kind]];
  // Loaded afresh, so the skill level shown is the present one, while the chance stays as it was
  // at the start.
  const attempter = attempterId === null ? null : loadMember(attempterId);
  const approachText = event.kind === 'disarm' ? event.node.detectText : event.node.approachText;
  const together = kind === 'climb' || kind === 'swim';
  const average = together ? partyAverages(PartySkills.getInsts(session.save, Loader), kind) : null;
  return {
    kind,
    nodeId: node.id,
    name: node.name,
    approachText: approachText ?? null,
    blocking,
    canStandBack: true,
    standBackAdvances: !blocking,
    autoChance: chance,
    attempter: attempter && {
      instanceId: attempter.instanceId,
      name: attempter.name,
      skillId,
      skillLevel: getSkillLevel(attempter, skillId),
      statId,
    },
    partyAvg: average && {
      skillId,
      avgSkill: toTenths(average.avgSkill),
      statId,
      avgStat: toTenths(average.avgStat),
    },
    puzzle: puzzle && {
      prompt: puzzle.prompt,
      timeLimitSec: puzzleTimeLimitSec(difficulty),
      difficulty: puzzle.difficulty,
    },
    qte,
    attempts: session.failedTries.get(node.id) ?? 0,
  };
}

/**
 * A trap comes in its own field, the other kinds in `node`. Null covers both absent data and an
 * encounter type that is no field event.
 */
function subjectOf({ encounterType, trap, node }: Encounter): EventSubject | null {
  if (encounterType === 'trap') return trap ? { kind: 'disarm', node: trap } : null;
  if (!node) return null;
  if (encounterType === 'terminal') return { kind: 'terminal', node };
  if (encounterType === 'climb_obstacle') return { kind: 'climb', node };
  return encounterType === 'swim_obstacle' ? { kind: 'swim', node } : null;
}

export function fieldEventInternals(
  session: Session,
): Pick<SessionInternals, 'startFieldEvent' | 'resolveFieldEvent' | 'applyEventDamage' | 'finishFieldEvent'> {
  return {
    startFieldEvent(encounter) {
      const { internals } = session;
      const subject = subjectOf(encounter);
      // An event without usable data must not hold up the party, so the dungeon advances past it
      // and nothing becomes pending.
      if (!subject) {
        session.printLine(block(`⚠ An event here failed to load (${encounter.encounterType}).`));
        internals.advanceDungeon();
        session.state = STATES.HOME;
        return;
      }
      const { kind, node } = subject;
      // For a trap these come from its disarm record; without a difficulty there, 1 applies.
      const { difficulty = 1, rounds } = rulesOf(subject);
      const blocking = encounter.blocking ?? false;
      const insts = PartySkills.getInsts(session.save, Loader);
      const terminal = kind === 'terminal';
      // A blocking terminal can be tried without the computing skill, or the party would be stuck.
      const { chance, attempter } = eventAutoChance(kind, difficulty, insts, terminal && blocking);
      // With no attempter an optional terminal is passed by and never becomes pending. A blocking
      // one goes on below even then, with no puzzle.
      if (terminal && !attempter && !blocking) {
        session.printLine(
          block(`${EVENT_ICON.terminal} ${node.name}`),
          detail('No one in the party can work the terminal. Its cursor blinks on, unimpressed.'),
        );
        internals.advanceDungeon();
        internals.autoSave();
        session.state = STATES.HOME;
        return;
      }
      // Odds, puzzle and reaction test are made once here and kept, so asking for the view again
      // does not redraw them.
      session.pendingEvent = {
        ...subject,
        difficulty,
        blocking,
        chance,
        puzzle: terminal && attempter ? generatePuzzle(difficulty) : null,
        qte: terminal ? null : qteSpecFor(difficulty, rounds),
        attempterId: attempter?.instanceId ?? null,
        attempterName: attempter?.name ?? null,
      };
      announce(session, session.pendingEvent);
      session.state = STATES.EVENT_PENDING;
    },

    resolveFieldEvent(success) {
      const event = session.pendingEvent;
      if (!event) return;
      const { node, blocking } = event;
      const cause = `Killed by ${node.name || 'an obstacle'}.`;
      if (success) rewardEvent(session, event);
      else failEvent(session, event);
      // A failure at a barrier is the one case that does not advance; the event ends, but the way
      // stays closed.
      session.internals.finishFieldEvent(success || !blocking, cause);
    },

    applyEventDamage(hazard, attempterId) {
      if (!hazard?.damage) return;
      // Just the living can be hit. All of them are the default target, also for a 'hacker' hazard
      // with no known attempter.
      const living = TrapSystem.livingParty(session.save);
      let targets = living;
      if (hazard.target === 'hacker' && attempterId) {
        targets = living.filter(({ inst }) => inst.instanceId === attempterId);
      } else if (hazard.target === 'random') {
        // pickOne may return nothing; flattening turns that into an empty list and a picked member
        // into a list of one.
        targets = [pickOne(living) ?? []].flat();
      }
      for (const { inst } of targets) {
        session.printLine(...woundMember(session.save, inst.instanceId, hazard.damage));
      }
    },

    finishFieldEvent(advance, cause) {
      const { internals } = session;
      // The order counts. The event and the encounter flags are cleared before the check for an
      // ended run, which returns without advancing or saving here. The state is HOME before the
      // autosave and the deferred actions, so both find the event over.
      session.pendingEvent = null;
      internals.clearEncounterFlags();
      if (runEnded(session, cause)) return;
      if (advance) internals.advanceDungeon();
      internals.runAutoConsume();
      session.state = STATES.HOME;
      internals.autoSave();
      internals.runDeferredActions();
    },
  };
}

function announce(session: Session, event: PendingEvent): void {
  const { kind, node, blocking, chance, attempterId, attempterName } = event;
  if (event.kind === 'disarm') session.printLine(detail('A steady hand could disarm it...'));
  else {
    session.printLine(block(`${EVENT_ICON[kind]} ${node.name}`));
    if (event.node.approachText) session.printLine(detail(event.node.approachText));
  }
  const attempter = attempterId === null ? null : loadMember(attempterId);
  const skillId = EVENT_SKILL[kind];
  const who = attempter
    ? `${attempterName} steps up (${skillId} ${getSkillLevel(attempter, skillId)})`
    : 'The party sizes it up';
  session.printLine(detail(`${who} — odds ${percent(chance)}.`));
  if (blocking) session.printLine(detail('⛔ It bars the way forward.'));
}
