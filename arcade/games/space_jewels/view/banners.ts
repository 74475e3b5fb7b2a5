/*
 * Chooses the texts for an event and hands them to Callouts, which finds room for them. Banners
 * sit at fixed heights on the centre line, while points and chain texts appear at the cleared
 * gems. Event kinds without a case here, such as a swap, show no text.
 */
import type { Point } from '../../../frame/maths';
import { ARCADE_PALETTE, WHITE } from '../../../frame/palette';
import type { JewelEvent, JewelPlan } from '../rules/types';
import { vaultName } from '../rules/vaults';
import { COMBO_NAMES, JEWEL_COLORS, SPECIAL_COLORS } from '../tables/looks';
import { JEWEL_SCORES, REFUND_MOVES, VAULT_MOVES } from '../tables/tuning';
import type { Callouts } from './callouts';
import { BOARD_CENTRE, cellCentre } from './layout';

/**
 * From this score on, the points of a single step are shown larger, in white and for longer.
 */
const BIG_SCORE = 800;
const { gold, green } = ARCADE_PALETTE;
const { accent } = JEWEL_COLORS;

const centred = (y: number): Point => ({ x: BOARD_CENTRE, y });

/** The texts that an event puts over the board. */
export function announce(callouts: Callouts, event: JewelEvent): void {
  switch (event.kind) {
    case 'clear':
      announceStep(callouts, event.plan, event.step);
      break;
    case 'refund':
      callouts.pop(centred(174), { text: `+${REFUND_MOVES} MOVE`, color: green, size: 16, ttl: 1.1 });
      break;
    case 'vault':
      // The three lines go in with one call, so they are shifted together and keep their spacing.
      callouts.pop(
        centred(222),
        { text: 'VAULT CLEAR', color: green, size: 24, ttl: 1.7 },
        {
          text: `+${JEWEL_SCORES.vaultClear}  +${VAULT_MOVES} MOVES`,
          color: gold,
          size: 16,
          ttl: 1.7,
          dy: 34,
        },
        { text: vaultName(event.vault), color: accent, size: 18, ttl: 1.9, dy: 60 },
      );
      break;
    case 'finale':
      callouts.pop(centred(226), { text: 'LAST LIGHT', color: accent, size: 22, ttl: 1.6 });
      break;
    case 'shuffle':
      callouts.pop(centred(BOARD_CENTRE), { text: 'NO MOVES — SHUFFLE', color: accent, size: 20, ttl: 1.3 });
      break;
  }
}

function announceStep(callouts: Callouts, { cleared, combo, score }: JewelPlan, step: number): void {
  if (combo) {
    callouts.pop(centred(215), { text: COMBO_NAMES[combo], color: SPECIAL_COLORS.combo, size: 22, ttl: 1.3 });
  }
  // The points go to the first cleared gem and the chain text to the one halfway through the list,
  // index 2 of 5, which tends to keep them apart. With nothing cleared both are undefined and only
  // a combo name is shown.
  const [first, middle] = [cleared[0], cleared[Math.floor(cleared.length / 2)]];
  if (!first || !middle) return;
  if (step > 1) {
    const { x, y } = cellCentre(middle.pos);
    callouts.pop({ x, y: y - 10 }, { text: `CHAIN x${step}`, color: accent, size: 17, ttl: 1 });
  }
  const look = score >= BIG_SCORE ? { color: WHITE, size: 21, ttl: 1.3 } : { color: gold, size: 15, ttl: 1 };
  callouts.pop(cellCentre(first.pos), { text: `+${score}`, ...look });
}
