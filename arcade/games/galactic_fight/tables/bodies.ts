export type FightFeature =
  'sephir' | 'ears' | 'tusks' | 'tendrils' | 'jaw' | 'crest' | 'horn' | 'glut' | 'mudgin';

/** Every length is a fraction of the fighter's body height. */
export interface BodyRig {
  /** Heights above the feet. */
  readonly hip: number;
  readonly shoulder: number;
  readonly head: number;
  /** Thickness of the torso and the limbs. */
  readonly torsoW: number;
  readonly legW: number;
  readonly armW: number;
  readonly headR: number;
  readonly legs: 1 | 2;
  /** Radius of the belly, 0 for none. */
  readonly belly: number;
  /** Half the distance between the feet. */
  readonly stance: number;
  /** How far the shoulders lean forward. */
  readonly hunch: number;
}

export const BODY_RIGS: Readonly<Record<FightFeature, BodyRig>> = {
  sephir: {
    hip: 0.38,
    shoulder: 0.66,
    head: 0.82,
    torsoW: 0.15,
    legW: 0.085,
    armW: 0.075,
    headR: 0.15,
    legs: 2,
    belly: 0,
    stance: 0.12,
    hunch: 0.01,
  },
  ears: {
    hip: 0.36,
    shoulder: 0.62,
    head: 0.77,
    torsoW: 0.13,
    legW: 0.075,
    armW: 0.065,
    headR: 0.17,
    legs: 2,
    belly: 0,
    stance: 0.13,
    hunch: 0.03,
  },
  tusks: {
    hip: 0.4,
    shoulder: 0.7,
    head: 0.85,
    torsoW: 0.22,
    legW: 0.11,
    armW: 0.1,
    headR: 0.15,
    legs: 2,
    belly: 0.05,
    stance: 0.16,
    hunch: 0.04,
  },
  tendrils: {
    hip: 0.38,
    shoulder: 0.68,
    head: 0.81,
    torsoW: 0.15,
    legW: 0.085,
    armW: 0.075,
    headR: 0.14,
    legs: 2,
    belly: 0,
    stance: 0.12,
    hunch: 0.02,
  },
  jaw: {
    hip: 0.38,
    shoulder: 0.66,
    head: 0.8,
    torsoW: 0.18,
    legW: 0.095,
    armW: 0.085,
    headR: 0.15,
    legs: 2,
    belly: 0,
    stance: 0.14,
    hunch: 0.05,
  },
  crest: {
    hip: 0.34,
    shoulder: 0.62,
    head: 0.76,
    torsoW: 0.19,
    legW: 0.09,
    armW: 0.095,
    headR: 0.14,
    legs: 2,
    belly: 0.02,
    stance: 0.15,
    hunch: 0.07,
  },
  horn: {
    hip: 0.4,
    shoulder: 0.72,
    head: 0.86,
    torsoW: 0.24,
    legW: 0.115,
    armW: 0.105,
    headR: 0.15,
    legs: 2,
    belly: 0.04,
    stance: 0.17,
    hunch: 0.01,
  },
  glut: {
    hip: 0.3,
    shoulder: 0.62,
    head: 0.78,
    torsoW: 0.26,
    legW: 0.105,
    armW: 0.09,
    headR: 0.14,
    legs: 2,
    belly: 0.22,
    stance: 0.18,
    hunch: 0,
  },
  mudgin: {
    hip: 0.3,
    shoulder: 0.52,
    head: 0.7,
    torsoW: 0.17,
    legW: 0.1,
    armW: 0.07,
    headR: 0.19,
    legs: 1,
    belly: 0.06,
    stance: 0,
    hunch: 0,
  },
};

/** Tusks, jaw plate and horn. */
export const BONE_COLOR = 0xe8e4d0;
