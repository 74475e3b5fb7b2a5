import type { MusicTrack } from '../music/format';

export const ARCADE_TRACKS: readonly MusicTrack[] = [];

/** A game that stands here has music of its own; every other game plays the first arcade track. */
export const ARCADE_TRACK_BY_GAME: Readonly<Record<string, MusicTrack>> = {};
