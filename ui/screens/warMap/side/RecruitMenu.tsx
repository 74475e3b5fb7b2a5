import { useState } from 'react';
import type { BuildingRecruit } from '../../../../Engine/types';
import { Coins } from '../../../kit/money';
import { own } from '../../../kit/own';
import { titleCaseId } from '../../../kit/words';
import { Icon } from '../Icon';
import { visibleTile } from '../view';
import { capitalize } from '../words';
import type { MenuProps } from './construction';

const tierOf = ({ minTier = 1 }: BuildingRecruit): number => minTier;

export function RecruitMenu(props: MenuProps) {
  const building = visibleTile(props.view, props.tileKey)?.building;
  if (!building || building.recruits.length === 0) return null;
  return (
    <section className="section">
      <h4 className="section-head">Recruit (Lv {building.recruitLevel})</h4>
      {building.recruits
        .toSorted((a, b) => tierOf(a) - tierOf(b))
        .map((recruit) =>
          tierOf(recruit) > building.tier ? (
            <LockedRow key={recruit.classId} recruit={recruit} />
          ) : (
            <RecruitRow key={recruit.classId} recruit={recruit} {...props} />
          ),
        )}
    </section>
  );
}

function LockedRow({ recruit }: { readonly recruit: BuildingRecruit }) {
  const name = titleCaseId(recruit.classId);
  return (
    <div
      className="row"
      data-faded
      title={`Upgrade this building to Tier ${tierOf(recruit)} to recruit ${name}`}
    >
      <div className="row-main row-name">{name}</div>
      <span className="row-note">
        <Icon name="lock" /> Tier {tierOf(recruit)}
      </span>
    </div>
  );
}

function RecruitRow({
  recruit,
  view,
  tileKey,
  onBfAction,
}: MenuProps & { readonly recruit: BuildingRecruit }) {
  const { classId, cost } = recruit;
  const races = own(view.recruitRaceTables, classId) ?? view.recruitRaceTables.default ?? [];
  const [raceId, setRaceId] = useState(races[0] ?? '');
  const name = titleCaseId(classId);
  return (
    <div className="row recruit-row">
      <div className="row-main row-name">{name}</div>
      <div className="row-end">
        <select
          className="field"
          aria-label={`Race of the ${name}`}
          value={raceId}
          onChange={(event) => setRaceId(event.target.value)}
        >
          {races.map((race) => (
            <option key={race} value={race}>
              {capitalize(race)}
            </option>
          ))}
        </select>
        <Coins copper={cost?.currency ?? 0} zero="free" />
        <button
          type="button"
          className="btn btn--sm"
          data-press="final"
          onClick={() => onBfAction('bfRecruit', view.def.id, tileKey, classId, raceId)}
        >
          Sign on
        </button>
      </div>
    </div>
  );
}
