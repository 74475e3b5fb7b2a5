const SIZE = 4096;
const LOWEST_HZ = 60;
const OCTAVES = 6.5;
/** Melodies are softer than the bass and lie higher: each octave is drawn this much brighter than the last. */
const BRIGHTER_DB = 5;

const COSINES = Float32Array.from({ length: SIZE }, (_, i) => Math.cos((2 * Math.PI * i) / SIZE));

/** The strength of each frequency in one window of sound, by a radix-2 transform in place. */
function spectrumAt(samples: Float32Array, from: number, re: Float32Array, im: Float32Array): void {
  for (let i = 0; i < SIZE; i++) {
    let flipped = 0;
    for (let bit = 1, top = SIZE >> 1; bit < SIZE; bit <<= 1, top >>= 1) if (i & bit) flipped |= top;
    re[flipped] = (samples[from + i] ?? 0) * (0.5 - 0.5 * (COSINES[i] ?? 1));
  }
  im.fill(0);
  for (let half = 1; half < SIZE; half *= 2) {
    for (let k = 0; k < half; k++) {
      const turn = (k * SIZE) / (2 * half);
      const cos = COSINES[turn] ?? 1;
      const sin = -(COSINES[(turn + (3 * SIZE) / 4) % SIZE] ?? 0);
      for (let a = k; a < SIZE; a += 2 * half) {
        const b = a + half;
        const [ar = 0, ai = 0, br = 0, bi = 0] = [re[a], im[a], re[b], im[b]];
        const tr = br * cos - bi * sin;
        const ti = br * sin + bi * cos;
        re[a] = ar + tr;
        im[a] = ai + ti;
        re[b] = ar - tr;
        im[b] = ai - ti;
      }
    }
  }
}

/** Draws a sound into a strip of a canvas: time to the right, pitch upwards, a line for every `grid` seconds. */
export function drawSpectrogram(
  canvas: CanvasRenderingContext2D,
  samples: Float32Array,
  sampleRate: number,
  grid: number,
  [left, top, width, height]: readonly [number, number, number, number],
): void {
  const re = new Float32Array(SIZE);
  const im = new Float32Array(SIZE);
  const image = canvas.createImageData(width, height);
  for (let x = 0; x < width; x++) {
    spectrumAt(samples, Math.floor((x / width) * (samples.length - SIZE)), re, im);
    for (let y = 0; y < height; y++) {
      const octave = OCTAVES * (1 - y / height);
      const hz = LOWEST_HZ * 2 ** octave;
      const bin = Math.round((hz * SIZE) / sampleRate);
      const decibels = 20 * Math.log10((4 * Math.hypot(re[bin] ?? 0, im[bin] ?? 0)) / SIZE + 1e-9);
      const glow = Math.min(1, Math.max(0, (decibels + BRIGHTER_DB * octave + 62) / 40));
      image.data.set([255 * glow ** 2, 255 * glow ** 1.2 * 0.85, 60 + 160 * glow, 255], 4 * (y * width + x));
    }
  }
  canvas.putImageData(image, left, top);
  canvas.fillStyle = 'rgba(255, 255, 255, 0.25)';
  const seconds = samples.length / sampleRate;
  for (let t = 0; t < seconds; t += grid) canvas.fillRect(left + (t / seconds) * width, top, 1, height);
}
