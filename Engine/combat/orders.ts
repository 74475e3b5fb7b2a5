/*
 * Tells the kinds of player order apart, explains why an ability cannot be used, and carries out
 * the use of an item. The checks change nothing; applyItem puts new unit records into the field
 * and adds log lines when there is an effect.
 */
import { wholeBetween } from '../draws';
import {
  type Ability,
  type CombatUnit,
  type ItemTemplate,
  type ItemUseEffect,
  type PlayerAction,
  RESOURCE_KINDS,
} from '../types';
import { spokenName } from './catalogue';
import { applyEffect } from './effects';
import type { Field } from './field';
import { heal } from './healing';
import { withPool } from './unit';

export type AbilityOrder = Extract<PlayerAction, { abilityId: string }>;
export type ItemOrder = Extract<PlayerAction, { type: 'use_item' }>;

/**
 * Tests for the key alone, which narrows the union without a look at the value.
 */
export function isAbilityOrder(order: PlayerAction | undefined): order is AbilityOrder {
  return order !== undefined && 'abilityId' in order;
}

export function isItemOrder(order: PlayerAction | undefined): order is ItemOrder {
  return order !== undefined && 'type' in order && order.type === 'use_item';
}

/** Why a member cannot carry out an order, as a log line; null when it can. A missing pool costs nothing. */
export function refusal(ability: Ability, unit: CombatUnit): string | null {
  const reason = refusalReason(ability, unit);
  return reason && `  ${unit.name}: ${ability.name || spokenName(ability.id)} ${reason} — action skipped`;
}

function refusalReason({ id, tags = [], resourceCost = {} }: Ability, unit: CombatUnit): string | null {
  // The first reason found is the one reported: cooldown, then resources, then the ranged weapon.
  // A missing or zero cooldown passes.
  const turns = unit.cooldowns[id];
  if (turns) return `is on cooldown (${turns} more turn${turns === 1 ? '' : 's'})`;
  for (const kind of RESOURCE_KINDS) {
    const cost = resourceCost[kind] ?? 0;
    const pool = unit.resources[kind];
    // A cost equal to what is left can be paid.
    if (pool && cost > pool.current) return `costs ${cost} ${kind} — only ${pool.current} left`;
  }
  return tags.includes('ranged') && !unit.rangedReady ? 'needs a ranged weapon with ammo' : null;
}

/** Applies an item that has already been taken from the bag. */
export function applyItem(
  { itemId, itemDef }: ItemOrder,
  actor: CombatUnit,
  field: Field,
  lines: string[],
): void {
  const { onUse } = itemDef ?? {};
  if (!onUse) return;
  const uses = `  ${actor.name} uses ${nameOf(itemDef, itemId)}`;
  switch (onUse.type) {
    case 'heal':
      // The amount is worked out per target, so a percentage follows each one's own maximum
      // health.
      for (const target of onUse.target === 'party' ? field.living(false) : [actor]) {
        const { unit, healed } = heal(target, healingOf(onUse, target.maxHp), 'item');
        // A target at full health gets neither an update nor a log line.
        if (healed <= 0) continue;
        field.put(unit);
        lines.push(`${uses}: +${healed} HP to ${target.name}`);
      }
      break;
    case 'mana': {
      const { mana } = actor.resources;
      if (!mana) break;
      // A percentage takes precedence over a fixed amount: 0.25 of 210 mana is 52.
      const amount = onUse.percent ? Math.floor(mana.max * onUse.percent) : (onUse.flat ?? 0);
      // At 190 of 210 mana, only 20 is restored and logged.
      const restored = Math.min(amount, mana.max - mana.current);
      if (restored <= 0) break;
      field.put(withPool(actor, 'mana', mana.current + restored));
      lines.push(`${uses}: +${restored} mana`);
      break;
    }
    case 'weapon_buff':
      field.put(applyEffect(actor, onUse.buffId ?? '', actor.id, undefined, actor));
      lines.push(uses);
  }
}

function nameOf(item: ItemTemplate | undefined, itemId: string): string {
  return item?.name || itemId;
}

/** A share of the maximum, a range rolled per target, or a fixed amount. */
function healingOf({ percent, minFlat, maxFlat, flat = 0 }: ItemUseEffect, maxHp: number): number {
  if (percent) return Math.floor(maxHp * percent);
  // Without an upper bound, the range shrinks to minFlat.
  return minFlat === undefined ? flat : wholeBetween(minFlat, maxFlat ?? minFlat);
}
