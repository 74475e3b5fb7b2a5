import { useMemo } from 'react';
import { tickDay } from '../../../kit/worldTime';
import { OrderRow } from '../ConstructionQueue';
import { Icon } from '../Icon';
import { isSpace, moveTargets, ordersFor, type VisibleTile } from '../view';
import { percent } from '../words';
import { BuildMenu } from './BuildMenu';
import { benchOf, buildersOf, suppliesOf } from './construction';
import { RecruitMenu } from './RecruitMenu';
import { TileForce } from './TileForce';
import type { TileProps } from './TileInspector';
import { UpgradeMenu } from './UpgradeMenu';
import { useBelowTheFold } from './useBelowTheFold';
import { WorkFacts, WorkReport } from './WorkFacts';

/** So many units fill the side panel of a phone. */
const FIRST_UNITS = 5;

export function HeldTile(props: TileProps) {
  const { tile, view, onBfAction, partyInstances, rosterData, inventory } = props;
  const { key, building, underConstruction } = tile;
  const space = isSpace(view);
  const { complete, spacer } = useBelowTheFold(tile.garrison.length >= FIRST_UNITS);
  const menu = { view, tileKey: key, onBfAction };
  const have = useMemo(() => suppliesOf(view.stockpile, inventory), [view.stockpile, inventory]);
  const builders = useMemo(() => buildersOf(view, partyInstances), [view, partyInstances]);
  const people = useMemo(() => [...builders, ...benchOf(rosterData)], [builders, rosterData]);
  const works = { have, builders, people };
  return (
    <>
      <h3 className="tile-title" data-holder="player">
        <Icon name="banner" /> {key}
        {key === view.def.startingTiles[0] && (space ? ' — anchor' : ' — muster point')}
      </h3>
      <BuildingFact tile={tile} />
      {space && tile.asteroidNodeId && (
        <p className="tile-fact">
          <Icon name="ore" /> Asteroid — a Mining Rig on an adjacent tile works it into the stockpile.
        </p>
      )}
      <WorksFact tile={tile} />
      {ordersFor(view, key).map((order) => (
        <OrderRow
          key={order.id}
          order={order}
          note={`Queued · ${order.builderName}`}
          onCancel={() => onBfAction('bfCancelQueued', view.def.id, order.id)}
        />
      ))}
      {building && (
        <>
          <WorkReport building={building} stockpile={view.stockpile} />
          <WorkFacts work={building} buildings={view.buildings} people={people} />
          <p className="row-note">{building.description}</p>
        </>
      )}
      <TileForce {...props} targets={moveTargets(view, key)} maxUnits={complete ? undefined : FIRST_UNITS} />
      {complete ? (
        <>
          {!space && <RecruitMenu {...menu} />}
          {building && <UpgradeMenu {...menu} {...works} />}
          {!building && !underConstruction && <BuildMenu {...menu} {...works} />}
        </>
      ) : (
        <div ref={spacer} className="war-spacer" />
      )}
    </>
  );
}

function BuildingFact({ tile: { building, fortBonus } }: { readonly tile: VisibleTile }) {
  if (!building) return null;
  const { icon, name, tier, maxTier } = building;
  return (
    <p className="tile-fact">
      <Icon name={icon} size={16} /> {name}
      {maxTier > 1 && ` · Tier ${tier}/${maxTier}`}
      {fortBonus > 0 && (
        <>
          {' · '}
          <Icon name="shield" /> +{percent(fortBonus)}%
        </>
      )}
    </p>
  );
}

function WorksFact({ tile: { underConstruction } }: { readonly tile: VisibleTile }) {
  if (!underConstruction) return null;
  const { buildingName, toTier, completesAtTick } = underConstruction;
  return (
    <p className="tile-fact">
      <Icon name="tools" /> {toTier ? `Upgrading ${buildingName} → Tier ${toTier}` : buildingName} — done day{' '}
      {tickDay(completesAtTick)}
    </p>
  );
}
