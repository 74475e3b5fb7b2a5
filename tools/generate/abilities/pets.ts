/*
 * Builds the fixed list of pet abilities as plain records, once, when the module loads. Calls run
 * from the inside out: bite() or a literal makes the effects, trick() wraps them with cooldown,
 * targeting and tags, and the array keeps the order written. Unlike the schools, nothing is looked
 * up in a skill table or adjusted for a level, so the multipliers and bonuses reach the record as
 * they stand. Buffs are named by buffId alone, and nothing here checks that such an id exists.
 */
import type { Ability, EffectEntry, Targeting } from '../../../Engine/types';

/**
 * The arguments go by position, and id, name, tags and description are plain strings, so two of
 * them swapped still compile. Turns and percentages in a description are prose: they have to be
 * changed by hand when the buff behind a buffId changes.
 */
function trick(
  id: string,
  name: string,
  cooldown: number,
  targeting: Targeting,
  effects: readonly EffectEntry[],
  tags: string,
  description: string,
): Ability {
  // A new resourceCost object is made for each call, so no two pet abilities share one.
  const costs = { resourceCost: {}, cooldown, castTime: 0 };
  // Tags are split at single spaces and keep their order: 'pet taunt' becomes ['pet', 'taunt']. A
  // double space would leave an empty tag in the list.
  return { id, name, ...costs, targeting, effects, tags: tags.split(' '), description };
}

/**
 * The extras are spread last, so they win over the defaults: bite(0.6, { damageType: 'psychic' })
 * is still 'ap' damage at 0.6, but psychic. Effects that scale with 'sp', or that carry their
 * factor inside scaling as { ap: 1.1 }, are written out as literals instead.
 */
function bite(multiplier: number, more: Partial<EffectEntry> = {}): EffectEntry {
  return { type: 'damage', damageType: 'physical', scaling: 'ap', multiplier, ...more };
}

/** Pet abilities cost nothing and scale only with the pet's own stats. */
export const pets: readonly Ability[] = [
  trick('pet_bite', 'Bite', 0, 'single_enemy', [bite(1.1)], 'physical melee pet', 'Bites an enemy.'),
  trick(
    'pet_claw',
    'Claw',
    2,
    'single_enemy',
    [bite(1.5)],
    'physical melee pet',
    'Claws at an enemy, deeper than a bite.',
  ),
  trick(
    'pet_growl',
    'Growl',
    3,
    'all_enemies',
    [{ type: 'threat', amount: 300 }],
    'pet taunt',
    'Growls until every enemy looks at the pet.',
  ),
  trick(
    'pet_charge',
    'Charge',
    6,
    'single_enemy',
    [bite(1.2), { type: 'debuff', buffId: 'pet_charge_stun', chance: 1 }],
    'physical melee pet',
    'Runs an enemy down. It misses its next turn.',
  ),
  trick(
    'pet_frenzy',
    'Frenzy',
    8,
    'self',
    [{ type: 'buff', buffId: 'pet_frenzy_buff' }],
    'pet buff',
    'The pet works itself up and hits much harder for 4 turns.',
  ),
  trick(
    'pet_screech',
    'Screech',
    5,
    'all_enemies',
    [{ type: 'debuff', buffId: 'pet_screech_debuff' }],
    'pet debuff',
    'A cry that goes through helmets and stays in. For 3 turns, all enemies are hurt, hit weaker and take 10% more damage.',
  ),
  trick(
    'pet_firebolt',
    'Firebolt',
    0,
    'single_enemy',
    [{ type: 'damage', damageType: 'pyro', scaling: 'sp', multiplier: 1, flatBonus: 10 }],
    'pyro spell pet',
    'Spits fire at an enemy.',
  ),
  trick(
    'pet_torment',
    'Torment',
    4,
    'all_enemies',
    [bite(0.6, { damageType: 'psychic' }), { type: 'threat', amount: 250 }],
    'psychic pet taunt',
    'Hurts the minds of all enemies and turns them on the pet.',
  ),
  trick(
    'pet_consume_shadows',
    'Consume Shadows',
    6,
    'self',
    [{ type: 'heal', scaling: 'sp', multiplier: 0.8, flatBonus: 40, effectTargeting: 'self' }],
    'shadow pet heal',
    'Eats the nearest shadows and heals itself.',
  ),
  trick(
    'pet_seethe',
    'Seethe',
    3,
    'single_enemy',
    [bite(1.7)],
    'physical melee pet',
    'Saves up a grudge for one heavy blow.',
  ),
  trick(
    'pet_spell_lock',
    'Spell Lock',
    8,
    'single_enemy',
    [{ type: 'interrupt' }, { type: 'debuff', buffId: 'pet_spell_lock_debuff' }],
    'shadow pet interrupt',
    'Breaks off a spell. For 2 turns, the enemy stays silenced and takes 15% more damage.',
  ),
  trick(
    'pet_lightning_breath',
    'Lightning Breath',
    4,
    'cleave',
    [bite(0.9, { damageType: 'energy', flatBonus: 15 })],
    'energy pet',
    'A fork of lightning for the first two enemies.',
  ),
  trick(
    'pet_drone_shot',
    'Energy Shot',
    0,
    'single_enemy',
    [{ type: 'damage', damageType: 'energy', scaling: { ap: 1.1 }, flatBonus: 6 }],
    'energy pet',
    'Shoots an enemy with whatever the coil holds.',
  ),
  trick(
    'pet_imp_firebolt',
    'Imp Firebolt',
    0,
    'single_enemy',
    [{ type: 'damage', damageType: 'pyro', scaling: { ap: 1.2 }, flatBonus: 8 }],
    'pyro pet',
    'Throws a small fire with great confidence.',
  ),
];
