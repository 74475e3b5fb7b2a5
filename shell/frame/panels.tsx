import { type ComponentType, createElement, memo } from 'react';
import { isTouchUi } from '../../ui/kit/device';
import { lazyPart } from '../../ui/kit/lazyPart';
import type { WarMap } from '../../ui/screens/zones';
import { hotkeyActions } from '../keys/hotkeys';
import * as inputs from './inputs';
import { type PanelTab, TABS } from './tabs';

interface TabPanel {
  readonly Panel: ComponentType<inputs.Source>;
  /** Once opened, it stays mounted behind the other tabs and hides itself. */
  readonly keepMounted: boolean;
  readonly preload: () => Promise<void>;
}

/** A lazy-loaded, memoised panel. */
function panel<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  take: (source: inputs.Source) => NoInfer<Props>,
  { keepMounted = false } = {},
): TabPanel {
  const part = lazyPart(load);
  const content = memo(part);
  return { preload: part.preload, keepMounted, Panel: (source) => createElement(content, take(source)) };
}

/** They are shown inside the zones tab, and loaded only when a player opens them. */
const BATTLEFIELD_SCREENS: WarMap = {
  BattlefieldScreen: lazyPart(async () => (await import('../../ui/screens/warMap')).BattlefieldScreen),
  BattlefieldList: lazyPart(async () => (await import('../../ui/screens/warMap')).BattlefieldList),
};

export const PANELS: Readonly<Record<PanelTab, TabPanel>> = {
  codex: panel(async () => (await import('../../ui/screens/codex')).CodexPanel, inputs.codex),
  zones: panel(
    async () => (await import('../../ui/screens/zones')).ZonesTab,
    (source) => ({
      ...inputs.zones(source),
      warMap: { ...BATTLEFIELD_SCREENS, ...inputs.warMap(source) },
    }),
  ),
  bag: panel(async () => (await import('../../ui/screens/bag')).BagPanel, inputs.bag),
  vendors: panel(async () => (await import('../../ui/screens/vendors')).VendorsTab, inputs.vendors),
  crafting: panel(async () => (await import('../../ui/screens/crafting')).CraftingPanel, inputs.crafting),
  space: panel(async () => (await import('../../ui/screens/zones')).PlanetTravelPanel, inputs.space),
  character: panel(
    async () => (await import('../../ui/screens/character')).CharacterScreen,
    inputs.character,
  ),
  reputation: panel(
    async () => (await import('../../ui/screens/reputation')).ReputationPanel,
    inputs.reputation,
  ),
  guildhall: panel(async () => (await import('../../ui/screens/guildhall')).GuildhallPanel, inputs.guildhall),
  collections: panel(
    async () => (await import('../../ui/screens/collections')).CollectionsPanel,
    inputs.collections,
  ),
  achievements: panel(
    async () => (await import('../../ui/screens/achievements')).AchievementsPanel,
    inputs.achievements,
  ),
  leaderboards: panel(
    async () => (await import('../../ui/screens/leaderboards')).LeaderboardsPanel,
    inputs.none,
  ),
  arcade: panel(async () => (await import('../../arcade')).ArcadePanel, inputs.arcade, { keepMounted: true }),
  camp: panel(async () => (await import('../../ui/screens/camp')).CampPanel, inputs.camp),
  save_load: panel(async () => (await import('../../ui/screens/saves')).SaveLoadPanel, inputs.saveLoad),
  settings: panel(async () => (await import('../settings/SettingsTab')).SettingsTab, inputs.settings),
  account: panel(async () => (await import('../../ui/screens/account')).AccountTab, inputs.none),
  keybindings: panel(
    async () => (await import('../settings/KeybindingsTab')).KeybindingsTab,
    inputs.keybindings,
  ),
};

const hasKeyboard = !isTouchUi();

/** A touch interface has neither the Keybindings tab nor its hotkey. */
export const offeredTabs = TABS.filter(({ id }) => hasKeyboard || id !== 'keybindings');
export const offeredActions = hotkeyActions.filter(({ id }) => hasKeyboard || id !== 'tab_keybindings');

/** Preloads the panels in the background. */
export async function loadPanels(): Promise<void> {
  for (const { id } of offeredTabs) if (id !== 'combat') await PANELS[id].preload();
}
