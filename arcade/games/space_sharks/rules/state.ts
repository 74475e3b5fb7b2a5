import type { RandomSource } from '../../../frame/random';

export type Who = 'player' | 'enemy';
export type Position = 'attack' | 'defense';

export interface SharkInstance {
  /** Unique within a duel. */
  readonly uid: number;
  readonly cardId: string;
  position: Position;
  /** It has attacked or switched position this turn. */
  acted: boolean;
  atkMod: number;
  defMod: number;
}

export type SharkField = readonly (SharkInstance | null)[];

export interface DuelSide {
  lp: number;
  hand: string[];
  /** The first card is drawn next. */
  deck: string[];
  field: (SharkInstance | null)[];
  discard: string[];
  /** It has summoned during its current turn. */
  summoned: boolean;
  reshuffles: number;
}

export type DuelEvent =
  | { readonly kind: 'lp'; readonly who: Who; readonly amount: number }
  | { readonly kind: 'heal'; readonly who: Who; readonly amount: number }
  | { readonly kind: 'destroy'; readonly who: Who; readonly slot: number }
  | { readonly kind: 'over'; readonly won: boolean }
  | { readonly kind: 'fatigue'; readonly who: Who }
  | { readonly kind: 'summon'; readonly who: Who; readonly slot: number; readonly evoCost: number }
  | { readonly kind: 'switch'; readonly who: Who; readonly slot: number }
  | { readonly kind: 'attack'; readonly who: Who; readonly slot: number }
  /** `who` is the side that is hit. */
  | { readonly kind: 'direct'; readonly who: Who };

/** Every operation changes this state in place, and reports through `log` and `events`. */
export interface DuelState {
  readonly player: DuelSide;
  readonly enemy: DuelSide;
  turn: Who;
  /** From the player's point of view. */
  over: 'won' | 'lost' | null;
  readonly log: string[];
  readonly events: DuelEvent[];
  nextUid: number;
  readonly rand: RandomSource;
}

const LOG_LINES = 6;

export const SIDE_LABELS: Readonly<Record<Who, string>> = { player: 'You', enemy: 'Opponent' };
export const POSITION_SIGNS: Readonly<Record<Position, string>> = { attack: '⚔', defense: '🛡' };

export const otherSide = (side: Who): Who => (side === 'player' ? 'enemy' : 'player');
export const otherPosition = (position: Position): Position => (position === 'attack' ? 'defense' : 'attack');
export const isTurnOf = ({ over, turn }: DuelState, side: Who) => over === null && turn === side;

/** The occupied slots, in slot order. */
export function sharksOn(field: SharkField): { readonly slot: number; readonly shark: SharkInstance }[] {
  return field.flatMap((shark, slot) => (shark ? [{ slot, shark }] : []));
}

export function newShark(uid: number, cardId: string, position: Position): SharkInstance {
  return { uid, cardId, position, acted: false, atkMod: 0, defMod: 0 };
}

/** A copy for the next operation: it shares nothing that changes, and has no events yet. */
export function copyDuel(state: DuelState): DuelState {
  const { player, enemy, log } = state;
  return { ...state, player: copySide(player), enemy: copySide(enemy), log: [...log], events: [] };
}

function copySide(side: DuelSide): DuelSide {
  const field = side.field.map((shark) => shark && { ...shark });
  return { ...side, field, hand: [...side.hand], deck: [...side.deck], discard: [...side.discard] };
}

export function addLog({ log }: DuelState, line: string): void {
  log.push(line);
  if (log.length > LOG_LINES) log.shift();
}

export function loseLp(state: DuelState, side: Who, amount: number): void {
  if (amount <= 0) return;
  state[side].lp = Math.max(0, state[side].lp - amount);
  state.events.push({ kind: 'lp', who: side, amount });
}

export function gainLp(state: DuelState, side: Who, amount: number): void {
  if (amount <= 0) return;
  state[side].lp += amount;
  state.events.push({ kind: 'heal', who: side, amount });
}

/** Moves a shark from the field to the discard; false when the slot is empty. */
export function discardShark({ field, discard }: DuelSide, slot: number): boolean {
  const shark = field[slot];
  if (!shark) return false;
  discard.push(shark.cardId);
  field[slot] = null;
  return true;
}

export function destroyShark(state: DuelState, side: Who, slot: number): void {
  if (discardShark(state[side], slot)) state.events.push({ kind: 'destroy', who: side, slot });
}

/** When both sides reach 0 LP together, the player has lost. */
export function checkDuelOver(state: DuelState): void {
  if (state.over || (state.player.lp > 0 && state.enemy.lp > 0)) return;
  const won = state.player.lp > 0;
  state.over = won ? 'won' : 'lost';
  state.events.push({ kind: 'over', won });
}
