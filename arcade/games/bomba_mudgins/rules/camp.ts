/*
 * Fills the Siege with a new camp: buildings first, then the garrison on their spots, then the
 * fire, the wind and a torchbearer. Random camps and camps with chosen buildings share one layout
 * path and differ in the function that supplies each chunk. All chance comes from sim.random, so
 * an added or moved draw changes everything drawn after it.
 */
import { clamp } from '../../../frame/maths';
import { between, pick, type RandomSource } from '../../../frame/random';
import {
  CAMP_MODIFIERS,
  CAMP_NEWS,
  type CampModifier,
  type CampParams,
  campParams,
  pickCampModifier,
} from '../tables/camps';
import { ALL_CHUNKS, type BlockRole, CAMP_MATERIALS, type Chunk, type Material } from '../tables/chunks';
import { CAMP_ZONE, ENEMY_KINDS, type EnemyKind, GROUND_Y, TORCH_LAUNCHES } from '../tables/world';
import type { Siege } from './state';
import type { Block, Enemy } from './types';

interface PlacedChunk {
  readonly chunk: Chunk;
  readonly left: number;
  readonly right: number;
}

/** For a spot that could take either kind. */
const ORC_CHANCE = 0.45;
/**
 * Gaps between buildings are drawn from 16 to 42, so some are too narrow for the fire.
 */
const MIN_FIRE_GAP = 22;

/**
 * x and y are the top left corner, and hp comes from the material.
 */
export function newBlock(mat: Material, x: number, y: number, w: number, h: number, seed = 0): Block {
  const { hp } = CAMP_MATERIALS[mat];
  return {
    x,
    y,
    w,
    h,
    mat,
    hp,
    maxHp: hp,
    falling: false,
    vy: 0,
    dead: false,
    crushed: new Set(),
    hang: false,
    seed,
  };
}

/**
 * x is the middle of the body and y the level of its feet. scurryT starts at 1, which means that
 * no run is in progress.
 */
export function newEnemy(kind: EnemyKind, x: number, y: number, hp = 1): Enemy {
  const { w, h } = ENEMY_KINDS[kind];
  return {
    kind,
    x,
    y,
    w,
    h,
    hp,
    maxHp: hp,
    dead: false,
    squash: 0,
    topple: 0,
    toppleV: 0,
    falling: false,
    vy: 0,
    fallFrom: y,
    sx: x,
    tx: x,
    scurryT: 1,
    shiver: 0,
    taunt: 0,
    torch: -1,
  };
}

export function buildCamp(sim: Siege, camp: number): void {
  // At this point sim.mod still holds the modifier of the camp before; layOutCamp replaces it.
  const mod = pickCampModifier(camp, sim.random(), sim.mod);
  const pool = ALL_CHUNKS.filter(({ fromCamp = 1 }) => camp >= fromCamp);
  layOutCamp(sim, camp, mod, () => pick(pool, sim.random));
}

/** Builds a camp from left to right; `chunkAt` chooses each building. */
export function layOutCamp(
  sim: Siege,
  camp: number,
  mod: CampModifier,
  chunkAt: (index: number) => Chunk,
): void {
  const params = campParams(camp, mod);
  sim.camp = camp;
  sim.mod = mod;
  // Must be set before the garrison is placed, which reads it for each orc.
  sim.orcHp = params.orcHp;
  sim.campLaunches = 0;
  sim.blocks = [];
  sim.enemies = [];
  sim.slicks = [];
  sim.blasts = [];

  const placed = placeChunks(sim, params, chunkAt);
  placeGarrison(sim, params, placed);
  sim.fireX = pickFireX(placed);
  sim.windBase = params.windMag === 0 ? 0 : params.windMag * pick([-1, 1], sim.random);
  sim.windAx = sim.windBase;
  // The first grekin carries the torch, or the first enemy if there is no grekin.
  const bearer = sim.enemies.find(({ kind }) => kind === 'grekin') ?? sim.enemies[0];
  if (params.torchbearer && bearer) bearer.torch = TORCH_LAUNCHES;
  announce(sim);
}

function placeChunks(sim: Siege, params: CampParams, chunkAt: (index: number) => Chunk): PlacedChunk[] {
  const { random } = sim;
  const placed: PlacedChunk[] = [];
  let left = CAMP_ZONE.from + between(0, 20, random);
  while (placed.length < params.chunkCount) {
    const chunk = chunkAt(placed.length);
    const right = left + chunk.width;
    // A building that does not fit ends the row, so a camp can have fewer buildings than
    // chunkCount.
    if (right > CAMP_ZONE.to) break;
    for (const { role, dx, db, w, h, hang = false } of chunk.blocks) {
      const mat = pickMaterial(role, params, random);
      const seed = Math.floor(random() * 100_000);
      // db is the height of the block's underside above the ground. With the ground at 500, a db
      // of 120 and an h of 14 give y 366.
      sim.blocks.push({ ...newBlock(mat, left + dx, GROUND_Y - db - h, w, h, seed), hang });
    }
    placed.push({ chunk, left, right });
    left = right + between(16, 42, random);
  }
  return placed;
}

/**
 * Frames become iron or timber, so a supporting part is not a keg or glass. For other roles the
 * keg chance is tried first: with a keg chance of 0.1 and a glass chance of 0.5, glass comes out
 * at 0.45.
 */
function pickMaterial(role: BlockRole, params: CampParams, random: RandomSource): Material {
  if (role === 'frame') return random() < params.ironChance ? 'iron' : 'timber';
  if (role === 'keg' || random() < params.kegChance) return 'keg';
  return random() < params.glassChance ? 'glass' : 'timber';
}

function placeGarrison(sim: Siege, params: CampParams, placed: readonly PlacedChunk[]): void {
  const toPlace = { orc: params.orcs, grekin: params.grekins };
  // With both counts used up this answers 'grekin', and the test for 0 below then skips the spot.
  const freeChoice = (): EnemyKind =>
    toPlace.orc > 0 && (toPlace.grekin === 0 || sim.random() < ORC_CHANCE) ? 'orc' : 'grekin';

  for (const { chunk, left } of placed) {
    for (const { dx, db, only } of chunk.spots) {
      const kind = only ?? freeChoice();
      // A spot reserved for a kind that has run out stays empty, even if the other kind is still
      // waiting.
      if (toPlace[kind] === 0) continue;
      toPlace[kind]--;
      sim.enemies.push(newEnemy(kind, left + dx, GROUND_Y - db, kind === 'orc' ? sim.orcHp : 1));
    }
  }
  // Keeps a camp from starting with nobody to defeat, for example when no building fitted.
  if (sim.enemies.length === 0) sim.enemies.push(newEnemy('grekin', between(460, 880, sim.random), GROUND_Y));
}

/** In the widest gap between two buildings, or else behind the last one. */
function pickFireX(placed: readonly PlacedChunk[]): number {
  const last = placed.at(-1);
  if (!last) return (CAMP_ZONE.from + CAMP_ZONE.to) / 2;
  let widest = { width: 0, middle: 0 };
  for (const [i, { right }] of placed.entries()) {
    // Behind the last building the gap counts as 0. A right edge at 500 and a next left edge at
    // 530 give width 30 and middle 515.
    const width = (placed[i + 1]?.left ?? right) - right;
    if (width > widest.width) widest = { width, middle: right + width / 2 };
  }
  return clamp(widest.width >= MIN_FIRE_GAP ? widest.middle : Math.min(920, last.right + 24), 370, 924);
}

function announce(sim: Siege): void {
  const news = CAMP_NEWS[sim.camp];
  const { title, line } = CAMP_MODIFIERS[sim.mod];
  // News for the camp number takes the place of the modifier's notice.
  if (news) sim.notice(news.title, news.line, news.seconds);
  else if (sim.mod !== 'none') sim.notice(title, line);
}
