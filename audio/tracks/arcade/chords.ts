import { major, minor } from '../notation';

// The chord sets that games share. Chords go by their usual names; their roots are written as sharps.
export const A_MINOR = {
  Am: minor('A2'),
  G: major('G2'),
  F: major('F2'),
  Em: minor('E2'),
  Dm: minor('D3'),
  C: major('C3'),
};
export const B_FLAT_MINOR = {
  Bbm: minor('A#2'),
  Db: major('C#3'),
  Ebm: minor('D#2'),
  Fm: minor('F2'),
  Gb: major('F#2'),
  Ab: major('G#2'),
};
export const F_SHARP_MINOR = {
  Bm: minor('B2'),
  'C#m': minor('C#3'),
  D: major('D3'),
  E: major('E2'),
  'F#m': minor('F#2'),
  A: major('A2'),
};
