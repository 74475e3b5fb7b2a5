import type { MusicLayer, MusicNote, MusicTrack, VoiceLevels } from '../../music/format';
import { phrases } from '../notation';

type ArcadeLayer = Omit<MusicLayer, 'melody' | 'at'>;

interface ArcadeTrack extends Pick<MusicTrack, 'id' | 'name' | 'blurb' | 'bpm' | 'chords'> {
  /** The chords of the eight phrases, a pair for each. */
  readonly bars: Parameters<typeof phrases>[0];
  readonly lead: readonly (readonly MusicNote[])[];
  readonly counter: readonly (readonly MusicNote[])[];
  /** Always heard, with the lead. */
  readonly bed: ArcadeLayer;
  /** Joins when the game warms up. */
  readonly warm: ArcadeLayer;
  /** Joins when it gets hot, with the counter-melody. */
  readonly hot: ArcadeLayer;
  readonly levels: VoiceLevels;
}

/** The form of all arcade music: a loop of eight phrases in three layers. */
export function arcadeTrack({ bars, lead, counter, bed, warm, hot, ...track }: ArcadeTrack): MusicTrack {
  return {
    ...track,
    intro: [],
    loop: phrases(bars, lead, counter),
    pickable: false,
    bed: { ...bed, melody: 'lead' },
    heat: [
      { ...warm, at: 0.4 },
      { ...hot, at: 0.8, melody: 'counter' },
    ],
  };
}
