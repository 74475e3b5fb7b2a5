import { Segmented } from '../../kit/pieces';
import { Field, Form, SubmitButton } from './controls';
import { type AccountModel, SIGN_IN_MODES } from './useAccount';

const MAX_NAME_LENGTH = 20;

export function SignedOut({ model }: { readonly model: AccountModel }) {
  const { mode, busy, submit } = model;
  return (
    <>
      <h3 className="account-name">Not signed in</h3>
      <p className="row-note">
        An account is optional. It is what leaderboards post to, and what cloud saves will sync through.
        Everything you have played stays on this device either way.
      </p>
      <Form>
        <Segmented
          label="Sign-in"
          options={SIGN_IN_MODES}
          value={mode}
          disabled={busy}
          onPick={model.chooseMode}
        />
        <Field
          model={model}
          name="name"
          label="Account name"
          maxLength={MAX_NAME_LENGTH}
          autoComplete="username"
        />
        {mode === 'recover' && (
          <Field model={model} name="code" label="Recovery code (XXXX-XXXX-XXXX)" autoComplete="off" />
        )}
        <Field
          model={model}
          name="password"
          type="password"
          label={mode === 'signin' ? 'Password' : 'New password (10+ characters)'}
          autoComplete={mode === 'signin' ? 'current-password' : 'new-password'}
          onEnter={mode === 'create' ? undefined : submit}
        />
        {mode === 'create' && (
          <Field
            model={model}
            name="repeat"
            type="password"
            label="Repeat password"
            autoComplete="new-password"
            onEnter={submit}
          />
        )}
        <SubmitButton busy={busy} onClick={submit}>
          {SIGN_IN_MODES.find(({ id }) => id === mode)?.submit ?? ''}
        </SubmitButton>
      </Form>
    </>
  );
}
