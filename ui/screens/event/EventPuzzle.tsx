import { useEffect, useRef, useState } from 'react';
import type { EventView } from '../../../Engine/host/api';
import { Bar } from '../../kit/pieces';
import type { EventOverlayProps } from './EventOverlay';
import { useFrames } from './frames';

export interface EventPuzzleProps extends Pick<EventOverlayProps, 'loading' | 'onSubmitAnswer'> {
  readonly puzzle: NonNullable<EventView['puzzle']>;
}

/** The fraction of the time below which the bar turns red. */
const LOW_SHARE = 0.25;
const HEXADECIMAL_FROM = 4;

/** A timed puzzle: the terminal asks for the next element of a sequence. */
export function EventPuzzle({ puzzle, loading, onSubmitAnswer }: EventPuzzleProps) {
  const { prompt, timeLimitSec, difficulty } = puzzle;
  // From this difficulty on, a number may contain letters.
  const decimal = difficulty < HEXADECIMAL_FROM && prompt.every((element) => /^\d+$/.test(element));
  const [answer, setAnswer] = useState('');
  const [remaining, setRemaining] = useState(timeLimitSec);
  const start = useRef(0);
  /** A ref, because the next frame may come before the re-render. */
  const submitted = useRef(false);
  useEffect(() => {
    start.current = performance.now();
  }, []);

  const submit = (given: string | null) => {
    if (submitted.current || loading) return;
    submitted.current = true;
    onSubmitAnswer(given);
  };
  // A timeout during another action is deferred: the clock keeps running until it can be sent.
  useFrames(true, (now) => {
    if (submitted.current) return;
    const left = timeLimitSec - (now - start.current) / 1000;
    setRemaining(left);
    if (left <= 0) submit(null);
  });

  const share = Math.max(0, remaining / timeLimitSec);
  const seconds = Math.max(0, Math.ceil(remaining));
  return (
    <section className="event-test puzzle">
      <h3 className="event-call">COMPLETE THE SEQUENCE</h3>
      <ol className="puzzle-prompt">
        {[...prompt, '?'].map((element, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a sequence may repeat an element
          <li key={place}>{element}</li>
        ))}
      </ol>
      <form
        className="puzzle-answer"
        onSubmit={(event) => {
          event.preventDefault();
          if (answer.trim()) submit(answer);
        }}
      >
        <input
          className="field"
          aria-label="Next element"
          placeholder="next element…"
          // biome-ignore lint/a11y/noAutofocus: the clock is already running
          autoFocus
          spellCheck={false}
          autoComplete="off"
          autoCapitalize="off"
          inputMode={decimal ? 'numeric' : 'text'}
          value={answer}
          disabled={loading}
          onChange={(event) => setAnswer(event.target.value)}
        />
        <button
          type="submit"
          className="btn btn--primary"
          data-press="final"
          disabled={loading || !answer.trim()}
        >
          Enter ⏎
        </button>
      </form>
      <div className="puzzle-time">
        <Bar percent={share * 100} low={share < LOW_SHARE} label={`${seconds} seconds left`} />
        <span>{seconds}s</span>
      </div>
    </section>
  );
}
