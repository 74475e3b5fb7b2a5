/*
 * Holds the look, sound, physics and course of each sea as plain data. A sea's place in `SEAS` is
 * its stage index, and `clearStage` wraps around by the table's length, so adding or moving an
 * entry changes the order of play, the depth count and the indices used in the tests. The rules
 * read the physics through `run.lvl.sea`, `standPenalty` selects the stress limits in `SlideRun`,
 * and `Ambience` passes `voice` on for the slide.
 */
import type { SurfaceOptions } from '../../../../audio';
import type { SeaBuilder } from '../rules/seaBuilder';
import { buildDeeps, buildFloes, buildMoltensea, buildShallows, buildSinks } from './courses';

/**
 * Shared by all runs and left unchanged by them: cracks, taken gems and other progress belong to
 * the compiled level and the run.
 */
export interface Sea {
  readonly name: string;
  /**
   * This and the other colours are numbers in the form 0xRRGGBB.
   */
  readonly sky: number;
  readonly skyLo: number;
  readonly horizon: number;
  readonly ground: number;
  readonly groundDark: number;
  readonly sheen: number;
  /**
   * Equal to `groundDark` in the first three seas, and darker than it in the last two.
   */
  readonly spikeCol: number;
  /** The part of the speed lost per second in a slide, and on foot with no direction held. */
  readonly slideFric: number;
  /**
   * Runs from 0.55 on the Floes, where a walker glides on after the key is let go, to 7 on the
   * Moltensea, where one stops far sooner.
   */
  readonly walkFric: number;
  /**
   * At 1 gravity is unchanged. With the 0.56 of the Deeps, the same take-off speed rises 1 / 0.56,
   * or about 1.8 times as high.
   */
  readonly gravMul: number;
  /** The part of a hard landing's speed that comes back. */
  readonly bounce: number;
  /** "burn" punishes being on one's feet, "sink" being slow. */
  readonly standPenalty: 'burn' | 'sink' | null;
  /** A fall costs no life here. */
  readonly drownPits: boolean;
  readonly trail: number;
  readonly moteCol: number;
  /** Pixels per second, downward. */
  readonly moteDrift: number;
  /**
   * 0 in the first three seas, and at most 0.2, in the Moltensea.
   */
  readonly lipPulse: number;
  /**
   * Each of the five seas has a style of its own.
   */
  readonly wake: 'mirror' | 'score' | 'ripple' | 'glow' | 'gouge';
  readonly wakeCol: number;
  /**
   * In seconds. `leaveWake` copies it into each new point, which `advance` then wears down and
   * drops at 0. The Floes keep a point longest, at 1.9 s.
   */
  readonly wakeLife: number;
  /** The alpha of the Sephin's mirror image. */
  readonly reflect: number;
  readonly dressing: 'none' | 'aurora' | 'caustics' | 'embers';
  /** The sound of a slide. */
  readonly voice: SurfaceOptions;
  /**
   * Lays the course into the builder and returns nothing. It may read `builder.d`, so the same sea
   * can come out longer and with more gems at greater depth. The scripts do not use `this`, which
   * lets a test copy a sea and replace only this member.
   */
  build(builder: SeaBuilder): void;
}

/** In the order of play. */
export const SEAS: readonly Sea[] = [
  {
    name: 'The Liquimetal Shallows',
    sky: 0x151a2e,
    skyLo: 0x0b0f1e,
    horizon: 0x2b3556,
    ground: 0x8fa3c8,
    groundDark: 0x44557f,
    sheen: 0xd8e6ff,
    spikeCol: 0x44557f,
    slideFric: 0.7,
    walkFric: 5,
    gravMul: 1,
    bounce: 0.5,
    standPenalty: null,
    drownPits: false,
    trail: 0xbcd4ff,
    moteCol: 0xd8e6ff,
    moteDrift: 12,
    lipPulse: 0,
    wake: 'mirror',
    wakeCol: 0xdcebff,
    wakeLife: 0.85,
    reflect: 0.3,
    dressing: 'none',
    voice: {
      osc: 'triangle',
      base: 150,
      span: 320,
      lp: 1600,
      lpSpan: 900,
      noise: 0.3,
      bp: 2400,
      bpSpan: 1800,
      q: 6,
      vol: 0.85,
    },
    build: buildShallows,
  },
  {
    name: 'The Frostmelt Floes',
    sky: 0x16283a,
    skyLo: 0x0a1420,
    horizon: 0x274b60,
    ground: 0xbfe6f2,
    groundDark: 0x6aa2be,
    sheen: 0xeafcff,
    spikeCol: 0x6aa2be,
    slideFric: 0.14,
    walkFric: 0.55,
    gravMul: 1,
    bounce: 0,
    standPenalty: null,
    drownPits: false,
    trail: 0xdcf5ff,
    moteCol: 0xeafcff,
    moteDrift: 14,
    lipPulse: 0,
    wake: 'score',
    wakeCol: 0xffffff,
    wakeLife: 1.9,
    reflect: 0.08,
    dressing: 'aurora',
    voice: {
      osc: 'sawtooth',
      base: 70,
      span: 90,
      lp: 300,
      noise: 0.86,
      bp: 3000,
      bpSpan: 3400,
      q: 1.4,
      vol: 0.9,
    },
    build: buildFloes,
  },
  {
    name: 'The Tidal Deeps',
    sky: 0x0d2436,
    skyLo: 0x07131f,
    horizon: 0x1b5a6e,
    ground: 0x2f8fb0,
    groundDark: 0x17505f,
    sheen: 0x8fe0f0,
    spikeCol: 0x17505f,
    slideFric: 0.9,
    walkFric: 6,
    gravMul: 0.56,
    bounce: 0.12,
    standPenalty: null,
    drownPits: true,
    trail: 0x9fe8ff,
    moteCol: 0x8fe0f0,
    moteDrift: 9,
    lipPulse: 0,
    wake: 'ripple',
    wakeCol: 0xbff2ff,
    wakeLife: 1.1,
    reflect: 0.15,
    dressing: 'caustics',
    voice: {
      osc: 'sine',
      base: 90,
      span: 170,
      lp: 700,
      lpSpan: 500,
      noise: 0.42,
      bp: 800,
      bpSpan: 700,
      q: 2.5,
      vol: 0.8,
      wobble: 7.5,
      wobbleDepth: 0.55,
    },
    build: buildDeeps,
  },
  {
    name: 'The Moltensea',
    sky: 0x2a0f0a,
    skyLo: 0x120504,
    horizon: 0x5c1f0c,
    ground: 0x7a3018,
    groundDark: 0x3a1206,
    sheen: 0xff8a3a,
    spikeCol: 0x2a1006,
    slideFric: 0.8,
    walkFric: 7,
    gravMul: 1,
    bounce: 0,
    standPenalty: 'burn',
    drownPits: false,
    trail: 0xffb04a,
    moteCol: 0xff7a2a,
    moteDrift: -30,
    lipPulse: 0.2,
    wake: 'glow',
    wakeCol: 0xffc16a,
    wakeLife: 0.7,
    reflect: 0.12,
    dressing: 'embers',
    voice: {
      osc: 'sawtooth',
      base: 60,
      span: 130,
      lp: 520,
      lpSpan: 700,
      noise: 0.55,
      bp: 1500,
      bpSpan: 1400,
      q: 1.1,
      vol: 0.95,
      wobble: 14,
      wobbleDepth: 0.38,
    },
    build: buildMoltensea,
  },
  {
    name: 'The Resin Sinks',
    sky: 0x2a1e0c,
    skyLo: 0x140e05,
    horizon: 0x5a4318,
    ground: 0xb07a2a,
    groundDark: 0x5c3a10,
    sheen: 0xffd27a,
    spikeCol: 0x3a2408,
    slideFric: 1.3,
    walkFric: 3,
    gravMul: 1,
    bounce: 0,
    standPenalty: 'sink',
    drownPits: false,
    trail: 0xe0a94a,
    moteCol: 0xffd27a,
    moteDrift: 5,
    lipPulse: 0.08,
    wake: 'gouge',
    wakeCol: 0x6b4413,
    wakeLife: 1.5,
    reflect: 0,
    dressing: 'none',
    voice: {
      osc: 'sawtooth',
      base: 45,
      span: 70,
      lp: 260,
      lpSpan: 240,
      noise: 0.22,
      bp: 460,
      bpSpan: 320,
      q: 1.6,
      vol: 1,
      wobble: 4.5,
      wobbleDepth: 0.42,
    },
    build: buildSinks,
  },
];
