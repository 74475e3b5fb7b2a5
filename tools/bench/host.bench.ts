import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'vite';
import zones from '../../Data/zones.json';
import { buildCompanionInstance, COMPANIONS } from '../../Engine/companions';
import { DataStore } from '../../Engine/datalayer';
import type { GameAPI } from '../../Engine/host/api';
import { launch } from '../../Engine/host/testHost';
import { ItemsData } from '../../Engine/itemsdata';
import { Rng } from '../../Engine/rng';
import type { Save } from '../../Engine/types';
import type { Benchmark, Measure } from './benchmark';

const SAVES = 10;
const STARTS = 7;
const EXPLORES = 400;

export const benchmarks: readonly Benchmark[] = [
  {
    name: `The engine's start, code included, with ${SAVES} long saves (median of ${STARTS}; at most 400 ms)`,
    async run() {
      const folder = mkdtempSync(join(tmpdir(), 'kestrune-engine-'));
      await build({
        logLevel: 'error',
        build: { ssr: 'Engine/host/index.ts', outDir: folder, minify: true, copyPublicDir: false },
        ssr: { noExternal: true },
      });
      const saves = await longSaves();
      writeFileSync(join(folder, 'saves.json'), JSON.stringify(saves));
      writeFileSync(join(folder, 'start.mjs'), START);
      writeFileSync(join(folder, 'package.json'), '{"type":"module"}');
      const starts = Array.from({ length: STARTS }, (): { ms: number; cpu: number } =>
        JSON.parse(execFileSync(process.execPath, [join(folder, 'start.mjs')], { encoding: 'utf8' })),
      );
      rmSync(folder, { recursive: true });
      const size = Object.values(saves).reduce((sum, text) => sum + text.length, 0) / SAVES / 1024;
      return [
        { label: 'the API is ready', value: median(starts.map(({ ms }) => ms)), unit: 'ms' },
        // Stable even when other programs keep the machine busy.
        { label: 'CPU time', value: median(starts.map(({ cpu }) => cpu)), unit: 'ms' },
        { label: 'one long save', value: size, unit: 'KB' },
      ];
    },
  },
  {
    name: 'One tap on Explore, with its snapshot, in a long game (median at most 6 ms)',
    async run() {
      Rng.setSeed('explore');
      const { api } = await longGame();
      const times: number[] = [];
      let characters = 0;
      for (let tap = 0; tap < EXPLORES; tap++) {
        const start = performance.now();
        const response = await api.runEncounter();
        times.push(performance.now() - start);
        characters += JSON.stringify(response).length;
        await api.standBackEvent();
        await api.back();
      }
      return [
        ...spread('response time', times),
        { label: 'mean response size', value: characters / EXPLORES / 1024, unit: 'KB' },
      ];
    },
  },
];

/** Runs in its own process, so every start is a cold one. */
const START = `
import { readFileSync } from 'node:fs';
const texts = JSON.parse(readFileSync(new URL('saves.json', import.meta.url), 'utf8'));
const files = {
  read: async (path) => texts[path] ?? null,
  write: async () => {},
  delete: async () => {},
  list: async () => Object.keys(texts).map((path) => path.slice(path.indexOf('/') + 1)),
};
const device = { isNative: true, platform: 'android' };
const credentials = { read: async () => null, write: async () => {}, remove: async () => {} };
globalThis.kestruneNative = { files, device, credentials };
const start = performance.now();
const before = process.cpuUsage();
const { installBrowserGameAPI } = await import('./index.js');
const api = await installBrowserGameAPI();
const ms = performance.now() - start;
const { user, system } = process.cpuUsage(before);
const slots = await api.listSaveSlots();
if (slots.length <= ${SAVES}) throw new Error('Only ' + slots.length + ' slots were found.');
console.log(JSON.stringify({ ms, cpu: (user + system) / 1000 }));
`;

/** A game that has seen the whole world, with everybody in the guildhall and a full bag. */
async function longGame() {
  const game = await launch();
  await game.api.init();
  const roster = Object.values(COMPANIONS).map((template) => {
    const instanceId = `${template.id}_1`;
    DataStore.write(`instances/companions/${instanceId}`, buildCompanionInstance(template, instanceId));
    return { instanceId, templateId: template.id };
  });
  const items = Object.keys(ItemsData.items);
  const counts = (ids: readonly string[]) => Object.fromEntries(ids.map((id, n) => [id, n + 1]));
  const save = DataStore.read('saves/save_slot_start');
  const long: Partial<Save> = {
    party: [...(save?.party ?? []), ...roster.slice(0, 4)],
    roster: roster.slice(4),
    inventory: items.slice(0, 300).map((itemId) => ({ itemId, qty: 20 })),
    collections: { items: counts(items), kills: counts(DataStore.list('templates/enemies/')) },
    zonesVisited: Object.keys(zones.zones),
  };
  DataStore.write('saves/save_slot_start', { ...save, ...long });
  DataStore.remove('saves/companions_slot_start');
  await game.api.loadFromSlot('slot_start');
  return game;
}

async function longSaves(): Promise<Record<string, string>> {
  const { api, files } = await longGame();
  await saveOften(api);
  const names = await files.list('kestrune_saves');
  const texts: Record<string, string> = {};
  for (const name of names) {
    const path = `kestrune_saves/${name}`;
    texts[path] = (await files.read(path)) ?? '';
  }
  return texts;
}

async function saveOften(api: GameAPI): Promise<void> {
  for (let slot = 1; slot <= SAVES; slot++) await api.saveToSlot(`slot_${slot}`);
}

function spread(what: string, times: readonly number[]): Measure[] {
  const ordered = times.toSorted((a, b) => a - b);
  return [
    { label: `${what}, median`, value: median(times), unit: 'ms' },
    {
      label: `${what}, 95th percentile`,
      value: ordered[Math.floor(times.length * 0.95)] ?? 0,
      unit: 'ms',
    },
  ];
}

const median = (times: readonly number[]): number =>
  times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)] ?? Number.NaN;
