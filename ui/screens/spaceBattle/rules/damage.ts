import { ROUTE } from '../tables';
import type { SpaceBattleSim } from './state';
import type { Rock, SpaceBattleOutcome, Unit } from './types';

/** Only the first call counts. */
export function endRun(sim: SpaceBattleSim, outcome: SpaceBattleOutcome): void {
  if (sim.ending) return;
  sim.ending = { outcome, left: ROUTE.endingSeconds };
  sim.events.push({ type: 'ending', outcome });
}

export function hitPlayer(sim: SpaceBattleSim, damage: number): void {
  if (sim.ending) return;
  sim.sinceHit = 0;
  const absorbed = Math.min(sim.shield, damage);
  if (sim.shield > 0) sim.events.push({ type: 'shieldHit' });
  sim.shield -= absorbed;
  if (absorbed === damage) return;
  sim.hull = Math.max(0, sim.hull - (damage - absorbed));
  sim.events.push({ type: 'hullHit' });
  if (sim.hull === 0) endRun(sim, 'defeat');
}

export function damageUnit(sim: SpaceBattleSim, unit: Unit, damage: number): void {
  unit.hp -= damage;
  if (unit.hp <= 0) killEnemy(sim, unit);
}

function killEnemy(sim: SpaceBattleSim, { spec, x, y }: Unit): void {
  addTo(sim.kills, spec.mobId, 1);
  sim.events.push({ type: 'kill', isBoss: spec.isBoss, x, y });
}

export function damageRock(sim: SpaceBattleSim, rock: Rock, damage: number): void {
  rock.hp -= damage;
  if (rock.hp <= 0) breakRock(sim, rock, true);
}

/** Only a voidstone that is broken by fire yields ore. */
export function breakRock(sim: SpaceBattleSim, rock: Rock, byFire: boolean): void {
  rock.hp = 0;
  sim.events.push({ type: 'rockBroken', x: rock.x, y: rock.y, r: rock.r });
  const { asteroid } = sim.battle;
  if (!byFire || rock.debris || !asteroid) return;
  const ore = asteroid.drops.filter(({ chance }) => sim.random() < chance);
  for (const { itemId, qty } of ore) addTo(sim.drops, itemId, qty);
  sim.events.push({ type: 'mined', ore });
}

function addTo(counts: Map<string, number>, id: string, amount: number): void {
  counts.set(id, (counts.get(id) ?? 0) + amount);
}
