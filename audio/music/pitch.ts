const SEMITONES = new Map([...'C.D.EF.G.A.B'].map((letter, semitone) => [letter, semitone]));

/** "A4" is 69. Black keys are written as sharps; any other name throws. */
export function parsePitch(name: string): number {
  const [, letter = '', sharp, octave] = /^([A-G])(#?)(-?\d)$/.exec(name) ?? [];
  const semitone = SEMITONES.get(letter);
  if (semitone === undefined) throw new Error(`bad pitch ${name}`);
  return (Number(octave) + 1) * 12 + semitone + (sharp ? 1 : 0);
}

export function midiToHz(m: number): number {
  return 440 * 2 ** ((m - 69) / 12);
}
