import {
  attackTilePower,
  attackTileSpace,
  BATTLEFIELD_DEFS,
  expandPopForEncounter,
  onSpaceBattleResolved,
  prepareSpaceBattle,
  prepareTileAttack,
  type SpaceBattleBrief,
  type SpaceBattleReport,
} from '../battlefields';
import { block } from '../lines';
import { own } from '../own';
import { TimeSystem } from '../services/clock';
import { Currency } from '../services/money';
import type { BattlefieldDef, Save } from '../types';
import { WHILE_FIGHTING } from './battlefieldCommands';
import { type Session, STATES } from './context';
import { printRefusal, type Refusal } from './refusal';

/** Assaults on battlefield tiles: resolved by power, fought manually, or flown. */
export function assaultOperations(session: Session) {
  return {
    bfAttackTile: (bfId: string, fromKey: string, targetKey: string, mode?: string | null): void =>
      printRefusal(session, attackTile(session, { bfId, fromKey, targetKey }, mode)),
    bfAttackSpaceTile: (bfId: string, fromKey: string, targetKey: string, mode?: string | null): void =>
      printRefusal(session, attackSpaceTile(session, { bfId, fromKey, targetKey }, mode)),

    getPendingSpaceBattle: (): SpaceBattleBrief | null => session.pendingSpaceBattle,
    cancelSpaceBattle(): void {
      session.pendingSpaceBattle = null;
    },
    resolveSpaceBattle: (outcome: string, report: SpaceBattleReport = {}): void =>
      printRefusal(session, resolveSpaceBattle(session, outcome, report)),
  };
}

interface Assault {
  readonly bfId: string;
  readonly fromKey: string;
  readonly targetKey: string;
}

function attackTile(session: Session, assault: Assault, mode?: string | null): Refusal {
  const { bfId, fromKey, targetKey } = assault;
  const field = fieldToLead(session, bfId);
  if (typeof field === 'string') return field;
  const plan = prepareTileAttack(session.save, bfId, fromKey, targetKey);
  if (!plan.ok) return plan.error;
  if (mode !== 'power' && plan.manualAllowed) {
    const enemyPop = session.save.battlefields?.[bfId]?.tiles[targetKey]?.enemyPop ?? null;
    session.printLine(block(`⚔ Assault on ${targetKey} — ${field.name}`));
    session.internals.startFight({
      ok: true,
      encounterType: 'battlefield',
      zoneId: field.zoneId,
      battlefield: { bfId, fromKey, tileKey: targetKey },
      enemies: expandPopForEncounter(enemyPop),
      gatheringNodes: [],
    });
    return null;
  }
  const outcome = attackTilePower(session.save, bfId, fromKey, targetKey);
  if (!outcome.ok) return outcome.error;
  const { attackerWins, attEff, defEff, lost, currency, xp } = outcome.result;
  session.save = passTime(outcome.save);
  conclude(
    session,
    `⚔ ${attackerWins ? 'VICTORY' : 'DEFEAT'} — power ${attEff} vs ${defEff}`,
    lost > 0 && `${lost} lost`,
    currency > 0 && `+${Currency.toString(currency)}`,
    xp > 0 && `+${xp} XP each`,
  );
  return null;
}

function attackSpaceTile(session: Session, assault: Assault, mode?: string | null): Refusal {
  const { bfId, fromKey, targetKey } = assault;
  const field = fieldToLead(session, bfId);
  if (typeof field === 'string') return field;
  if (mode === 'manual') {
    const brief = prepareSpaceBattle(session.save, bfId, fromKey, targetKey);
    if (!brief.ok) return brief.error;
    session.pendingSpaceBattle = brief;
    session.printLine(block(`⚔ ${brief.ship.name} engages the hostiles over ${targetKey} — ${field.name}.`));
    return null;
  }
  const outcome = attackTileSpace(session.save, bfId, fromKey, targetKey);
  if (!outcome.ok) return outcome.error;
  const { attackerWins, lost, currency } = outcome.result;
  session.save = passTime(outcome.save);
  conclude(
    session,
    `⚔ ${attackerWins ? 'VICTORY' : 'DEFEAT'} — ${field.name}`,
    lost > 0 && `${lost} crippled`,
    currency > 0 && `+${Currency.toString(currency)}`,
  );
  return null;
}

/** Applies the result of a flown battle. The pending battle is cleared whatever the outcome. */
function resolveSpaceBattle(session: Session, outcome: string, report: SpaceBattleReport): Refusal {
  const brief = session.pendingSpaceBattle;
  if (!brief) return 'No battle in progress.';
  session.pendingSpaceBattle = null;
  const { bfId, fromKey, targetKey } = brief;
  const settled = onSpaceBattleResolved(session.save, bfId, fromKey, targetKey, outcome, report);
  if (!settled.ok) return settled.error;

  const { currency, salvage } = settled.result;
  session.save = passTime(settled.save);
  const won = outcome === 'victory';
  const mark = won ? '⚔ VICTORY' : outcome === 'defeat' ? '☠ SHOT DOWN' : '↩ WITHDREW';
  const money = currency > 0 ? ` — +${Currency.toString(currency)}` : '';
  const goods = Object.entries(salvage).map(([itemId, qty]) => `${qty}× ${itemId}`);
  const brought = goods.length > 0 ? ` — salvage: ${goods.join(', ')}` : '';
  session.printLine(block(`${mark}${money}${brought}`));
  session.internals.bumpStoryCounter('space_battles');
  if (won) session.internals.bumpStoryCounter('space_battles_won');
  session.internals.autoSave();
  return null;
}

/** The battlefield, if the party can lead an assault there now; else the reason why not. */
function fieldToLead({ state, save }: Session, bfId: string): BattlefieldDef | string {
  if (state === STATES.IN_COMBAT) return WHILE_FIGHTING;
  const field = own(BATTLEFIELD_DEFS, bfId);
  return field && field.zoneId === save.currentZone
    ? field
    : 'The party must be at the battlefield to lead an assault.';
}

const passTime = (save: Save): Save =>
  TimeSystem.advanceTime(save, TimeSystem.COSTS.encounter, 'battlefield');

/** Prints the outcome of an assault by power. */
function conclude(session: Session, ...news: readonly (string | false)[]): void {
  session.printLine(block(news.filter(Boolean).join(', ')));
  session.internals.autoSave();
}
