import { useState } from 'react';
import type { ManualCombatView } from '../../../Engine/host/api';
import { useClosing } from '../../kit/pieces';

type Effect = ManualCombatView['enemyUnits'][number]['buffs'][number];
type Kind = 'buff' | 'debuff';

export interface EffectChipsProps {
  readonly buffs?: readonly Effect[] | undefined;
  readonly debuffs?: readonly Effect[] | undefined;
}

/** A unit's effects: one chip for each kind, which expands when there are several. */
export function EffectChips({ buffs = [], debuffs = [] }: EffectChipsProps) {
  const [open, setOpen] = useState<Kind | null>(null);
  const lists = { buff: buffs, debuff: debuffs };
  return (
    <div className="effects" data-open={open ?? undefined}>
      <EffectSlot kind="buff" effects={buffs} open={open === 'buff'} onOpen={setOpen} />
      <EffectSlot kind="debuff" effects={debuffs} open={open === 'debuff'} onOpen={setOpen} />
      {open && <EffectList kind={open} effects={lists[open]} onClose={() => setOpen(null)} />}
    </div>
  );
}

interface EffectListProps {
  readonly kind: Kind;
  readonly effects: readonly Effect[];
  readonly onClose: () => void;
}

function EffectList({ kind, effects, onClose }: EffectListProps) {
  useClosing(onClose);
  return (
    <>
      <button type="button" className="effects-backdrop" aria-label="Close" tabIndex={-1} onClick={onClose} />
      <div className="effects-all chips">
        {effects.map((effect, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same effect may be on a unit twice
          <EffectChip key={place} kind={kind} effect={effect} />
        ))}
      </div>
    </>
  );
}

interface EffectSlotProps {
  readonly kind: Kind;
  readonly effects: readonly Effect[];
  readonly open: boolean;
  readonly onOpen: (kind: Kind | null) => void;
}

function EffectSlot({ kind, effects, open, onOpen }: EffectSlotProps) {
  const [first, ...more] = effects;
  if (first && more.length === 0 && !open) return <EffectChip kind={kind} effect={first} />;
  // An open list keeps its button, also when everything in it has ended.
  if (!first && !open) return null;
  return (
    <button
      type="button"
      className={`chip chip--${kind} effects-button`}
      aria-expanded={open}
      onClick={() => onOpen(open ? null : kind)}
    >
      {effects.length} {kind}s
    </button>
  );
}

function EffectChip({ kind, effect: { name, duration } }: { kind: Kind; effect: Effect }) {
  // An effect that lasts the whole fight carries no count.
  const rounds = typeof duration === 'number' ? duration : null;
  const left = rounds === null ? '' : ` — ${rounds} round${rounds === 1 ? '' : 's'} left`;
  return (
    <span className={`chip chip--${kind}`} title={`${name}${left}`}>
      <span className="effect-name">{name}</span>
      {rounds !== null && <small>{rounds}</small>}
    </span>
  );
}
