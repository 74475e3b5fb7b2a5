import { useCallback, useEffect, useRef, useState } from 'react';
import { MusicDirector } from '../../audio';
import type { ArcadeBoard, ArcadeScores } from '../../Engine/host/api';
import { Panel } from '../../ui/kit/pieces';
import { ActivityHost } from './ActivityHost';
import { ArcadeBoardView } from './ArcadeBoardView';
import { type ArcadeApi, publishedApi } from './api';
import { benchedGamers, type CabinetGamer } from './gamers';
import { Picker } from './Picker';
import { ARCADE_MODULES } from './registry';
import './hub.css';

export interface ArcadePanelProps {
  /** Another tab is showing. An open game is paused. */
  readonly hidden: boolean;
  /** A scene of the story is waiting for the player. */
  readonly scenePaused: boolean;
  readonly playerName?: string | null | undefined;
  readonly saveLabel?: string | null | undefined;
  onGamingXp(instanceId: string, score: number): void;
  readonly onOpenMenu?: (() => void) | undefined;
  readonly api?: ArcadeApi;
}

const BOARD_LIST = { list: true } as const;
type OpenBoard = typeof BOARD_LIST | { readonly id: string } | null;

/** The Arcade tab. It stays mounted for the life of the game screen, so that a run survives a tab switch. */
export function ArcadePanel(props: ArcadePanelProps) {
  const { hidden, scenePaused, playerName = null, saveLabel = null, onGamingXp, onOpenMenu } = props;
  const [api] = useState(() => props.api ?? publishedApi());
  const [openGame, setOpenGame] = useState<string | null>(null);
  const [openBoard, setOpenBoard] = useState<OpenBoard>(null);
  const [scores, setScores] = useState<ArcadeScores>({});
  const [boards, setBoards] = useState<readonly ArcadeBoard[]>([]);
  const [gamers, setGamers] = useState<readonly CabinetGamer[]>([]);
  const [gamerId, setGamerId] = useState('');
  const pickerPlace = useRef(0);

  const refresh = useCallback(() => {
    const said = (call: string) => (error: unknown) => console.error(`[ArcadePanel] ${call} failed:`, error);
    later(() => api.listArcadeScores())
      .then((listed) => setScores(listed ?? {}))
      .catch(said('listArcadeScores'));
    api
      .netBoards?.()
      .then((response) => setBoards(response.ok ? response.boards : []))
      .catch(() => setBoards([]));
    later(() => api.getRosterData())
      .then((roster) => setGamers(benchedGamers(roster)))
      .catch(said('getRosterData'));
  }, [api]);

  // After a game is left, too: only then has it sent the score of a run that was lost.
  // biome-ignore lint/correctness/useExhaustiveDependencies: as above
  useEffect(() => {
    if (!hidden) refresh();
  }, [hidden, openGame, refresh]);

  useEffect(() => MusicDirector.setArcade(hidden ? null : openGame, hidden), [hidden, openGame]);
  useEffect(() => () => MusicDirector.setArcade(null), []);

  const board = openBoard && 'id' in openBoard && boards.find(({ id }) => id === openBoard.id);
  const module = ARCADE_MODULES.find(({ id }) => id === openGame);
  const gamer = gamers.find(({ instanceId }) => instanceId === gamerId) ?? null;

  function view() {
    if (board) {
      return (
        <ArcadeBoardView
          boardId={board.id}
          title={board.title ?? board.id}
          onBack={() => setOpenBoard(null)}
          api={api}
        />
      );
    }
    if (openBoard === BOARD_LIST) {
      return (
        <BoardList boards={boards} onOpen={(id) => setOpenBoard({ id })} onBack={() => setOpenBoard(null)} />
      );
    }
    if (module) {
      return (
        <ActivityHost
          api={api}
          module={module}
          scenePaused={scenePaused}
          hidden={hidden}
          playerName={playerName}
          saveLabel={saveLabel}
          gamerName={gamer?.name ?? null}
          onGamingXp={gamer && ((score) => onGamingXp(gamer.instanceId, score))}
          bestScore={scores[module.id]?.[0]?.score ?? null}
          onScoresChanged={setScores}
          onOpenMenu={onOpenMenu}
          onExit={() => setOpenGame(null)}
        />
      );
    }
    return (
      <Picker
        place={pickerPlace}
        scores={scores}
        boards={boards}
        gamers={gamers}
        gamer={gamer}
        onPickGamer={setGamerId}
        onPlay={setOpenGame}
        onOpenBoard={(id) => setOpenBoard({ id })}
        onOpenBoards={() => {
          const [only, another] = boards;
          setOpenBoard(only && !another ? { id: only.id } : BOARD_LIST);
        }}
      />
    );
  }

  return (
    <div className="arcade" data-domain="arcade" hidden={hidden}>
      {/* While hidden, the game list can unmount; a run or an open board would lose its state. */}
      {(!hidden || module || openBoard) && view()}
    </div>
  );
}

/** Some calls throw before they return a promise; both kinds of failure are handled in one place. */
async function later<T>(call: () => Promise<T>): Promise<T> {
  return call();
}

interface BoardListProps {
  readonly boards: readonly ArcadeBoard[];
  onOpen(boardId: string): void;
  onBack(): void;
}

function BoardList({ boards, onOpen, onBack }: BoardListProps) {
  return (
    <Panel
      domain="arcade"
      title="Leaderboards"
      end={
        <button type="button" className="btn btn--quiet" onClick={onBack}>
          ← Arcade
        </button>
      }
    >
      {boards.map(({ id, title = id }) => (
        <button key={id} type="button" className="row arcade-board-row" onClick={() => onOpen(id)}>
          <span className="row-main row-name">{title}</span>
          <span className="row-end row-note">view →</span>
        </button>
      ))}
    </Panel>
  );
}
