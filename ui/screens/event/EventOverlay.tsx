import type { EventView } from '../../../Engine/host/api';
import { Glyph } from '../../kit/icons';
import { ModalCard, ModalHead } from '../../kit/pieces';
import { EventPuzzle } from './EventPuzzle';
import { EventQte } from './EventQte';
import { EVENT_KINDS, oddsWord } from './words';
import './event.css';

export interface EventOverlayProps {
  readonly event: EventView;
  /** An action is in progress. */
  readonly loading: boolean;
  readonly onAuto: () => void;
  /** Null when the time ran out. */
  readonly onSubmitAnswer: (answer: string | null) => void;
  readonly onQteOutcome: (hits: number) => void;
  readonly onStandBack: () => void;
}

/** A terminal, a trap, a climb or a swim, and what the player does about it. */
export function EventOverlay(props: EventOverlayProps) {
  const { event, loading, onAuto, onSubmitAnswer, onQteOutcome, onStandBack } = props;
  const { kind, nodeId, name, approachText, blocking, canStandBack, puzzle, qte, attempts } = event;
  const { icon, title, verb } = EVENT_KINDS[kind];
  const attempt = `${nodeId}:${attempts}`;
  return (
    <ModalCard label={`${title}: ${name}`} className="event">
      <ModalHead icon={icon} title={name} sub={blocking ? `${title} — BARS THE WAY` : title} />
      {approachText && <p className="modal-body">{approachText}</p>}
      {puzzle && (
        <EventPuzzle key={attempt} puzzle={puzzle} loading={loading} onSubmitAnswer={onSubmitAnswer} />
      )}
      {!puzzle && qte && (
        <EventQte key={attempt} qte={qte} verb={verb} loading={loading} onQteOutcome={onQteOutcome} />
      )}
      <footer className="modal-foot">
        <Odds event={event} />
        <button
          type="button"
          className="btn"
          data-press="final"
          title="Let the dice decide at the shown odds"
          disabled={loading}
          onClick={onAuto}
        >
          <Glyph>🎲</Glyph> Auto-resolve
        </button>
        {canStandBack && (
          <button type="button" className="btn" disabled={loading} onClick={onStandBack}>
            {blocking ? 'Withdraw' : 'Stand back'}
          </button>
        )}
      </footer>
    </ModalCard>
  );
}

/** Who makes the attempt, and the odds without the player's input. */
function Odds({ event: { attempter, partyAvg, autoChance, blocking, attempts } }: { event: EventView }) {
  const percent = Math.round(autoChance * 100);
  const word = oddsWord(autoChance);
  const who = attempter
    ? `${attempter.name} · ${attempter.skillId} ${attempter.skillLevel} · `
    : partyAvg && `party ${partyAvg.skillId} avg ${partyAvg.avgSkill} · `;
  return (
    <p className="event-odds" title={`${percent}% if resolved automatically`}>
      {who ? (
        <>
          {who}
          <b>{word}</b> ({percent}%)
        </>
      ) : (
        <b>
          {word} ({percent}%)
        </b>
      )}
      {blocking && attempts > 0 && <span className="event-attempts"> · attempts: {attempts}</span>}
    </p>
  );
}
