/*
 * Checks the audio module against a fake sound context by looking at the nodes it builds and the
 * values it sets on them. The module keeps state between calls, such as voices, volumes and cue
 * times, so each test gets a fresh import and a fresh context. Time stands still unless a test
 * moves currentTime.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { FakeAudioContext, fakePlatform } from './testing/fakeAudio';

/**
 * Replaced by each call of start, so read it only after that call.
 */
let context: FakeAudioContext;

/** A freshly imported audio module. */
async function start(stored: Record<string, string> = {}) {
  // Without the reset the import would return the module already loaded, with its old state. The
  // stubs come before the import so that anything read during loading is fake too.
  vi.resetModules();
  context = new FakeAudioContext();
  for (const [name, value] of Object.entries(fakePlatform(context, stored))) vi.stubGlobal(name, value);
  return import('./index');
}

let audio: Awaited<ReturnType<typeof start>>;
beforeEach(async () => {
  audio = await start();
});

test('a tone glides to 1 Hz at the lowest and is skipped when nobody could hear it', () => {
  // 0.0005 is too quiet to build a node, while 0.0006 below is enough.
  audio.tone(440, 1, { vol: 0.0005 });
  expect(context.all('oscillator')).toHaveLength(0);

  context.currentTime = 2;
  // Starts at 2 + 0.5 and glides for one second, to 3.5. The target 0 is raised to 1.
  audio.tone(440, 1, { vol: 0.0006, to: 0, at: 0.5 });
  const [osc] = context.all('oscillator');
  expect(osc?.frequency.events).toEqual([
    ['set', 440, 2.5],
    ['linear', 1, 3.5],
  ]);
  // The oscillator runs 0.05 seconds past the glide.
  expect(osc?.stoppedAt).toBeCloseTo(3.55);
});

test('the first tap starts the sound, which a phone permits only when the finger lifts', () => {
  let lifted = false;
  context.state = 'suspended';
  // There is no await inside, so the state has already changed when dispatchEvent returns and can
  // be checked at once.
  context.resume = async () => {
    if (lifted) context.state = 'running';
  };
  audio.getAudioContext();
  window.dispatchEvent(new Event('pointerdown'));
  expect(context.state).toBe('suspended');
  lifted = true;
  window.dispatchEvent(new Event('pointerup'));
  expect(context.state).toBe('running');
});

test('the engine idles at 0, grows no louder past 1.4 and never makes a second voice', () => {
  audio.SoundKit.engine(0);
  const [osc] = context.all('oscillator');
  const gain = context.all('gain').at(-1);
  const made = context.nodes.length;
  expect([osc?.frequency.value, gain?.gain.value]).toEqual([50, 0.04]);

  // The nodes found above are read again, so the engine has to adjust its one voice and not build
  // another.
  audio.SoundKit.engine(2);
  expect(osc?.frequency.value).toBe(280);
  expect(gain?.gain.value).toBeCloseTo(0.103);
  expect(context.nodes).toHaveLength(made);

  // The voice stops 0.15 seconds after the call. A stopped oscillator cannot start again, so the
  // next call must make a second one.
  context.currentTime = 1;
  audio.SoundKit.engine(null);
  expect(osc?.stoppedAt).toBeCloseTo(1.15);
  audio.SoundKit.engine(1);
  expect(context.all('oscillator')).toHaveLength(2);
});

test('the surface keeps its nine nodes and is silent at level 0', () => {
  const before = context.nodes.length;
  const options = { noise: 1, wobble: 4, wobbleDepth: 0.5 };
  audio.SoundKit.surface(0, options);
  // The first node built is the effects bus, and the surface's master gain is the one that feeds
  // it.
  const master = context.nodes.find((node) => node.kind === 'gain' && node.output === context.nodes[0]);
  const built = context.nodes.length;
  // The extra two are the bus gains, made along with the first sound.
  expect([built - before, master?.gain.value]).toEqual([9 + 2, 0]);

  const loudness = [1.4, 3].map((level) => {
    audio.SoundKit.surface(level, options);
    return master?.gain.value;
  });
  expect(loudness[0]).toBeCloseTo(0.105);
  expect(loudness[1]).toBe(loudness[0]);
  expect(context.nodes).toHaveLength(built);

  // Only sources can be stopped, and three of the nine are sources.
  audio.SoundKit.surface(null);
  expect(context.nodes.filter(({ stoppedAt }) => stoppedAt !== undefined)).toHaveLength(3);
});

test('a drone keeps its initial wave shape and pan, and is stopped by its prefix', () => {
  // Taken off the object, so both must work without "this".
  const { drone, stopDrones } = audio.SoundKit;
  drone('well.near', { freq: 80, gain: 0.1, type: 'triangle' });
  // The same name reaches the same drone: the frequency changes, with 0 raised to 1, but the wave
  // shape and pan do not.
  drone('well.near', { freq: 0, gain: 0, type: 'square', pan: 1 });
  drone('well.far', { freq: 90, gain: 0.1, pan: -3 });
  drone('ship', { freq: 60, gain: 0.1 });
  const [near, far, ship] = context.all('oscillator');
  expect([near?.type, near?.frequency.value]).toEqual(['triangle', 1]);
  // One panner in all: a drone gets one only if its first call asks for a pan, and -3 is held to
  // -1.
  expect(context.all('panner').map(({ pan }) => pan.value)).toEqual([-1]);

  // Stopping a name that was never started must do nothing.
  drone('nobody', null);
  stopDrones('well.');
  expect([near, far, ship].map((osc) => osc?.stoppedAt !== undefined)).toEqual([true, true, false]);
});

test('a drone plays on the music bus only when it asks to', () => {
  audio.drone('hull', { freq: 34, gain: 0.1, bus: 'music' });
  audio.drone('ship', { freq: 60, gain: 0.1 });
  const outputs = context.all('gain').map(({ output }) => Object.is(output, audio.getMusicBus()));
  // The bus gains were made first, so the last two belong to the drones.
  expect(outputs.slice(-2)).toEqual([true, false]);
});

test.each([
  ['finish', true, [523, 659, 784, 1047], [0, 0.09, 0.18, 0.27]],
  ['finish', false, [392, 330, 262], [0, 0.11, 0.22]],
  ['overtake', true, [700, 1050], [0, 0.05]],
  ['overtake', false, [1050, 700], [0, 0.05]],
] as const)('the cue %s (%s) plays its notes one after the other', (cue, how, pitches, starts) => {
  audio.SoundKit[cue](how);
  const heard = context.all('oscillator');
  expect(heard.map(({ frequency }) => frequency.value)).toEqual(pitches);
  // The -1 makes an oscillator that never started fail the comparison; rounding to milliseconds
  // removes floating-point noise.
  expect(heard.map(({ startedAt = -1 }) => Number(startedAt.toFixed(3)))).toEqual(starts);
});

test('a thud is clamped to its maximum force', () => {
  // Pairs on either side of a limit: 2 must sound like 1, and -1 like 0.
  const heard = [1, 2, 0, -1].map((strength) => {
    audio.SoundKit.thud(strength);
    const [filter, source] = [context.all('filter').at(-1), context.all('noise').at(-1)];
    return [filter?.frequency.value, source?.stoppedAt];
  });
  expect(heard[1]).toEqual(heard[0]);
  expect(heard[3]).toEqual(heard[2]);
  expect(heard[2]).toEqual([220, 0.1]);
});

test('a throttled cue is free again after its time', () => {
  // The refused call at 0.1 must not restart the wait, or 0.25 would still be too early.
  const free = [0, 0.1, 0.25].map((now) => {
    context.currentTime = now;
    return audio.throttleCue('scrape', 0.2);
  });
  expect(free).toEqual([true, false, true]);
  expect(audio.throttleCue('other', 1)).toBe(true);
});

// Each row gives what is stored, the volume at the start and the volume after unmuting. A readable
// volume wins over the muted flag, 7 is held to 1, and a start at 0 unmutes to the default 0.5.
test.each<[Record<string, string>, number, number]>([
  [{}, 0.5, 0.5],
  [{ 'kestrune.vol.sfx': '0.35' }, 0.35, 0.35],
  [{ 'kestrune.vol.sfx': '7' }, 1, 1],
  [{ 'kestrune.vol.sfx': '0' }, 0, 0.5],
  [{ arcade_sfx_muted: '1' }, 0, 0.5],
  [{ 'kestrune.vol.sfx': 'loud', arcade_sfx_muted: '1' }, 0, 0.5],
  [{ 'kestrune.vol.sfx': '0.2', arcade_sfx_muted: '1' }, 0.2, 0.2],
])('with %o stored the effects start at %d and unmute to %d', async (stored, starts, unmuted) => {
  const { getSfxVolume, SoundKit } = await start(stored);
  expect([getSfxVolume(), SoundKit.muted]).toEqual([starts, starts === 0]);
  // If the effects start audible they are muted first, so the next toggle unmutes in every row.
  if (!SoundKit.muted) expect(SoundKit.toggleMuted()).toBe(true);
  expect(SoundKit.toggleMuted()).toBe(false);
  expect(getSfxVolume()).toBe(unmuted);
});

test('a volume set before the first sound reaches its bus, and later ones reach it at once', async () => {
  const { getAudioContext, setMusicVolume, setSfxVolume } = await start();
  // No context exists yet, so the module has to keep the value until the bus is built.
  setMusicVolume(0.5);
  getAudioContext();
  setSfxVolume(0);
  // Effects come first, then music. The music bus has a scale of its own: a volume of 0.5 arrives
  // as 0.08.
  expect(context.all('gain').map(({ gain }) => gain.value)).toEqual([0, 0.08]);
  expect(localStorage.getItem('kestrune.vol.music')).toBe('0.5');
});

test('without sound on the platform everything is silent and nothing fails', async () => {
  // Taken away after the import, so this also shows that the module looks for AudioContext when a
  // sound is wanted and not while it loads.
  vi.stubGlobal('AudioContext', undefined);
  const { getAudioContext, getMusicBus, MusicDirector, SoundKit, throttleCue } = audio;
  SoundKit.explode();
  SoundKit.engine(1);
  SoundKit.surface(1);
  SoundKit.drone('a', { freq: 1, gain: 1 });
  SoundKit.stopDrones();
  MusicDirector.setScene('game');
  MusicDirector.setCombat(true);
  // With no context a cue is never free, so throttleCue says false even on its first call.
  expect([getAudioContext(), getMusicBus(), throttleCue('a', 1)]).toEqual([null, null, false]);
});
