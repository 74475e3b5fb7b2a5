import { type Dispatch, type PointerEvent, type SetStateAction, useRef } from 'react';
import type { EquipCheck } from '../../../Engine/host/api';
import { PickRow, Popover, useOutsidePress } from '../../kit/pieces';

/** The one open list of wearers. A pinned one was opened by a press and stays open when the mouse leaves. */
export interface OpenMenu {
  readonly key: string;
  readonly pinned: boolean;
}

export interface WhoMenuProps {
  /** The bag entry. */
  readonly itemKey: string;
  /** Whether this entry's list is open. */
  readonly open: false | 'hovered' | 'pinned';
  readonly checks: readonly EquipCheck[];
  readonly onMenu: Dispatch<SetStateAction<OpenMenu | null>>;
  readonly onEnter: () => void;
  readonly onPick: (instanceId: string) => void;
}

/** "Equip", with the list of who can wear it and why others cannot. */
export function WhoMenu({ itemKey: key, open, checks, onMenu, onEnter, onPick }: WhoMenuProps) {
  const area = useRef<HTMLSpanElement>(null);
  const close = () => onMenu((menu) => (menu?.key === key ? null : menu));
  useOutsidePress(area, open === 'pinned', close);

  /** Touch fires pointerenter too, but cannot hover. */
  const byMouse = (act: () => void) => (event: PointerEvent) => {
    if (event.pointerType !== 'touch') act();
  };
  return (
    <span
      ref={area}
      className="who"
      onPointerEnter={byMouse(onEnter)}
      onPointerMove={(event) => event.stopPropagation()}
      onPointerLeave={byMouse(() => onMenu((menu) => (menu?.key === key && !menu.pinned ? null : menu)))}
    >
      <button
        type="button"
        className="btn btn--sm"
        aria-expanded={Boolean(open)}
        // Not on enter: a list that closes under a stationary mouse would open the next one.
        onPointerMove={byMouse(() => onMenu((menu) => (menu?.key === key ? menu : { key, pinned: false })))}
        onClick={() => onMenu((menu) => (menu?.key === key && menu.pinned ? null : { key, pinned: true }))}
      >
        Equip
      </button>
      {open && (
        <Popover label="Who wears it" onClose={close}>
          {checks.length === 0 && <p>No one in the party.</p>}
          {/* With the list gone, "Sell" of a row beneath comes under the finger. */}
          <div data-press="final-here">
            {checks.map(({ instanceId, name, ok, reason }) => (
              <PickRow
                key={instanceId}
                name={`${ok ? '✓' : '✗'} ${name}`}
                note={reason}
                disabled={!ok}
                onClick={() => {
                  onPick(instanceId);
                  close();
                }}
              />
            ))}
          </div>
        </Popover>
      )}
    </span>
  );
}
