/*
 * Holds the colours of the figures and the scenery, and the maze themes, which change with each
 * level and repeat after the last.
 */
import { at } from '../../../frame/lists';

export const MUDGIN_COLORS = {
  grub: 0xd8c9a0,
  capStem: 0xcbb9a2,
  mudBody: 0x5c434e,
  mudDark: 0x2d2026,
  mudEye: 0xb8cc50,
  mudEyeWhite: 0xf0eee2,
  tooth: 0xe8e4d0,
  flesh: 0x8a4f6d,
  fleshDim: 0x5e3449,
  queasy: 0x55703c,
  queasyPale: 0xb9c9a9,
  reelFlesh: 0xcfc2c9,
  reelEye: 0x5a4552,
  eyeWhite: 0xf0e8ee,
  eyeDark: 0x2a1a24,
  mouthDark: 0x3a2030,
  pieCrust: 0xa8813c,
  moss: 0x2f4a2a,
  puddle: 0x16241c,
} as const;

export interface MazeTheme {
  readonly bg: number;
  readonly fill: number;
  readonly edge: number;
}

export const MAZE_THEMES: readonly MazeTheme[] = [
  { bg: 0x0d140d, fill: 0x1c2d1c, edge: 0x3c5a36 },
  { bg: 0x0b1214, fill: 0x1b2a30, edge: 0x36606a },
  { bg: 0x120d14, fill: 0x2a1f2e, edge: 0x5c3f63 },
  { bg: 0x140f0b, fill: 0x2e2318, edge: 0x6a5233 },
];

/**
 * Level 5 returns to the first theme. The mazes also repeat after four levels, so a maze meets the
 * same two themes each time.
 */
export function themeFor(level: number): MazeTheme {
  return at(MAZE_THEMES, (Math.max(1, level) - 1) % MAZE_THEMES.length);
}
