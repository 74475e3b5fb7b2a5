import { isReadyToAttack } from './rules/attack';
import { fightersOn } from './rules/battle';
import { choosePrey, type RivalAction, rivalPlan, SMART_WAVE } from './rules/rival';
import { type DuelState, POSITION_SIGNS } from './rules/state';

/** The scripted player summons as a smart rival does, and looks at the field again before every attack. */
export function nextMove({ player, enemy }: Pick<DuelState, 'player' | 'enemy'>): RivalAction {
  const [first] = rivalPlan(player, enemy, SMART_WAVE);
  if (first?.type === 'summon') return first;

  const targets = fightersOn(enemy.field, player.field);
  for (const fighter of fightersOn(player.field, enemy.field)) {
    const { slot } = fighter;
    const shark = player.field[slot];
    const prey = choosePrey(fighter, targets);
    if (shark?.acted || (targets.length > 0 && !prey)) continue;
    return isReadyToAttack(shark)
      ? { type: 'attack', slot, targetSlot: prey?.slot ?? null }
      : { type: 'switch', slot };
  }
  return { type: 'end' };
}

/** The buttons that make a move, each by the start of its accessible name. */
export function buttonsFor(move: RivalAction): string[] {
  const ownSlot = (slot: number) => `Your slot ${slot + 1}`;
  switch (move.type) {
    case 'summon': {
      const { handIndex, position, tributeSlots } = move;
      const [card, sign] = [`Hand card ${handIndex + 1}`, POSITION_SIGNS[position]];
      if (tributeSlots.length === 0) return [card, `Summon ${sign}`];
      const tributes = tributeSlots.map(ownSlot);
      return [card, `Tribute ${tributes.length} → ${sign}`, ...tributes, 'Tribute & Summon'];
    }
    case 'attack': {
      const target = move.targetSlot === null ? 'Direct Attack' : `Opponent slot ${move.targetSlot + 1}`;
      return [ownSlot(move.slot), target];
    }
    case 'switch':
      return [ownSlot(move.slot), 'Switch to'];
    case 'end':
      return ['End Turn'];
  }
}
