import { Panel } from '../../ui/kit/pieces';
import type { KeyBindings } from '../keys/bindings';
import { KeybindingsPanel } from './KeybindingsPanel';

export function KeybindingsTab({ keys }: { readonly keys: KeyBindings }) {
  return (
    <Panel title="Keybindings">
      <KeybindingsPanel keys={keys} />
    </Panel>
  );
}
