import type { PartyMemberView } from '../../../Engine/host/api';
import type { StatKey } from '../../../Engine/types';
import { own } from '../../kit/own';
import { ATTRIBUTES } from '../../kit/tips';

export interface AttributesProps {
  readonly member: PartyMemberView;
  /** Spends one point. */
  readonly onAllocate: (stat: StatKey) => void;
}

/** The eight attributes, and the points that wait to be spent on them. */
export function Attributes({ member, onAllocate }: AttributesProps) {
  const { sheet, unspentStatPoints: points = 0 } = member;
  return (
    <section className="section">
      <h3 className="section-head">
        Attributes
        {points > 0 && (
          <span className="count badge badge--lit">
            {points} stat point{points === 1 ? '' : 's'} to allocate
          </span>
        )}
      </h3>
      <ul className="stats">
        {ATTRIBUTES.map(([stat, label]) => {
          const bonus = own(sheet.gearBonuses, stat) ?? 0;
          return (
            <li key={stat} className="stat">
              {label}
              <span className="stat-figure">
                {sheet.totals[stat]}
                {bonus > 0 && <small> +{bonus}</small>}
              </span>
              {points > 0 && (
                <button
                  type="button"
                  className="btn btn--sm"
                  title={`Spend 1 point on ${label}`}
                  onClick={() => onAllocate(stat)}
                >
                  +
                </button>
              )}
            </li>
          );
        })}
      </ul>
    </section>
  );
}
