import { detail, header } from '../lines';
import { tag } from '../logtags';
import { DeathHandler } from '../services/death';
import { partyMembers } from '../services/members';
import { Currency } from '../services/money';
import type { CombatResult, Encounter, ItemQty, QuestStep, RewardSummary, Save } from '../types';

/** What the player reads after a fight. */
export function resultLines(
  save: Save,
  { outcome, turns, pickpocketGold, soulShardsGained }: CombatResult,
  encounter: Encounter,
  summary: RewardSummary,
): string[] {
  const { currency, loot, levelUps, skillXp, questProgress, reputation = [], butchery } = summary;
  const lines = [header('Encounter Results')];
  const addLine = (text: string) => void lines.push(detail(text));

  addLine(`Outcome:   ${outcome.toUpperCase()}`);
  addLine(`Turns:     ${turns}`);
  const { xp, xpMult = 1, memberXp = {} } = summary;
  if ((xp !== 0 || xpMult < 1) && Object.keys(memberXp).length > 0) addLine(xpText(summary, encounter));
  lines.push(...levelUps);
  if (currency !== 0) addLine(`Currency:  +${Currency.toString(currency)}`);
  if (pickpocketGold > 0) addLine(`Pickpocket: +${Currency.toString(pickpocketGold)}`);
  if (soulShardsGained > 0) addLine(`Soul Shard: +${soulShardsGained} added to bag`);
  if (loot.length > 0) addLine(`Loot:      ${tagged(loot)}`);
  for (const [skillId, amount] of Object.entries(skillXp)) addLine(`${skillId} skill +${amount} xp`);
  for (const step of questProgress) addLine(questText(step));
  for (const { factionId, amount } of reputation)
    addLine(`Rep: ${amount > 0 ? '+' : ''}${amount} ${factionId}`);
  if (butchery) {
    const { corpses, drops } = butchery;
    const found = drops.length > 0 ? tagged(drops) : 'nothing useful recovered';
    addLine(`🐾 Butchered ${corpses} beast corpse${corpses > 1 ? 's' : ''}: ${found}`);
  }
  if (save.mode !== 'hardcore') for (const text of downedTexts(save)) addLine(text);
  return lines;
}

const tagged = (items: readonly ItemQty[]): string =>
  items.map(({ itemId, qty }) => `${qty}x ${tag('item', itemId)}`).join(', ');

function xpText({ memberXp = {}, xpMult = 1, outgrown }: RewardSummary, { battlefield }: Encounter): string {
  const gains = Object.values(memberXp);
  const least = Math.min(...gains);
  const most = Math.max(...gains);
  const share = battlefield ? 'split across the strike force' : 'large party penalty';
  const reasons = [
    xpMult < 1 && `${Math.round(xpMult * 100)}% — ${share}`,
    outgrown && 'the enemies are outgrown',
  ].filter(Boolean);
  return [
    `XP gained: +${least}${least < most ? ` to +${most}` : ''} (each ${battlefield ? 'combatant' : 'member'})`,
    ...(reasons.length > 0 ? [`(${reasons.join('; ')})`] : []),
  ].join(' ');
}

export function questText(step: QuestStep): string {
  if ('completed' in step) return `✓ Quest complete: ${step.questId}`;
  return `Quest "${step.questId}" — ${step.objectiveId}: ${step.next}/${step.goal}`;
}

function downedTexts(save: Save): string[] {
  return partyMembers(save)
    .filter(({ inst }) => inst.deathState === 'downed' && !inst.permadead)
    .map(
      ({ inst }) => `${inst.name} is downed. Rez cost: ${Currency.toString(DeathHandler.rezPrice(inst))}.`,
    );
}
