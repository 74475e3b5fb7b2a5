import { useEffect, useState } from 'react';
import type { DesktopWindow, WindowMode } from '../../platform/desktop';
import { Segmented } from '../../ui/kit/pieces';
import { SettingRow } from './SettingRow';

const MODES = [
  { id: 'windowed', label: 'Windowed' },
  { id: 'borderless', label: 'Borderless' },
  { id: 'fullscreen', label: 'Fullscreen' },
] as const;

const NOTES: Readonly<Record<WindowMode, string>> = {
  windowed: 'Windowed: a normal resizable window with a title bar.',
  borderless: 'Borderless Windowed: a frameless window covering the screen — alt-tab stays instant.',
  fullscreen: 'Fullscreen: the game fills the entire screen.',
};

export interface WindowSettingsProps {
  readonly desktop: DesktopWindow;
  /** A game is in progress and must be resumed after the window reloads. */
  readonly inRun: boolean;
}

export function WindowSettings({ desktop, inRun }: WindowSettingsProps) {
  const [mode, setMode] = useState<WindowMode | null>(null);
  const [switching, setSwitching] = useState(false);

  useEffect(() => {
    desktop.getMode().then(setMode, () => {});
  }, [desktop]);

  const pick = async (next: WindowMode) => {
    if (next === mode) return;
    setMode(next);
    setSwitching(true);
    await desktop.setMode(next, inRun).catch(() => {});
    setSwitching(false);
  };
  return (
    <section className="section">
      <h3 className="section-head">Display</h3>
      <SettingRow
        name="Window Mode"
        note={`${NOTES[mode ?? 'windowed']} Switching to or from Borderless briefly reloads the window.`}
      >
        <Segmented
          label="Window Mode"
          options={MODES}
          value={mode}
          disabled={switching || mode === null}
          onPick={pick}
        />
      </SettingRow>
    </section>
  );
}
