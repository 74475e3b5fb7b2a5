import { useState } from 'react';
import { SymbolButton } from '../SymbolButton';
import { percent } from '../words';
import { ZOOM } from './useViewport';

interface MapToolbarProps {
  readonly space: boolean;
  readonly zoom: number;
  readonly onZoom: (zoom: number) => void;
}

export function MapToolbar({ space, zoom, onZoom }: MapToolbarProps) {
  const [legendOpen, setLegendOpen] = useState(false);
  return (
    <>
      <div className="map-toolbar">
        <SymbolButton title="Zoom out" disabled={zoom <= ZOOM.min} onClick={() => onZoom(zoom - ZOOM.step)}>
          −
        </SymbolButton>
        <span title="Ctrl+scroll to zoom">{percent(zoom)}%</span>
        <SymbolButton title="Zoom in" disabled={zoom >= ZOOM.max} onClick={() => onZoom(zoom + ZOOM.step)}>
          <span className="map-plus">＋</span>
        </SymbolButton>
        <SymbolButton title="Fit to view" disabled={zoom === ZOOM.min} onClick={() => onZoom(ZOOM.min)}>
          ⤢
        </SymbolButton>
        <SymbolButton
          title="Legend / key"
          aria-pressed={legendOpen}
          onClick={() => setLegendOpen(!legendOpen)}
        >
          ?
        </SymbolButton>
      </div>
      {legendOpen && <MapLegend space={space} />}
    </>
  );
}

const SWATCHES = [
  ['player', 'Held by you'],
  ['enemy', 'Enemy'],
  ['neutral', 'Unclaimed'],
  ['fog', 'Unscouted (fog)'],
] as const;

const SYMBOLS = [
  ['▢', 'warn', 'Command Post (HQ)'],
  ['⬡', 'warn', 'Next wave may strike'],
  ['⚠', 'bad', 'Undefended & exposed'],
  ['z', 'warn', 'Units here make nothing'],
] as const;

/** On a short screen most of the map may be below the pane's end. */
function bringIntoView(legend: HTMLElement | null): void {
  legend?.scrollIntoView({ block: 'nearest' });
}

function MapLegend({ space }: { readonly space: boolean }) {
  return (
    <div ref={bringIntoView} className="map-legend">
      <ul>
        {SWATCHES.map(([holder, label]) => (
          <li key={holder}>
            <i className="map-swatch" data-holder={holder} />
            {label}
          </li>
        ))}
        {SYMBOLS.map(([symbol, tone, label]) => (
          <li key={symbol}>
            <i data-tone={tone}>{symbol}</i>
            {label}
          </li>
        ))}
      </ul>
      <p>
        {space
          ? 'Drag a ship onto an adjacent hex to move it.'
          : 'Drag a unit (or swipe a whole hex) onto an adjacent hex to move it.'}
      </p>
    </div>
  );
}
