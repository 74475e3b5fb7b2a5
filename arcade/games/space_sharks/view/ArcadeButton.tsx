/*
 * A button in the arcade style; the caller's props come last and override its defaults.
 */
import type { ComponentProps } from 'react';

export function ArcadeButton({
  primary,
  ...props
}: ComponentProps<'button'> & { readonly primary?: boolean }) {
  return (
    <button type="button" className={primary ? 'arcade-btn arcade-btn-primary' : 'arcade-btn'} {...props} />
  );
}
