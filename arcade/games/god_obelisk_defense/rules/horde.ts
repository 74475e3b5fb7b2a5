import { retain } from '../../../frame/lists';
import { FOES, type FoeType } from '../tables/foes';
import { GOD_DEFENSE_TUNING as TUNING } from '../tables/tuning';
import { spawnInterval, waveHpFactor } from '../tables/waves';
import type { GodBoard } from './board';
import { traitPeriod } from './traits';
import type { GodEvent, GodFoe } from './types';

export const HIT_FLASH_SEC = 0.07;
const SLOWED_SPEED = 0.55;
/** Tiles between the grekin of one split. */
const SPLIT_GAP = 0.25;
/** A trait first acts between this share of its period and the whole of it. */
const EARLIEST_TRAIT = 0.4;
/** A boss first shocks after this share of the period. */
const FIRST_SHOCK = 0.6;

const ARRIVALS: { readonly [Type in FoeType]?: readonly GodEvent[] } = {
  boss: [
    { k: 'banner', text: 'BOSS INCOMING', secs: 1.6 },
    { k: 'shake', amount: 10 },
  ],
  miniboss: [
    { k: 'banner', text: 'ELITE INCOMING', secs: 1.6 },
    { k: 'shake', amount: 6 },
  ],
};

/** The full health of a type in the running wave, or in the next one between waves. */
export function foeHealth(board: GodBoard, type: FoeType): number {
  return FOES[type].hp * waveHpFactor(board.wave + 1) * board.mods.hordeHpMul;
}

/** Draws twice for every foe, the jitter first, whether or not it has a trait. */
export function makeFoe(
  board: GodBoard,
  type: FoeType,
  lane: number,
  progress: number,
  plates: number,
  hpShare = 1,
): GodFoe {
  const hp = foeHealth(board, type) * hpShare;
  return {
    id: board.nextId++,
    type,
    lane,
    hp,
    maxHp: hp,
    progress,
    slowUntil: 0,
    plates: Math.min(TUNING.plating.maxPlates, plates),
    jitter: board.rng() * 2 - 1,
    traitCd: traitPeriod(FOES[type].trait) * (EARLIEST_TRAIT + board.rng() * (1 - EARLIEST_TRAIT)),
    traitCd2: FIRST_SHOCK * TUNING.foe.bossShockEvery,
    spawned: hpShare !== 1,
    hitFlash: 0,
    pos: board.posAt(lane, progress),
  };
}

function enter(board: GodBoard, foe: GodFoe): void {
  board.foes.push(foe);
  board.events.push({ k: 'spawn', ...foe.pos, type: foe.type });
}

/** At most one foe enters in a step. */
export function spawnFoes(board: GodBoard, dt: number): void {
  board.spawnTimer -= dt;
  const entry = board.spawnTimer > 0 ? undefined : board.spawnQueue.shift();
  if (!entry) return;
  board.spawnTimer = spawnInterval(board.wave + 1);
  const lane = (board.nextId + (board.wave % 2)) % board.laneCount;
  enter(board, makeFoe(board, entry.type, lane, 0, entry.plates));
  for (const event of ARRIVALS[entry.type] ?? []) board.events.push(event);
}

export function marchFoes(board: GodBoard, dt: number): void {
  const pace = (1 + TUNING.wave.speedPerWave * board.wave) * board.mods.hordeSpeedMul;
  for (const foe of board.foes) {
    const { speed, leak } = FOES[foe.type];
    foe.progress += speed * pace * (board.isSlowed(foe) ? SLOWED_SPEED : 1) * dt;
    foe.pos = board.posAt(foe.lane, foe.progress);
    if (foe.hp <= 0 || foe.progress < board.laneLen(foe.lane)) continue;
    foe.hp = 0;
    board.integrity -= leak;
    board.leaksThisWave++;
    board.events.push({ k: 'leak', ...foe.pos, amount: leak });
    board.events.push({ k: 'shake', amount: 6 });
  }
}

export interface DamageOptions {
  readonly ignorePlating?: boolean;
}

/** Plating halves damage, and only a craftsman takes it off. */
export function damage(board: GodBoard, foe: GodFoe, amount: number, options?: DamageOptions): void {
  if (foe.hp <= 0) return;
  const plated = foe.plates > 0 && !options?.ignorePlating;
  foe.hp -= amount * (plated ? TUNING.plating.dmgMul : 1);
  foe.hitFlash = HIT_FLASH_SEC;
  board.events.push({ k: 'hit', ...foe.pos, plated });
}

function split(board: GodBoard, { lane, progress }: GodFoe): GodFoe[] {
  return Array.from({ length: TUNING.foe.splitCount }, (_, i) =>
    makeFoe(board, 'grekin', lane, Math.max(0, progress - i * SPLIT_GAP), 0, TUNING.foe.splitHpFrac),
  );
}

/** Removes the dead and pays for them. One that reached the end of its lane is no kill. */
export function reap(board: GodBoard): void {
  const born: GodFoe[] = [];
  for (const foe of board.foes) {
    if (foe.hp > 0 || foe.progress >= board.laneLen(foe.lane)) continue;
    const reward = Math.round(FOES[foe.type].reward * board.mods.rewardMul);
    board.shards += reward;
    board.kills++;
    board.events.push({ k: 'kill', ...foe.pos, type: foe.type, reward });
    if (FOES[foe.type].trait === 'split' && !foe.spawned) born.push(...split(board, foe));
  }
  retain(board.foes, ({ hp }) => hp > 0);
  for (const foe of born) enter(board, foe);
}
