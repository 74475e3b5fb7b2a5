/*
 * Plays a fight from line-up to result: each turn the party acts, then the enemies, then the
 * end-of-turn work runs and the outcome is checked. The `Field` holds the current units, so they
 * are looked up by id again whenever an earlier action may have changed them. Use and XP tallies
 * live outside the field in shared module state, which `startCombat` resets and `resultOf` reads,
 * so a result must be built before another fight starts.
 */
import type { CombatResult, CombatUnit, CompanionInstance, TurnOptions } from '../types';
import { advanceCasts, begin, choose, type Play, perform, use } from './act';
import { abilityById } from './catalogue';
import { endTurn, outcomeOf } from './endofturn';
import { Field } from './field';
import { type FightSetting, startCombat } from './start';
import { fightTallies, fightXpContext } from './tallies';

const MAX_TURNS = 30;

/**
 * Runs a whole fight in one call, without orders or initiative: the party acts, then the enemies. The game
 * itself uses `stepTurn`.
 */
export function run(
  encounter: FightSetting,
  members: readonly CompanionInstance[],
  { priorEncounterVictory = false }: TurnOptions = {},
): CombatResult {
  const start = startCombat(encounter, members);
  const field = new Field(start);
  const lines = [...start.allLogs];
  let turn = 0;
  let outcome: CombatResult['outcome'] | null = null;
  // A fight still open after turn 30 leaves the loop with `turn` at 30 and is reported as a
  // timeout.
  while (!outcome && turn < MAX_TURNS) {
    turn += 1;
    lines.push(`\n── T${turn}`);
    const play: Play = { field, lines, context: { turn, priorEncounterVictory } };
    everyone(start.party, partyTurn, play);
    everyone(start.enemies, enemyTurn, play);
    endTurn(field, lines);
    // Checked after `endTurn`, so deaths from ticks count in the same turn.
    outcome = outcomeOf(field, lines);
  }
  if (!outcome) lines.push('\n⚠ TIMEOUT');
  return resultOf(field, outcome ?? 'timeout', turn, lines);
}

function everyone(
  side: readonly CombatUnit[],
  act: (unit: CombatUnit, play: Play) => void,
  play: Play,
): void {
  // The list comes from the start of the fight and supplies just ids and order; health and control
  // state must come from the field.
  for (const { id, isEnemy } of side) {
    const unit = play.field.find(id, isEnemy);
    // Both tests run before each fighter: one that fell earlier in the turn is skipped, and once
    // the fight is decided nobody else acts.
    if (unit?.alive && !play.field.isDecided()) act(unit, play);
  }
}

/** A member whose cast is still pending acts as well. */
function partyTurn(unit: CombatUnit, play: Play): void {
  if (unit.ccState.stunned) {
    play.lines.push(`  ${unit.name} is stunned`);
    return;
  }
  // A true result uses up the turn; otherwise the member goes on to choose an action.
  if (unit.castQueue.length > 0 && advanceCasts(unit, play)) return;
  // Advancing casts may have changed the member, so the choice must not use the copy from before.
  const ready = play.field.find(unit.id, false) ?? unit;
  const choice = choose(ready, play);
  perform(choice, ready, play);
  if (choice && abilityById(choice.abilityId)?.castTime === -1) followUp(ready, play);
}

/** An ability quicker than a turn leaves time for another, as long as that one is quick too. */
function followUp(before: CombatUnit, play: Play): void {
  const unit = play.field.find(before.id, false);
  const choice = unit?.alive ? choose(unit, play) : null;
  const ability = choice && abilityById(choice.abilityId);
  // A missing cast time counts as 0, so 0 and -1 qualify and 1 does not. The function doesn't call
  // itself, which limits a member to one extra action.
  if (unit && ability && (ability.castTime ?? 0) <= 0) use(ability, choice.targetId, unit, play);
}

/** Enemies act once; their casts never complete here. */
function enemyTurn(enemy: CombatUnit, play: Play): void {
  if (enemy.ccState.stunned) return;
  const choice = choose(enemy, play);
  const ability = choice && abilityById(choice.abilityId);
  // Without a unit from `begin`, the ability is not used this turn.
  const unit = ability && begin(ability, choice, enemy, play);
  if (unit) use(ability, choice.targetId, unit, play);
}

function resultOf(
  { party, enemies }: Field,
  outcome: CombatResult['outcome'],
  turns: number,
  logs: readonly string[],
): CombatResult {
  const kills = enemies.filter(({ alive }) => !alive);
  // Units without a value add 0 to the sum.
  const sum = (units: readonly CombatUnit[], worth: (unit: CombatUnit) => number | undefined) =>
    units.reduce((total, unit) => total + (worth(unit) ?? 0), 0);
  return {
    outcome,
    turns,
    logs,
    kills,
    totalXp: sum(kills, ({ xpValue }) => xpValue),
    enemies,
    party,
    pickpocketGold: sum(enemies, ({ pickpocketGold }) => pickpocketGold),
    soulShardsGained: sum(party, ({ isPet, soulShardsGained }) => (isPet ? 0 : soulShardsGained)),
    encounterLevel: fightXpContext().level,
    ...fightTallies(),
  };
}
