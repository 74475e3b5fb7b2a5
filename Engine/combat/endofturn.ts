import type { StepResult } from '../types';
import { tickCooldownsAndRegen } from './abilities';
import type { Field } from './field';
import { heal } from './healing';
import { type Drain, expireEffects, tickEffects } from './ticks';
import { unitWith } from './unit';

/** End-of-turn processing for every fighter, the dead included. */
export function endTurn(field: Field, lines: string[]): void {
  const drains: Drain[] = [];
  field.change((unit) => {
    const ticked = tickEffects(unit);
    lines.push(...ticked.lines);
    drains.push(...ticked.drains);
    return expireEffects(ticked.unit);
  });
  for (const drain of drains) feed(drain, field, lines);
  field.change((unit) =>
    unitWith(tickCooldownsAndRegen(unit), {
      damageReceivedLastTurn: unit.damageReceivedThisTurn,
      damageReceivedThisTurn: 0,
    }),
  );
}

function feed({ sourceId, amount }: Drain, field: Field, lines: string[]): void {
  const source = field.find(sourceId, false) ?? field.find(sourceId, true);
  if (!source?.alive) return;
  const { unit, healed } = heal(source, amount, 'drain');
  if (healed <= 0) return;
  field.put(unit);
  lines.push(`    ↳ ${source.name} drains ${healed} life`);
}

/** Pets do not count as survivors. When both sides fall together, the party has lost. */
export function outcomeOf({ party, enemies }: Field, lines: string[]): StepResult['outcome'] {
  if (party.every(({ alive, isPet }) => isPet || !alive)) {
    lines.push('\n💀 DEFEAT');
    return 'defeat';
  }
  if (enemies.some(({ alive }) => alive)) return null;
  lines.push('\n🏆 VICTORY');
  return 'victory';
}
