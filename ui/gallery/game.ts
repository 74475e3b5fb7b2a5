import { use } from 'react';
import type {
  BattlefieldData,
  CraftingData,
  FleetData,
  GameAPI,
  RosterEntry,
  ShopView,
  Snapshot,
} from '../../Engine/host/api';
import type { HelpPage, ItemTemplate } from '../../Engine/types';

/** Snapshots of a real game for the sections that show screens. `gallery.html` plays them first. */
export interface GalleryGame {
  readonly itemCatalog: Readonly<Record<string, ItemTemplate>>;
  readonly helpPages: readonly HelpPage[];
  readonly moments: Readonly<Record<MomentName, Snapshot>>;
  readonly longGame: LongGame;
  readonly fields: Readonly<Record<FieldMomentName, FieldMoment>>;
}

export type FieldMomentName = 'unreached' | 'warfront' | 'frontier' | 'charnelhoard' | 'space';

/** What the shell has fetched while a battlefield is open. */
export interface FieldMoment {
  readonly now: Snapshot;
  readonly data: BattlefieldData;
  readonly fleetData: FleetData;
  readonly rosterData: readonly RosterEntry[];
}

/** A party that never threw anything away, with a full guildhall behind it. */
export interface LongGame extends Pick<GameAPI, 'getAddSocketInfo'> {
  readonly now: Snapshot;
  readonly shops: readonly ShopView[];
  readonly crafting: CraftingData;
}

export type MomentName =
  | 'home'
  | 'afterDefeat'
  | 'pending'
  | 'fight'
  | 'crowd'
  | 'parley'
  | 'terminal'
  | 'disarm'
  | 'climb'
  | 'swim'
  | 'narration'
  | 'speech'
  | 'choices'
  | 'shop';

declare global {
  var gameOfGallery: Promise<GalleryGame> | undefined;
}

/** Delays the section until the game has been played. */
export function useGalleryGame(): GalleryGame {
  if (!globalThis.gameOfGallery) throw new Error('The gallery has no game: open it as /gallery.html.');
  return use(globalThis.gameOfGallery);
}
