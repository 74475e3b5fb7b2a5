import { useState } from 'react';
import type { GameAPI } from '../../../Engine/host/api';
import { bringIntoView, OutcomeNote, Unavailable } from '../../kit/online';
import { Panel } from '../../kit/pieces';
import { Field, Form } from './controls';
import { forgetRecoveryCodes } from './recoveryCodes';
import { SignedIn } from './SignedIn';
import { SignedOut } from './SignedOut';
import { type AccountModel, useAccount } from './useAccount';
import './account.css';

export function AccountTab() {
  return (
    <Panel title="Account" domain="online">
      <AccountPanel />
    </Panel>
  );
}

/** The optional online account and the server's address. Shown in its tab and in the menu's settings. */
export function AccountPanel() {
  const api = globalThis.gameAPI;
  return api?.netStatus ? <Account api={api} /> : <Unavailable feature="Online features" />;
}

function Account({ api }: { readonly api: GameAPI }) {
  const model = useAccount(api);
  const { status, unsavedCodes, outcome } = model;
  if (!status) return null;
  return (
    <div className="account" data-domain="online">
      {unsavedCodes.map((unsaved) => (
        <RecoveryCodes
          key={`${unsaved.owner} ${unsaved.codes[0]}`}
          codes={unsaved.codes}
          owner={unsaved.owner === status.account?.name ? undefined : unsaved.owner}
          onSaved={() => forgetRecoveryCodes(unsaved)}
        />
      ))}
      {status.signedIn && status.account ? (
        <SignedIn model={model} status={status} />
      ) : (
        <SignedOut model={model} />
      )}
      {outcome && <OutcomeNote outcome={outcome} />}
      <ServerSettings model={model} />
    </div>
  );
}

interface RecoveryCodesProps {
  readonly codes: readonly string[];
  /** The account's name, unless it is signed in. */
  readonly owner?: string | undefined;
  readonly onSaved: () => void;
}

export function RecoveryCodes({ codes, owner, onSaved }: RecoveryCodesProps) {
  return (
    <section ref={bringIntoView} className="card recovery-codes" data-press="final">
      <h3 className="account-name">
        Save {owner ? `the recovery codes of ${owner}` : 'your recovery codes'}
      </h3>
      <p>
        These are the only way back into your account if you forget your password — they are stored one-way on
        the server and cannot be shown again. Each code works once. Write them down somewhere safe.
      </p>
      <ul>
        {codes.map((code) => (
          <li key={code}>{code}</li>
        ))}
      </ul>
      <button type="button" className="btn" onClick={onSaved}>
        I have saved these
      </button>
    </section>
  );
}

function ServerSettings({ model }: { readonly model: AccountModel }) {
  const [open, setOpen] = useState(false);
  const { busy, isAddressChanged, saveAddress } = model;
  const toggle = () => {
    setOpen(!open);
    model.clearOutcome();
  };
  return (
    <section className="account-server">
      <button type="button" className="section-head" aria-expanded={open} onClick={toggle}>
        <span aria-hidden="true">{open ? '▾' : '▸'}</span>
        {open ? 'Hide server settings' : 'Server settings'}
      </button>
      {open && (
        <div ref={bringIntoView}>
          <p className="row-note">
            Which backend this install talks to. Changing it signs you out — a session from one server means
            nothing to another.
          </p>
          <Form>
            <Field
              model={model}
              name="address"
              label="Server address"
              placeholder="https://…"
              inputMode="url"
              autoComplete="off"
              onEnter={() => isAddressChanged && saveAddress()}
            />
          </Form>
          <div className="account-buttons">
            <button type="button" className="btn" disabled={busy} onClick={model.checkConnection}>
              Check Connection
            </button>
            <button type="button" className="btn" disabled={busy || !isAddressChanged} onClick={saveAddress}>
              Save Address
            </button>
          </div>
        </div>
      )}
    </section>
  );
}
