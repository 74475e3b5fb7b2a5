import { type FocusEvent, useEffect, useRef, useState } from 'react';
import { arcadeOnTouch } from '../../../arcade/frame/ArcadeSurface';
import { bindArcadeKeys } from '../../../arcade/frame/input';
import type { SpaceBattleBrief } from '../../../Engine/host/api';
import { Briefing } from './Briefing';
import { Flight, type FlightHandle } from './Flight';
import type { ReportListener } from './game';
import './spaceBattle.css';

export interface SpaceBattleOverlayProps {
  readonly battle: SpaceBattleBrief;
  readonly onDone: ReportListener;
  readonly onCancel: () => void;
}

const KEYS_HINT = 'WASD/←→↑↓ fly · Space guns · X secondary · C torpedo · Esc pause · M mute';

/** A battle flown by hand: the briefing, then the flight. It holds the keyboard while it is shown. */
export function SpaceBattleOverlay({ battle, onDone, onCancel }: SpaceBattleOverlayProps) {
  const [phase, setPhase] = useState<'brief' | 'run'>('brief');
  const { input, handlers } = bindArcadeKeys();
  const root = useRef<HTMLDivElement>(null);
  const flight = useRef<FlightHandle>(null);
  const reported = useRef(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the focused button goes with its phase
  useEffect(() => root.current?.focus(), [phase]);

  const report: ReportListener = (...result) => {
    if (reported.current) return;
    reported.current = true;
    onDone(...result);
  };

  function onBlur({ currentTarget, relatedTarget }: FocusEvent): void {
    if (relatedTarget instanceof Node && currentTarget.contains(relatedTarget)) return;
    input.clear();
    flight.current?.leave();
  }

  function onFailure(): void {
    if (!reported.current) setPhase('brief');
  }

  // In the briefing, Space and Enter press the buttons.
  const keys = phase === 'run' ? handlers : undefined;
  return (
    <div
      ref={root}
      className="modal space-battle"
      data-domain="combat"
      data-phase={phase}
      role="dialog"
      aria-modal="true"
      aria-label="Space battle"
      tabIndex={-1}
      onKeyDown={keys?.onKeyDown}
      onKeyUp={keys?.onKeyUp}
      onClick={() => root.current?.focus()}
      onBlur={onBlur}
    >
      <div className="modal-card">
        <header className="modal-head">
          <h2 className="modal-title">
            ⚔ {battle.bfName} — assault on {battle.targetKey}
          </h2>
          {phase === 'run' && !arcadeOnTouch && <p className="row-note">{KEYS_HINT}</p>}
        </header>
        {phase === 'brief' ? (
          <Briefing battle={battle} onLaunch={() => setPhase('run')} onCancel={onCancel} />
        ) : (
          <Flight ref={flight} battle={battle} input={input} onReport={report} onFailure={onFailure} />
        )}
      </div>
    </div>
  );
}
