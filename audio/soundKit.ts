import { CUES } from './cues';
import { drone, engine, stopDrones } from './hums';
import { surface } from './surface';
import { burst, tone } from './voices';
import { getSfxVolume, toggleMuted } from './volumes';

/** Every sound effect of the game: the voices, the mute switch and the named cues. */
export const SoundKit = {
  tone,
  burst,
  engine,
  surface,
  drone,
  stopDrones,
  /** True while the effects volume is 0. */
  get muted(): boolean {
    return getSfxVolume() === 0;
  },
  toggleMuted,
  ...CUES,
};
