import {
  type FocusEvent,
  type KeyboardEvent,
  Suspense,
  useCallback,
  useEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import type { ArcadeScores } from '../../Engine/host/api';
import { localStore } from '../../platform/storage';
import { Glyph } from '../../ui/kit/icons';
import { useAccountChanges } from '../../ui/kit/online/account';
import { PanelErrorBoundary } from '../../ui/kit/PanelErrorBoundary';
import type { ArcadeModule } from '../frame/contract';
import { bindArcadeKeys } from '../frame/input';
import type { ArcadeApi } from './api';
import { GameOverCard, PausedCard, SceneCard } from './overlays';
import { NO_TICKET, type PostStatus, sendScore, takeTicket } from './scoreRoad';
import { useFocusFallback } from './useFocusFallback';

export interface ActivityHostProps {
  readonly api: ArcadeApi;
  readonly module: ArcadeModule;
  /** A scene of the story is waiting for the player. */
  readonly scenePaused: boolean;
  /** Another tab is showing. */
  readonly hidden: boolean;
  readonly playerName: string | null;
  readonly saveLabel: string | null;
  /** The member who is playing. */
  readonly gamerName: string | null;
  readonly onGamingXp: ((score: number) => void) | null;
  readonly bestScore: number | null;
  onScoresChanged(scores: ArcadeScores): void;
  onExit(): void;
  /** Opens the game's menu, on screens where the bar replaces the header. */
  readonly onOpenMenu?: (() => void) | undefined;
}

interface GameOver {
  readonly score: number;
  readonly isBest: boolean;
}

/** Hosts one game: its top bar, keyboard input, pausing and score submission. */
export function ActivityHost(props: ActivityHostProps) {
  const { api, module, scenePaused, hidden, gamerName, bestScore, onExit, onOpenMenu } = props;
  const { component: Game } = module;
  const surface = useRef<HTMLDivElement>(null);
  const { input, handlers } = bindArcadeKeys();
  const [run, setRun] = useState(0);
  const [stopped, setStopped] = useState(false);
  const [focused, setFocused] = useState(false);
  const [over, setOver] = useState<GameOver | null>(null);
  const [post, setPost] = useState<PostStatus | null>(null);
  const [ticket, setTicket] = useState(NO_TICKET);
  const services = useMemo(() => ({ record: api, storage: localStore }), [api]);
  useFocusFallback(surface);
  const away = useDocumentHidden();
  const paused = over !== null || stopped || scenePaused || hidden || !focused || away;

  // biome-ignore lint/correctness/useExhaustiveDependencies: every run starts with keyboard focus
  useEffect(() => surface.current?.focus(), [run]);

  useEffect(() => {
    if (hidden) return;
    document.body.classList.add('arcade-running');
    return () => document.body.classList.remove('arcade-running');
  }, [hidden]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every run has a ticket of its own
  useEffect(() => {
    let current = true;
    setTicket(NO_TICKET);
    setPost(null);
    takeTicket(api, module, () => current).then((taken) => {
      if (current) setTicket(taken);
    });
    return () => {
      current = false;
    };
  }, [api, module, run]);

  const accountChanges = useAccountChanges();
  // biome-ignore lint/correctness/useExhaustiveDependencies: whoever signs in next must not see this player's rank
  useEffect(() => setPost(null), [accountChanges]);

  function finish(score: number): void {
    setOver({ score, isBest: bestScore === null || score > bestScore });
    // A token is single-use; the sign-in hint stays for the game-over card.
    setTicket({ ...ticket, token: null });
    const { playerName, saveLabel, onGamingXp, onScoresChanged } = props;
    const finished = { module, score, token: ticket.token, player: gamerName ?? playerName, saveLabel };
    const ofThisRun = latestRun.current;
    void sendScore(api, {
      ...finished,
      onGamingXp,
      onScoresChanged,
      onPost: setPost,
      isShown: () => ofThisRun !== null && latestRun.current === ofThisRun,
    });
  }

  /** Null once the player has left the game. */
  const latestRun = useRef<number | null>(run);
  useEffect(() => {
    latestRun.current = run;
    return () => {
      latestRun.current = null;
    };
  }, [run]);

  const playAgain = () => {
    setOver(null);
    setStopped(false);
    setRun(run + 1);
  };
  const resume = () => {
    setStopped(false);
    surface.current?.focus();
  };
  const requestPause = useCallback(() => setStopped(true), []);

  function onKeyDown(event: KeyboardEvent): void {
    if (event.key === 'Escape') {
      event.preventDefault();
      event.stopPropagation();
      if (!over) setStopped(!stopped);
    } else if (event.key === 'Enter' && over) {
      event.preventDefault();
      // A key that is still held from the game does not begin the next one.
      if (!event.repeat) playAgain();
    } else if (!paused || event.key !== 'Tab') {
      handlers.onKeyDown(event);
    }
  }

  function onBlur({ currentTarget, relatedTarget }: FocusEvent): void {
    if (relatedTarget instanceof Node && currentTarget.contains(relatedTarget)) return;
    setFocused(false);
    input.clear();
  }

  return (
    <section
      className={hidden ? 'arcade-host' : 'arcade-host panel'}
      data-domain="arcade"
      aria-label={module.title}
    >
      <header className="arcade-bar">
        {onOpenMenu && (
          <button
            type="button"
            className="btn btn--quiet btn--icon arcade-menu"
            aria-label="Open menu"
            onClick={() => {
              // Not every browser moves the focus to a tapped button, which would pause the game.
              requestPause();
              onOpenMenu();
            }}
          >
            ☰
          </button>
        )}
        <h2>{module.title}</h2>
        <p className="arcade-hint">{module.controlsHint}</p>
        {gamerName && (
          <span className="arcade-gamer">
            <Glyph>🕹</Glyph> {gamerName}
          </span>
        )}
        <span className="arcade-best">
          Best: <b>{bestScore ?? '—'}</b>
        </span>
        <button type="button" className="btn btn--sm" data-press="final" onClick={onExit}>
          Exit
        </button>
      </header>
      <div className="arcade-stage">
        {/* biome-ignore lint/a11y/noStaticElementInteractions: the whole game surface handles keyboard input */}
        <div
          ref={surface}
          className="arcade-surface"
          tabIndex={-1}
          onFocus={() => setFocused(true)}
          onBlur={onBlur}
          onKeyDown={onKeyDown}
          onKeyUp={handlers.onKeyUp}
        >
          <PanelErrorBoundary key={run} label={module.title}>
            <Suspense fallback={<p className="arcade-wait loading">Loading {module.title}…</p>}>
              <Game
                paused={paused}
                onGameOver={finish}
                onExit={onExit}
                onRequestPause={requestPause}
                bestScore={bestScore}
                input={input}
                services={services}
              />
            </Suspense>
          </PanelErrorBoundary>
        </div>
        {over ? (
          <GameOverCard
            {...over}
            post={post}
            signInNeeded={ticket.signInNeeded}
            onPlayAgain={playAgain}
            onExit={onExit}
          />
        ) : scenePaused ? (
          <SceneCard />
        ) : (
          paused && <PausedCard controlsHint={module.controlsHint} onResume={resume} onExit={onExit} />
        )}
      </div>
    </section>
  );
}

function onVisibility(changed: () => void) {
  document.addEventListener('visibilitychange', changed);
  return () => document.removeEventListener('visibilitychange', changed);
}

function useDocumentHidden(): boolean {
  return useSyncExternalStore(onVisibility, () => document.hidden);
}
