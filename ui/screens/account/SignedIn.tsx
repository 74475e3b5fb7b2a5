import { useState } from 'react';
import type { NetStatus } from '../../../Engine/host/api';
import { counted, MISSING } from '../../kit/locale';
import { bringIntoView } from '../../kit/online';
import { Confirmation } from '../../kit/pieces';
import { Field, Form, SubmitButton } from './controls';
import { accountDateLabel, withoutScheme } from './texts';
import type { AccountModel } from './useAccount';

export function SignedIn({ model, status }: { readonly model: AccountModel; readonly status: NetStatus }) {
  const { busy, unsavedCodes, changingPassword, changePassword, signOut } = model;
  const [asking, setAsking] = useState(false);
  const { account, baseUrl, reachable, recoveryCodesLeft } = status;
  return (
    <>
      <h3 className="account-name">
        {account?.name ?? MISSING} {reachable === false && <span className="badge badge--warn">offline</span>}
      </h3>
      <p className="row-note">
        Signed in since {accountDateLabel(account?.createdAt)} · this device is{' '}
        <b>{withoutScheme(baseUrl)}</b>
        {recoveryCodesLeft !== null && ` · ${counted(recoveryCodesLeft, 'recovery code')} left`}
      </p>
      {/* They take the place of the form when the server responds. */}
      <div className="account-buttons" data-press="final">
        <button
          type="button"
          className="btn"
          aria-expanded={changingPassword}
          disabled={busy}
          onClick={model.togglePasswordForm}
        >
          Change Password
        </button>
        <button
          type="button"
          className="btn"
          disabled={busy}
          onClick={unsavedCodes.length > 0 ? () => setAsking(true) : signOut}
        >
          Sign Out
        </button>
      </div>
      {asking && unsavedCodes.length > 0 && (
        <div ref={bringIntoView} className="account-question">
          <Confirmation disabled={busy} onConfirm={signOut} onCancel={() => setAsking(false)}>
            This loses the recovery codes above.
          </Confirmation>
        </div>
      )}
      {changingPassword && (
        <Form>
          <Field
            model={model}
            name="current"
            type="password"
            label="Current password"
            autoComplete="current-password"
          />
          <Field
            model={model}
            name="next"
            type="password"
            label="New password"
            autoComplete="new-password"
            onEnter={changePassword}
          />
          <SubmitButton busy={busy} onClick={changePassword}>
            Update Password
          </SubmitButton>
        </Form>
      )}
    </>
  );
}
