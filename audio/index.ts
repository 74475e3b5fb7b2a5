/**
 * All sound is synthesised at run time. Start-up imports `MusicDirector` from `./director`, which has only
 * the title and field tracks; this module adds the arcade's music and the sound effects.
 */
import { addArcadeMusic } from './director';
import { ARCADE_TRACK_BY_GAME, ARCADE_TRACKS } from './tracks/arcade';

addArcadeMusic({ tracks: ARCADE_TRACKS, byGame: ARCADE_TRACK_BY_GAME });

export { getAudioContext, getMusicBus, throttleCue } from './context';
export { MusicDirector, type MusicScene } from './director';
export { type DroneOptions, drone } from './hums';
export { withPanner } from './pan';
export { SoundKit } from './soundKit';
export type { SurfaceOptions } from './surface';
export { ALL_TRACKS, TRACK_CATALOGUE } from './tracks';
export { BURST_VOLUME, type BurstOptions, burst, TONE_VOLUME, type ToneOptions, tone } from './voices';
export { getMusicVolume, getSfxVolume, setMusicVolume, setSfxVolume } from './volumes';
