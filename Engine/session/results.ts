import { Modifiers } from '../datalayer';
import { AUTO_SAVED, detail } from '../lines';
import { TimeSystem } from '../services/clock';
import { livingMembers } from '../services/members';
import { Currency } from '../services/money';
import { RewardEngine } from '../services/rewards';
import { getSkillLevel } from '../skills';
import { onStoryBossDefeated, onStoryCombatVictory, onStoryWipe } from '../story';
import type { CombatResult, Encounter, Save } from '../types';
import { storeFightResults } from './afterFight';
import { spendAmmo } from './ammunition';
import { type Session, type SessionInternals, STATES } from './context';
import { applyWipe, heroIsDead } from './core';
import { recallHero } from './recruits';
import { resultLines } from './resultLines';

export function resultInternals(session: Session): Pick<SessionInternals, 'applyCombatResult'> {
  return {
    /** Applies the result of a finished fight. The order matters: each stage depends on the earlier ones. */
    applyCombatResult(result, encounter, fallenBefore) {
      const { internals } = session;
      session.lastKills = result.kills;
      session.printLine(...result.logs);
      session.save = TimeSystem.advanceTime(session.save, result.turns, 'combat');
      const somebodyFell = storeFightResults(session.save, result.party, fallenBefore);
      if (heroIsDead(session.save)) {
        internals.recordGameOver(slainBy(encounter));
        return;
      }

      const { save, summary } = RewardEngine.apply(result, encounter, session.save);
      session.save = markVictory(settleStolenCoinAndSouls(save, result), result);
      advanceAfterFight(session, result, encounter);
      internals.checkWalkouts();
      const everybodyFell = result.party.every(({ alive, isPet }) => isPet || !alive);
      const wiped = isBeaten(session.save, somebodyFell && everybodyFell, fallenBefore);
      if (wiped && applyWipe(session, 'The party was wiped out.')) return;
      if (wiped && result.outcome !== 'victory') {
        session.save = onStoryWipe(session.save, Boolean(encounter._storyBoss));
      }
      // A garrison can win without the party.
      recallHero(session);

      session.state = STATES.REWARD;
      session.printLine(...resultLines(session.save, result, encounter, summary));
      internals.recordCollections(result.kills, [...summary.loot, ...(summary.butchery?.drops ?? [])]);
      internals.unlockAchievements();
      spendAmmo(session, result);
      internals.runAutoConsume();
      const { ok, errors } = internals.store();
      session.printLine(detail(ok ? AUTO_SAVED : `✗ Save failed: ${errors.join(', ')}`));
      session.state = STATES.HOME;
      internals.runDeferredActions();
    },
  };
}

/**
 * A wipe: all fighters fell, and nobody who joined during the fight is up. Whoever was only revived meanwhile does not
 * count. When a garrison fights on after the whole party has fallen, only a hardcore run goes on.
 */
function isBeaten(save: Save, fightersFell: boolean, fallenBefore: ReadonlySet<string>): boolean {
  if (save.party.length === 0) return false;
  const standing = livingMembers(save);
  return fightersFell
    ? standing.every(({ inst }) => fallenBefore.has(inst.instanceId))
    : standing.length === 0 && save.mode !== 'hardcore';
}

function slainBy({ enemies }: Encounter): string {
  const names = enemies.map(({ name }) => name).filter(Boolean);
  return names.length > 0 ? `Slain by ${names.join(', ')}.` : 'Slain in battle.';
}

/** Adds what was taken during the fight itself. All soul items are lost if a summoner falls. */
function settleStolenCoinAndSouls(
  save: Save,
  { pickpocketGold, soulShardsGained, party }: CombatResult,
): Save {
  let now = pickpocketGold > 0 ? Currency.add(save, pickpocketGold) : save;
  if (soulShardsGained > 0) now = Modifiers.addToInventory(now, 'soul_shard', soulShardsGained);
  const summonerFell = party.some((unit) => !unit.alive && getSkillLevel(unit, 'summoning') >= 1);
  if (!summonerFell) return now;
  const inventory = now.inventory.filter(({ itemId }) => itemId !== 'soul_shard' && itemId !== 'healthstone');
  return { ...now, inventory };
}

function markVictory(save: Save, { outcome }: CombatResult): Save {
  return outcome === 'victory'
    ? Modifiers.setFlag(save, 'priorEncounterVictory')
    : Modifiers.clearFlag(save, 'priorEncounterVictory');
}

/** Advances the story, the dungeon and the battlefield. */
function advanceAfterFight(session: Session, result: CombatResult, encounter: Encounter): void {
  if (encounter.battlefield) {
    session.internals.settleTileBattle(result, encounter.battlefield);
  } else if (result.outcome === 'victory') {
    const { save, defeated } = onStoryBossDefeated(session.save, result.kills);
    session.save = defeated ? save : onStoryCombatVictory(save);
    // A snared beast, an ambush or a story boss that is met in a dungeon is none of its steps.
    if (!encounter.forced) session.internals.advanceDungeon(encounter);
  }
}
