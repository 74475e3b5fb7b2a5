import { forceOn, isSpace } from '../view';
import { GarrisonUnitRow, StationedShipRow } from './rows';
import type { TileProps } from './TileInspector';
import { useKeptRows } from './useKeptRows';

interface TileForceProps extends TileProps {
  readonly targets: readonly string[];
  readonly maxUnits?: number | undefined;
}

/** The player's ships or garrison on a tile, each with its orders. */
export function TileForce({ tile, view, onBfAction, hasHangar, drag, targets, maxUnits }: TileForceProps) {
  const { ships, shipPower, garrison, garrisonPower, building } = tile;
  const shipRows = useKeptRows(ships);
  const unitRows = useKeptRows(garrison);
  const row = { view, onBfAction, drag, targets, workSkill: building?.production?.skillId };
  const space = isSpace(view);
  const undefended = tile.control === 'player' && forceOn(tile, space).able === 0;
  if (space) {
    return (
      <section className="section">
        <h4 className="section-head">
          Ships ({ships.length}/{view.def.shipsPerTile}) · pwr {shipPower}
        </h4>
        {shipRows.map(({ entry, gone }) => (
          <StationedShipRow key={entry.instanceId} ship={entry} gone={gone} hasHangar={hasHangar} {...row} />
        ))}
        {undefended && (
          <p className="war-hint">No ship holding this tile — a wave that reaches it takes it.</p>
        )}
      </section>
    );
  }
  return (
    <section className="section">
      <h4 className="section-head">
        Garrison ({garrison.length}/{view.def.tilePopMax}) · pwr {garrisonPower}
      </h4>
      {unitRows.slice(0, maxUnits).map(({ entry, gone }) => (
        <GarrisonUnitRow key={entry.instanceId} unit={entry} gone={gone} {...row} />
      ))}
      {undefended && <p className="war-hint">Undefended — a wave that lands here takes it.</p>}
    </section>
  );
}
