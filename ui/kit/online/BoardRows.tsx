import { useState } from 'react';
import { MISSING } from '../locale';
import { ReportFlag, ReportPlayerDialog } from './ReportPlayerDialog';

export interface BoardRowView {
  readonly rank?: number | undefined;
  readonly player: string;
  readonly isSelf?: boolean | undefined;
  /** The account title that the player wears. */
  readonly wornTitle?: string | null | undefined;
  /** The parts of the second line; empty ones are left out. */
  readonly details: readonly (string | null | undefined)[];
  readonly badges?: readonly string[];
  readonly score: string;
}

export interface BoardRowsProps {
  readonly rows: readonly BoardRowView[];
  /** Shown when there are no rows. */
  readonly empty: string;
  /** Names the board in a report. */
  readonly reportContext: string;
}

/** The rows of an online board, from which any other player can be reported. */
export function BoardRows({ rows, empty, reportContext }: BoardRowsProps) {
  const [reported, setReported] = useState<string | null>(null);
  return (
    <>
      {rows.length === 0 && <p className="empty">{empty}</p>}
      <ul>
        {rows.map((row, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: ranks can be shared, and a player can have several runs
          <BoardRow key={place} row={row} onReport={() => setReported(row.player)} />
        ))}
      </ul>
      {reported !== null && (
        <ReportPlayerDialog targetName={reported} context={reportContext} onClose={() => setReported(null)} />
      )}
    </>
  );
}

function BoardRow({ row, onReport }: { readonly row: BoardRowView; readonly onReport: () => void }) {
  const { rank, player, isSelf, wornTitle, details, badges = [], score } = row;
  const note = details.filter(Boolean).join(' · ');
  return (
    <li className="row board-row" data-own={isSelf || undefined} data-titled={wornTitle ? true : undefined}>
      <span className="board-rank">#{rank ?? MISSING}</span>
      <div className="row-main">
        <div className="row-name">
          {player} {wornTitle && <span className="badge board-title">{wornTitle}</span>}
        </div>
        {note && <div className="row-note">{note}</div>}
        {badges.length > 0 && (
          <div className="chips">
            {badges.map((badge) => (
              <span key={badge} className="chip">
                {badge}
              </span>
            ))}
          </div>
        )}
      </div>
      <b className="board-score">{score}</b>
      <span className="board-flag">
        <ReportFlag isSelf={isSelf} onClick={onReport} />
      </span>
    </li>
  );
}
