import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { REST_MS } from '../../kit/device/settling';
import { useCardKeys } from '../../kit/pieces';
import type { EventOverlayProps } from './EventOverlay';
import { useFrames } from './frames';
import { isTrue, type Qte, ringScale, WIDEST } from './rings';

export interface EventQteProps extends Pick<EventOverlayProps, 'loading' | 'onQteOutcome'> {
  readonly qte: Qte;
  /** What the party is trying. */
  readonly verb: string;
}

type Phase = 'waiting' | 'ready' | 'running' | 'between' | 'done';

/** A second tap on "Begin" must not miss the first round. */
const READY_MS = REST_MS + 100;
const BETWEEN_MS = 450;
const REPORT_MS = 500;
const TARGET_RADIUS = 40;

/**
 * A ring closes on its target, once a round; a press as the two meet is a hit. Failing can hurt the whole party, so the
 * first round waits until the player begins.
 */
export function EventQte({ qte, verb, loading, onQteOutcome }: EventQteProps) {
  const [phase, setPhase] = useState<Phase>('waiting');
  const [results, setResults] = useState<readonly boolean[]>([]);
  const start = useRef(0);
  /** Whether a round is open. A ref, because the next press or frame may come before the re-render. */
  const active = useRef(false);
  const ring = useRef<SVGCircleElement>(null);
  const beginButton = useRef<HTMLButtonElement>(null);

  const startRound = useEffectEvent(() => {
    start.current = performance.now();
    active.current = true;
    setPhase('running');
  });
  useEffect(() => {
    if (phase !== 'ready' && phase !== 'between') return undefined;
    const timer = setTimeout(() => startRound(), phase === 'ready' ? READY_MS : BETWEEN_MS);
    return () => clearTimeout(timer);
  }, [phase]);

  const end = (hit: boolean) => {
    if (!active.current) return;
    active.current = false;
    const now = [...results, hit];
    setResults(now);
    if (now.length < qte.rounds) {
      setPhase('between');
      return;
    }
    setPhase('done');
    // Sent even if the card has unmounted meanwhile: the rounds were played.
    setTimeout(() => onQteOutcome(now.filter(Boolean).length), REPORT_MS);
  };
  const scaleAt = (moment: number) => ringScale(moment - start.current, qte);
  /** Uses the event's own timestamp, however late it is delivered: it may even be from before the round. */
  const press = ({ timeStamp }: Pick<Event, 'timeStamp'>) => {
    if (timeStamp >= start.current) end(isTrue(scaleAt(timeStamp), qte));
  };

  useFrames(phase === 'running', (now) => {
    const scale = scaleAt(now);
    if (scale <= 0) end(false);
    else ring.current?.setAttribute('r', String(ringRadius(scale)));
  });
  useCardKeys((event) => {
    if (event.key !== ' ' && event.code !== 'Space') return;
    const isWaiting = phase === 'waiting';
    // Until the test begins, the key presses whatever button has the focus.
    if (isWaiting && event.target instanceof HTMLButtonElement) return;
    event.preventDefault();
    if (event.repeat) return;
    if (isWaiting) beginButton.current?.click();
    else press(event);
  });

  const flash = phase === 'running' ? undefined : results.at(-1);
  return (
    <section className="event-test qte">
      <h3 className="event-call">
        {phase === 'ready' ? 'READY…' : `${verb.toUpperCase()} — press SPACE or click as the ring closes`}
      </h3>
      <div
        className="qte-arena"
        data-flash={flash === undefined ? undefined : flash ? 'hit' : 'miss'}
        onPointerDown={press}
      >
        <svg viewBox="0 0 300 300" role="img" aria-label="A ring closing on its target">
          <circle className="qte-target" cx="150" cy="150" r={TARGET_RADIUS} />
          {phase === 'running' && (
            <circle ref={ring} className="qte-ring" cx="150" cy="150" r={ringRadius(WIDEST)} />
          )}
          {flash !== undefined && (
            <text x="150" y="150">
              {flash ? 'TRUE' : 'SLIP'}
            </text>
          )}
        </svg>
        {phase === 'waiting' && (
          <button
            ref={beginButton}
            type="button"
            className="btn btn--primary"
            data-press="final"
            onClick={() => setPhase('ready')}
          >
            Begin
          </button>
        )}
      </div>
      <p className="qte-pips">
        {Array.from({ length: qte.rounds }, (_, round) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a pip is its round
          <i key={round} data-hit={results[round]} />
        ))}
        need {qte.requiredHits}/{qte.rounds}
      </p>
      {phase === 'done' && loading && <p>…</p>}
    </section>
  );
}

const ringRadius = (scale: number) => Math.max(0.5, TARGET_RADIUS * scale);
