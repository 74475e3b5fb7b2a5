import { memo, useCallback, useDeferredValue, useState } from 'react';
import type { BuildingOptionView } from '../../../../Engine/host/api';
import { Segmented } from '../../../kit/pieces';
import { titleCaseId } from '../../../kit/words';
import { TICKS_PER_DAY } from '../../../kit/worldTime';
import { Icon } from '../Icon';
import { ordersFor } from '../view';
import { capitalize, percent } from '../words';
import {
  BuilderChoice,
  Costs,
  type Have,
  type Person,
  skillLevel,
  type WorksMenuProps,
} from './construction';
import { WorkFacts } from './WorkFacts';

const CATEGORIES = [
  { id: 'all', label: 'All' },
  { id: 'fortification', label: 'Walls' },
  { id: 'recruitment', label: 'Muster' },
  { id: 'production', label: 'Works' },
];

/** The list is long: the cards after these are rendered once the tapped hex is on the screen. */
const FIRST_CARDS = 2;

const canRaise = (builder: Person | undefined, { requires }: BuildingOptionView): boolean =>
  Object.entries(requires).every(([skillId, level]) => skillLevel(builder, skillId) >= level);

export function BuildMenu({ view, tileKey, have, builders, people, onBfAction }: WorksMenuProps) {
  const [builderId, setBuilderId] = useState('');
  const [category, setCategory] = useState('all');
  const [onlyBuildable, setOnlyBuildable] = useState(true);
  const limit = useDeferredValue(view.buildings.length, FIRST_CARDS);
  const builder = builders.find(({ instanceId }) => instanceId === builderId);
  const buildings = view.buildings
    .filter((building) => category === 'all' || building.category === category)
    .filter((building) => !onlyBuildable || !builder || canRaise(builder, building));
  const [queued] = ordersFor(view, tileKey);
  const bfId = view.def.id;
  const build = useCallback(
    (buildingId: string) => onBfAction('bfQueueBuild', bfId, tileKey, buildingId, builderId),
    [onBfAction, bfId, tileKey, builderId],
  );
  return (
    <section className="section war-menu">
      <h4 className="section-head">Construct</h4>
      {queued && <p className="war-hint">{queued.name} is queued here. Cancel it to build something else.</p>}
      <BuilderChoice builders={builders} builder={builder} onPick={setBuilderId} />
      <div className="build-filters">
        <Segmented label="Category" options={CATEGORIES} value={category} onPick={setCategory} />
        <label>
          <input type="checkbox" checked={onlyBuildable} onChange={() => setOnlyBuildable(!onlyBuildable)} />{' '}
          buildable now
        </label>
      </div>
      {buildings.length === 0 && (
        <p className="war-hint">
          {builder
            ? 'Nothing this builder can raise here yet — train construction or widen the filter.'
            : 'Pick a builder to see what they can raise.'}
        </p>
      )}
      <ul>
        {buildings.slice(0, limit).map((building) => (
          <BuildingCard
            key={building.id}
            building={building}
            buildings={view.buildings}
            people={people}
            hasBuilder={builder !== undefined}
            skilled={canRaise(builder, building)}
            have={have}
            queued={queued?.name}
            onBuild={build}
          />
        ))}
      </ul>
    </section>
  );
}

interface BuildingCardProps {
  readonly building: BuildingOptionView;
  readonly buildings: readonly BuildingOptionView[];
  readonly people: readonly Person[];
  readonly hasBuilder: boolean;
  readonly skilled: boolean;
  readonly have: Have;
  /** What is queued for the hex, which takes one order at a time. */
  readonly queued: string | undefined;
  readonly onBuild: (buildingId: string) => void;
}

const BuildingCard = memo(function BuildingCard(props: BuildingCardProps) {
  const { building, buildings, people, hasBuilder, skilled, have, queued, onBuild } = props;
  const { icon, name, description, requires, recruits, costs } = building;
  const { buildTimeTicks = 0, defenseBonus, revealRadius } = building;
  const covered = costs.every(({ itemId, qty }) => have(itemId) >= qty);
  const needs = Object.entries(requires).map(([skillId, level]) => `${capitalize(skillId)} ${level}`);
  return (
    <li className="build-card" data-faded={(hasBuilder && !skilled) || undefined}>
      <div className="build-head">
        <span className="row-name">
          <Icon name={icon} size={15} /> {name}
        </span>
        <span className="row-note">{needs.join(' · ') || '—'}</span>
      </div>
      <p className="row-note">{description}</p>
      <WorkFacts work={building} buildings={buildings} people={people} />
      {recruits.length > 0 && (
        <p className="row-note">Musters: {recruits.map(({ classId }) => titleCaseId(classId)).join(', ')}</p>
      )}
      <div className="chips">
        <Costs costs={costs} have={have} />
        <span className="chip">{(buildTimeTicks / TICKS_PER_DAY).toFixed(1)}d</span>
        {defenseBonus > 0 && (
          <span className="chip">
            <Icon name="shield" /> +{percent(defenseBonus)}%
          </span>
        )}
        {revealRadius > 1 && <span className="chip">sight r{revealRadius}</span>}
      </div>
      <div className="build-order">
        {hasBuilder && !covered && <span className="row-note">Queues until materials are ready.</span>}
        <button
          type="button"
          className="btn btn--sm"
          data-press="final"
          disabled={!hasBuilder || !skilled || queued !== undefined}
          onClick={() => onBuild(building.id)}
        >
          {queued === name ? 'Queued' : covered ? 'Build' : 'Queue'}
        </button>
      </div>
    </li>
  );
});
