/*
 * Defines the fight's keys, the touch buttons that stand for them, and how they become an intent.
 * The bot presses the same key constants, so its moves use the same bindings as a player's.
 */
import type { ArcadeInput } from '../../frame/input';
import { ARCADE_PALETTE } from '../../frame/palette';
import type { TouchButtonSpec } from '../../frame/touch/touchButtons';
import type { Direction } from './rules/fighter';
import type { FightIntent } from './rules/player';
import { FIGHT_ATTACK_KINDS, type FightAttackKind } from './tables/tuning';

export const FIGHT_KEYS = { left: 'arrowleft', right: 'arrowright', jump: 'space', block: 'q' } as const;
export const FIGHT_ATTACK_KEYS: Readonly<Record<FightAttackKind, string>> = {
  light: 'w',
  medium: 'e',
  heavy: 'r',
};

const { blue, purple, green, gold, red } = ARCADE_PALETTE;

/**
 * The hold flags match readIntent: moving and blocking are read from held keys, while jumps and
 * attacks are read from fresh presses.
 */
export const FIGHT_PAD: readonly TouchButtonSpec[] = [
  { id: 'left', key: FIGHT_KEYS.left, hold: true, glyph: 'left', color: blue },
  { id: 'right', key: FIGHT_KEYS.right, hold: true, glyph: 'right', color: blue },
  { id: 'jump', key: FIGHT_KEYS.jump, hold: false, glyph: 'jump', color: blue },
  { id: 'block', key: FIGHT_KEYS.block, hold: true, label: 'BLK', color: purple },
  { id: 'light', key: FIGHT_ATTACK_KEYS.light, hold: false, label: 'L', color: green },
  { id: 'medium', key: FIGHT_ATTACK_KEYS.medium, hold: false, label: 'M', color: gold },
  { id: 'heavy', key: FIGHT_ATTACK_KEYS.heavy, hold: false, label: 'H', color: red },
];

function directionOf(keys: ReadonlySet<string>): Direction | 0 {
  const right = keys.has(FIGHT_KEYS.right);
  // Equal means neither or both: left and right together cancel out to 0.
  if (right === keys.has(FIGHT_KEYS.left)) return 0;
  return right ? 1 : -1;
}

/** Of several attacks pressed in one frame, the lightest counts. */
export function readIntent({ held }: Pick<ArcadeInput, 'held'>, pressed: ReadonlySet<string>): FightIntent {
  // move lasts as long as the key is held, movePress only for the frame of the press. The choice
  // of attack depends on FIGHT_ATTACK_KINDS being ordered from light to heavy.
  return {
    move: directionOf(held),
    movePress: directionOf(pressed),
    block: held.has(FIGHT_KEYS.block),
    jump: pressed.has(FIGHT_KEYS.jump),
    attack: FIGHT_ATTACK_KINDS.find((kind) => pressed.has(FIGHT_ATTACK_KEYS[kind])) ?? null,
  };
}
