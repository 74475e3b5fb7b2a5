import { useState } from 'react';
import {
  CURSOR_ARROW,
  CURSOR_BOX,
  CURSOR_SIZE_MAX,
  CURSOR_SIZE_MIN,
  formatKeyLabel,
  isTouchUi,
  readCursorSize,
  readTextSelect,
  setCursorSize,
  setTextSelect,
  triggerHaptic,
  useResizeFlag,
} from '../../kit/device';
import { Segmented } from '../../kit/pieces';
import type { GallerySection } from '../section';

const KEYS = ['r', 'ctrl+shift+k', 'alt+arrowup', ' ', 'f5', 'escape', ''];

function Device() {
  const [size, setSize] = useState(readCursorSize);
  const [selectable, setSelectable] = useState(readTextSelect);
  const phone = useResizeFlag();
  return (
    <div className="gallery-stack">
      <p>
        Touch: {String(isTouchUi())} · phone layout: {String(phone)}
      </p>
      <div className="chips">
        {KEYS.map((combo) => (
          <span key={combo} className="kbd">
            {formatKeyLabel(combo)}
          </span>
        ))}
      </div>
      <label>
        Cursor size {size}{' '}
        <input
          type="range"
          min={CURSOR_SIZE_MIN}
          max={CURSOR_SIZE_MAX}
          value={size}
          onChange={(event) => setSize(setCursorSize(event.target.valueAsNumber))}
        />
        <svg viewBox={`0 0 ${CURSOR_BOX} ${CURSOR_BOX}`} width={size} height={size} aria-hidden="true">
          <path d={CURSOR_ARROW} fill="currentColor" />
        </svg>
      </label>
      <Segmented
        label="Text selection"
        options={[
          { id: 'off', label: 'Off' },
          { id: 'on', label: 'On: texts can be selected' },
        ]}
        value={selectable ? 'on' : 'off'}
        onPick={(id) => {
          setTextSelect(id === 'on');
          setSelectable(id === 'on');
        }}
      />
      <button type="button" className="btn btn--sm" onClick={() => triggerHaptic('medium')}>
        Shake the phone
      </button>
    </div>
  );
}

export const section: GallerySection = { title: 'Device', View: Device };
