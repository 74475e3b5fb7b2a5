/*
 * Words the HUD texts from the run and the records. An item that does not apply, such as the depth
 * in the first lap, is an empty string.
 */
import type { SlideRecords } from './records';
import type { SlideRun } from './rules/state';

export const SEPARATOR = '  ·  ';
export const HINT = 'Hold ▼ / S to belly-slide  ·  ▲ to hop  ·  ▼ in the air to dive';

/**
 * While the gate is shut the gems count towards `need`, afterwards towards all in the sea: with 10
 * gems and a need of 6, "6/6" turns into "6/10 ✓".
 */
export function hudItems({ lives, gemsGot, gateOpen, lvl, score, streak, over }: SlideRun): string[] {
  return [
    '♥'.repeat(Math.max(0, lives)),
    gateOpen ? `Gems ${gemsGot}/${lvl.gems.length} ✓` : `Gems ${gemsGot}/${lvl.need}`,
    `Score ${score}${streak > 1 ? `   ×${streak}` : ''}${over > 0 ? '  »' : ''}`,
  ];
}

export function seaItems({ lvl, lap }: SlideRun): string[] {
  return [lvl.sea.name, lap > 1 ? `Depth ${lap}` : ''];
}

export function recordItems({ bestDepth, bestPerfect }: SlideRecords): string[] {
  return [bestDepth > 1 ? `Best depth ${bestDepth}` : '', bestPerfect > 0 ? `${bestPerfect} perfect` : ''];
}
