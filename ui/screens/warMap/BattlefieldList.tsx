import type { BattlefieldSummary } from '../../../Engine/host/api';
import type { BattlefieldListProps } from '../zones';
import { Icon } from './Icon';
import { typeBlurb, typeTag } from './words';
import './warMap.css';

export function BattlefieldList({ battlefields, onOpenBattlefield }: BattlefieldListProps) {
  if (battlefields.length === 0) return <p className="empty">No battlefields on this planet.</p>;
  return (
    <div className="theaters calm">
      {battlefields.map((field) => (
        <FieldCard key={field.id} field={field} onOpen={() => onOpenBattlefield(field.id)} />
      ))}
    </div>
  );
}

function FieldCard({ field, onOpen }: { readonly field: BattlefieldSummary; readonly onOpen: () => void }) {
  const { name, domain, cleared, levelBand, gridCols, gridRows, tilePopMax, initialized, unitCount } = field;
  return (
    <button type="button" className="card theater" data-kind={domain} onClick={onOpen}>
      <strong>
        {domain === 'space' && <Icon name="planet" />} {name} {cleared && <span data-tone="good">✓</span>}
      </strong>
      <span className="theater-facts">
        <span className="badge">{typeTag(field, field.battlefieldType)}</span>
        {levelBand && (
          <span>
            Lv {levelBand.min}–{levelBand.max}
          </span>
        )}
        <span>
          {gridCols}×{gridRows} · pop {tilePopMax}
        </span>
        {initialized && (
          <span>
            <Icon name="banner" /> {unitCount} garrisoned
          </span>
        )}
      </span>
      <span className="row-note">{typeBlurb(field)}</span>
    </button>
  );
}
