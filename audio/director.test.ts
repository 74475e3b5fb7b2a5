import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { midiToHz, parsePitch } from './music/pitch';
import { FakeAudioContext, fakePlatform } from './testing/fakeAudio';

let context: FakeAudioContext;
let page: { hidden: boolean; listener?: () => void; addEventListener(event: string, act: () => void): void };
let director: typeof import('./index').MusicDirector;

beforeEach(async () => {
  vi.useFakeTimers();
  vi.resetModules();
  context = new FakeAudioContext();
  page = {
    hidden: false,
    addEventListener(_, act) {
      page.listener = act;
    },
  };
  for (const [name, value] of Object.entries(fakePlatform(context))) vi.stubGlobal(name, value);
  vi.stubGlobal('document', page);
  director = (await import('./index')).MusicDirector;
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Advances the timers and the audio clock together. */
function wait(seconds: number): void {
  for (let t = 0; t < seconds - 1e-9; t += 0.12) {
    context.currentTime += 0.12;
    vi.advanceTimersByTime(120);
  }
}

/** The melody notes scheduled since the last call, as times and pitches. */
let seen = 0;
beforeEach(() => {
  seen = 0;
});
function tune(): (readonly [number, string])[] {
  const fresh = context.all('oscillator').slice(seen);
  seen += fresh.length;
  const names = ['E5', 'A5', 'D5', 'C5', 'A4', 'G4', 'G5'];
  return fresh
    .filter(({ type }) => type === 'pulse')
    .map(({ startedAt = -1, frequency }) => {
      const name = names.find((one) => Math.abs(midiToHz(parsePitch(one)) - frequency.value) < 0.1);
      return [Number(startedAt.toFixed(2)), name ?? '?'] as const;
    });
}

/** The target gains of the playing track: its master and its layers. */
function layers(): number[] {
  const masters = context.all('gain').filter(({ output }) => output === context.nodes[1]);
  const master = masters.at(-1);
  return context.all('gain').flatMap(({ output, gain }) => (output === master && master ? [gain.value] : []));
}

test('the title plays its intro once and then its loop', () => {
  director.startTitleFromIntro();
  director.setScene('title');
  wait(14.4);
  const starts = tune();
  // Two bars without the tune, then it climbs from A4, and the loop begins with E5 after 15 seconds.
  expect(starts).toContainEqual([5.15, 'A4']);
  expect(starts).not.toContainEqual([15.15, 'E5']);
  wait(0.4);
  expect(tune()).toContainEqual([15.15, 'E5']);
});

test('the end of the splash cuts the intro short at the next phrase', () => {
  director.startTitleFromIntro();
  wait(1);
  director.toLoop();
  wait(4);
  expect(tune()).toContainEqual([5.15, 'E5']);
});

test('before the first gesture the music waits at its first phrase', () => {
  director.setScene('title');
  vi.advanceTimersByTime(60_000);
  const starts = tune().map(([at]) => at);
  expect([Math.min(...starts), Math.max(...starts) < 5.15]).toEqual([0.15, true]);
});

test('a full phrase is scheduled a few notes at a time, each well ahead', () => {
  director.setScene('game');
  wait(20);
  const counts = Array.from({ length: 80 }, () => {
    const before = context.nodes.length;
    wait(0.12);
    const fresh = context.nodes.slice(before).flatMap(({ startedAt }) => startedAt ?? []);
    for (const start of fresh) expect(start - context.currentTime).toBeGreaterThan(0.45);
    return fresh.length;
  });
  expect(Math.max(...counts)).toBeLessThan(16);
  expect(counts).toContain(0);
});

test('a late timer catches up without a gap', () => {
  director.setScene('title');
  tune();
  context.currentTime = 12;
  vi.advanceTimersByTime(120);
  expect(tune().map(([at]) => at)).toEqual(expect.arrayContaining([5.15, 10.15]));
});

test('a hidden app is silent and resumes where it was', () => {
  director.setScene('title');
  wait(1);
  page.hidden = true;
  page.listener?.();
  tune();
  wait(20);
  expect(tune()).toEqual([]);
  expect(context.all('gain').filter(({ output }) => output === context.nodes[1])).toEqual([]);
  page.hidden = false;
  page.listener?.();
  // The second phrase begins with G5.
  expect(tune()).toContainEqual([Number((context.currentTime + 0.15).toFixed(2)), 'G5']);
});

test('a fight heats the field music until five seconds after it', () => {
  director.setScene('game');
  expect(layers()).toEqual([1, 0.0001]);
  director.setCombat(true);
  expect(layers()).toEqual([0.85, 1]);
  director.setCombat(false);
  wait(4.8);
  director.setCombat(true);
  wait(6);
  expect(layers()).toEqual([0.85, 1]);
  director.setCombat(false);
  wait(5.04);
  expect(layers()).toEqual([1, 0.0001]);
});

test('an arcade game has its own layers, and the field music returns at the intensity of the fight', () => {
  director.setScene('game');
  director.setArcadeIntensity(1);
  director.setArcade('space_jewels');
  expect(layers()).toEqual([1, 0.0001, 0.0001]);
  director.setArcadeIntensity(0.4);
  expect(layers()).toEqual([0.94, 1, 0.0001]);
  director.setCombat(true);
  director.setArcadeIntensity(1.7);
  expect(layers()).toEqual([0.85, 1, 1]);

  director.setArcade(null, true);
  expect(layers()).toEqual([0.85, 1]);
  director.setArcade('no_such_game');
  expect(layers()).toEqual([0.85, 1, 1]);
  director.setArcade(null);
  director.setArcade('constructor');
  expect(layers()).toEqual([1, 0.0001, 0.0001]);
});

test('leaving for a silent screen ends the music and the arcade game', () => {
  director.setScene('title');
  director.setArcade('gravball');
  director.setScene('none');
  const made = context.nodes.length;
  director.setArcade(null);
  director.setArcade('gravball');
  wait(10);
  expect(context.nodes).toHaveLength(made);
  director.setScene('game');
  expect(layers()).toEqual([1, 0.0001]);
});

test('a chosen arrangement plays on the title; other tracks leave the choice alone', () => {
  director.setScene('title');
  const made = context.nodes.length;
  director.setTrack('field');
  expect(context.nodes).toHaveLength(made);
  director.setTrack('spacious');
  director.setTrack('field', 'intro');
  director.setTrack('nothing', 'loop');
  expect([director.trackId, localStorage.getItem('kestrune.music.track')]).toEqual(['spacious', 'spacious']);
  expect(layers()).toEqual([1, 0.0001]);
});

test('music that is held back starts from its beginning once it is released', () => {
  director.hold();
  director.startTitleFromIntro();
  wait(3);
  expect(context.nodes).toEqual([]);
  director.release();
  wait(0.12);
  expect(tune().length).toBeGreaterThan(0);
});
