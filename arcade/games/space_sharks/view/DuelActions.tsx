/*
 * Shows the moves open to the player for the selected card or shark, and changes nothing in the
 * duel itself. A click either sends a finished move through `onMove` or changes the selection
 * through `onSelect`. An Evo-Shark takes both: the position button opens the tribute choice, and
 * the move goes out when that is confirmed.
 */
import { at } from '../../../frame/lists';
import { canAttack } from '../rules/attack';
import type { RivalAction } from '../rules/rival';
import { type DuelState, otherPosition, POSITION_SIGNS } from '../rules/state';
import { canAfford, canSummon } from '../rules/summon';
import { cardOf } from '../tables';
import { ArcadeButton } from './ArcadeButton';
import type { Selection } from './selection';

/**
 * `Kind` narrows the selection, so a component for one kind can read its fields without a check.
 */
interface ActionsProps<Kind extends Selection['kind'] = Selection['kind']> {
  readonly duel: DuelState;
  readonly selection: Extract<Selection, { kind: Kind }>;
  onSelect(selection: Selection): void;
  onMove(move: RivalAction): void;
}

/** The buttons for whatever the player has selected. */
export function DuelActions({ selection, ...props }: ActionsProps) {
  // Comes before the turn test, since a duel can end while `turn` still says 'enemy'.
  if (props.duel.over) return null;
  if (props.duel.turn === 'enemy') return <p className="sharks-thinking">Opponent is thinking…</p>;
  // Returns early, so End Turn is not offered until the tribute choice is confirmed or cancelled.
  if (selection.kind === 'tribute') return <TributeActions {...props} selection={selection} />;
  return (
    <>
      {selection.kind === 'hand' && <SummonActions {...props} selection={selection} />}
      {selection.kind === 'field' && <SharkActions {...props} selection={selection} />}
      <ArcadeButton primary onClick={() => props.onMove({ type: 'end' })}>
        End Turn
      </ArcadeButton>
    </>
  );
}

function SummonActions({
  duel: { player },
  selection: { handIndex },
  onSelect,
  onMove,
}: ActionsProps<'hand'>) {
  // The index is a place in the current hand. A summon shifts the later cards down, so an old
  // selection may point to another card or past the end.
  const { evoCost } = cardOf(at(player.hand, handIndex));
  if (player.summoned || !canAfford(player.field, evoCost)) return null;
  return (['attack', 'defense'] as const).map((position) => (
    <ArcadeButton
      key={position}
      onClick={() =>
        evoCost > 0
          ? onSelect({ kind: 'tribute', handIndex, position, chosen: [] })
          : onMove({ type: 'summon', handIndex, position, tributeSlots: [] })
      }
    >
      {evoCost > 0 ? `Tribute ${evoCost} →` : 'Summon'} {POSITION_SIGNS[position]}
    </ArcadeButton>
  ));
}

/**
 * `chosen` is only read here. At cost 2, one occupied slot leaves the summon button disabled and a
 * second enables it. Cancel drops the choice and goes back to the card.
 */
function TributeActions({ duel, selection, onSelect, onMove }: ActionsProps<'tribute'>) {
  const { handIndex, position, chosen } = selection;
  const { name, evoCost } = cardOf(at(duel.player.hand, handIndex));
  return (
    <>
      <p className="sharks-tribute-note">
        Choose {evoCost} {evoCost > 1 ? 'sharks' : 'shark'} to tribute for {name} ({chosen.length}/{evoCost})
      </p>
      <ArcadeButton
        primary
        disabled={!canSummon(duel, 'player', handIndex, chosen)}
        onClick={() => onMove({ type: 'summon', handIndex, position, tributeSlots: chosen })}
      >
        Tribute & Summon {POSITION_SIGNS[position]}
      </ArcadeButton>
      <ArcadeButton onClick={() => onSelect({ kind: 'hand', handIndex })}>Cancel</ArcadeButton>
    </>
  );
}

function SharkActions({ duel, selection: { slot }, onMove }: ActionsProps<'field'>) {
  const shark = duel.player.field[slot];
  // After an attack or a switch the shark gets no buttons until `startTurn` clears `acted`.
  if (!shark || shark.acted) return null;
  return (
    <>
      {canAttack(duel, 'player', slot, null) && (
        <ArcadeButton onClick={() => onMove({ type: 'attack', slot, targetSlot: null })}>
          Direct Attack
        </ArcadeButton>
      )}
      <ArcadeButton onClick={() => onMove({ type: 'switch', slot })}>
        Switch to {POSITION_SIGNS[otherPosition(shark.position)]}
      </ArcadeButton>
    </>
  );
}
