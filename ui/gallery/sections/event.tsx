import { useState } from 'react';
import type { EventView } from '../../../Engine/host/api';
import { EventOverlay } from '../../screens/event';
import { ExitConfirmOverlay } from '../../screens/exit';
import { ForkOverlay } from '../../screens/fork';
import { TutorialOverlay } from '../../screens/tutorial';
import { useGalleryGame } from '../game';
import type { GallerySection } from '../section';

const FORK = {
  zoneId: 'works',
  zoneName: 'The Undersprawl',
  choices: ['continue', 'works_flooded'],
  labels: ['Down the dry stairs', ''],
};

function Cards() {
  const { moments, helpPages } = useGalleryGame();
  const [open, setOpen] = useState('terminal');
  const [told, setTold] = useState('');
  const { terminal, disarm, climb, swim } = moments;
  const barred = swim.pendingEvent && { ...swim.pendingEvent, blocking: true, attempts: 2, autoChance: 0.3 };
  const plain = climb.pendingEvent && { ...climb.pendingEvent, qte: null, partyAvg: null };
  const events: Readonly<Record<string, EventView | null>> = {
    terminal: terminal.pendingEvent,
    disarm: disarm.pendingEvent,
    barred,
    plain,
  };
  const event = events[open];
  const [page] = helpPages;
  const close = (what: string) => () => {
    setTold(what);
    setOpen('');
  };
  return (
    <>
      <div className="buttons">
        {[...Object.keys(events), 'fork', 'tutorial', 'exit'].map((name) => (
          <button key={name} type="button" className="btn btn--sm" onClick={() => setOpen(name)}>
            {name}
          </button>
        ))}
        {told}
      </div>
      {event && (
        <EventOverlay
          event={event}
          loading={false}
          onAuto={close('auto')}
          onSubmitAnswer={(answer) => close(`answer ${answer}`)()}
          onQteOutcome={(hits) => close(`${hits} hits`)()}
          onStandBack={close('back')}
        />
      )}
      {open === 'fork' && <ForkOverlay fork={FORK} loading={false} onChoose={(way) => close(way)()} />}
      {open === 'tutorial' && page && (
        <TutorialOverlay page={page} index={1} total={3} onDismiss={close('read')} />
      )}
      {open === 'exit' && (
        <ExitConfirmOverlay loading={false} onConfirm={close('left')} onCancel={close('stayed')} />
      )}
    </>
  );
}

export const section: GallerySection = { title: 'Cards', View: Cards };
