import { type CSSProperties, memo } from 'react';
import { formatKeyLabel } from '../../ui/kit/device';
import { GameIcon } from '../../ui/kit/icons';
import type { Bindings } from '../keys/bindings';
import { type HotkeyAction, hotkeyActions } from '../keys/hotkeys';
import type { TabBadge } from './badges';
import { offeredTabs } from './panels';
import { BIG_TILES, type TabId, TILE_ORDER } from './tabs';

const ACTION_OF_TAB: ReadonlyMap<string, HotkeyAction> = new Map(
  hotkeyActions.map(({ id }) => [id.replace(/^tab_/, ''), id]),
);

/** The tiles of a phone's menu slide in one after the other. */
const placed = (place: number): CSSProperties & Record<'--i', number> => ({ '--i': Math.max(0, place) });

interface RailProps {
  readonly openTab: TabId | null;
  /** The fight behind the open tab waits for the player. */
  readonly fightWaiting: boolean;
  readonly bindings: Bindings;
  /** Only while the rail is expanded as the phone menu. */
  readonly badges: Readonly<Partial<Record<TabId, TabBadge | null>>> | null;
  readonly onSelect: (tab: TabId) => void;
  readonly onExit: () => void;
}

export const Rail = memo(function Rail(props: RailProps) {
  const { openTab, fightWaiting, bindings, badges, onSelect, onExit } = props;
  return (
    <nav className="rail">
      {offeredTabs.map(({ id, label, icon }) => {
        const badge = badges?.[id];
        const action = ACTION_OF_TAB.get(id);
        return (
          <button
            key={id}
            type="button"
            className={`rail-tab ${tileSize(id)}`}
            data-press="twice"
            style={placed(TILE_ORDER.indexOf(id))}
            aria-current={id === (openTab ?? 'combat') ? 'page' : undefined}
            data-waiting={(id === 'combat' && fightWaiting) || undefined}
            onClick={() => onSelect(id)}
          >
            <GameIcon name={icon} />
            {label}
            {badge && (
              <span className="rail-badge" data-dot={badge.dot || undefined}>
                <Breakable text={badge.text} />
              </span>
            )}
            <span className="kbd">{formatKeyLabel(action && bindings[action])}</span>
          </button>
        );
      })}
      <button
        type="button"
        className="rail-tab rail-tab--exit"
        data-press="twice"
        style={placed(TILE_ORDER.length)}
        onClick={onExit}
      >
        <GameIcon name="exit" />
        Exit to Menu
      </button>
    </nav>
  );
});

/** With a place to break after a slash, or a long badge would cover the tile's icon. */
function Breakable({ text }: { readonly text: string }) {
  const [done, all] = text.split('/');
  if (all === undefined) return text;
  return (
    <>
      {done}/<wbr />
      {all}
    </>
  );
}

function tileSize(tab: TabId): string {
  if (tab === 'combat') return 'rail-tab--first';
  return BIG_TILES.includes(tab) ? 'rail-tab--big' : '';
}
