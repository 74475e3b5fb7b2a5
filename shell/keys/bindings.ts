import { useMemo, useRef, useState } from 'react';
import { localStore } from '../../platform/storage';
import { type HotkeyAction, hotkeyActions, isBindable, type KeyCombo } from './hotkeys';

const KEY = 'tovremin_hotkeys';

/** Combos by action. */
export type Bindings = Readonly<Partial<Record<HotkeyAction, KeyCombo>>>;

export interface KeyBindings {
  /** An action that can be bound to a key. */
  readonly actions: readonly (typeof hotkeyActions)[number][];
  /** An empty combo, as an override may be, leaves its action without a key. */
  readonly bindings: Bindings;
  /** Actions by combo. */
  readonly keyMap: ReadonlyMap<KeyCombo, HotkeyAction>;
  readonly updateBinding: (action: HotkeyAction, combo: KeyCombo) => void;
  readonly resetBinding: (action: HotkeyAction) => void;
  readonly resetAll: () => void;
}

/** The player's overrides. */
export function readOverrides(): Bindings {
  try {
    const stored: unknown = JSON.parse(localStore.read(KEY) ?? '{}');
    if (typeof stored !== 'object' || stored === null) return {};
    const combos = new Map<string, unknown>(Object.entries(stored));
    return Object.fromEntries(
      hotkeyActions.flatMap(({ id }) => {
        const combo = combos.get(id);
        return typeof combo === 'string' && isBindable(combo) ? [[id, combo]] : [];
      }),
    );
  } catch {
    return {};
  }
}

export function bindingsWith(
  overrides: Bindings,
  actions: KeyBindings['actions'] = hotkeyActions,
): Pick<KeyBindings, 'bindings' | 'keyMap'> {
  const pairs = actions.map(({ id, defaultKey }) => [id, overrides[id] ?? defaultKey] as const);
  return {
    bindings: Object.fromEntries(pairs),
    keyMap: new Map(pairs.flatMap(([id, combo]) => (combo ? [[combo, id] as const] : []))),
  };
}

/** The key bindings, for everything that shows, handles or changes them. */
export function useKeyBindings(actions: KeyBindings['actions']): KeyBindings {
  const [overrides, setOverrides] = useState(readOverrides);
  // Two changes may happen before the next render.
  const latest = useRef(overrides);
  return useMemo(() => {
    const keep = (next: Bindings) => {
      latest.current = next;
      localStore.write(KEY, JSON.stringify(next));
      setOverrides(next);
    };
    return {
      actions,
      ...bindingsWith(overrides, actions),
      updateBinding: (action, combo) => keep({ ...latest.current, [action]: combo }),
      resetBinding: (action) => {
        const { [action]: _, ...others } = latest.current;
        keep(others);
      },
      resetAll: () => keep({}),
    };
  }, [overrides, actions]);
}
