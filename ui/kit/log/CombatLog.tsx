import { useCallback, useEffect, useState } from 'react';
import type { EntityCatalog } from '../../../Engine/host/catalogViews';
import { isTouchUi } from '../device';
import { buildItemView, EntityTooltip, type ItemCatalog, ItemTooltip, tooltipAnchor } from '../tips';
import type { EntityEntry, NamedMember } from './entities';
import { LogLine, type ShowTip } from './LogLine';
import { LogLines } from './LogLines';
import './log.css';
import { storyOf } from './story';
import { useHeadline } from './useHeadline';
import { useLineTokens } from './useLineTokens';
import { useReading } from './useReading';

const touch = isTouchUi();
/** The maximum number of lines rendered while the log follows the newest line. */
export const LOG_RING_SIZE = touch ? 300 : 1000;
/** How many older lines each press reveals. */
export const LOG_PAGE_SIZE = touch ? 250 : 500;

const TIP_WIDTH = 260;

const NO_ITEMS: ItemCatalog = {};
const NOBODY: readonly NamedMember[] = [];

export interface CombatLogProps {
  /** The retained lines, oldest first. */
  readonly messages: readonly string[];
  /** How many lines were dropped before them. */
  readonly firstLineNo?: number;
  readonly itemCatalog?: ItemCatalog;
  readonly entityCatalog?: EntityCatalog | null;
  readonly partyInstances?: readonly NamedMember[];
  /** How many of the last lines came together, in one response. */
  readonly newest?: number;
  /** Only the last lines are visible. */
  readonly folded?: boolean;
}

interface LogTip {
  readonly entry: EntityEntry;
  readonly x: number;
  readonly y: number;
  /** Closed by the touch in progress, which must not open it again. */
  readonly closed?: boolean;
}

/**
 * The game log. It follows the newest line until the reader scrolls back; then it freezes, and older lines
 * can be revealed.
 */
export function CombatLog({
  messages,
  firstLineNo = 0,
  itemCatalog = NO_ITEMS,
  entityCatalog = null,
  partyInstances = NOBODY,
  newest = 0,
  folded = false,
}: CombatLogProps) {
  const tokenize = useLineTokens(itemCatalog, entityCatalog, partyInstances);
  const [tip, setTip] = useState<LogTip>();
  const onTip: ShowTip = useCallback((entry, point, toggle = false) => {
    setTip((open) => {
      const same = entry && open && entry.id === open.entry.id && entry.type === open.entry.type;
      return !entry || (toggle && same) ? undefined : { entry, ...tooltipAnchor(point, TIP_WIDTH) };
    });
  }, []);

  useEffect(() => {
    if (!tip) return;
    const close = () => setTip((open) => (open?.closed ? undefined : open && { ...open, closed: true }));
    document.addEventListener('touchstart', close, { capture: true, passive: true });
    return () => document.removeEventListener('touchstart', close, { capture: true });
  }, [tip]);

  const { box, freeze, arrived, handlers, showOlder, resume } = useReading(messages, firstLineNo, folded);
  const lines = freeze?.lines ?? messages;
  const base = freeze?.dropped ?? firstLineNo;
  const headline = useHeadline(box, lines, newest, folded && !freeze);
  const openTip = tip?.closed ? undefined : tip;
  const story = folded ? storyOf(messages, newest) : [];
  const ringStart = Math.max(0, lines.length - LOG_RING_SIZE);
  const hidden = Math.max(0, ringStart - (freeze?.extra ?? 0) * LOG_PAGE_SIZE);

  return (
    // Changing controls and counters are outside the lines' box, so that they do not trigger a layout of the lines.
    <div className="log-view">
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: a press beside a link only closes its tooltip */}
      <div
        ref={box}
        className="log"
        role="log"
        // biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls, also by keyboard
        tabIndex={0}
        {...handlers}
        onClick={() => setTip(undefined)}
      >
        {freeze && hidden > 0 && (
          <button type="button" className="btn btn--sm log-older" onClick={showOlder}>
            ↑ show older ({hidden} more)
          </button>
        )}
        {freeze && hidden === 0 && (
          <p className="log-start">
            {freeze.dropped > 0
              ? `── start of kept history · ${freeze.dropped} older lines dropped ──`
              : '── start of log ──'}
          </p>
        )}
        <LogLines lines={lines} base={base} hidden={hidden} tokenize={tokenize} onTip={onTip} />
        {lines.length === 0 && <p className="empty">Waiting for adventure…</p>}
      </div>
      {headline && (
        <div className="log-headline" aria-hidden="true">
          <LogLine line={headline} order={0} tokenize={tokenize} onTip={onTip} />
        </div>
      )}
      {freeze && (
        <button type="button" className="btn btn--sm log-latest" onClick={resume}>
          ↓ latest{arrived > 0 && ` · ${arrived} new`}
        </button>
      )}
      {story.length > 0 && (
        <div className="log-story" aria-hidden="true">
          {story.map((line, order) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the lines of a story never move within it
            <LogLine key={order} line={line} order={order} tokenize={tokenize} onTip={onTip} />
          ))}
        </div>
      )}
      {openTip?.entry.type === 'item' && (
        <ItemTooltip item={buildItemView(openTip.entry.id, itemCatalog)} x={openTip.x} y={openTip.y} />
      )}
      {openTip && openTip.entry.type !== 'item' && <EntityTooltip {...openTip} />}
    </div>
  );
}
