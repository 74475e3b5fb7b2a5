import type { ReactNode } from 'react';

export interface SegmentedProps<Id extends string> {
  /** The accessible label of the group. */
  readonly label: string;
  readonly options: readonly { readonly id: Id; readonly label: ReactNode; readonly hint?: string }[];
  readonly value: Id | null;
  readonly disabled?: boolean | undefined;
  /** Also called for the option that is chosen already. */
  readonly onPick: (id: Id) => void;
}

/** A choice among a few options. */
export function Segmented<Id extends string>({
  label,
  options,
  value,
  disabled,
  onPick,
}: SegmentedProps<Id>) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset has its own border and cannot be a flex row everywhere
    <div className="seg" role="group" aria-label={label}>
      {options.map((option) => (
        <button
          key={option.id}
          type="button"
          aria-pressed={option.id === value}
          title={option.hint}
          disabled={disabled}
          onClick={() => onPick(option.id)}
        >
          {option.label}
        </button>
      ))}
    </div>
  );
}
