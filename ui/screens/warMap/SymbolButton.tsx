import type { ComponentPropsWithoutRef } from 'react';

interface SymbolButtonProps extends ComponentPropsWithoutRef<'button'> {
  /** The hover title, which is also the accessible name. */
  readonly title: string;
}

/** A small button that shows only a symbol or an icon. */
export function SymbolButton({ title, className = '', ...rest }: SymbolButtonProps) {
  return (
    <button
      type="button"
      className={`btn btn--sm btn--icon war-symbol ${className}`}
      title={title}
      aria-label={title}
      {...rest}
    />
  );
}
