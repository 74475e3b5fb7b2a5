/** At full volume a bus stays this far below the platform's full level. */
export const EFFECTS_BUS_SCALE = 0.16;
export const MUSIC_BUS_SCALE = 0.16;

export const DEFAULT_SFX_VOLUME = 0.5;
export const DEFAULT_MUSIC_VOLUME = 0.25;

const SFX_KEY = 'kestrune.vol.sfx';
const MUSIC_KEY = 'kestrune.vol.music';
/** The mute switch of older versions: read when no volume is stored, never written. */
const OLD_MUTE_KEY = 'arcade_sfx_muted';

/** One of the two volumes. It works before its bus exists; the bus takes the volume when it is made. */
interface BusVolume {
  readonly key: string;
  readonly scale: number;
  value: number;
  bus: GainNode | null;
}

function storedText(key: string): string | null {
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

export function clampVolume(v: number): number {
  return Number.isFinite(v) ? Math.min(1, Math.max(0, v)) : 1;
}

/** The volume saved on the device, or nothing when there is no valid one. */
export function readStoredVolume(key: string): number | undefined {
  const text = storedText(key);
  if (text === null || text.trim() === '') return undefined;
  const volume = Number(text);
  return Number.isFinite(volume) ? clampVolume(volume) : undefined;
}

function startingSfxVolume(): number {
  return readStoredVolume(SFX_KEY) ?? (storedText(OLD_MUTE_KEY) === '1' ? 0 : DEFAULT_SFX_VOLUME);
}

const effects: BusVolume = {
  key: SFX_KEY,
  scale: EFFECTS_BUS_SCALE,
  value: startingSfxVolume(),
  bus: null,
};
const music: BusVolume = {
  key: MUSIC_KEY,
  scale: MUSIC_BUS_SCALE,
  value: readStoredVolume(MUSIC_KEY) ?? DEFAULT_MUSIC_VOLUME,
  bus: null,
};

/** What unmuting returns to. */
let lastAudibleSfxVolume = effects.value || DEFAULT_SFX_VOLUME;

function setVolume(target: BusVolume, v: number): void {
  target.value = clampVolume(v);
  if (target.bus) target.bus.gain.value = target.scale * target.value;
  try {
    localStorage.setItem(target.key, String(target.value));
  } catch {
    // If storage fails, the chosen volume still applies.
  }
}

export function getSfxVolume(): number {
  return effects.value;
}

export function setSfxVolume(v: number): void {
  setVolume(effects, v);
  if (effects.value > 0) lastAudibleSfxVolume = effects.value;
}

export function getMusicVolume(): number {
  return music.value;
}

export function setMusicVolume(v: number): void {
  setVolume(music, v);
}

/** Switches the effects off, or back to the last audible volume; returns whether they are now off. */
export function toggleMuted(): boolean {
  setSfxVolume(effects.value === 0 ? lastAudibleSfxVolume : 0);
  return effects.value === 0;
}

function makeBus(context: AudioContext, volume: BusVolume): void {
  const bus = context.createGain();
  bus.gain.value = volume.scale * volume.value;
  bus.connect(context.destination);
  volume.bus = bus;
}

/** Creates both buses at their current volumes, connected to the output. */
export function makeBuses(context: AudioContext): void {
  makeBus(context, effects);
  makeBus(context, music);
}

export function effectsBus(): GainNode | null {
  return effects.bus;
}

export function musicBus(): GainNode | null {
  return music.bus;
}
