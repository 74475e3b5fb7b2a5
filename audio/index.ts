/**
 * Everything heard is made here at run time. The start of the game takes `MusicDirector` from `./director`,
 * which knows the title and the field only; this module adds the arcade's music, and all the rest.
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
export { type BurstOptions, burst, type ToneOptions, tone } from './voices';
export { getMusicVolume, getSfxVolume, setMusicVolume, setSfxVolume } from './volumes';
