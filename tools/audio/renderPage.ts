/** Runs in the browser: renders tracks offline and measures them. */
import { heatLayers, type MusicLayer, type MusicTrack, phraseSeconds } from '../../audio/music/format';
import { playEvent } from '../../audio/music/instruments';
import { layerPhrase } from '../../audio/music/score';
import { ALL_TRACKS } from '../../audio/tracks';
import { MUSIC_BUS_SCALE } from '../../audio/volumes';
import { centsOff, levelOf, peakOf, pitchAt } from './measure';
import { drawSpectrogram } from './spectrogram';

const SAMPLE_RATE = 44100;
/** What the bed is lowered to when every layer sounds. */
const BED_UNDER_HEAT = 0.85;

export interface TrackReport {
  readonly id: string;
  /** At full music volume: the loudest sample and the mean level in dB, cool and at full heat. */
  readonly peak: number;
  readonly coolLevel: number;
  readonly hotLevel: number;
  /** Notes of each voice that sound more than a tenth of a semitone off, out of all that were measured. */
  readonly measured: number;
  readonly offPitch: readonly string[];
}

async function play(
  track: MusicTrack,
  layers: readonly { layer: MusicLayer; gain: number }[],
): Promise<Float32Array> {
  const length = phraseSeconds(track) * track.loop.length;
  const context = new OfflineAudioContext(1, Math.ceil(length * SAMPLE_RATE), SAMPLE_RATE);
  for (const { layer, gain } of layers) {
    const node = context.createGain();
    node.gain.value = gain * MUSIC_BUS_SCALE;
    node.connect(context.destination);
    track.loop.forEach((phrase, i) => {
      const start = i * phraseSeconds(track);
      for (const event of layerPhrase(track, layer, phrase)) playEvent(context, node, start, event);
    });
  }
  return (await context.startRendering()).getChannelData(0);
}

/** One voice of a layer at a time, so that each note can be measured by itself. */
function soloVoices(layer: MusicLayer): MusicLayer[] {
  const { bass, harmony, harmonyDuty, melody } = layer;
  return [
    ...(bass ? [{ bass }] : []),
    ...(harmony ? [{ harmony, harmonyDuty }] : []),
    ...(melody ? [{ melody }] : []),
  ];
}

async function checkPitch(track: MusicTrack): Promise<Pick<TrackReport, 'measured' | 'offPitch'>> {
  let measured = 0;
  const offPitch: string[] = [];
  for (const layer of [track.bed, ...heatLayers(track)].flatMap(soloVoices)) {
    const samples = await play(track, [{ layer, gain: 1 }]);
    track.loop.forEach((phrase, i) => {
      for (const event of layerPhrase(track, layer, phrase)) {
        if ('drum' in event) continue;
        const { at, hz } = event;
        const start = i * phraseSeconds(track) + at;
        const heard = pitchAt(samples, Math.round((start + 0.012) * SAMPLE_RATE), SAMPLE_RATE);
        measured += 1;
        if (!(Math.abs(centsOff(heard, hz)) < 10)) {
          offPitch.push(`${start.toFixed(2)} s: ${heard.toFixed(1)} Hz instead of ${hz.toFixed(1)}`);
        }
      }
    });
  }
  return { measured, offPitch };
}

const IMAGE_WIDTH = 1400;
const STRIP_HEIGHT = 240;

/** Measures a track and draws it, cool above and at full heat below. */
export async function reportTrack(id: string): Promise<{ report: TrackReport; png: string }> {
  const track = ALL_TRACKS.find((one) => one.id === id);
  if (!track) throw new Error(`No track ${id}`);
  const heat = heatLayers(track).map((layer) => ({ layer, gain: 1 }));
  const cool = await play(track, [{ layer: track.bed, gain: 1 }]);
  const hot = await play(track, [{ layer: track.bed, gain: heat.length ? BED_UNDER_HEAT : 1 }, ...heat]);

  const canvas = document.createElement('canvas');
  canvas.width = IMAGE_WIDTH;
  canvas.height = 2 * STRIP_HEIGHT + 4;
  const drawing = canvas.getContext('2d');
  if (!drawing) throw new Error('The browser has no 2D canvas');
  [cool, hot].forEach((samples, i) => {
    const place = [0, i * (STRIP_HEIGHT + 4), IMAGE_WIDTH, STRIP_HEIGHT] as const;
    drawSpectrogram(drawing, samples, SAMPLE_RATE, phraseSeconds(track), place);
  });
  drawing.fillStyle = 'white';
  drawing.font = '16px sans-serif';
  drawing.fillText(`${track.name}, ${track.bpm}`, 8, 18);

  const report: TrackReport = {
    id,
    peak: Math.max(peakOf(cool), peakOf(hot)),
    coolLevel: levelOf(cool),
    hotLevel: levelOf(hot),
    ...(await checkPitch(track)),
  };
  return { report, png: canvas.toDataURL('image/png') };
}
