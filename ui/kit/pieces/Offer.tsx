import type { ComponentPropsWithoutRef, ReactNode } from 'react';

export interface OfferProps extends ComponentPropsWithoutRef<'div'> {
  /** A `GameIcon`; the offer gives it its light. */
  readonly icon?: ReactNode;
  readonly name: ReactNode;
  /** What stands at the end of the first line: a price, a demand. */
  readonly end?: ReactNode;
  /** What is done with it, and how often. */
  readonly buttons: ReactNode;
  /** It cannot be had now. */
  readonly faded?: boolean | undefined;
}

/** Something to buy, to sell or to make. Its keys stand beside it, or under it where there is no room. */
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
