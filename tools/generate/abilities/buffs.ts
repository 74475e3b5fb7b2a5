import { HEALTH_PER_CON } from '../../../Engine/leveltables';
import { TimeSystem } from '../../../Engine/services/clock';
import type { Buff, BuffModifiers, CcFlag, DamageType, StatKey } from '../../../Engine/types';

type Given = Omit<Buff, 'id' | 'name' | 'duration'>;

const buff = (id: string, name: string, duration: Buff['duration'], does: Given): Buff => ({
  id,
  name,
  duration,
  ...does,
});

const holds = (...flags: CcFlag[]): Given => ({
  ccFlags: Object.fromEntries(flags.map((flag) => [flag, true])),
});

const hurts = (damageType: DamageType, flat: number, scaling: Readonly<Record<string, number>>): Given => ({
  tickDamage: { damageType, flat, scaling },
});

const weakens = (modifiers: BuffModifiers): Given => ({ isDebuff: true, modifiers });

/**
 * Debuffs that creatures apply. Their abilities, one to a line in `creatures/*.txt`, name the id after a comma:
 * "gorge: one physical melee str 1.4 +8, stun". A stun lasts until a turn is lost or a hit lands.
 */
const fromCreatures: readonly Buff[] = [
  buff('stun', 'Stunned', 2, { ...holds('stunned'), removedOnDamage: true }),
  buff('threat_display_fear', 'Frightened', 2, { ...holds('stunned', 'feared'), removedOnDamage: true }),
  buff('verge_snared_debuff', 'Snared', 2, holds('stunned', 'rooted')),
  buff('disarm_debuff', 'Disarmed', 2, {
    ...holds('disarmed'),
    modifiers: { attackPower: -15, damageTakenMultiplier: 1.1 },
  }),
  buff('festering_bite_rot', 'Festering Bite', 3, {
    ...hurts('bio', 1, { dex: 0.15 }),
    debuffType: 'disease',
  }),
  buff('dirty_shiv_bleed', 'Dirty Cut', 3, hurts('physical', 1, { dex: 0.25 })),
  buff('raking_gash_bleed', 'Gash', 3, hurts('physical', 1, { dex: 0.3, str: 0.1 })),
  buff('furnace_scorch_dot', 'Scorched', 3, hurts('pyro', 3, { int: 0.4 })),
  buff('filth_fever_dot', 'Filth Fever', 5, {
    ...hurts('bio', 2, { int: 0.1, str: 0.1 }),
    debuffType: 'disease',
  }),
  buff('blightroot_rot_dot', 'Blightroot', 4, {
    ...hurts('bio', 3, { int: 0.1, str: 0.1 }),
    debuffType: 'disease',
  }),
  buff('coldfire_dot', 'Coldfire', 3, hurts('cryo', 3, { int: 0.3, spi: 0.2 })),
  buff('feral_light_dot', 'Feral Light', 3, hurts('energy', 3, { int: 0.2 })),
  buff('numbing_venom_debuff', 'Numbing Venom', 3, {
    ...hurts('bio', 1, { str: 0.25 }),
    modifiers: { attackPower: -10, spellPower: -10 },
    debuffType: 'poison',
  }),
  buff('cased_debuff', 'Cased', 3, weakens({ damageTakenMultiplier: 1.2 })),
  buff('marked_for_intake_debuff', 'Marked for Intake', 3, {
    ...weakens({ damageTakenMultiplier: 1.25 }),
    blocksStealth: true,
  }),
  buff('debt_called_debuff', 'Debt Called', 3, weakens({ attackPower: -15, spellPower: -15 })),
  buff('chipped_plate_debuff', 'Chipped Plate', 3, weakens({ armor: -150, damageTakenMultiplier: 1.1 })),
  buff('barons_assay_debuff', "Baron's Assay", 3, weakens({ attackPower: -10, damageTakenMultiplier: 1.15 })),
  buff('raid_marked_debuff', 'Raid Marked', 3, {
    ...weakens({ damageTakenMultiplier: 1.2 }),
    blocksStealth: true,
  }),
  buff('slighted_debuff', 'Slighted', 3, weakens({ attackPower: -20, spellPower: -20 })),
  buff(
    'sovereign_ruin_debuff',
    'Ruined',
    3,
    weakens({ attackPower: -15, spellPower: -15, damageTakenMultiplier: 1.15 }),
  ),
  buff('crushing_depth_debuff', 'Crushing Depth', 3, {
    ...hurts('psychic', 4, { spi: 0.15 }),
    modifiers: { attackPower: -15, spellPower: -15 },
  }),
  buff('regard_crush_debuff', 'Regarded', 4, {
    ...hurts('chaos', 4, { spi: 0.15 }),
    modifiers: { damageTakenMultiplier: 1.1 },
    rampingTickDamage: true,
  }),
];

/** Buffs that creatures give themselves. Their attacks scale on stats, so attack power would do nothing. */
const amongCreatures: readonly Buff[] = [
  buff('carapace_clench_buff', 'Clenched Carapace', 3, { modifiers: { damageTakenMultiplier: 0.7 } }),
  buff('bar_the_gate_buff', 'Gate Barred', 3, {
    modifiers: { damageTakenMultiplier: 0.6 },
    onHitRetaliation: { damageType: 'physical', flat: 4, scaling: { str: 0.3 } },
    retaliationLabel: 'gate swings back at',
  }),
  buff('compact_stand_buff', 'Compact Procedure', 3, {
    modifiers: { armor: 300, damageTakenMultiplier: 0.75 },
  }),
  buff('hold_the_door_buff', 'Holding the Door', 3, { modifiers: { damageTakenMultiplier: 0.5 } }),
  buff('nacre_dome_buff', 'Nacre Dome', 3, { absorbShield: 120, modifiers: { armor: 200 } }),
  buff('haze_shroud_buff', 'Haze', 3, { modifiers: { dodgeChance: 0.35, damageTakenMultiplier: 0.85 } }),
  buff('captains_orders_buff', "Captain's Orders", 3, {
    modifiers: { flatDamage: 6, damageTakenMultiplier: 0.85 },
  }),
  buff('wayband_beat_buff', 'Wayband Beat', 3, { modifiers: { flatDamage: 8, dodgeChance: 0.1 } }),
];

const fromPets: readonly Buff[] = [
  buff('pet_charge_stun', 'Run Down', 2, holds('stunned')),
  buff('pet_frenzy_buff', 'Frenzy', 4, { modifiers: { attackPower: 30 } }),
  buff('pet_screech_debuff', 'Screech', 3, {
    ...hurts('psychic', 1, { ap: 0.35 }),
    modifiers: { attackPower: -15, damageTakenMultiplier: 1.1 },
  }),
  buff('pet_spell_lock_debuff', 'Spell Lock', 2, {
    ...holds('silenced'),
    modifiers: { damageTakenMultiplier: 1.15 },
  }),
];

const fromUtility: readonly Buff[] = [
  buff('retaliation_buff', 'Retaliation', 2, {
    onHitRetaliation: { damageType: 'physical', flat: 5, scaling: { ap: 0.5, str: 0.5 } },
    retaliationLabel: 'strikes back at',
  }),
  buff('intervene_buff', 'Shielded', 2, { absorbShield: 150, modifiers: { intervene: true } }),
  buff('stealth_buff', 'Stealth', 'infinite', { isStealth: true }),
];

/**
 * Buffs that last between fights. Health is listed twice: as constitution for the character sheet, and as
 * health for combat, which starts from the stored maximum and ignores constitution.
 */
const lasting = (id: string, name: string, duration: number, does: Given): Buff =>
  buff(id, name, duration, { ...does, persistsOutOfCombat: true });

const DAY = TimeSystem.TICKS_PER_DAY;

const elixir = (stat: StatKey, name: string): Buff =>
  lasting(`elixir_${stat}_weak_buff`, `Weak Elixir of ${name}`, DAY, {
    modifiers: { [stat]: 8 },
    ...(stat === 'con' && { maxHpBonus: 8 * HEALTH_PER_CON }),
    tags: ['elixir'],
  });

const NUMERALS = ['I', 'II', 'III', 'IV', 'V'];

const betweenFights: readonly Buff[] = [
  elixir('str', 'Strength'),
  elixir('dex', 'Dexterity'),
  elixir('con', 'Constitution'),
  elixir('int', 'Intellect'),
  elixir('spi', 'Spirit'),
  ...NUMERALS.map((numeral, i) => {
    const con = 2 * (i + 1);
    return lasting(`campfire_warmth_${i + 1}`, `Campfire Warmth ${numeral}`, DAY, {
      modifiers: { con, spi: con },
      maxHpBonus: con * HEALTH_PER_CON,
    });
  }),
  ...NUMERALS.slice(0, 3).map((numeral, i) => {
    const lift = 5 * (i + 1);
    return lasting(`inspired_performance_${i + 1}`, `Inspired Performance ${numeral}`, 2 * DAY, {
      modifiers: { attackPower: lift, spellPower: lift, cha: lift },
    });
  }),
];

/** Every buff that does not belong to an ability of a skill. */
export const sharedBuffs: readonly Buff[] = [
  ...fromCreatures,
  ...amongCreatures,
  ...fromPets,
  ...fromUtility,
  ...betweenFights,
];
