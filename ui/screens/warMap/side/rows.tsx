import { type ReactNode, useState } from 'react';
import { GameIcon } from '../../../kit/icons';
import { Bar, Confirmation, RecruitName } from '../../../kit/pieces';
import { skillName } from '../../../kit/skills';
import { MoveHandle } from '../drag/MoveHandle';
import type { MoveDrag } from '../drag/moveDrag';
import { levelAndClass } from '../forces';
import { Icon } from '../Icon';
import { SymbolButton } from '../SymbolButton';
import type { FieldProps, StationedShip, Unit } from '../view';
import { capitalize, percentOf } from '../words';
import { skillLevel } from './construction';

interface RowProps extends FieldProps {
  /** The keys of the tiles on which the row may be dropped. */
  readonly targets: readonly string[];
  readonly drag: MoveDrag;
  /** It has left the list, which keeps its place. */
  readonly gone: boolean;
}

interface GarrisonUnitRowProps extends RowProps {
  readonly unit: Unit;
  /** What the building under the unit asks of its workers. */
  readonly workSkill?: string | undefined;
}

export function GarrisonUnitRow(props: GarrisonUnitRowProps) {
  const { unit, workSkill, view, onBfAction, targets, drag, gone } = props;
  const [dismissing, setDismissing] = useState(false);
  const { instanceId, name = '', generic, currentHp = 0, maxHp = 0, power = 0 } = unit;
  const bfId = view.def.id;
  const down = unit.deathState !== 'alive';
  const facts = [
    levelAndClass(unit),
    down && 'DOWN',
    gone ? 'has left' : `pwr ${power}`,
    workSkill && `${skillName(workSkill)} ${skillLevel(unit, workSkill) || '—'}`,
  ];
  const dismiss = () => {
    setDismissing(false);
    onBfAction('bfDismiss', bfId, instanceId);
  };
  return (
    <ForceRow
      name={
        <RecruitName
          member={{ name, generic }}
          onRename={(typed) => onBfAction('bfRenameUnit', instanceId, typed)}
        />
      }
      meta={facts.filter(Boolean).join(' · ')}
      health={percentOf(currentHp, maxHp, 0)}
      faded={down}
      gone={gone}
    >
      {dismissing ? (
        <Confirmation onConfirm={dismiss} onCancel={() => setDismissing(false)}>
          Dismiss?
        </Confirmation>
      ) : (
        <>
          {!down && targets.length > 0 && (
            <MoveHandle
              drag={drag}
              payload={{ kind: 'unit', instanceId, name, bfId, validTargets: targets }}
            />
          )}
          {!down && (
            <SymbolButton
              title="Return to reserve"
              onClick={() => onBfAction('bfStation', bfId, instanceId, null)}
            >
              ⤓
            </SymbolButton>
          )}
          <SymbolButton
            title="Recall to guildhall"
            data-press="final"
            onClick={() => onBfAction('bfRecall', bfId, instanceId)}
          >
            ⏏
          </SymbolButton>
          {generic && (
            <SymbolButton
              title="Dismiss"
              className="btn--danger force-dismiss"
              onClick={() => setDismissing(true)}
            >
              ✕
            </SymbolButton>
          )}
        </>
      )}
    </ForceRow>
  );
}

interface StationedShipRowProps extends RowProps {
  readonly ship: StationedShip;
  readonly hasHangar: boolean;
}

export function StationedShipRow({
  ship,
  view,
  onBfAction,
  targets,
  hasHangar,
  drag,
  gone,
}: StationedShipRowProps) {
  const { instanceId, name = '', shipClass, line, disabled = false, power = 0 } = ship;
  const { currentHullHp = 0, maxHullHp = 0, maxShieldHp = 0, currentShieldHp = maxShieldHp } = ship;
  // Shields that were taken off and fitted again are down.
  const damaged = disabled || currentHullHp < maxHullHp || currentShieldHp < maxShieldHp;
  const bfId = view.def.id;
  const facts = [
    capitalize(shipClass),
    capitalize(line),
    disabled && 'DISABLED',
    gone ? 'has left' : `pwr ${power}`,
  ];
  return (
    <ForceRow
      name={
        <>
          <Icon name="vessel" /> {name}
        </>
      }
      meta={facts.filter(Boolean).join(' · ')}
      health={percentOf(currentHullHp, maxHullHp, 0)}
      faded={disabled}
      gone={gone}
    >
      {!disabled && targets.length > 0 && (
        <MoveHandle drag={drag} payload={{ kind: 'ship', instanceId, name, bfId, validTargets: targets }} />
      )}
      {hasHangar && damaged && <RepairButton onClick={() => onBfAction('bfRepairShip', bfId, instanceId)} />}
      <SymbolButton
        title="Recall to fleet"
        data-press="final"
        onClick={() => onBfAction('bfRecallShip', bfId, instanceId)}
      >
        ⏏
      </SymbolButton>
    </ForceRow>
  );
}

export function RepairButton({ onClick }: { readonly onClick: () => void }) {
  return (
    <SymbolButton title="Repair at the Hangar Ring" onClick={onClick}>
      <GameIcon name="tools" size={16} />
    </SymbolButton>
  );
}

interface ForceRowProps {
  readonly name: ReactNode;
  readonly meta: string;
  readonly health: number;
  readonly faded: boolean;
  readonly gone: boolean;
  /** The row's buttons. */
  readonly children: ReactNode;
}

function ForceRow({ name, meta, health, faded, gone, children }: ForceRowProps) {
  return (
    <div className="row force-row" data-faded={faded || gone || undefined} inert={gone}>
      <div className="row-main">
        <div className="row-name">{name}</div>
        <div className="row-note">{meta}</div>
        <Bar kind="hp" percent={health} />
      </div>
      <div className="row-end">{children}</div>
    </div>
  );
}
