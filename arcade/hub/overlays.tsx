import type { ReactNode } from 'react';
import type { PostStatus } from './scoreRoad';

interface StageCardProps {
  readonly title: string;
  /** The card comes up while the player is still tapping, so it takes no press at first. */
  readonly settling?: boolean;
  readonly children: ReactNode;
}

/** The overlays for a game that is not running. */
function StageCard({ title, settling = false, children }: StageCardProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only leaves the focus with the game, which hears Escape and Enter
    <div
      className={settling ? 'arcade-veil settling' : 'arcade-veil'}
      onMouseDown={(event) => event.preventDefault()}
    >
      <div className="arcade-card" role="dialog" aria-label={title}>
        <h3>{title}</h3>
        {children}
      </div>
    </div>
  );
}

export interface PausedCardProps {
  readonly controlsHint: string;
  onResume(): void;
  onExit(): void;
}

export function PausedCard({ controlsHint, onResume, onExit }: PausedCardProps) {
  return (
    <StageCard title="PAUSED">
      <p className="arcade-hint">{controlsHint}</p>
      <div className="arcade-buttons">
        <button type="button" className="btn btn--primary" onClick={onResume}>
          Resume
        </button>
        <button type="button" className="btn" data-press="final" onClick={onExit}>
          Exit
        </button>
      </div>
    </StageCard>
  );
}

/** It closes automatically when the scene ends. */
export function SceneCard() {
  return (
    <StageCard title="PAUSED">
      <p>A scene is playing…</p>
    </StageCard>
  );
}

export interface GameOverCardProps {
  readonly score: number;
  readonly isBest: boolean;
  readonly post: PostStatus | null;
  readonly signInNeeded: boolean;
  onPlayAgain(): void;
  onExit(): void;
}

export function GameOverCard(props: GameOverCardProps) {
  const { score, isBest, post, signInNeeded, onPlayAgain, onExit } = props;
  return (
    <StageCard title="GAME OVER" settling>
      <p className="arcade-score">
        Score: <b>{score}</b>
      </p>
      {isBest && score > 0 && <p className="arcade-new-best">New best!</p>}
      {post ? (
        <PostLine post={post} />
      ) : (
        signInNeeded && <p className="arcade-dim">Sign in under Settings ▸ Account to post scores</p>
      )}
      <div className="arcade-buttons">
        <button type="button" className="btn btn--primary" onClick={onPlayAgain}>
          Play Again
        </button>
        <button type="button" className="btn" onClick={onExit}>
          Back to Arcade
        </button>
      </div>
    </StageCard>
  );
}

function PostLine({ post }: { readonly post: PostStatus }) {
  if (post.state === 'posting') return <p className="arcade-dim">Posting to the leaderboard…</p>;
  if (post.state === 'failed') return <p className="arcade-dim">{post.message}</p>;
  if (post.flagged) return <p className="arcade-held">Held for review — see the leaderboard</p>;
  return <p>Leaderboard · {post.rank === null ? 'posted' : <b>#{post.rank}</b>}</p>;
}
