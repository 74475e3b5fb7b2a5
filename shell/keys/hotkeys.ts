/** A key press as text: "ctrl+shift+k". An empty one is no key. */
export type KeyCombo = string;

export const hotkeyCategories = [
  { id: 'navigation', label: 'Tab Navigation' },
  { id: 'combat', label: 'Combat Actions' },
] as const;

/** Where two actions share a key, the later one in this table wins. */
export const hotkeyActions = [
  { id: 'tab_log', label: 'Toggle Log', defaultKey: 'l', category: 'navigation' },
  { id: 'tab_codex', label: 'Codex', defaultKey: 'q', category: 'navigation' },
  { id: 'tab_combat', label: 'Combat', defaultKey: 'c', category: 'navigation' },
  { id: 'tab_bag', label: 'Bag', defaultKey: 'b', category: 'navigation' },
  { id: 'tab_zones', label: 'Zones', defaultKey: 'z', category: 'navigation' },
  { id: 'tab_space', label: 'Space', defaultKey: 's', category: 'navigation' },
  { id: 'tab_vendors', label: 'Vendors', defaultKey: 'd', category: 'navigation' },
  { id: 'tab_character', label: 'Character', defaultKey: 'h', category: 'navigation' },
  { id: 'tab_crafting', label: 'Professions', defaultKey: 't', category: 'navigation' },
  { id: 'tab_reputation', label: 'Reputation', defaultKey: 'p', category: 'navigation' },
  { id: 'tab_guildhall', label: 'Guildhall', defaultKey: 'g', category: 'navigation' },
  { id: 'tab_collections', label: 'Collections', defaultKey: 'n', category: 'navigation' },
  { id: 'tab_achievements', label: 'Achievements', defaultKey: 'a', category: 'navigation' },
  { id: 'tab_arcade', label: 'Arcade', defaultKey: 'i', category: 'navigation' },
  { id: 'tab_camp', label: 'Camp', defaultKey: 'u', category: 'navigation' },
  { id: 'tab_save_load', label: 'Save / Load', defaultKey: 'v', category: 'navigation' },
  { id: 'tab_settings', label: 'Settings', defaultKey: 'm', category: 'navigation' },
  { id: 'tab_account', label: 'Account', defaultKey: 'o', category: 'navigation' },
  { id: 'tab_keybindings', label: 'Keybindings', defaultKey: 'k', category: 'navigation' },
  { id: 'run_encounter', label: 'Run Encounter', defaultKey: 'r', category: 'combat' },
  { id: 'engage_combat', label: 'Engage', defaultKey: 'e', category: 'combat' },
  { id: 'try_flee', label: 'Flee', defaultKey: 'f', category: 'combat' },
  { id: 'confirm_turn', label: 'Confirm Turn', defaultKey: ' ', category: 'combat' },
] as const;

export type HotkeyAction = (typeof hotkeyActions)[number]['id'];

const MODIFIERS = new Set(['control', 'alt', 'shift', 'meta']);

/** These move the focus. */
const UNBINDABLE: ReadonlySet<KeyCombo> = new Set(['tab', 'shift+tab']);

export const isBindable = (combo: KeyCombo): boolean => !UNBINDABLE.has(combo);

interface KeyPress extends Pick<KeyboardEvent, 'ctrlKey' | 'altKey' | 'shiftKey' | 'metaKey'> {
  /** Missing when the browser fills in a saved password. */
  readonly key?: string | undefined;
}

/** Null for a modifier alone and for what cannot be bound, such as the system's shortcuts with the meta key. */
export function keyComboOf(press: KeyPress): KeyCombo | null {
  const key = press.key?.toLowerCase();
  if (!key || press.metaKey || MODIFIERS.has(key)) return null;
  const held = [press.ctrlKey && 'ctrl', press.altKey && 'alt', press.shiftKey && 'shift'];
  const combo = [...held.filter(Boolean), key].join('+');
  return isBindable(combo) ? combo : null;
}
