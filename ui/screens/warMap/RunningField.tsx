import { memo, useCallback, useMemo, useRef, useState } from 'react';
import { afterPainting, matchesMedia } from '../../kit/device';
import { CoachMark } from './CoachMark';
import { ConstructionQueue } from './ConstructionQueue';
import { DragGhost } from './drag/DragGhost';
import { useMoveDrag } from './drag/moveDrag';
import { ReportsSection } from './FieldReports';
import { FieldStatusBar } from './FieldStatusBar';
import { HoldInPlace } from './HoldInPlace';
import { HexMap } from './map/HexMap';
import { type ForcesProps, SidePanel, type SideTab } from './side/SidePanel';
import { summarizeField } from './summary';

/** A field where the expedition has arrived: its status, the map with the side panel, and its reports. */
export const RunningField = memo(function RunningField(props: ForcesProps) {
  const { view, onBfAction } = props;
  const [selectedKey, setSelectedKey] = useState<string | null>(null);
  const [tab, setTab] = useState<SideTab>('muster');
  const summary = useMemo(() => summarizeField(view), [view]);
  const drag = useMoveDrag(onBfAction);
  const main = useRef<HTMLDivElement>(null);

  const showTab = useCallback((next: SideTab) => {
    setTab(next);
    afterPainting(() => main.current && revealSidePanel(main.current));
  }, []);
  const selectTile = useCallback(
    (key: string) => {
      setSelectedKey(key);
      showTab('tile');
    },
    [showTab],
  );

  return (
    <HoldInPlace>
      <FieldStatusBar view={view} summary={summary} onBfAction={onBfAction} />
      <ConstructionQueue view={view} onBfAction={onBfAction} />
      <CoachMark />
      <div ref={main} className="war-main">
        <HexMap
          view={view}
          selectedKey={selectedKey}
          onSelectTile={selectTile}
          drag={drag}
          threatKeys={summary.threatKeys}
          exposedKeys={summary.exposedKeys}
        />
        <SidePanel {...props} tab={tab} onPickTab={showTab} selectedKey={selectedKey} drag={drag} />
      </div>
      <ReportsSection log={view.log} />
      <DragGhost drag={drag} />
    </HoldInPlace>
  );
});

/** Where the map is sticky, the side panel may begin below the pane or be scrolled under the map. */
function revealSidePanel(main: HTMLElement): void {
  const pane = main.closest('.war');
  const map = main.querySelector('.map');
  if (!pane || !map || getComputedStyle(map).position !== 'sticky') return;
  const offset = main.getBoundingClientRect().top - pane.getBoundingClientRect().top;
  const behavior = matchesMedia('(prefers-reduced-motion: reduce)') ? 'instant' : 'smooth';
  // The text size setting zooms the pane, whose pixels then differ from the window's.
  pane.scrollBy({ top: offset / (pane.currentCSSZoom || 1), behavior });
}
