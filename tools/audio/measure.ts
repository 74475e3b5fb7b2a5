/** The loudest sample, as a fraction of full level. */
export function peakOf(samples: Float32Array): number {
  let peak = 0;
  for (const sample of samples) peak = Math.max(peak, Math.abs(sample));
  return peak;
}

/** Mean level in dB below full level. */
export function levelOf(samples: Float32Array): number {
  let energy = 0;
  for (const sample of samples) energy += sample * sample;
  return 10 * Math.log10(energy / samples.length);
}

const WINDOW = 1024;
const LOWEST_HZ = 50;
/** How far a wave may differ from itself one period later and still count as the same. */
const ALIKE = 0.12;

/** The pitch in Hz that sounds from the given sample on: the shortest shift that maps the wave onto itself. */
export function pitchAt(samples: Float32Array, from: number, sampleRate: number): number {
  const longest = Math.ceil(sampleRate / LOWEST_HZ);
  const at = (i: number) => samples[from + i] ?? 0;
  const unlike = (lag: number) => {
    let sum = 0;
    for (let i = 0; i < WINDOW; i++) sum += (at(i) - at(i + lag)) ** 2;
    return sum;
  };
  let total = 0;
  const differences = [0];
  for (let lag = 1; lag <= longest; lag++) {
    const here = unlike(lag);
    differences.push(here);
    total += here;
    const before = differences[lag - 1] ?? 0;
    const wasAlike = lag > 2 && (before * (lag - 1)) / (total - here) < ALIKE;
    if (!wasAlike || here < before) continue;
    // Between samples the differences follow a parabola; its lowest point is the period.
    const earlier = differences[lag - 2] ?? 0;
    const shift = (earlier - here) / (2 * (earlier - 2 * before + here));
    return sampleRate / (lag - 1 + shift);
  }
  return Number.NaN;
}

/** How far a pitch is off, in hundredths of a semitone. */
export function centsOff(hz: number, wanted: number): number {
  return 1200 * Math.log2(hz / wanted);
}
