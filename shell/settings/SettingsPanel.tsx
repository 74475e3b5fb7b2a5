import { useEffect, useState } from 'react';
import { AudioSettings } from './AudioSettings';
import { CombatSettings, type CombatSettingsProps } from './CombatSettings';
import { InterfaceSettings } from './InterfaceSettings';
import { getAppVersion } from './version';
import { WindowSettings } from './WindowSettings';
import './settings.css';

/** Without a running game there is no combat to set. */
export type SettingsPanelProps =
  { readonly hideCombat: true } | (CombatSettingsProps & { readonly hideCombat?: false });

export function SettingsPanel(props: SettingsPanelProps) {
  const [version, setVersion] = useState('');
  useEffect(() => {
    getAppVersion().then(setVersion);
  }, []);
  const desktop = globalThis.desktopWindow;
  return (
    <>
      {desktop && <WindowSettings desktop={desktop} inRun={!props.hideCombat} />}
      <AudioSettings />
      <InterfaceSettings />
      {!props.hideCombat && <CombatSettings {...props} />}
      {version && <p className="version">Kestrune Davizuzor v{version}</p>}
    </>
  );
}
