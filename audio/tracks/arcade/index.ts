import type { MusicTrack } from '../../music/format';
import { CETA_BELT, CETA_LILT, CETA_WEIGHTLESS } from './ceta';
import { EXOGLOVE, GALACTIC_RACER, PLANET_BREAKER } from './eMinor';
import { FIGHT_CROWD, FIGHT_DOJO, FIGHT_GRUDGE } from './fight';
import { GOD_HORDE, GOD_RAMPARTS, GOD_VIGIL } from './god';
import { INVADERS_DESCENT, INVADERS_IMPS, INVADERS_LINE } from './invaders';
import { JEWELS_CASCADE, JEWELS_GRIDLOCK, JEWELS_SLOW } from './jewels';
import { SEPHIN_BELLYFLOP, SEPHIN_DOWNHILL, SEPHIN_FIVE_SEAS } from './sephin';
import { SHARKS_ANTE, SHARKS_CHUM, SHARKS_TABLE } from './sharks';
import { SNAKES } from './snakes';
import { VENTWAY_THERMALS, VENTWAY_UPDRAFT, VENTWAY_VENTWAY } from './ventway';

/** Every arcade track; the first one also plays for games without music of their own. */
export const ARCADE_TRACKS: readonly MusicTrack[] = [
  PLANET_BREAKER,
  GALACTIC_RACER,
  EXOGLOVE,
  SNAKES,
  JEWELS_SLOW,
  JEWELS_CASCADE,
  JEWELS_GRIDLOCK,
  CETA_WEIGHTLESS,
  CETA_LILT,
  CETA_BELT,
  INVADERS_LINE,
  INVADERS_DESCENT,
  INVADERS_IMPS,
  GOD_VIGIL,
  GOD_RAMPARTS,
  GOD_HORDE,
  SHARKS_TABLE,
  SHARKS_CHUM,
  SHARKS_ANTE,
  FIGHT_DOJO,
  FIGHT_CROWD,
  FIGHT_GRUDGE,
  VENTWAY_UPDRAFT,
  VENTWAY_VENTWAY,
  VENTWAY_THERMALS,
  SEPHIN_BELLYFLOP,
  SEPHIN_DOWNHILL,
  SEPHIN_FIVE_SEAS,
];

/** Game id to its track. */
export const ARCADE_TRACK_BY_GAME: Readonly<Record<string, MusicTrack>> = {
  planet_breaker: PLANET_BREAKER,
  galactic_racer: GALACTIC_RACER,
  exoglove: EXOGLOVE,
  space_snakes: SNAKES,
  space_jewels: JEWELS_GRIDLOCK,
  floppy_ceta: CETA_WEIGHTLESS,
  chaos_invaders: INVADERS_IMPS,
  god_obelisk_defense: GOD_HORDE,
  space_sharks: SHARKS_TABLE,
  galactic_fight: FIGHT_DOJO,
  ventway_jump: VENTWAY_VENTWAY,
  sephin_slide: SEPHIN_BELLYFLOP,
};
