import { useState } from 'react';
import {
  CURSOR_SIZE_DEFAULT,
  CURSOR_SIZE_MAX,
  CURSOR_SIZE_MIN,
  isTouchUi,
  readCursorSize,
  readTextSelect,
  setCursorSize,
  setTextSelect,
} from '../../ui/kit/device';
import { CursorArrow } from '../cursor/CursorArrow';
import { isBootSplashOn, setBootSplashOn } from '../splash/preference';
import { OnOff, SettingRow, Slider } from './SettingRow';

export function InterfaceSettings() {
  const [selectable, setSelectable] = useState(readTextSelect);
  const [splash, setSplash] = useState(isBootSplashOn);
  return (
    <section className="section">
      <h3 className="section-head">Interface</h3>
      {!isTouchUi() && <CursorSize />}
      <SettingRow
        name="Text Selection"
        note={
          selectable
            ? 'On: text can be highlighted and copied — quest logs, item text, combat log. On touch, hold to select a word. Highlights are purple.'
            : 'Off: dragging or holding never smears a highlight across the UI. Turn on to copy text out.'
        }
      >
        <OnOff
          label="Text Selection"
          on={selectable}
          onSet={(on) => {
            setTextSelect(on);
            setSelectable(on);
          }}
        />
      </SettingRow>
      <SettingRow
        name="Boot Splash"
        note={
          splash
            ? 'On: the Halvorn Industries, Kestrune Universe and Kestrune Davizuzor cards play at startup. A second in, space or a tap steps past one and Escape skips the rest.'
            : 'Off: startup goes straight to the main menu.'
        }
      >
        <OnOff
          label="Boot Splash"
          on={splash}
          onSet={(on) => {
            setBootSplashOn(on);
            setSplash(on);
          }}
        />
      </SettingRow>
    </section>
  );
}

function CursorSize() {
  const [size, setSize] = useState(readCursorSize);
  const resize = (next: number) => setSize(setCursorSize(next));
  return (
    <SettingRow
      name="Cursor Size"
      note={`Scales the cursor and its click pulse together. ${CURSOR_SIZE_MIN}–${CURSOR_SIZE_MAX} px.`}
    >
      <Slider
        label="Cursor size"
        min={CURSOR_SIZE_MIN}
        max={CURSOR_SIZE_MAX}
        step={1}
        value={size}
        onMove={resize}
      />
      <span className="cursor-preview">
        <CursorArrow />
      </span>
      <button
        type="button"
        className="btn btn--sm btn--icon"
        title="Reset to default"
        onClick={() => resize(CURSOR_SIZE_DEFAULT)}
      >
        ↺
      </button>
    </SettingRow>
  );
}
