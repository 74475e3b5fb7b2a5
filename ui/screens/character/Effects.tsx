import type { Buff } from '../../../Engine/types';
import { own } from '../../kit/own';
import { titleCaseId } from '../../kit/words';
import { buffEffectLines, isHarmful } from './effectText';

type BuffCatalog = Readonly<Record<string, Buff>>;

/** An effect on a member: a bare id, or with its duration and stacks. */
export type ActiveEffect =
  string | { readonly id: string; readonly remainingDuration?: number; readonly stacks?: number };

/** Marks an effect without an end, where a count is expected. */
const ENDLESS = 99;

const idOf = (entry: ActiveEffect): string => (typeof entry === 'string' ? entry : entry.id);

export interface EffectsProps {
  readonly active: readonly ActiveEffect[];
  readonly buffCatalog: BuffCatalog;
}

/** The member's current effects: buffs first, then debuffs. */
export function Effects({ active, buffCatalog }: EffectsProps) {
  if (active.length === 0) return null;
  const harms = (entry: ActiveEffect) => {
    const buff = own(buffCatalog, idOf(entry));
    return buff !== undefined && isHarmful(buff);
  };
  return (
    <section className="section">
      <h3 className="section-head">Effects</h3>
      <ul>
        {[...active.filter((entry) => !harms(entry)), ...active.filter(harms)].map((entry, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same effect may be on a member twice
          <EffectRow key={place} entry={entry} buffCatalog={buffCatalog} />
        ))}
      </ul>
    </section>
  );
}

export interface EffectRowProps {
  readonly entry: ActiveEffect;
  readonly buffCatalog: BuffCatalog;
}

export function EffectRow({ entry, buffCatalog }: EffectRowProps) {
  const id = idOf(entry);
  const buff = own(buffCatalog, id);
  const { remainingDuration = undefined, stacks = 1 } = typeof entry === 'string' ? {} : entry;
  const lines = buff ? buffEffectLines(buff) : [];
  return (
    <li className="effect" data-kind={buff && isHarmful(buff) ? 'debuff' : 'buff'}>
      <span className="row-name">
        {buff?.name ?? titleCaseId(id)}
        {stacks > 1 && ` ×${stacks}`}
      </span>
      <span>{durationText(remainingDuration, buff)}</span>
      {lines.length > 0 && <span className="row-note">{lines.join(' · ')}</span>}
    </li>
  );
}

function durationText(left: number | undefined, buff: Buff | undefined): string {
  if (left === undefined) return buff?.duration === 'infinite' ? '∞' : '?';
  return left === ENDLESS ? '∞' : `${left}t`;
}
