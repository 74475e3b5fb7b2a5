import { isTouchUi } from '../../ui/kit/device';
import type { KeyBindings } from '../keys/bindings';
import { KeybindingsPanel } from './KeybindingsPanel';
import { SettingsPanel } from './SettingsPanel';

/** What can be set without a game. */
export default function MenuSettings({ keys }: { readonly keys: KeyBindings }) {
  return (
    <>
      <SettingsPanel hideCombat />
      {!isTouchUi() && <KeybindingsPanel keys={keys} />}
    </>
  );
}
