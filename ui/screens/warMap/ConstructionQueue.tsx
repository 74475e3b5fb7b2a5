import { memo, useState } from 'react';
import type { BuildOrderView } from '../../../Engine/host/api';
import { GameIcon } from '../../kit/icons';
import { Fold, ListRow } from '../../kit/pieces';
import { SymbolButton } from './SymbolButton';
import type { FieldProps } from './view';
import type { Tone } from './words';

const STATUSES: Readonly<Record<BuildOrderView['status'], { label: string; tone: Tone }>> = {
  inline: { label: 'in line', tone: 'neutral' },
  materials: { label: 'needs materials', tone: 'warn' },
  starting: { label: 'starting…', tone: 'good' },
};

export const ConstructionQueue = memo(function ConstructionQueue(props: FieldProps) {
  return props.view.buildQueue.length > 0 && <Orders {...props} />;
});

function Orders({ view: { def, buildQueue }, onBfAction }: FieldProps) {
  const [open, setOpen] = useState(true);
  return (
    <Fold
      icon="tools"
      title={`Construction queue (${buildQueue.length})`}
      open={open}
      onToggle={() => setOpen(!open)}
    >
      {buildQueue.map((order) => (
        <OrderRow
          key={order.id}
          order={order}
          note={`@ ${order.tileKey} · ${order.builderName}`}
          onCancel={() => onBfAction('bfCancelQueued', def.id, order.id)}
        />
      ))}
    </Fold>
  );
}

interface OrderRowProps {
  readonly order: BuildOrderView;
  readonly note: string;
  readonly onCancel: () => void;
}

export function OrderRow({ order: { kind, name, status }, note, onCancel }: OrderRowProps) {
  return (
    <ListRow
      icon={<GameIcon name={kind === 'upgrade' ? 'shield' : 'tools'} size={14} />}
      name={name}
      note={note}
      end={
        <>
          <span className="row-note" data-tone={STATUSES[status].tone}>
            {STATUSES[status].label}
          </span>
          <SymbolButton title="Cancel this order" onClick={onCancel}>
            ✕
          </SymbolButton>
        </>
      }
    />
  );
}
