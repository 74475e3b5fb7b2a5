/*
 * Chooses one action at a time for the player's side and translates it into button presses.
 * `nextMove` judges the state afresh on each call, so its action has to be carried out before the
 * next call. A summon comes first, then the field is walked for an attack or a switch, and the
 * turn ends when neither is found.
 */
import { isReadyToAttack } from './rules/attack';
import { type Fighter, fightersOn, highest } from './rules/battle';
import { choosePrey, type RivalAction } from './rules/rival';
import { type DuelSide, type DuelState, POSITION_SIGNS } from './rules/state';
import { canAfford } from './rules/summon';
import { cardOf } from './tables';

/** More than any attack, so that a card that can destroy a shark is played first. */
const PREY_BONUS = 1000;

/** The scripted player summons for a kill where it can, and makes only attacks that it wins. */
export function nextMove({ player, enemy }: Pick<DuelState, 'player' | 'enemy'>): RivalAction {
  const own = fightersOn(player.field, enemy.field);
  const targets = fightersOn(enemy.field, player.field);
  const summon = player.summoned ? undefined : chooseSummon(player, own, targets);
  if (summon) return summon;

  for (const { slot, stats } of own) {
    if (!isReadyToAttack(player.field[slot])) continue;
    const prey = choosePrey(stats, targets);
    if (prey || targets.length === 0) return { type: 'attack', slot, targetSlot: prey?.slot ?? null };
    // Without prey of its own, a shark that some opposing shark would choose as prey turns to
    // defense. The switch spends its action, so the next call passes over it.
    if (targets.some((target) => choosePrey(target.stats, own)?.slot === slot))
      return { type: 'switch', slot };
  }
  return { type: 'end' };
}

function chooseSummon(
  { hand, field }: DuelSide,
  own: readonly Fighter[],
  targets: readonly Fighter[],
): RivalAction | undefined {
  // The index is attached before the filter, because `handIndex` must point into the whole hand
  // and not into the affordable cards.
  const options = hand
    .map(cardOf)
    .map((card, handIndex) => ({ card, handIndex, prey: choosePrey({ ...card, cardId: card.id }, targets) }))
    .filter(({ card }) => canAfford(field, card.evoCost));
  const best = highest(options, ({ card, prey }) => card.attack + (prey ? PREY_BONUS : 0));
  if (!best) return undefined;
  const position = best.prey || targets.length === 0 ? 'attack' : 'defense';
  // Gives up the first sharks of `own`, whatever their strength; a cost of 0 gives an empty list.
  const tributeSlots = own.slice(0, best.card.evoCost).map(({ slot }) => slot);
  return { type: 'summon', handIndex: best.handIndex, position, tributeSlots };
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
      // The order matters: the tribute button comes before the slots, and the confirmation last.
      // Tributes 0 and 2 press "Your slot 1" and "Your slot 3".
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
