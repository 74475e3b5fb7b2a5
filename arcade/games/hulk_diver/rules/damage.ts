import { distance, type Point } from '../../../frame/maths';
import type { BreakableKind } from '../tables/decks';
import { HIT_FLASH, HULK_KILL_POINTS } from '../tables/enemies';
import { centerOf, type Enemy } from './entities';
import { hurtPlayer } from './outcome';
import type { HulkRun } from './state';
import type { HulkBreakable } from './terrain';

/** How far beyond its radius a blast reaches the diver's centre, and a tile's. */
const BLAST_MARGIN = { diver: 0.4, tile: 0.5 } as const;

const BROKEN_BANNERS: Readonly<Record<BreakableKind, readonly [text: string, seconds: number]>> = {
  door: ['BLAST DOOR BREACHED', 1.8],
  bomb: ['PLATE BLOWN', 1.6],
  fake: ['HIDDEN CACHE', 1.6],
};

export function damageEnemy(run: HulkRun, enemy: Enemy, amount: number): void {
  if (!enemy.alive) return;
  enemy.hp -= amount;
  enemy.hit = HIT_FLASH;
  if (enemy.hp > 0) {
    run.events.push({ kind: 'enemyHit' });
    return;
  }
  enemy.alive = false;
  run.kills += 1;
  run.killPts += HULK_KILL_POINTS[enemy.kind];
  if (enemy.kind === 'guardian') run.showBanner('GUARDIAN DOWN — THE CORE IS EXPOSED', 3);
  run.events.push({ kind: 'enemyKilled', enemy });
}

export function hitBreakable(
  run: HulkRun,
  block: HulkBreakable,
  c: number,
  r: number,
  byBomb: boolean,
): void {
  const at = { x: c + 0.5, y: r + 0.5 };
  if (block.kind === 'bomb' && !byBomb) {
    if (!block.taught) run.showBanner('REINFORCED PLATE — the beam will not cut it', 2.8);
    block.taught = true;
    run.events.push({ kind: 'plateRang', at });
    return;
  }
  block.hp -= 1;
  block.hit = HIT_FLASH;
  if (block.hp > 0) {
    run.events.push({ kind: 'blockHit', wear: 1 - block.hp / block.maxHp });
    return;
  }
  run.showBanner(...BROKEN_BANNERS[block.kind]);
  run.events.push({ kind: 'blockBroken', at, block: block.kind });
}

export interface BlastOptions {
  /** The enemy that explodes; the blast spares it. */
  readonly source?: Enemy;
  readonly hurtsPlayer?: boolean;
  /** Only a bomb's blast damages a reinforced plate. */
  readonly bomb?: boolean;
}

export function blast(
  run: HulkRun,
  at: Point,
  radius: number,
  damage: number,
  color: number,
  { source, hurtsPlayer = false, bomb = false }: BlastOptions,
): void {
  for (const enemy of run.enemies) {
    const reach = radius + Math.max(enemy.w, enemy.h) / 2;
    if (enemy !== source && distance(at, centerOf(enemy)) <= reach) damageEnemy(run, enemy, damage);
  }
  if (hurtsPlayer && distance(at, run.diver.center) <= radius + BLAST_MARGIN.diver) hurtPlayer(run, at.x);
  blastBreakables(run, at, radius, bomb);
  run.events.push({ kind: 'blast', at, color });
}

/** A block loses one point however many of its cells are in reach. */
function blastBreakables(run: HulkRun, at: Point, radius: number, byBomb: boolean): void {
  const span = Math.ceil(radius);
  const struck = new Set<HulkBreakable>();
  for (let r = Math.floor(at.y - span); r <= Math.floor(at.y + span); r++) {
    for (let c = Math.floor(at.x - span); c <= Math.floor(at.x + span); c++) {
      const block = run.terrain.breakableAt(c, r);
      if (!block || struck.has(block)) continue;
      if (distance(at, { x: c + 0.5, y: r + 0.5 }) > radius + BLAST_MARGIN.tile) continue;
      struck.add(block);
      hitBreakable(run, block, c, r, byBomb);
    }
  }
}
