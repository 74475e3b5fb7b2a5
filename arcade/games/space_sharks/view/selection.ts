import type { Position } from '../rules/state';

/** What the player has picked for the next move. While tributes are chosen, the hand card stays selected. */
export type Selection =
  | { readonly kind: 'none' }
  | { readonly kind: 'hand'; readonly handIndex: number }
  | { readonly kind: 'field'; readonly slot: number }
  | {
      readonly kind: 'tribute';
      readonly handIndex: number;
      readonly position: Position;
      readonly chosen: readonly number[];
    };

export const NOTHING: Selection = { kind: 'none' };

export const handIndexOf = (selection: Selection) => ('handIndex' in selection ? selection.handIndex : null);

export function withHandCard(selection: Selection, handIndex: number): Selection {
  return handIndexOf(selection) === handIndex ? NOTHING : { kind: 'hand', handIndex };
}

export function withOwnShark(selection: Selection, slot: number): Selection {
  if (selection.kind === 'tribute') {
    const { chosen } = selection;
    const others = chosen.filter((one) => one !== slot);
    return { ...selection, chosen: chosen.includes(slot) ? others : [...chosen, slot] };
  }
  return selection.kind === 'field' && selection.slot === slot ? NOTHING : { kind: 'field', slot };
}
