import { useState } from 'react';
import type { FleetData, InventoryRowView } from '../../../../Engine/host/api';
import type { ItemTemplate } from '../../../../Engine/types';
import { GameIcon } from '../../../kit/icons';
import { own } from '../../../kit/own';
import { titleCaseId } from '../../../kit/words';
import { Icon } from '../Icon';
import type { FleetShip, OnBfAction } from '../view';

export interface FleetPanelProps {
  readonly ships: readonly FleetShip[];
  readonly crew: FleetData['crew'];
  readonly inventory: readonly InventoryRowView[];
  readonly itemCatalog: Readonly<Record<string, ItemTemplate>>;
  readonly onBfAction: OnBfAction;
}

interface ShipProps extends FleetPanelProps {
  readonly ship: FleetShip;
}

const SEATS = [
  {
    label: 'Pilot',
    icon: 'joystick',
    holder: 'pilotInstanceId',
    skill: 'piloting',
    skillLabel: 'pilot',
    order: 'shipAssignPilot',
  },
  {
    label: 'Navigator',
    icon: 'compass',
    holder: 'navigatorInstanceId',
    skill: 'navigation',
    skillLabel: 'nav',
    order: 'shipAssignNavigator',
  },
] as const;

/** The value of the fitted part's entry, since the bag may hold another part with the same id. */
const FITTED = '(fitted)';

/** Crews and fits the ships that are not on a field. */
export function FleetPanel(props: FleetPanelProps) {
  const { ships } = props;
  const [openId, setOpenId] = useState<string | null>(null);
  return (
    <section className="section">
      <h4 className="section-head">{ships.length > 0 ? `Fleet (${ships.length})` : 'Fleet'}</h4>
      {ships.length === 0 && (
        <p className="war-hint">
          No ships in the fleet. Ships are gifted by the story, or built/bought/recruited once acquisition
          opens.
        </p>
      )}
      {ships.map((ship) => {
        const open = ship.instanceId === openId;
        return (
          <div key={ship.instanceId}>
            <ShipHeader ship={ship} open={open} onToggle={() => setOpenId(open ? null : ship.instanceId)} />
            {open && (
              <div className="ship-fittings">
                <Seats {...props} ship={ship} />
                <Slots {...props} ship={ship} />
              </div>
            )}
          </div>
        );
      })}
    </section>
  );
}

interface ShipHeaderProps {
  readonly ship: FleetShip;
  readonly open: boolean;
  readonly onToggle: () => void;
}

function ShipHeader({ ship, open, onToggle }: ShipHeaderProps) {
  const { instanceId, name = instanceId, className, power = 0, disabled, stats, currentHullHp } = ship;
  const hull = stats?.hullHp ?? 0;
  return (
    <button type="button" className="row" aria-expanded={open} onClick={onToggle}>
      <span className="backlit">
        <GameIcon name="vessel" />
      </span>
      <span className="row-main">
        <span className="row-name">
          {name}
          {disabled && ' · DISABLED'}
        </span>
        <span className="row-note">
          {className} · pwr {power} · hull {currentHullHp ?? hull}/{hull}
        </span>
      </span>
      <span aria-hidden="true">{open ? '▾' : '▸'}</span>
    </button>
  );
}

function Seats({ ship, crew, onBfAction }: ShipProps) {
  return SEATS.map(({ label, icon, holder, skill, skillLabel, order }) => {
    const seated = crew.find(({ instanceId }) => instanceId === ship[holder]);
    return (
      <label key={label} className="war-choice">
        <span>
          <Icon name={icon} /> {label} ({seated?.name ?? '—'})
        </span>
        <select
          className="field"
          value={seated?.instanceId ?? ''}
          onChange={(event) => onBfAction(order, ship.instanceId, event.target.value || null)}
        >
          <option value="">— none —</option>
          {crew.map((member) => (
            <option key={member.instanceId} value={member.instanceId}>
              {member.name} ({skillLabel} {member[skill]})
            </option>
          ))}
        </select>
      </label>
    );
  });
}

function Slots({ ship, inventory, itemCatalog, onBfAction }: ShipProps) {
  const parts = inventory.flatMap(({ itemId, qty }) => {
    const item = own(itemCatalog, itemId);
    return item?.type === 'ship_part' && item.shipClass === ship.shipClass ? { item, itemId, qty } : [];
  });
  return ship.slots?.map(({ slot, partSlot, part }) => (
    <label key={slot} className="war-choice">
      <span>{titleCaseId(slot)}</span>
      <select
        className="field"
        value={part ? FITTED : ''}
        onChange={(event) => onBfAction('shipEquipPart', ship.instanceId, slot, event.target.value || null)}
      >
        <option value="">{part ? `Unfit (${part.name})` : '— empty —'}</option>
        {part && <option value={FITTED}>{part.name} (fitted)</option>}
        {parts
          .filter(({ item }) => item.shipSlot === partSlot)
          .map(({ item, itemId, qty }) => (
            <option key={itemId} value={itemId}>
              {item.name} ×{qty}
            </option>
          ))}
      </select>
    </label>
  ));
}
