import { MusicDirector } from '../../audio/director';
import { onToldElsewhere } from '../../ui/kit/online/work';
import { keepAwake } from '../device/awake';
import { applyTextScale } from '../settings/textScale';
import type { PublishedAPI } from './api';
import { tellPlayer } from './log';
import type { Navigation } from './navigation';
import type { Reads } from './reads';
import type { ShellState } from './state';
import { type Store, watch } from './store';

const SCENES = { menu: 'title', game: 'game', gameover: 'none' } as const;

/** The side effects of state changes. Returns a cleanup function. */
export function followState(
  store: Store<ShellState>,
  api: PublishedAPI,
  reads: Reads,
  navigation: Navigation,
): () => void {
  let lastZone: string | undefined;
  let wasFighting = false;

  const cleanups = [
    watch(
      store,
      ({ screen }) => [screen],
      ({ screen }) => void MusicDirector.setScene(SCENES[screen]),
    ),
    watch(
      store,
      ({ gameState }) => [gameState],
      ({ gameState }) =>
        void MusicDirector.setCombat(gameState === 'in_combat' || gameState === 'combat_pending'),
    ),
    watch(
      store,
      ({ textScale }) => [textScale],
      ({ textScale }) => void applyTextScale(textScale),
    ),
    watch(
      store,
      ({ autoRun }) => [autoRun],
      ({ autoRun }) => void keepAwake(autoRun),
    ),

    // Shops and battlefields open their screen on arrival. Resuming a game does not count as arriving.
    watch(
      store,
      ({ save }) => [save?.currentZone],
      ({ save, zoneData }) => {
        if (!save?.currentZone || save.currentZone === lastZone) return;
        lastZone = save.currentZone;
        if (zoneData?.type === 'shop' && !save.ironman) {
          store.set({ openTab: 'vendors', vendorBrowsing: false });
          void reads.fetchVendorData();
        }
        if (zoneData?.type === 'battlefield') navigation.openWarMap();
      },
    ),
    watch(
      store,
      ({ gameState }) => [gameState],
      ({ gameState, openTab, zoneData }) => {
        const isOver = wasFighting && gameState !== 'in_combat';
        wasFighting = gameState === 'in_combat';
        if (!isOver) return;
        if (openTab === 'zones') void reads.fetchBattlefieldData();
        // On a battlefield there is nothing else to return to.
        else if (!openTab && zoneData?.type === 'battlefield') navigation.openWarMap();
      },
    ),
    // A scene that plays over the war map may grant a ship or a companion.
    watch(
      store,
      ({ pendingScene }) => [Boolean(pendingScene)],
      ({ pendingScene, openTab, bfOpen }) => {
        if (!pendingScene && openTab === 'zones' && bfOpen) reads.fetchWarMap();
      },
    ),
    watch(
      store,
      ({ screen, activeSlotId, save }) => [screen === 'game' && activeSlotId, save?.party, save?.roster],
      ({ screen }) => {
        if (screen === 'game') void reads.fetchRosterData();
      },
    ),
    // A tab stays open during a visit to the menu, after which a different game may be loaded.
    watch(
      store,
      ({ screen }) => [screen],
      ({ screen }) => {
        if (screen === 'game') navigation.readTab();
      },
    ),
    followItems(store, api),
    onToldElsewhere((text) => tellPlayer(store, text)),
  ];
  return () => {
    for (const cleanup of cleanups) cleanup();
  };
}

/** Items with a suffix are not in the catalog: each is requested once, when the save first names it. */
function followItems(store: Store<ShellState>, api: PublishedAPI): () => void {
  const asked = new Set<string>();
  return watch(
    store,
    ({ save, partyInstances, itemCatalog }) => [
      save?.inventory,
      save?.collections,
      partyInstances,
      itemCatalog,
    ],
    ({ save, partyInstances, itemCatalog }) => {
      if (!api.getItemTemplate) return;
      const worn = partyInstances.flatMap(({ gear }) => Object.values(gear ?? {}));
      const held = [...(save?.inventory ?? []), ...worn].map((one) =>
        typeof one === 'string' ? one : one?.itemId,
      );
      const collected = Object.keys(save?.collections.items ?? {});
      const missing = [...held, ...collected].filter(
        (id): id is string =>
          Boolean(id) && id !== undefined && !Object.hasOwn(itemCatalog, id) && !asked.has(id),
      );
      if (missing.length > 0) void ask([...new Set(missing)]);
    },
  );

  async function ask(ids: readonly string[]): Promise<void> {
    for (const id of ids) asked.add(id);
    const found = await Promise.all(
      ids.map(async (id) => [id, await api.getItemTemplate?.(id).catch(() => null)] as const),
    );
    const templates = Object.fromEntries(found.flatMap(([id, item]) => (item ? [[id, item]] : [])));
    if (Object.keys(templates).length === 0) return;
    store.set({ itemCatalog: { ...templates, ...store.get().itemCatalog } });
  }
}
