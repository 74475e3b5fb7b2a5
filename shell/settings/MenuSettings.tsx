import { isTouchUi } from '../../ui/kit/device';
import { AccountPanel } from '../../ui/screens/account';
import type { KeyBindings } from '../keys/bindings';
import { KeybindingsPanel, ResetBindingsButton } from './KeybindingsPanel';
import { SettingsPanel } from './SettingsPanel';

/** The settings that need no running game. */
export default function MenuSettings({ keys }: { readonly keys: KeyBindings }) {
  return (
    <>
      <SettingsPanel hideCombat />
      <section className="menu-section">
        <header>
          <h2>Account</h2>
        </header>
        <AccountPanel />
      </section>
      {!isTouchUi() && (
        <section className="menu-section">
          <header>
            <h2>Keybindings</h2>
            <ResetBindingsButton keys={keys} />
          </header>
          <KeybindingsPanel keys={keys} />
        </section>
      )}
    </>
  );
}
