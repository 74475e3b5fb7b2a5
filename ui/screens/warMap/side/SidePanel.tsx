import { useMemo } from 'react';
import type { WarMapProps } from '../../zones';
import type { MoveDrag } from '../drag/moveDrag';
import { type FieldProps, hasHangar, isSpace } from '../view';
import { FleetPanel } from './FleetPanel';
import { deployCandidates, MusterTab } from './MusterTab';
import { TileInspector } from './TileInspector';
import './side.css';

const TABS = [
  { id: 'tile', label: 'Tile' },
  { id: 'muster', label: 'Muster' },
  { id: 'fleet', label: 'Fleet' },
] as const;

export type SideTab = (typeof TABS)[number]['id'];

export interface ForcesProps
  extends FieldProps,
    Pick<WarMapProps, 'fleetData' | 'partyInstances' | 'rosterData' | 'inventory' | 'itemCatalog'> {
  /** The party is in the field's zone. */
  readonly atField: boolean;
}

interface SidePanelProps extends ForcesProps {
  readonly tab: SideTab;
  readonly onPickTab: (tab: SideTab) => void;
  readonly selectedKey: string | null;
  readonly drag: MoveDrag;
}

export function SidePanel(props: SidePanelProps) {
  const { view, tab, onPickTab, selectedKey, fleetData, partyInstances, rosterData } = props;
  const hangar = useMemo(() => hasHangar(view), [view]);
  const candidates = useMemo(
    () => deployCandidates(partyInstances, rosterData),
    [partyInstances, rosterData],
  );
  const ships = fleetData?.ships ?? [];
  return (
    <div className="war-side">
      <div className="seg" role="tablist">
        {TABS.filter(({ id }) => id !== 'fleet' || isSpace(view)).map(({ id, label }) => (
          <button key={id} type="button" role="tab" aria-selected={id === tab} onClick={() => onPickTab(id)}>
            {label}
          </button>
        ))}
      </div>
      {/* With another tab or tile, the key resets the scroll position and the menus' choices. */}
      <div key={`${tab} ${selectedKey}`} className="war-side-body" role="tabpanel">
        {tab === 'tile' &&
          (selectedKey ? (
            <TileInspector {...props} tileKey={selectedKey} hasHangar={hangar} />
          ) : (
            <p className="empty">Select a hex on the map to inspect it and give orders.</p>
          ))}
        {tab === 'muster' && (
          <MusterTab {...props} ships={ships} candidates={candidates} hasHangar={hangar} />
        )}
        {tab === 'fleet' && <FleetPanel {...props} ships={ships} crew={fleetData?.crew ?? []} />}
      </div>
    </div>
  );
}
