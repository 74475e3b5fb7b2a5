import { useMemo, useState } from 'react';
import { localStore } from '../../platform/storage';
import { type HotkeyAction, hotkeyActions, type KeyCombo } from './hotkeys';

const KEY = 'tovremin_hotkeys';

/** Combos by action. */
export type Bindings = Readonly<Partial<Record<HotkeyAction, KeyCombo>>>;

export interface KeyBindings {
  /** An empty combo, as an override may be, leaves its action without a key. */
  readonly bindings: Bindings;
  /** Which action a key has. */
  readonly keyMap: ReadonlyMap<KeyCombo, HotkeyAction>;
  readonly updateBinding: (action: HotkeyAction, combo: KeyCombo) => void;
  readonly resetBinding: (action: HotkeyAction) => void;
  readonly resetAll: () => void;
}

/** What the player has changed. */
export function readOverrides(): Bindings {
  try {
    const stored: unknown = JSON.parse(localStore.read(KEY) ?? '{}');
    if (typeof stored !== 'object' || stored === null) return {};
    const combos = new Map<string, unknown>(Object.entries(stored));
    return Object.fromEntries(
      hotkeyActions.flatMap(({ id }) => {
        const combo = combos.get(id);
        return typeof combo === 'string' ? [[id, combo]] : [];
      }),
    );
  } catch {
    return {};
  }
}

export function bindingsWith(overrides: Bindings): Pick<KeyBindings, 'bindings' | 'keyMap'> {
  const pairs = hotkeyActions.map(({ id, defaultKey }) => [id, overrides[id] ?? defaultKey] as const);
  return {
    bindings: Object.fromEntries(pairs),
    keyMap: new Map(pairs.flatMap(([id, combo]) => (combo ? [[combo, id] as const] : []))),
  };
}

/** The keys of the game, for everybody who shows, hears or changes them. */
export function useKeyBindings(): KeyBindings {
  const [overrides, setOverrides] = useState(readOverrides);
  return useMemo(() => {
    const keep = (next: Bindings) => {
      localStore.write(KEY, JSON.stringify(next));
      setOverrides(next);
    };
    return {
      ...bindingsWith(overrides),
      updateBinding: (action, combo) => keep({ ...overrides, [action]: combo }),
      resetBinding: (action) => {
        const { [action]: _, ...others } = overrides;
        keep(others);
      },
      resetAll: () => keep({}),
    };
  }, [overrides]);
}
