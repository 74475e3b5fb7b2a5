import { Panel } from '../../ui/kit/pieces';
import type { KeyBindings } from '../keys/bindings';
import { KeybindingsPanel, ResetAllKeys } from './KeybindingsPanel';

export function KeybindingsTab({ keys }: { readonly keys: KeyBindings }) {
  return (
    <Panel title="Keybindings" end={<ResetAllKeys keys={keys} />}>
      <KeybindingsPanel keys={keys} />
    </Panel>
  );
}
