import { useMemo } from 'react';
import type { ActiveFieldView } from '../../../../Engine/host/api';
import { Bar } from '../../../kit/pieces';
import { forceMembers, healthPercent, musterOrder } from '../forces';
import { Icon } from '../Icon';
import { isSpace } from '../view';

/** Everything that the field holds, wherever it is. */
export function MusterList({ view }: { readonly view: ActiveFieldView }) {
  const { units, shipUnits } = view;
  const space = isSpace(view);
  const members = useMemo(
    () => forceMembers(space, { units, shipUnits }).sort(musterOrder),
    [space, units, shipUnits],
  );
  return (
    <section className="section">
      <h4 className="section-head">On the field ({members.length})</h4>
      {members.length === 0 && (
        <p className="war-hint">No {space ? 'ships' : 'units'} deployed yet — use Deploy below.</p>
      )}
      {members.map((member) => (
        <div key={member.id} className="row muster-row" data-faded={member.down || undefined}>
          <div className="row-main row-name">
            {space && <Icon name="vessel" />} {member.name} <span className="row-note">{member.meta}</span>
          </div>
          <Bar kind="hp" percent={healthPercent(member)} />
          <span className="row-note">
            {member.tileKey === null ? 'reserve' : `@ ${member.tileKey}`}
            {member.down && ' · down'}
          </span>
        </div>
      ))}
    </section>
  );
}
