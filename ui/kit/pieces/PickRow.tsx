import type { ComponentPropsWithoutRef, ReactNode } from 'react';
import { qualityClass } from '../quality';

export interface PickRowProps extends Omit<ComponentPropsWithoutRef<'button'>, 'name'> {
  /** A `GameIcon`; the row adds the backlight. */
  readonly icon?: ReactNode;
  readonly name: ReactNode;
  /** Colours the name of an item. */
  readonly quality?: string | null | undefined;
  /** The second line. */
  readonly note?: ReactNode;
  /** Shown on the right. */
  readonly end?: ReactNode;
}

/** A selectable list row: the whole row is the button. */
export function PickRow({ icon, name, quality, note, end, ...rest }: PickRowProps) {
  const tint = qualityClass(quality);
  return (
    <button type="button" {...rest} className="row">
      {icon && <span className="backlit">{icon}</span>}
      <span className="row-main">
        <span className={tint ? `row-name ${tint}` : 'row-name'}>{name}</span>
        {note && <span className="row-note">{note}</span>}
      </span>
      {end && <span className="row-end">{end}</span>}
    </button>
  );
}
