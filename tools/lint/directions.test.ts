import { expect, test } from 'vitest';
import { wrongImports } from './directions';

test.each([
  ['Engine/combat/turn.ts', "import { openFiles } from '../../platform/files';", 'must not know platform'],
  ['Engine/combat/turn.ts', "import type { GameHost } from '../host/host';", 'must not know Engine/host'],
  ['Engine/rng.ts', "import { readFileSync } from 'node:fs';", 'uses no packages'],
  ['Engine/host/net.ts', "import { menuPick } from '../../audio/cues';", 'must not know audio'],
  ['platform/files.ts', "import type { Save } from '../Engine/types';", 'must not know Engine'],
  ['audio/director.ts', "import { localStore } from '../platform/storage';", 'must not know platform'],
  ['ui/screens/bag/Bag.tsx', "import { sell } from '../../../Engine/gameplayloop';", 'only `import type`'],
  ['ui/screens/bag/Bag.tsx', "import { type Save } from '../../../Engine/types';", 'only `import type`'],
  ['ui/kit/Coins.tsx', "export * from '../screens/bag/Bag';", 'must not know ui/screens'],
  [
    'arcade/games/ceta/rules.ts',
    "import { step } from '../sharks/rules';",
    'must not know arcade/games/sharks',
  ],
  ['arcade/games/ceta/rules.ts', "import { Text } from 'pixi.js';", 'must not know the renderer'],
  ['arcade/games/ceta/rules/foes.ts', "import { tone } from '../../../../audio';", 'the rules of a game'],
  ['arcade/games/ceta/tables.ts', "import { Quads } from '../../frame/draw/quads';", 'the rules of a game'],
  ['arcade/games/ceta/bot.ts', "import { playCues } from './sounds';", 'the rules of a game'],
  ['arcade/games/ceta/game.ts', "import { localStore } from '../../../platform/storage';", 'must not know'],
  ['shell/main.tsx', "const engine = import('../Engine/host');", 'only `import type`'],
  ['shell/AppRoot.tsx', "import { installBrowserGameAPI } from '../Engine/host';", 'only `import type`'],
  ['ui/kit/Coins.tsx', "\nimport { build } from '../../tools/build';", 'ui/kit/Coins.tsx:2 imports'],
])('%s refuses %s', (file, text, complaint) => {
  expect(wrongImports(file, text).join()).toContain(complaint);
});

test.each([
  ['Engine/combat/turn.ts', "import skills from '../../Data/skills.json'; import { Rng } from '../rng';"],
  ['Engine/host/store.ts', "import { openFiles } from '../../platform/files'; import { Rng } from '../rng';"],
  ['Engine/combat/turn.test.ts', "import { openFiles } from '../../platform/files';"],
  [
    'ui/screens/bag/Bag.tsx',
    "import type { Save } from '../../../Engine/types'; import { memo } from 'react';",
  ],
  [
    'arcade/games/ceta/rules.ts',
    "import { GAPS } from './tables'; import { clamp } from '../../frame/maths';",
  ],
  ['arcade/games/ceta/view/hud.ts', "import { Text } from 'pixi.js'; import { GAPS } from '../tables';"],
  ['arcade/registry.ts', "const game = import('./games/ceta');"],
  ['shell/AppRoot.tsx', "const engine = import('../Engine/host');"],
])('%s may say %s', (file, text) => {
  expect(wrongImports(file, text)).toEqual([]);
});
