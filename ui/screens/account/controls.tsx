import type { ComponentPropsWithoutRef, ReactNode } from 'react';
import { VERBATIM } from '../../kit/online';
import type { AccountModel, FieldName } from './useAccount';

interface FieldProps extends Omit<ComponentPropsWithoutRef<'input'>, 'name'> {
  readonly model: AccountModel;
  readonly name: FieldName;
  /** Also the placeholder, unless one is given. */
  readonly label: string;
  readonly onEnter?: (() => void) | undefined;
}

export function Field({ model, name, label, onEnter, ...rest }: FieldProps) {
  return (
    <input
      className="field"
      name={name}
      aria-label={label}
      placeholder={label}
      enterKeyHint={onEnter ? 'go' : 'next'}
      value={model.fields[name]}
      onChange={({ target }) => model.fillField(name, target.value)}
      onKeyDown={({ key, nativeEvent }) => {
        if (key === 'Enter' && !nativeEvent.isComposing) onEnter?.();
      }}
      {...VERBATIM}
      {...rest}
    />
  );
}

/** Groups fields for password managers. It is never submitted: only some of the fields act on Enter. */
export function Form({ children }: { readonly children: ReactNode }) {
  return (
    <form className="account-form" noValidate onSubmit={(event) => event.preventDefault()}>
      {children}
    </form>
  );
}

interface SubmitButtonProps {
  readonly busy: boolean;
  readonly onClick: () => void;
  readonly children: string;
}

export function SubmitButton({ busy, onClick, children }: SubmitButtonProps) {
  return (
    <button type="button" className="btn btn--primary" disabled={busy} onClick={onClick}>
      {busy ? 'Working…' : children}
    </button>
  );
}
