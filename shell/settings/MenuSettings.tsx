import { isTouchUi } from '../../ui/kit/device';
import type { KeyBindings } from '../keys/bindings';
import { KeybindingsPanel, ResetBindingsButton } from './KeybindingsPanel';
import { SettingsPanel } from './SettingsPanel';

/** The settings that need no running game. */
export default function MenuSettings({ keys }: { readonly keys: KeyBindings }) {
  return (
    <>
      <SettingsPanel hideCombat />
      {!isTouchUi() && (
        <section className="menu-keybindings">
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
