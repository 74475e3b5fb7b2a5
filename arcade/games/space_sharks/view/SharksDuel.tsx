import { type ReactNode, useState } from 'react';
import { Bar, barPercent } from '../../../../ui/kit/pieces/Bar';
import { canAttack } from '../rules/attack';
import { type RivalAction, takeAction } from '../rules/rival';
import { type DuelSide, isTurnOf, SIDE_LABELS, type Who } from '../rules/state';
import { cardOf, SHARKS_START_LP } from '../tables';
import { DuelActions } from './DuelActions';
import { describeCard, SharkCardFace } from './SharkCardFace';
import { SharksFieldRow } from './SharksFieldRow';
import { handIndexOf, NOTHING, type Selection, withHandCard, withOwnShark } from './selection';
import { type SharksDuelProps, useDuel } from './useDuel';
import { type DuelFx, fxKey } from './useDuelFx';
import './duel.css';

/** Hand cards and log lines repeat and have no identity, so their place is their key. */
const keyed = (texts: readonly string[]) => [...texts.entries()];

export function SharksDuel(props: SharksDuelProps) {
  const { duel, fx, apply } = useDuel(props);
  const [selection, setSelection] = useState(NOTHING);
  const { player, enemy } = duel;
  const myTurn = isTurnOf(duel, 'player');
  const canAct = myTurn && !props.paused;
  const selectedSlot = selection.kind === 'field' ? selection.slot : null;

  function select(next: Selection): void {
    if (canAct) setSelection(next);
  }

  function makeMove(move: RivalAction): void {
    if (!canAct) return;
    setSelection(NOTHING);
    apply((state) => takeAction(state, 'player', move));
  }

  function clickOwnSlot(slot: number): void {
    if (player.field[slot]) select(withOwnShark(selection, slot));
  }

  function clickRivalSlot(targetSlot: number): void {
    if (selectedSlot === null || !canAttack(duel, 'player', selectedSlot, targetSlot)) return;
    makeMove({ type: 'attack', slot: selectedSlot, targetSlot });
  }

  const rowProps = {
    myTurn,
    tributeMode: selection.kind === 'tribute',
    tributeSlots: selection.kind === 'tribute' ? selection.chosen : [],
    selectedSlot,
    selectedShark: selectedSlot === null ? null : (player.field[selectedSlot] ?? null),
    fx,
  };
  return (
    <div className="sharks-duel" data-turn={duel.turn}>
      <SideRow who="enemy" side={enemy} fx={fx}>
        {keyed(enemy.hand).map(([index]) => (
          <SharkCardFace key={index} small faceDown />
        ))}
      </SideRow>
      <SharksFieldRow
        {...rowProps}
        side={enemy}
        own={false}
        otherField={player.field}
        onSlotClick={clickRivalSlot}
      />
      <div className="sharks-log" role="log">
        {keyed(duel.log).map(([index, line]) => (
          <p key={index}>{line}</p>
        ))}
      </div>
      <div className="sharks-actions" data-press="final">
        <DuelActions duel={duel} selection={selection} onSelect={select} onMove={makeMove} />
      </div>
      <SharksFieldRow {...rowProps} side={player} own otherField={enemy.field} onSlotClick={clickOwnSlot} />
      <SideRow who="player" side={player} fx={fx}>
        {keyed(player.hand).map(([index, id]) => (
          <button
            key={index}
            type="button"
            aria-label={`Hand card ${index + 1}: ${describeCard(cardOf(id))}`}
            aria-pressed={index === handIndexOf(selection)}
            onClick={() => select(withHandCard(selection, index))}
          >
            <SharkCardFace card={cardOf(id)} small />
          </button>
        ))}
      </SideRow>
    </div>
  );
}

interface SideRowProps {
  readonly who: Who;
  readonly side: DuelSide;
  readonly fx: DuelFx;
  /** The hand. */
  readonly children: ReactNode;
}

function SideRow({ who, side, fx, children }: SideRowProps) {
  return (
    <div className="sharks-side" data-side={who}>
      <div className="sharks-lp" data-fx={fx[fxKey(who)]}>
        <span>{SIDE_LABELS[who]}</span>
        <Bar kind="hp" percent={barPercent(side.lp, SHARKS_START_LP)} low={who === 'enemy'} />
        <b>{side.lp} LP</b>
      </div>
      <div className="sharks-hand">{children}</div>
      <span className="sharks-deck">Deck {side.deck.length}</span>
    </div>
  );
}
