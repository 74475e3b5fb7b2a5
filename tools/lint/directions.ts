import { posix } from 'node:path';
import { parseSync } from 'vite';

/** What the files of one room may import beside their own room. */
interface Directions {
  readonly imports: readonly string[];
  /** Rooms that are reached through the game API alone: `import type`, nothing that runs. */
  readonly types?: readonly string[];
  /** Whether packages and Node.js modules may be used. */
  readonly packages: boolean;
}

const INTERFACE = ['ui/kit', 'audio', 'platform', 'Data', 'assets'];
const ENGINE = ['Engine', 'Engine/host'];

/** The rooms of the game; the longest name that fits a path is its room. Tools and tests are free. */
const ROOMS: Readonly<Record<string, Directions>> = {
  Data: { imports: [], packages: false },
  Engine: { imports: ['Data'], packages: false },
  'Engine/host': { imports: ['Data', 'Engine', 'platform'], packages: false },
  platform: { imports: [], packages: true },
  audio: { imports: [], packages: false },
  assets: { imports: [], packages: true },
  ui: { imports: [...INTERFACE, 'ui/screens', 'arcade'], types: ENGINE, packages: true },
  'ui/kit': { imports: INTERFACE, types: ENGINE, packages: true },
  'ui/screens': { imports: [...INTERFACE, 'arcade'], types: ENGINE, packages: true },
  arcade: { imports: [...INTERFACE, 'arcade/games/*'], types: ENGINE, packages: true },
  'arcade/games/*': {
    imports: ['arcade', 'ui/kit', 'audio', 'Data', 'assets'],
    types: ENGINE,
    packages: true,
  },
  shell: { imports: [...INTERFACE, 'ui', 'ui/screens', 'arcade'], types: ENGINE, packages: true },
};

/** The engine is loaded in one place, after the first picture stands. */
const ENGINE_LOADER = 'shell/AppRoot.tsx';

export const ROOM_FOLDERS = [...new Set(Object.keys(ROOMS).map((room) => room.split('/')[0] ?? room))];

/** Says for every import of `file` that goes against the directions where it stands and what is wrong. */
export function wrongImports(file: string, text: string): string[] {
  const room = roomOf(file);
  const directions = room && ROOMS[room.kind];
  if (!directions || /\.(test|check)\.tsx?$/.test(file)) return [];

  return importsOf(file, text).flatMap(({ target, how, at }) => {
    const place = `${file}:${text.slice(0, at).split('\n').length} imports ${target}`;
    if (!target.startsWith('.'))
      return directions.packages ? [] : [`${place}: ${room.kind} uses no packages.`];

    const other = roomOf(posix.join(posix.dirname(file), target));
    if (!other) return [`${place}: nothing in the game depends on tools, tests or settings.`];
    if (other.folder === room.folder || directions.imports.includes(other.kind)) return [];
    if (directions.types?.includes(other.kind)) {
      const loadsEngine = file === ENGINE_LOADER && other.kind === 'Engine/host' && how === 'dynamic';
      return how === 'type' || loadsEngine
        ? []
        : [`${place}: ${room.kind} may only \`import type\` from there.`];
    }
    return [`${place}: ${room.folder} must not know ${other.folder}.`];
  });
}

/** The room of a path: its entry in the table, and the folder that counts as the file's own. */
function roomOf(path: string): { kind: string; folder: string } | undefined {
  const parts = path.split('/');
  const game = parts.slice(0, 3).join('/');
  if (path.startsWith('arcade/games/')) return { kind: 'arcade/games/*', folder: game };
  const kind = [parts.slice(0, 2).join('/'), parts[0] ?? ''].find((name) => Object.hasOwn(ROOMS, name));
  return kind === undefined ? undefined : { kind, folder: kind };
}

interface Import {
  readonly target: string;
  readonly how: 'value' | 'type' | 'dynamic';
  readonly at: number;
}

function importsOf(file: string, text: string): Import[] {
  const { module } = parseSync(file, text);
  // `import { type A }` still loads the module when it runs, so only the statement's own `type` counts.
  const how = (start: number): Import['how'] =>
    /^(import|export)\s+type\b/.test(text.slice(start)) ? 'type' : 'value';
  return [
    ...module.staticImports.map(({ start, moduleRequest }) => ({
      target: moduleRequest.value,
      how: how(start),
      at: start,
    })),
    ...module.staticExports.flatMap(({ start, entries }) => {
      const target = entries[0]?.moduleRequest?.value;
      return target === undefined ? [] : [{ target, how: how(start), at: start }];
    }),
    ...module.dynamicImports.map(({ start, moduleRequest }) => ({
      target: text.slice(moduleRequest.start, moduleRequest.end).replace(/^['"`]|['"`]$/g, ''),
      how: 'dynamic' as const,
      at: start,
    })),
  ];
}
