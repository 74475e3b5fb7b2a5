import { useCallback } from 'react';
import type { Ladder } from '../../../Engine/host/api';
import type { RunFlag } from '../../../Engine/types';
import { BoardRows, Note } from '../../kit/online';
import { BackButton, Panel } from '../../kit/pieces';
import type { LeaderboardsApi } from './api';
import { boardTitle, fetchBoard, reportContext, type SaveBoard } from './boards';
import { RUN_MODIFIER_OPTIONS } from './texts';
import { useRequest } from './useRequest';

const ROWS = 50;

interface FilterProps {
  /** In the order in which they were switched on. */
  readonly filter: readonly RunFlag[];
  readonly onFilter: (filter: readonly RunFlag[]) => void;
}

interface BoardPageProps extends FilterProps {
  readonly api: LeaderboardsApi;
  readonly board: SaveBoard;
  readonly ladder: Ladder;
  readonly onBack: () => void;
}

/** One achievement, skill or collection board. */
export function BoardPage({ api, board, ladder, filter, onFilter, onBack }: BoardPageProps) {
  const { response, loading, reload } = useRequest(
    useCallback(
      () => fetchBoard(api, board, { mode: ladder, limit: ROWS, filter }),
      [api, board, ladder, filter],
    ),
  );
  const content = response?.ok ? response : undefined;
  const error = response?.ok === false && <Note warning>{response.message}</Note>;
  return (
    <div className="board-page">
      <Panel
        domain="online"
        title={boardTitle(board, ladder, content?.name)}
        back={<BackButton onClick={onBack}>Leaderboards</BackButton>}
        end={
          <button type="button" className="btn btn--sm board-refresh" disabled={loading} onClick={reload}>
            {loading ? '…' : 'Refresh'}
          </button>
        }
      >
        {board.type === 'skill' && <SkillFilter filter={filter} onFilter={onFilter} />}
        {error}
        {content && (
          <>
            {board.type === 'achievements' && (
              <div className="buttons board-filter">
                <ModifierButtons filter={filter} onFilter={onFilter} />
              </div>
            )}
            {content.lead && <p className="row-note">{content.lead}</p>}
            <BoardRows
              rows={content.rows}
              empty={content.empty}
              reportContext={reportContext(board, ladder)}
            />
            {content.standing && <p className="board-standing">{content.standing}</p>}
            <p className="row-note leaderboard-hint">{content.footnote}</p>
          </>
        )}
      </Panel>
    </div>
  );
}

function SkillFilter({ filter, onFilter }: FilterProps) {
  return (
    <div className="buttons board-filter">
      <span className="row-note">Filter</span>
      <ModifierButtons filter={filter} onFilter={onFilter} />
      {filter.length > 0 && (
        <button type="button" className="btn btn--sm btn--quiet" onClick={() => onFilter([])}>
          clear
        </button>
      )}
    </div>
  );
}

function ModifierButtons({ filter, onFilter }: FilterProps) {
  return RUN_MODIFIER_OPTIONS.map(({ id, label }) => {
    const isOn = filter.includes(id);
    return (
      <button
        key={id}
        type="button"
        className="btn btn--sm"
        aria-pressed={isOn}
        onClick={() => onFilter(isOn ? filter.filter((other) => other !== id) : [...filter, id])}
      >
        {label}
      </button>
    );
  });
}
