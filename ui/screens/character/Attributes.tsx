import type { PartyMemberView } from '../../../Engine/host/api';
import type { StatKey } from '../../../Engine/types';
import { own } from '../../kit/own';
import { ATTRIBUTES, statLabel, useTooltip } from '../../kit/tips';

/** What a point gives, since spending it cannot be undone. */
const WORTH: Readonly<Record<StatKey, string>> = {
  str: 'Swords, axes, maces, polearms and fists hit harder.',
  dex: 'Shots, daggers and nimble moves hit harder. Adds 2 armor.',
  con: 'Adds 10 health. On gear it adds none.',
  int: 'Staves, wands and most spells hit harder. Adds 15 mana.',
  spi: 'Healing grows stronger, and mana comes back faster in a fight.',
  wis: 'Damage of all elements hurts less.',
  spd: 'Dodges more often and acts earlier in a turn. On gear it only helps to dodge.',
  cha: 'Strangers are easier to talk out of a fight. On gear it does not impress them.',
};

export interface AttributesProps {
  readonly member: PartyMemberView;
  /** Spends one point. */
  readonly onAllocate: (stat: StatKey) => void;
}

/** The eight attributes, and the points that wait to be spent on them. */
export function Attributes({ member, onAllocate }: AttributesProps) {
  const { sheet, unspentStatPoints: points = 0 } = member;
  const { over, tooltip } = useTooltip();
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
            <li
              key={stat}
              className="stat"
              {...over(() => ({
                entry: { name: statLabel(stat), kindLabel: 'Attribute', lines: [WORTH[stat]] },
              }))}
            >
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
      {tooltip}
    </section>
  );
}
