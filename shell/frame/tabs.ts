/** The tabs of the game screen, in the order of the rail. */
export const TABS = [
  { id: 'codex', label: 'Codex', icon: 'book', sky: 'faint' },
  { id: 'combat', label: 'Combat', icon: 'swords', sky: 'full' },
  { id: 'bag', label: 'Bag', icon: 'bag', sky: 'faint' },
  { id: 'zones', label: 'Zones', icon: 'compass', sky: 'dim' },
  { id: 'vendors', label: 'Vendors', icon: 'shop', sky: 'dim' },
  { id: 'space', label: 'Space', icon: 'planet', sky: 'dim' },
  { id: 'character', label: 'Character', icon: 'person', sky: 'faint' },
  { id: 'crafting', label: 'Professions', icon: 'hammer', sky: 'faint' },
  { id: 'reputation', label: 'Reputation', icon: 'handshake', sky: 'faint' },
  { id: 'guildhall', label: 'Guildhall', icon: 'building', sky: 'dim' },
  { id: 'collections', label: 'Collections', icon: 'cabinet', sky: 'faint' },
  { id: 'achievements', label: 'Achievements', icon: 'trophy', sky: 'faint' },
  { id: 'leaderboards', label: 'Leaderboards', icon: 'banner', sky: 'faint' },
  { id: 'arcade', label: 'Arcade', icon: 'joystick', sky: 'dim' },
  { id: 'camp', label: 'Camp', icon: 'tent', sky: 'dim' },
  { id: 'save_load', label: 'Save / Load', icon: 'disk', sky: 'dim' },
  { id: 'settings', label: 'Settings', icon: 'gear', sky: 'dim' },
  { id: 'account', label: 'Account', icon: 'account', sky: 'dim' },
  { id: 'keybindings', label: 'Keybindings', icon: 'keycap', sky: 'dim' },
] as const;

export type TabId = (typeof TABS)[number]['id'];
/** The Combat tab has no panel: it is what shows while no other tab is open. */
export type PanelTab = Exclude<TabId, 'combat'>;

/** The large tiles of a phone's menu, and the order in which all tiles slide in. */
export const BIG_TILES: readonly TabId[] = ['combat', 'zones', 'bag', 'vendors', 'crafting'];
export const TILE_ORDER: readonly TabId[] = [
  ...BIG_TILES,
  'space',
  'character',
  'codex',
  'reputation',
  'guildhall',
  'collections',
  'achievements',
  'arcade',
  'camp',
  'save_load',
  'settings',
  'account',
  'keybindings',
];
