import type { ComponentPropsWithoutRef, ReactNode } from 'react';
import { qualityClass } from '../quality';

export interface ListRowProps extends Omit<ComponentPropsWithoutRef<'div'>, 'title'> {
  /** A `GameIcon`; the row adds the backlight. */
  readonly icon?: ReactNode;
  readonly name: ReactNode;
  /** Colours the name of an item. */
  readonly quality?: string | null | undefined;
  /** The second line. */
  readonly note?: ReactNode;
  /** Buttons and numbers on the right. */
  readonly end?: ReactNode;
}

/** One row of a list. Other props, such as tooltip handlers, are passed to its element. */
export function ListRow({ icon, name, quality, note, end, className, ...rest }: ListRowProps) {
  const tint = qualityClass(quality);
  return (
    <div {...rest} className={className ? `row ${className}` : 'row'}>
      {icon && <span className="backlit">{icon}</span>}
      <div className="row-main">
        <div className={tint ? `row-name ${tint}` : 'row-name'}>{name}</div>
        {note && <div className="row-note">{note}</div>}
      </div>
      {end && <div className="row-end">{end}</div>}
    </div>
  );
}
