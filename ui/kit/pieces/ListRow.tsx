import type { ComponentPropsWithoutRef, ReactNode } from 'react';
import { qualityClass } from '../quality';

export interface ListRowProps extends Omit<ComponentPropsWithoutRef<'div'>, 'title'> {
  /** A `GameIcon`; the row gives it its light. */
  readonly icon?: ReactNode;
  readonly name: ReactNode;
  /** Colours the name of an item. */
  readonly quality?: string | null | undefined;
  /** The second line. */
  readonly note?: ReactNode;
  /** Keys and figures at the right. */
  readonly end?: ReactNode;
}

/** One line of a list. Further properties go to its element, such as those of a tooltip. */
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
