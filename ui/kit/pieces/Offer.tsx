import type { ComponentPropsWithoutRef, ReactNode } from 'react';

export interface OfferProps extends ComponentPropsWithoutRef<'div'> {
  /** A `GameIcon`; the offer adds the backlight. */
  readonly icon?: ReactNode;
  readonly name: ReactNode;
  /** Shown at the end of the first line: a price or a requirement. */
  readonly end?: ReactNode;
  /** The action buttons. */
  readonly buttons: ReactNode;
  /** Currently unavailable. */
  readonly faded?: boolean | undefined;
}

/** Something to buy, sell or craft. Its buttons are beside it, or under it when space is short. */
export function Offer({ icon, name, end, buttons, faded, children, ...rest }: OfferProps) {
  return (
    <div {...rest} className="offer" data-faded={faded || undefined}>
      <div className="offer-what">
        <div className="offer-head">
          {icon && <span className="backlit">{icon}</span>}
          <div className="offer-name">{name}</div>
          {end}
        </div>
        {children}
      </div>
      {buttons}
    </div>
  );
}
