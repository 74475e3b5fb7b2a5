import type { ArcadeBoard, ArcadeScores } from '../../Engine/host/api';
import { GameIcon, Glyph } from '../../ui/kit/icons';
import { Panel, type PanelProps } from '../../ui/kit/pieces';
import { Bust, racePortrait } from '../../ui/kit/portraits';
import type { ArcadeModule } from '../frame/contract';
import { arcadeThumbnail } from '../thumbnails';
import type { CabinetGamer } from './gamers';
import { ARCADE_MODULES } from './registry';

export interface PickerProps extends Pick<PanelProps, 'place'> {
  readonly scores: ArcadeScores;
  readonly boards: readonly ArcadeBoard[];
  readonly gamers: readonly CabinetGamer[];
  readonly gamer: CabinetGamer | null;
  /** An empty string means nobody. */
  onPickGamer(instanceId: string): void;
  onPlay(gameId: string): void;
  onOpenBoard(boardId: string): void;
  onOpenBoards(): void;
}

/** The cabinet: who plays, and what there is to play. */
export function Picker(props: PickerProps) {
  const { scores, boards, gamers, gamer, place, onPickGamer, onPlay, onOpenBoard, onOpenBoards } = props;
  const leaderboards = boards.length > 0 && (
    <button type="button" className="btn btn--sm" onClick={onOpenBoards}>
      <GameIcon name="trophy" /> Leaderboards
    </button>
  );
  return (
    <Panel title="ARCADE" domain="arcade" end={leaderboards} place={place}>
      <p>
        Pass the time while the party grinds — combat keeps running in the background. Leave the tab any time;
        your game pauses and waits here until you come back.
      </p>
      <Cabinet gamers={gamers} gamer={gamer} onPick={onPickGamer} />
      <div className="arcade-games">
        {ARCADE_MODULES.map((module) => (
          <GameCard
            key={module.id}
            module={module}
            best={scores[module.id]?.[0]}
            boardId={boards.find(({ gameId }) => gameId === module.id)?.id}
            onPlay={onPlay}
            onOpenBoard={onOpenBoard}
          />
        ))}
      </div>
    </Panel>
  );
}

interface CabinetProps {
  readonly gamers: readonly CabinetGamer[];
  readonly gamer: CabinetGamer | null;
  onPick(instanceId: string): void;
}

function Cabinet({ gamers, gamer, onPick }: CabinetProps) {
  const portrait = gamer && racePortrait(gamer.raceId, gamer.raceForm, gamer.accent);
  return (
    <div className="arcade-cabinet">
      {portrait ? (
        <Bust {...portrait} size={168} />
      ) : (
        <span className="arcade-nobody" aria-hidden="true">
          <Glyph>🕹</Glyph>
        </span>
      )}
      <label>
        On the cabinet:
        <select
          className="field"
          value={gamer?.instanceId ?? ''}
          onChange={(event) => onPick(event.target.value)}
        >
          <option value="">No one — just for fun</option>
          {gamers.map(({ instanceId, name, gamingLevel }) => (
            <option key={instanceId} value={instanceId}>
              {`${name} — Gaming ${gamingLevel}`}
            </option>
          ))}
        </select>
        <small>
          {gamers.length === 0
            ? 'No one is free — only benched guildhall members can play.'
            : 'The assigned player earns 1 Gaming XP per point scored.'}
        </small>
      </label>
    </div>
  );
}

interface GameCardProps {
  readonly module: ArcadeModule;
  readonly best: ArcadeScores[string][number] | undefined;
  readonly boardId: string | undefined;
  onPlay(gameId: string): void;
  onOpenBoard(boardId: string): void;
}

function GameCard({ module, best, boardId, onPlay, onOpenBoard }: GameCardProps) {
  const { id, title, description, scoring } = module;
  const thumbnail = arcadeThumbnail(id);
  return (
    <article className="card arcade-game-card">
      <button type="button" className="arcade-shot" title={`Play ${title}`} onClick={() => onPlay(id)}>
        {thumbnail ? <img src={thumbnail} alt="" loading="lazy" /> : <Glyph>🕹</Glyph>}
      </button>
      <div>
        <h3>{title}</h3>
        {scoring === 'high' && <BestLine best={best} />}
      </div>
      <p>{description}</p>
      <div className="arcade-acts">
        <button type="button" className="btn btn--sm" onClick={() => onPlay(id)}>
          Play
        </button>
        {boardId !== undefined && (
          <button
            type="button"
            className="btn btn--sm"
            title={`Global leaderboard for ${title}`}
            onClick={() => onOpenBoard(boardId)}
          >
            <GameIcon name="trophy" /> Board
          </button>
        )}
      </div>
    </article>
  );
}

function BestLine({ best }: Pick<GameCardProps, 'best'>) {
  if (!best) return <div className="arcade-best-line">No scores yet</div>;
  const { player, saveLabel, score } = best;
  return (
    <div className="arcade-best-line">
      {`Best · ${player ?? '???'}${saveLabel ? ` (${saveLabel})` : ''}`} <b>{score}</b>
    </div>
  );
}
