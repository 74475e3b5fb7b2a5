import { useEffect, useId, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import type { ReportReason } from '../../../Engine/host/api';
import { ModalCard, ModalHead, useCapturedKeys } from '../pieces';
import { sameAccount } from './account';
import { Note } from './Note';
import { MAX_REPORT_NOTE, REPORT_REASON_OPTIONS, type ReportOutcome, sendReport } from './report';
import { tellElsewhere } from './work';

export interface ReportFlagProps {
  readonly isSelf?: boolean | undefined;
  readonly onClick: () => void;
}

export function ReportFlag({ isSelf, onClick }: ReportFlagProps) {
  if (isSelf) return null;
  return (
    <button
      type="button"
      className="btn btn--quiet btn--icon"
      title="Report this player"
      aria-label="Report this player"
      onClick={(event) => {
        event.stopPropagation();
        onClick();
      }}
    >
      ⚑
    </button>
  );
}

export interface ReportPlayerDialogProps {
  readonly targetName: string;
  /** Names the board on which the player was seen. */
  readonly context: string;
  readonly onClose: () => void;
}

export function ReportPlayerDialog({ targetName, context, onClose }: ReportPlayerDialogProps) {
  const [reason, setReason] = useState<ReportReason>('name');
  const [note, setNote] = useState('');
  const [sending, setSending] = useState(false);
  const [outcome, setOutcome] = useState<ReportOutcome | null>(null);
  const isOpen = useRef(true);
  useEffect(
    () => () => {
      isOpen.current = false;
    },
    [],
  );

  // No key reaches the hotkeys or the board's back button; typing works all the same.
  useCapturedKeys((event) => event.stopPropagation());

  const send = async () => {
    setSending(true);
    const isSameAccount = sameAccount();
    const sent = await sendReport({ targetName, reason, context, note });
    setOutcome(sent);
    if (!isOpen.current && isSameAccount())
      tellElsewhere(`Report of ${targetName}`, { text: sent.message, warning: sent.phase === 'error' });
  };
  const title = (
    <>
      Report <b>{targetName}</b>
    </>
  );
  // In the body, because the frame is a stacking context below the toasts.
  return createPortal(
    <ModalCard label={`Report ${targetName}`} className="report" accent="var(--online)" onClose={onClose}>
      <ModalHead title={title} onClose={onClose} />
      <div className="modal-body">
        {outcome ? (
          <Note warning={outcome.phase === 'error'}>{outcome.message}</Note>
        ) : (
          <ReportForm reason={reason} note={note} onReason={setReason} onNote={setNote} />
        )}
      </div>
      <div className="modal-foot">
        <button type="button" className="btn" onClick={onClose}>
          {outcome ? 'Close' : 'Cancel'}
        </button>
        {!outcome && (
          <button type="button" className="btn btn--primary" disabled={sending} onClick={send}>
            {sending ? 'Sending…' : 'Send Report'}
          </button>
        )}
      </div>
    </ModalCard>,
    document.body,
  );
}

interface ReportFormProps {
  readonly reason: ReportReason;
  readonly note: string;
  readonly onReason: (reason: ReportReason) => void;
  readonly onNote: (note: string) => void;
}

function ReportForm({ reason, note, onReason, onNote }: ReportFormProps) {
  const group = useId();
  return (
    <>
      <div className="report-reasons" role="radiogroup" aria-label="Reason">
        {REPORT_REASON_OPTIONS.map(({ id, label, hint }) => (
          <label key={id} className="row">
            <input type="radio" name={group} checked={id === reason} onChange={() => onReason(id)} />
            <span className="row-main">
              <span className="row-name">{label}</span>
              <span className="row-note">{hint}</span>
            </span>
          </label>
        ))}
      </div>
      <textarea
        className="field"
        aria-label="Note"
        placeholder="Anything else worth knowing (optional)"
        rows={2}
        maxLength={MAX_REPORT_NOTE}
        value={note}
        onChange={({ target }) => onNote(target.value)}
      />
      <p className="row-note">
        A person reads these — nothing is hidden or removed automatically. You need to be signed in, and you
        can report each player once.
      </p>
    </>
  );
}
