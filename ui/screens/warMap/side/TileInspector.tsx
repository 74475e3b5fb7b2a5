import type { InventoryRowView, PartyMemberView, RosterEntry } from '../../../../Engine/host/api';
import type { MoveDrag } from '../drag/moveDrag';
import { Icon } from '../Icon';
import { type FieldProps, forceOn, isSpace, moveTargets, type VisibleTile, visibleTile } from '../view';
import { EnemyTile } from './EnemyTile';
import { HeldTile } from './HeldTile';
import { TileForce } from './TileForce';

export interface TileInspectorProps extends FieldProps {
  readonly tileKey: string;
  /** The party is in the field's zone. */
  readonly atField: boolean;
  readonly partyInstances: readonly PartyMemberView[];
  readonly rosterData: readonly RosterEntry[];
  readonly inventory: readonly InventoryRowView[];
  readonly hasHangar: boolean;
  readonly drag: MoveDrag;
}

export interface TileProps extends TileInspectorProps {
  readonly tile: VisibleTile;
}

/** What the selected hex is, and the orders that can be given there. */
export function TileInspector(props: TileInspectorProps) {
  const { view, tileKey } = props;
  const space = isSpace(view);
  const tile = visibleTile(view, tileKey);
  if (!tile) {
    return (
      <p className="empty">
        {space
          ? 'Unscanned void — push a scanner or ship closer.'
          : 'Unexplored ground — push your line closer.'}
      </p>
    );
  }

  if (tile.control === 'player') return <HeldTile {...props} tile={tile} />;
  return (
    <>
      {tile.control === 'enemy' ? (
        <EnemyTile {...props} tile={tile} />
      ) : (
        <FreeTile tile={tile} space={space} />
      )}
      {/* The fallen stay on an overrun tile, and can only be recalled from here. */}
      {forceOn(tile, space).count > 0 && (
        <TileForce {...props} tile={tile} targets={moveTargets(view, tileKey)} />
      )}
    </>
  );
}

function FreeTile({ tile, space }: { readonly tile: VisibleTile; readonly space: boolean }) {
  return (
    <>
      <h3 className="tile-title" data-holder="neutral">
        ◇ Unclaimed — {tile.key}
      </h3>
      {space && tile.asteroidNodeId && (
        <p className="tile-fact">
          <Icon name="ore" /> Asteroid — a ship moving here breaks it into the stockpile.
        </p>
      )}
      <p className="war-hint">
        Drag a {space ? 'ship' : 'garrisoned unit'} here from an adjacent tile to claim it.
      </p>
    </>
  );
}
