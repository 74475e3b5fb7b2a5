import { posix } from 'node:path';
import { parseSync } from 'vite';

/** What the files of one layer may import beside their own layer. */
interface Directions {
  readonly imports: readonly string[];
  /** Layers that are reached through the game API alone: `import type`, nothing that runs. */
  readonly types?: readonly string[];
  /** Whether packages and Node.js modules may be used. */
  readonly packages: boolean;
}

const INTERFACE = ['ui/kit', 'audio', 'platform', 'Data', 'assets'];
const ENGINE = ['Engine', 'Engine/host'];

/** The layers of the game; the longest name that fits a path is its layer. Tools and tests are free. */
const LAYERS: Readonly<Record<string, Directions>> = {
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

/** The engine is loaded in one place, after the first frame is painted. */
const ENGINE_LOADER = 'shell/AppRoot.tsx';

/** The files of a game that may draw and play sounds. All others are rules, which run in Node.js. */
const GAME_WIRING =
  /^arcade\/games\/\w+\/(index\.ts|component\.tsx|game\.ts|demo\.ts|sounds(\.ts|\/)|view\/)/;
/** What rules may run besides their own game's rules. */
const FOR_RULES =
  /^(Data\/|arcade\/frame\/(grid|lists|maths|palette|random|run\/(events|fixedSteps|settling)|touch\/steering)$)/;

export const LAYER_FOLDERS = [...new Set(Object.keys(LAYERS).map((layer) => layer.split('/')[0] ?? layer))];

/** Says for every import of `file` that goes against the directions where it is and what is wrong. */
export function wrongImports(file: string, text: string): string[] {
  const layer = layerOf(file);
  const directions = layer && LAYERS[layer.kind];
  if (!directions || /(\.(test|check|fixture)|\/testing)\.tsx?$/.test(file)) return [];

  return importsOf(file, text).flatMap(({ target, how, at }) => {
    const place = `${file}:${text.slice(0, at).split('\n').length} imports ${target}`;
    if (how !== 'type' && isGameRules(file) && !suitsRules(file, target)) {
      return [`${place}: the rules of a game must not know the renderer, the sounds or the page.`];
    }
    if (!target.startsWith('.'))
      return directions.packages ? [] : [`${place}: ${layer.kind} uses no packages.`];

    const other = layerOf(posix.join(posix.dirname(file), target));
    if (!other) return [`${place}: nothing in the game depends on tools, tests or settings.`];
    if (other.folder === layer.folder || directions.imports.includes(other.kind)) return [];
    if (directions.types?.includes(other.kind)) {
      const loadsEngine = file === ENGINE_LOADER && other.kind === 'Engine/host' && how === 'dynamic';
      return how === 'type' || loadsEngine
        ? []
        : [`${place}: ${layer.kind} may only \`import type\` from there.`];
    }
    return [`${place}: ${layer.folder} must not know ${other.folder}.`];
  });
}

function isGameRules(path: string): boolean {
  return path.startsWith('arcade/games/') && !GAME_WIRING.test(path);
}

function suitsRules(file: string, target: string): boolean {
  if (!target.startsWith('.')) return false;
  const path = posix.join(posix.dirname(file), target);
  return (
    FOR_RULES.test(path) ||
    (isGameRules(`${path}.ts`) && isGameRules(`${path}.tsx`) && isGameRules(`${path}/`))
  );
}

/** The layer of a path: its entry in the table, and the folder that counts as the file's own. */
function layerOf(path: string): { kind: string; folder: string } | undefined {
  const parts = path.split('/');
  const game = parts.slice(0, 3).join('/');
  if (path.startsWith('arcade/games/')) return { kind: 'arcade/games/*', folder: game };
  const kind = [parts.slice(0, 2).join('/'), parts[0] ?? ''].find((name) => Object.hasOwn(LAYERS, name));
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
