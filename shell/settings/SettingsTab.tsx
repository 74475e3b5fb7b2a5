import { Panel } from '../../ui/kit/pieces';
import type { CombatSettingsProps } from './CombatSettings';
import { SettingsPanel } from './SettingsPanel';
import { TextSizeControl, type TextSizeControlProps } from './TextSizeControl';

export interface SettingsTabProps extends CombatSettingsProps {
  readonly textScale: TextSizeControlProps['value'];
  readonly onSetTextScale: TextSizeControlProps['onChange'];
}

export function SettingsTab({ textScale, onSetTextScale, ...combat }: SettingsTabProps) {
  return (
    <Panel title="Settings">
      <TextSizeControl value={textScale} onChange={onSetTextScale} />
      <SettingsPanel {...combat} />
    </Panel>
  );
}
