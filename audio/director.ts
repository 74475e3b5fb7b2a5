import type { MusicTrack } from './music/format';
import { createSequencer, type Section } from './music/sequencer';
import { FIELD_TRACK } from './tracks/field';
import { TITLE_ARRANGEMENTS, WALKING } from './tracks/title';

/** The screen that the player is on, as far as music is concerned. */
export type MusicScene = 'none' | 'title' | 'game';

const COMBAT_RAMP_S = 0.25;
/** Fights often follow each other, so the music stays hot for a while. */
const RELEASE_DELAY_MS = 5000;
const RELEASE_RAMP_S = 1.6;
const ARCADE_RAMP_S = 2.2;
const ARCADE_RESTORE_S = 0.4;
const TITLE_CHOICE_KEY = 'kestrune.music.track';

/** Tracks that load with the UI, after the title has started playing. */
interface ArcadeMusic {
  readonly tracks: readonly MusicTrack[];
  readonly byGame: Readonly<Record<string, MusicTrack>>;
}

let arcade: ArcadeMusic = { tracks: [], byGame: {} };

/** The arcade's tracks are most of the music, so they load separately to keep the start-up bundle small. */
export function addArcadeMusic(music: ArcadeMusic): void {
  arcade = music;
}

let scene: MusicScene = 'none';
let titleTrack = WALKING;
let game: string | null = null;
let arcadeIntensity = 0;
let inCombat = false;
let held = false;
let combatRelease: ReturnType<typeof setTimeout> | undefined;

function cancelRelease(): void {
  clearTimeout(combatRelease);
  combatRelease = undefined;
}

const sequencer = createSequencer(titleTrack, {
  musicWanted: () => scene !== 'none' && !held,
  trackSwitched: cancelRelease,
});

if (typeof document !== 'undefined') {
  document.addEventListener('visibilitychange', sequencer.syncToVisibility);
}

function sceneTrack(): MusicTrack {
  return scene === 'game' ? FIELD_TRACK : titleTrack;
}

/** A game without music of its own plays the arcade's first track. */
function trackForGame(id: string): MusicTrack {
  const own = Object.hasOwn(arcade.byGame, id) ? arcade.byGame[id] : undefined;
  return own ?? arcade.tracks[0] ?? sceneTrack();
}

/** Chooses what plays, from the scene and intensity that the game reports. */
export const MusicDirector = {
  /**
   * Creating the audio context blocks the page for 100 ms or more. Music requested after this call waits
   * until `release`.
   */
  hold(): void {
    held = true;
  },

  release(): void {
    if (!held) return;
    held = false;
    sequencer.syncToVisibility();
  },

  setScene(s: MusicScene): void {
    if (s === scene) return;
    scene = s;
    game = null;
    if (s === 'none') {
      cancelRelease();
      sequencer.stopMusic();
      sequencer.rampIntensity(0, 0);
      return;
    }
    sequencer.switchTrack(sceneTrack(), 'loop');
  },

  startTitleFromIntro(): void {
    scene = 'title';
    sequencer.switchTrack(titleTrack, 'intro');
  },

  /** Ends an intro early; a loop plays on. */
  toLoop(): void {
    sequencer.requestLoop();
  },

  setCombat(on: boolean): void {
    inCombat = on;
    cancelRelease();
    if (game !== null) return;
    if (on) {
      sequencer.rampIntensity(1, COMBAT_RAMP_S);
    } else if (sequencer.intensity > 0) {
      combatRelease = setTimeout(() => {
        combatRelease = undefined;
        sequencer.rampIntensity(0, RELEASE_RAMP_S);
      }, RELEASE_DELAY_MS);
    }
  },

  /**
   * An open arcade game plays its own track; null returns to the scene's. With `keepIntensity` the next game
   * starts at the current intensity.
   */
  setArcade(g: string | null, keepIntensity = false): void {
    if (g === game) return;
    game = g;
    if (g !== null) {
      sequencer.switchTrack(trackForGame(g), 'loop');
      if (arcadeIntensity > 0) sequencer.rampIntensity(arcadeIntensity, ARCADE_RESTORE_S);
      return;
    }
    if (!keepIntensity) arcadeIntensity = 0;
    if (scene === 'none') return;
    sequencer.switchTrack(sceneTrack(), 'loop');
    if (inCombat) sequencer.rampIntensity(1, COMBAT_RAMP_S);
  },

  /** How tense the open arcade game is, from 0 to 1; games may call it every frame. */
  setArcadeIntensity(x: number): void {
    if (game === null) return;
    arcadeIntensity = Math.min(1, Math.max(0, x || 0));
    sequencer.rampIntensity(arcadeIntensity, ARCADE_RAMP_S);
  },

  /** The id of the title arrangement. */
  get trackId(): string {
    return titleTrack.id;
  },

  /** Chooses a track by its id. A pickable one becomes the title arrangement; "keep" leaves it unchanged. */
  setTrack(id: string, mode: 'keep' | Section = 'keep'): void {
    const track = [...TITLE_ARRANGEMENTS, FIELD_TRACK, ...arcade.tracks].find((one) => one.id === id);
    if (!track) return;
    const pickable = track.pickable ?? true;
    if (pickable) {
      titleTrack = track;
      try {
        localStorage.setItem(TITLE_CHOICE_KEY, id);
      } catch {
        // The choice holds until the game closes.
      }
    }
    if (mode === 'keep') {
      if (pickable && scene === 'title' && sequencer.running) sequencer.switchTrack(titleTrack, 'loop');
      return;
    }
    scene = pickable ? 'title' : 'game';
    game = null;
    sequencer.switchTrack(track, mode);
  },

  /** Previews the heat layers of the playing track. */
  setPreviewIntensity(x: number): void {
    sequencer.rampIntensity(x, ARCADE_RAMP_S);
  },
};
