import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { FamilyCard, TitleCard } from './BrandCards';
import { StudioCard } from './StudioCard';
import { useElementSize } from './useElementSize';
import './splash.css';

const BOOT_FADE_IN_MS = 1000;
const BOOT_HOLD_MS = 2200;
const BOOT_FADE_OUT_MS = 800;
const BOOT_EXIT_MS = 800;
/** A key that was pressed to start the game is not meant for the first card. */
const BOOT_ARM_MS = 1000;

const CARDS = [StudioCard, FamilyCard, TitleCard] as const;
const LAST = CARDS.length - 1;
const ADVANCE_KEYS = new Set([' ', 'Spacebar', 'Enter']);

interface BootSplashProps {
  /** The interface is mounted behind the splash. */
  readonly ready: boolean;
  readonly onDone: () => void;
}

/** Plays its cards on a timer and closes once the interface is ready. */
export function BootSplash({ ready, onDone }: BootSplashProps) {
  const [{ card, phase }, show] = useState({ card: 0, phase: 'in' as 'in' | 'out' });
  const [armed, setArmed] = useState(false);
  const [skipped, setSkipped] = useState(false);
  const done = skipped || card > LAST;
  const exiting = done && ready;

  useTimer(!armed, BOOT_ARM_MS, () => setArmed(true));
  useTimer(
    !done && phase === 'in',
    BOOT_FADE_IN_MS + BOOT_HOLD_MS,
    () =>
      // The title stays visible until the whole splash fades out.
      show(card === LAST ? { card: card + 1, phase } : { card, phase: 'out' }),
    card,
  );
  useTimer(!done && phase === 'out', BOOT_FADE_OUT_MS, () => show({ card: card + 1, phase: 'in' }));
  useTimer(exiting, BOOT_EXIT_MS, onDone);

  const advance = () => {
    if (armed && !done) show({ card: card + 1, phase: 'in' });
  };
  const handleEvent = useEffectEvent((press: KeyboardEvent) => {
    const skips = press.key === 'Escape';
    if (!armed || (!skips && !ADVANCE_KEYS.has(press.key))) return;
    press.preventDefault();
    press.stopPropagation();
    if (skips) setSkipped(true);
    else advance();
  });
  useEffect(() => {
    if (done) return;
    const listener = (press: KeyboardEvent) => handleEvent(press);
    window.addEventListener('keydown', listener, true);
    return () => window.removeEventListener('keydown', listener, true);
  }, [done]);

  const splash = useRef<HTMLDivElement>(null);
  const { W, H } = useElementSize(splash);
  const shown = Math.min(card, LAST);
  const Card = CARDS[shown] ?? TitleCard;
  return (
    <div ref={splash} className="splash" data-leaving={exiting || undefined} onPointerDown={advance}>
      {W > 1 && <Card key={shown} W={W} H={H} phase={phase} />}
    </div>
  );
}

/** Calls `act` after the delay while `running` is set; a change of `run` restarts the timer. */
function useTimer(running: boolean, ms: number, act: () => void, run = 0): void {
  const latest = useEffectEvent(act);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new run restarts the timer
  useEffect(() => {
    if (!running) return;
    const timer = setTimeout(() => latest(), ms);
    return () => clearTimeout(timer);
  }, [running, ms, run]);
}
