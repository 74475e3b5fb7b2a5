/*
 * Switches between the index and one opened board, where a null `board` means the index. The state
 * of the index and the run filter are held here, above both pages, so they survive when either is
 * unmounted. Opened save boards use the ladder that was picked on the index.
 */
import { useRef, useState } from 'react';
import { ArcadeBoardView } from '../../../arcade';
import type { RunFlag } from '../../../Engine/types';
import { Unavailable } from '../../kit/online';
import { Panel } from '../../kit/pieces';
import type { LeaderboardsApi } from './api';
import { BoardPage } from './BoardPage';
import type { OpenBoard } from './boards';
import { IndexPage } from './IndexPage';
import { useIndex } from './useIndex';
import './leaderboards.css';

/** The online boards of the game's server. */
export function LeaderboardsPanel() {
  const api = globalThis.gameAPI;
  // The presence of this one call stands for the whole required set; the optional calls are
  // checked where they are made.
  if (api?.netSkillIndex) return <Leaderboards api={api} />;
  return (
    <Panel title="LEADERBOARDS" domain="online">
      <Unavailable feature="Leaderboards" />
    </Panel>
  );
}

export function Leaderboards({ api }: { readonly api: LeaderboardsApi }) {
  const [board, setBoard] = useState<OpenBoard | null>(null);
  const [filter, setFilter] = useState<readonly RunFlag[]>([]);
  const index = useIndex(api, { isSearchPaused: board !== null && board.type !== 'achievements' });
  // Lives outside `IndexPage`, which is unmounted while a board is open, so the value is still
  // there on return.
  const indexScroll = useRef(0);
  const close = () => setBoard(null);

  if (!board) return <IndexPage model={index} place={indexScroll} onOpen={setBoard} />;
  // Arcade boards leave here, which narrows `board` to the `SaveBoard` kinds that `BoardPage` gets
  // below.
  if (board.type === 'arcade')
    return <ArcadeBoardView boardId={board.id} title={board.title} onBack={close} />;
  return (
    <BoardPage
      api={api}
      board={board}
      ladder={index.ladder}
      filter={filter}
      onFilter={setFilter}
      onBack={close}
    />
  );
}
