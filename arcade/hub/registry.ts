import type { ArcadeModule } from '../frame/contract';
import { bombaMudgins } from '../games/bomba_mudgins';
import { chaosInvaders } from '../games/chaos_invaders';
import { exoglove } from '../games/exoglove';
import { floppyCeta } from '../games/floppy_ceta';
import { galacticFight } from '../games/galactic_fight';
import { galacticRacer } from '../games/galactic_racer';
import { godObeliskDefense } from '../games/god_obelisk_defense';
import { gravball } from '../games/gravball';
import { hulkDiver } from '../games/hulk_diver';
import { mudginGobble } from '../games/mudgin_gobble';
import { planetBreaker } from '../games/planet_breaker';
import { sephinSlide } from '../games/sephin_slide';
import { slagline, slaglineDaily } from '../games/slagline';
import { spaceJewels } from '../games/space_jewels';
import { spaceSharks } from '../games/space_sharks';
import { spaceSnakes } from '../games/space_snakes';
import { starpillarRun } from '../games/starpillar_run';
import { ventwayJump } from '../games/ventway_jump';

/** Every game of the arcade, in the order of the cards. A record is small; the game loads when opened. */
export const ARCADE_MODULES: readonly ArcadeModule[] = [
  planetBreaker,
  spaceSnakes,
  spaceJewels,
  floppyCeta,
  chaosInvaders,
  exoglove,
  godObeliskDefense,
  spaceSharks,
  galacticFight,
  galacticRacer,
  ventwayJump,
  sephinSlide,
  hulkDiver,
  starpillarRun,
  gravball,
  slagline,
  slaglineDaily,
  bombaMudgins,
  mudginGobble,
];
