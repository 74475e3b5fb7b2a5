/*
 * Joins the title, field and arcade tracks into one list, in that order, and derives a summary of
 * each from it.
 */
import { type MusicTrack, summarizeTrack, type TrackSummary } from '../music/format';
import { ARCADE_TRACKS } from './arcade';
import { FIELD_TRACK } from './field';
import { TITLE_ARRANGEMENTS } from './title';

/** All the music there is. */
export const ALL_TRACKS: readonly MusicTrack[] = [...TITLE_ARRANGEMENTS, FIELD_TRACK, ...ARCADE_TRACKS];

export const TRACK_CATALOGUE: readonly TrackSummary[] = ALL_TRACKS.map(summarizeTrack);
