import { memo } from 'react';
import type { SaveView, ZoneView } from '../../Engine/host/api';
import { Coins } from '../../ui/kit/money';
import { idWords } from '../../ui/kit/words';
import { tickDay } from '../../ui/kit/worldTime';

const FLAGS = [
  ['solo', 'SOLO'],
  ['chosenOne', 'CHOSEN ONE'],
  ['ironman', 'IRONMAN'],
  ['turtle', 'TURTLE'],
] as const;

interface HeaderProps {
  readonly save: SaveView | null;
  readonly zoneData: ZoneView | null;
  /** An action is in progress. */
  readonly loading: boolean;
  /** The rail is expanded as the phone menu. */
  readonly menuOpen: boolean;
  readonly onToggleMenu: () => void;
}

export const Header = memo(function Header(props: HeaderProps) {
  const { save, zoneData, loading, menuOpen, onToggleMenu } = props;
  const zone = zoneData?.name ?? (save?.currentZone ? idWords(save.currentZone) : '—');
  return (
    <header className="frame-head">
      <button
        type="button"
        className="btn btn--quiet btn--icon only-phone"
        aria-label={menuOpen ? 'Close menu' : 'Open menu'}
        onClick={onToggleMenu}
      >
        {menuOpen ? '✕' : '☰'}
      </button>
      <div>
        <h1 className="frame-title">Kestrune Davizuzor</h1>
        {save && <span className="frame-zone only-phone">– {zone}</span>}
      </div>
      {save && (
        <>
          <span className="frame-zone only-wide">{zone}</span>
          {zoneData?.type && <span className="badge only-wide">{zoneData.type.toUpperCase()}</span>}
        </>
      )}
      <div className="frame-status">
        {save && (
          <>
            <span title="World time — 1 tick is 0.01 days; combat, travel, and crafting pass time (benched companions slowly recover as it does)">
              Day {tickDay(save.worldTick)}
            </span>
            <Coins copper={save.currency} />
            <span>{(save.mode ?? 'normal').toUpperCase()}</span>
            {FLAGS.filter(([flag]) => save[flag]).map(([flag, label]) => (
              <span key={flag} className="badge only-wide">
                {label}
              </span>
            ))}
          </>
        )}
        <span className="loading-mark" data-on={loading || undefined} aria-hidden="true">
          ●
        </span>
      </div>
    </header>
  );
});
