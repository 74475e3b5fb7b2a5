import { Panel } from '../../ui/kit/pieces';
import type { KeyBindings } from '../keys/bindings';
import { KeybindingsPanel, ResetBindingsButton } from './KeybindingsPanel';

export function KeybindingsTab({ keys }: { readonly keys: KeyBindings }) {
  return (
    <Panel title="Keybindings" end={<ResetBindingsButton keys={keys} />}>
      <KeybindingsPanel keys={keys} />
    </Panel>
  );
}
