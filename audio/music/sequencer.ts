import { getAudioContext, getMusicBus } from '../context';
import { SILENCE } from '../voices';
import { heatLayers, layerThreshold, type MusicLayer, type MusicTrack, phraseSeconds } from './format';
import { playEvent } from './instruments';
import { type ScorePhrase, trackScore } from './score';

/** Phrases and their notes are scheduled at least this far ahead. */
const LOOKAHEAD_S = 0.6;
const TICK_MS = 120;
/**
 * A full phrase is hundreds of nodes, enough to make a game stutter, so each tick schedules only this many
 * notes.
 */
const NOTES_PER_TICK = 8;
const FADE_IN_S = 1.2;
const FADE_OUT_S = 0.7;
const FIRST_PHRASE_DELAY_S = 0.15;
/** What the bed falls to at full intensity, to make room for the layers above it. */
const BED_FLOOR = 0.85;

export type Section = 'intro' | 'loop';

/** What the sequencer needs from the director. */
export interface SequencerOwner {
  /** Whether music should play while the game is on the screen. */
  musicWanted(): boolean;
  /** Called when the track changes. */
  trackSwitched(): void;
}

/** The gains of a playing track: one for each layer under the master, and what is left of its phrases. */
interface Mixer {
  readonly context: AudioContext;
  readonly master: GainNode;
  /** The bed first, then the heat layers. */
  readonly layers: readonly { readonly gain: GainNode; target(): number }[];
  readonly score: ReturnType<typeof trackScore>;
  /** Phrases that are not fully scheduled yet. */
  readonly waiting: { readonly phrase: ScorePhrase; readonly start: number; next: number }[];
  readonly timer: ReturnType<typeof setInterval>;
}

function rampFromHere(param: AudioParam, value: number, now: number, seconds: number): void {
  const current = param.value;
  param.cancelScheduledValues(now);
  param.setValueAtTime(current, now);
  param.linearRampToValueAtTime(value, now + seconds);
}

/** Plays one track at a time, phrase by phrase, ahead of the audio clock. */
export function createSequencer(firstTrack: MusicTrack, owner: SequencerOwner) {
  let track = firstTrack;
  let section: Section = 'loop';
  let phraseIndex = 0;
  let nextPhraseAt = 0;
  let loopRequested = false;
  let intensity = 0;
  let mixer: Mixer | null = null;

  const bedGainTarget = () => 1 - (1 - BED_FLOOR) * intensity;
  const heatGainTarget = (layer: MusicLayer) => (intensity >= layerThreshold(layer) ? 1 : SILENCE);

  /** Also catches up after a late timer: phrases follow each other without a gap. */
  function queuePhrases({ context, score, waiting }: Mixer): void {
    while (nextPhraseAt < context.currentTime + LOOKAHEAD_S) {
      if (section === 'intro' && (loopRequested || phraseIndex >= track.intro.length)) {
        section = 'loop';
        phraseIndex = 0;
        loopRequested = false;
      }
      if (phraseIndex >= track[section].length) phraseIndex = 0;
      const phrase = score[section][phraseIndex];
      if (phrase) waiting.push({ phrase, start: nextPhraseAt, next: 0 });
      nextPhraseAt += phraseSeconds(track);
      phraseIndex += 1;
    }
  }

  /** Schedules the notes that start soon, and a few more. */
  function makeNotes({ context, layers, waiting }: Mixer): void {
    const soon = context.currentTime + LOOKAHEAD_S;
    let made = 0;
    for (let current = waiting[0]; current; current = waiting[0]) {
      const event = current.phrase[current.next];
      if (!event) {
        waiting.shift();
        continue;
      }
      if (made >= NOTES_PER_TICK && current.start + event.at >= soon) return;
      const layer = layers[event.layer];
      if (layer) playEvent(context, layer.gain, current.start, event);
      current.next += 1;
      made += 1;
    }
  }

  function schedulerTick(): void {
    if (!mixer) return;
    queuePhrases(mixer);
    makeNotes(mixer);
  }

  function startMusic(): void {
    if (mixer) return;
    const context = getAudioContext();
    const bus = getMusicBus();
    if (!context || !bus) return;
    const now = context.currentTime;
    const master = context.createGain();
    master.gain.setValueAtTime(SILENCE, now);
    master.gain.linearRampToValueAtTime(1, now + FADE_IN_S);
    master.connect(bus);

    const targets = [bedGainTarget, ...heatLayers(track).map((layer) => () => heatGainTarget(layer))];
    const layers = targets.map((target) => {
      const gain = context.createGain();
      gain.gain.value = target();
      gain.connect(master);
      return { gain, target };
    });
    nextPhraseAt = now + FIRST_PHRASE_DELAY_S;
    const timer = setInterval(schedulerTick, TICK_MS);
    mixer = { context, master, layers, score: trackScore(track), waiting: [], timer };
    schedulerTick();
  }

  /** Remembers the position: a later start resumes with the next phrase. */
  function stopMusic(): void {
    if (!mixer) return;
    const { context, master, timer } = mixer;
    mixer = null;
    clearInterval(timer);
    rampFromHere(master.gain, SILENCE, context.currentTime, FADE_OUT_S);
    // Notes already scheduled play out silently; then the track is released.
    const silentAfter = FADE_OUT_S + LOOKAHEAD_S + phraseSeconds(track);
    setTimeout(() => master.disconnect(), silentAfter * 1000);
  }

  function syncToVisibility(): void {
    const hidden = typeof document !== 'undefined' && document.hidden;
    if (owner.musicWanted() && !hidden) startMusic();
    else stopMusic();
  }

  return {
    stopMusic,
    syncToVisibility,

    /** Sets the intensity, from 0 to 1. Changes the layers' gains, never the notes. */
    rampIntensity(x: number, seconds: number): void {
      const target = Math.min(1, Math.max(0, x || 0));
      if (target === intensity) return;
      intensity = target;
      if (!mixer) return;
      const now = mixer.context.currentTime;
      for (const layer of mixer.layers) rampFromHere(layer.gain.gain, layer.target(), now, seconds);
    },

    /** The old track fades out while the new one fades in, from its first phrase and at intensity 0. */
    switchTrack(next: MusicTrack, from: Section): void {
      stopMusic();
      owner.trackSwitched();
      intensity = 0;
      track = next;
      section = from;
      phraseIndex = 0;
      loopRequested = false;
      syncToVisibility();
    },

    /** Switches from the intro to the loop at the first unscheduled phrase. */
    requestLoop(): void {
      if (section === 'intro') loopRequested = true;
    },

    get running(): boolean {
      return mixer !== null;
    },
    get intensity(): number {
      return intensity;
    },
  };
}
