import { isReadyToAttack } from '../rules/attack';
import { effectiveStats } from '../rules/battle';
import type { DuelSide, SharkField, SharkInstance } from '../rules/state';
import { cardOf } from '../tables';
import { describeCard, SharkCardFace } from './SharkCardFace';
import { type DuelFx, fxKey } from './useDuelFx';

export interface SharksFieldRowProps {
  readonly side: DuelSide;
  /** The player's row. */
  readonly own: boolean;
  readonly otherField: SharkField;
  readonly myTurn: boolean;
  readonly tributeMode: boolean;
  readonly tributeSlots: readonly number[];
  /** The player's selection, in both rows. */
  readonly selectedSlot: number | null;
  readonly selectedShark: SharkInstance | null;
  readonly fx: DuelFx;
  onSlotClick(slot: number): void;
}

/** The mark of an occupied slot. */
function markOf(props: SharksFieldRowProps, slot: number) {
  const { own, myTurn, tributeMode, tributeSlots, selectedSlot, selectedShark } = props;
  if (!own) return myTurn && !tributeMode && isReadyToAttack(selectedShark) ? 'target' : undefined;
  if (tributeMode) return tributeSlots.includes(slot) ? 'chosen' : 'candidate';
  return slot === selectedSlot ? 'selected' : undefined;
}

export function SharksFieldRow(props: SharksFieldRowProps) {
  const { side, own, otherField, fx, onSlotClick } = props;
  const who = own ? 'player' : 'enemy';
  return (
    <div className="sharks-field" data-side={who}>
      {side.field.map((shark, slot) => {
        const eff = shark && effectiveStats(shark, side.field, otherField);
        const mark = shark ? markOf(props, slot) : undefined;
        const holds = eff ? `${describeCard(eff)}, in ${shark.position} position` : 'empty';
        return (
          <button
            key={fxKey(who, slot)}
            type="button"
            className="sharks-slot"
            data-press={mark === 'target' ? 'final-here' : undefined}
            aria-label={`${own ? 'Your' : 'Opponent'} slot ${slot + 1}: ${holds}`}
            aria-pressed={own ? mark === 'selected' || mark === 'chosen' : undefined}
            data-mark={mark}
            data-fx={fx[fxKey(who, slot)]}
            onClick={() => onSlotClick(slot)}
          >
            {eff && (
              <span key={shark.uid} className="sharks-placed" data-position={shark.position}>
                <SharkCardFace card={cardOf(shark.cardId)} eff={eff} />
              </span>
            )}
            {shark?.acted && <span className="sharks-acted">✓</span>}
            {mark === 'chosen' && <span className="sharks-cross">✕</span>}
          </button>
        );
      })}
    </div>
  );
}
