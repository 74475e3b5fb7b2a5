import { type ReactNode, Suspense, useState } from 'react';
import type { SaveSlotInfo } from '../../Engine/host/api';
import type { Memorial, NewGameOptions } from '../../Engine/types';
import { useCloser } from '../../ui/kit/device';
import { lazyPart } from '../../ui/kit/lazyPart';
import { BackButton } from '../../ui/kit/pieces';
import { isNameTaken, replacedByNewGame, saveSlotLabel } from '../../ui/kit/saveSlots';
import type { KeyBindings } from '../keys/bindings';
import { TitleScene } from '../title/TitleScene';
import { type UpdateAction, UpdateBanner, type UpdateUx } from '../updates/UpdateBanner';
import { MemorialCard } from './MemorialCard';
import { NewGame } from './NewGame';
import { SaveSlotRow } from './SaveSlotRow';
import './menu.css';

const MenuSettings = lazyPart(async () => (await import('../settings/MenuSettings')).default);

const VIEWS = {
  newgame: 'New Game',
  load: 'Load Game',
  memorials: 'Memorials',
  settings: 'Settings',
} as const;

type View = 'root' | keyof typeof VIEWS;

export interface MainMenuProps {
  /** Newest first. */
  readonly saveSlots: readonly SaveSlotInfo[];
  /** Newest first. */
  readonly memorials: readonly Memorial[];
  /** An action is in progress. */
  readonly loading: boolean;
  readonly initialView?: View;
  readonly onNewGame: (options: Required<NewGameOptions>) => void;
  readonly onLoadSlot: (slotId: string) => void;
  readonly onDeleteSlot: (slotId: string) => void;
  readonly onRenameSlot: (slotId: string, name: string) => void;
  /** Must be acknowledged before the menu continues. */
  readonly notice: string | null;
  readonly onDismissNotice: () => void;
  readonly updateUx: UpdateUx | null;
  readonly onUpdateAction: (action: UpdateAction) => void;
  readonly keys: KeyBindings;
}

export function MainMenu(props: MainMenuProps) {
  const { saveSlots, memorials, loading, notice, onDismissNotice, updateUx, onUpdateAction } = props;
  const [view, setView] = useState<View>(props.initialView ?? 'root');
  useCloser(view === 'root' ? undefined : () => setView('root'));
  const [choices, setChoices] = useState<Required<NewGameOptions>>({
    mode: 'normal',
    solo: false,
    chosenOne: false,
    ironman: false,
    turtle: false,
  });

  const noticeBox = notice !== null && (
    <div className="card menu-box" role="alert">
      <p>{notice}</p>
      <button type="button" className="btn btn--primary" onClick={onDismissNotice}>
        OK
      </button>
    </div>
  );

  if (view === 'root') {
    return (
      <TitleScene>
        {noticeBox || (
          <>
            {updateUx && <UpdateBanner update={updateUx} onAction={onUpdateAction} />}
            <RootButtons {...props} onView={setView} />
          </>
        )}
      </TitleScene>
    );
  }

  const pages: Readonly<Record<keyof typeof VIEWS, () => ReactNode>> = {
    newgame: () => (
      <NewGame
        choices={choices}
        onChoose={setChoices}
        replaced={replacedByNewGame(saveSlots)}
        loading={loading}
        onBegin={() => props.onNewGame(choices)}
      />
    ),
    load: () =>
      saveSlots.length === 0 ? (
        <p className="empty">No saves yet.</p>
      ) : (
        saveSlots.map((slot) => (
          <SaveSlotRow
            key={slot.slotId}
            slot={slot}
            loading={loading}
            onLoad={() => props.onLoadSlot(slot.slotId)}
            onDelete={() => props.onDeleteSlot(slot.slotId)}
            onRename={(name) => props.onRenameSlot(slot.slotId, name)}
            isNameTaken={(name) => isNameTaken(saveSlots, slot.slotId, name)}
          />
        ))
      ),
    memorials: () =>
      memorials.length === 0 ? (
        <p className="empty">No fallen heroes yet.</p>
      ) : (
        memorials.map((memorial) => (
          <MemorialCard key={`${memorial.timestamp}${memorial.slotId}`} memorial={memorial} />
        ))
      ),
    settings: () => (
      <Suspense>
        <MenuSettings keys={props.keys} />
      </Suspense>
    ),
  };

  return (
    <TitleScene page>
      {noticeBox}
      <section className="panel menu-page">
        <header className="panel-head">
          <BackButton onClick={() => setView('root')}>Back</BackButton>
          <h2 className="panel-title">{VIEWS[view]}</h2>
        </header>
        <div className="panel-body">{pages[view]()}</div>
      </section>
    </TitleScene>
  );
}

interface RootButtonsProps extends Pick<MainMenuProps, 'saveSlots' | 'memorials' | 'loading' | 'onLoadSlot'> {
  readonly onView: (view: View) => void;
}

function RootButtons({ saveSlots, memorials, loading, onLoadSlot, onView }: RootButtonsProps) {
  const [asking, setAsking] = useState<'continue' | 'quit' | null>(null);
  useCloser(asking ? () => setAsking(null) : undefined);
  const newest = saveSlots.find(({ isDamaged }) => !isDamaged);
  const hasSaves = saveSlots.length > 0;
  const desktop = globalThis.desktopWindow;

  if (asking) {
    const confirm = () => {
      if (asking === 'quit') {
        desktop?.quit().catch(() => {});
        return;
      }
      setAsking(null);
      if (newest) onLoadSlot(newest.slotId);
    };
    return (
      // biome-ignore lint/a11y/noStaticElementInteractions: Escape does what Cancel does
      <div
        className="card menu-box"
        onKeyDown={({ key }) => {
          if (key === 'Escape') setAsking(null);
        }}
      >
        <p>{asking === 'quit' ? 'Exit to desktop?' : `Continue from “${saveSlotLabel(newest)}”?`}</p>
        {/* biome-ignore lint/a11y/noAutofocus: a prompt opened by keyboard must be answerable by keyboard */}
        <button type="button" className="btn btn--primary" autoFocus disabled={loading} onClick={confirm}>
          Confirm
        </button>
        <button type="button" className="btn" disabled={loading} onClick={() => setAsking(null)}>
          Cancel
        </button>
      </div>
    );
  }

  const button = (label: string, onClick: () => void, note?: string, enabled = true, lit = false) => (
    <button
      type="button"
      className={lit ? 'btn btn--primary' : 'btn'}
      disabled={loading || !enabled}
      onClick={onClick}
    >
      {label}
      {note && <small>{note}</small>}
    </button>
  );
  const fallen = memorials.length;
  return (
    <>
      {newest && button('Continue', () => setAsking('continue'), saveSlotLabel(newest), true, true)}
      {button('New Game', () => onView('newgame'), undefined, true, !newest)}
      {button('Load Game', () => onView('load'), hasSaves ? undefined : 'No saves', hasSaves)}
      {button(
        'Memorials',
        () => onView('memorials'),
        fallen ? `${fallen} fallen` : 'No fallen heroes',
        fallen > 0,
      )}
      {button('Settings', () => onView('settings'))}
      {desktop && button('Exit to Desktop', () => setAsking('quit'))}
    </>
  );
}
