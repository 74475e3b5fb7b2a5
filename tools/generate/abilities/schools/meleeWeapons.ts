/*
 * Makes the abilities of eleven melee skills, as a list with one set of abilities and buffs per
 * skill. Eight skills share one style and sit in a table that is mapped through school(); hammers,
 * daggers and staves call it themselves, the last two because their style differs. The three
 * separate calls run first, but the exported list starts with the table's skills in the order
 * written. The sets are not merged here, so whoever reads the list has to go through it. An
 * ability id that the skill table does not list under its weapon throws during loading.
 */
import {
  angry,
  bane,
  by,
  combo,
  every,
  free,
  hit,
  lingers,
  mana,
  on,
  rage,
  rule,
  self,
  stun,
  taunts,
  tiring,
} from '../parts';
import { type Made, type Rows, type Style, school } from '../school';

/**
 * The common style has no cost, so a row without a cost part ends with an empty resourceCost, as
 * the hammer rows do. Daggers and staves spread it into a new object and change what differs:
 * daggers the stat, staves also the power and a default of mana(0.8). Because weapon is set, a row
 * that deals damage is tagged physical and melee first, with the skill's name last.
 * runic_detonation leaves that style through by(): weapon: null means no weapon, where leaving it
 * out would keep melee, so its tags become energy, spell, aoe and staves.
 */
const MELEE: Style = { power: 'ap', stat: 'str', deals: 'physical', weapon: 'melee' };

/**
 * Keys are skill ids, typed as plain strings, so a misspelled one compiles and then throws in
 * school() at its first row. on() sets the target of the whole ability, while self() lays a buff
 * on the user beside it: masters_flurry hits an enemy and its 0.8 lets you take 20% less damage.
 * bulwark has two self() parts, and the second carries as: 'shield', since two buffs with one id
 * in a row are refused. 'cleave' reaches two enemies but earns no aoe tag. extraMultiplier is the
 * whole factor: 2.2 in executioners_strike is the 120% more of its text.
 */
const ARMS: Readonly<Record<string, Rows>> = {
  unarmed: {
    jab: ['Quick and rude. Hits an enemy and builds a combo point.', tiring(15), every(2), hit(1.6), combo()],
    palm_strike: [
      'The heel of the hand, under the chin. Hits an enemy, and it may miss its next turn.',
      tiring(20),
      every(3),
      hit(1.7),
      stun(2, 0.5),
    ],
    rising_knee: [
      'Pulls the enemy down to meet your knee. It takes 20% more damage for 2 turns.',
      tiring(20),
      every(3),
      hit(2.1),
      bane(2, { taken: 1.2 }),
    ],
    flurry_of_blows: [
      'Nobody counts them, least of all the enemy. Heavy damage, and more for every combo point you spend.',
      tiring(30),
      every(4),
      hit(2.6, { comboFinisher: true, bonusPerComboPoint: 30 }),
    ],
  },
  one_handed_swords: {
    sword_thrust: [
      'The point instead of the edge. Deals more damage to an enemy than a slash.',
      tiring(15),
      every(2),
      hit(1.9),
    ],
    cross_slash: [
      'Left to right, then right to left. Hits the first two enemies.',
      tiring(20),
      every(2),
      on('cleave'),
      hit(1.2),
    ],
    rupturing_riposte: [
      'Turns the blade in the wound. The enemy bleeds for 4 turns.',
      tiring(20),
      every(4),
      hit(1.6),
      lingers(4, 0.35),
    ],
    masters_flurry: [
      'Five cuts that took twenty years. Damages an enemy, and you take 20% less damage for 2 turns.',
      tiring(30),
      every(4),
      hit(3.1),
      self(2, { taken: 0.8 }),
    ],
  },
  one_handed_axes: {
    savage_chop: [
      'A chop that means it. Deals more damage to an enemy than a plain one.',
      tiring(15),
      every(2),
      hit(1.9),
    ],
    sweeping_cut: [
      'The axe goes round once. Hits the first two enemies.',
      tiring(20),
      every(2),
      on('cleave'),
      hit(1.2),
    ],
    rending_gash: [
      'An ugly wound. Damages an enemy, and it bleeds for 5 turns.',
      tiring(20),
      every(5),
      hit(1.3),
      lingers(5, 0.4),
    ],
    decapitate: [
      'Aimed at the collar. Does twice the damage to an enemy at 25% health or less.',
      tiring(30),
      every(3),
      hit(2.3, { bonusIfHpBelow: { threshold: 0.25, extraMultiplier: 2 } }),
    ],
  },
  one_handed_maces: {
    crushing_blow: [
      'Armor keeps its shape better than what is inside. Deals heavy damage to an enemy.',
      tiring(15),
      every(2),
      hit(1.9),
    ],
    wide_swing: [
      'A swing that everybody has to respect. Hits the first two enemies.',
      tiring(20),
      every(2),
      on('cleave'),
      hit(1.2),
    ],
    skullcrack: [
      'Rings the bell. Hits an enemy, and it may miss its next turn.',
      tiring(25),
      every(4),
      hit(1.9),
      stun(2, 0.6),
    ],
    pulverize: [
      'Breaks armor and then the reason for it. The enemy takes 25% more damage for 3 turns.',
      tiring(30),
      every(4),
      hit(2.7),
      bane(3, { taken: 1.25, armor: -1 }),
    ],
  },
  polearms: {
    halberd_jab: [
      'From where it cannot answer. Deals heavy damage to an enemy.',
      tiring(15),
      every(2),
      hit(1.9),
    ],
    sweeping_reach: [
      'You swing the long end. Hits all enemies.',
      tiring(25),
      every(2),
      on('all_enemies'),
      hit(0.9),
    ],
    impale: [
      'Runs an enemy through and leaves the point in. It bleeds for 3 turns.',
      tiring(25),
      every(3),
      hit(2),
      lingers(3, 0.45),
    ],
    whirlwind_reach: [
      'You are the middle of the circle, and all enemies are hit by the rest of it.',
      tiring(30),
      every(4),
      on('all_enemies'),
      hit(1.9),
    ],
  },
  // Big weapons and shields run on the temper that a fight gives their bearer.
  two_handed_swords: {
    mighty_swing: [
      'All of the sword, all at once. Deals heavy damage to an enemy and gives you 15 rage.',
      free,
      every(2),
      hit(1.5),
      rage(15),
    ],
    great_cleave: ['One stroke hits all enemies.', angry(25), every(2), on('all_enemies'), hit(1.1)],
    sundering_slash: [
      'Opens armor along the seam. The enemy takes 25% more damage for 3 turns.',
      angry(25),
      every(3),
      hit(1.9),
      bane(3, { taken: 1.25, armor: -1 }),
    ],
    executioners_strike: [
      'You lift the sword and wait until they look up. Does 120% more damage to an enemy at 25% health or less.',
      angry(40),
      every(3),
      hit(2.5, { bonusIfHpBelow: { threshold: 0.25, extraMultiplier: 2.2 } }),
    ],
  },
  two_handed_axes: {
    overhead_chop: [
      'Splits logs and arguments. Deals heavy damage to an enemy and gives you 15 rage.',
      free,
      every(2),
      hit(1.5),
      rage(15),
    ],
    wide_cleave: [
      'Flat and at belt height. Hits all enemies.',
      angry(25),
      every(2),
      on('all_enemies'),
      hit(1.1),
    ],
    bloodletting_strike: [
      'A deep cut. The enemy bleeds for 4 turns, and you gain 10 rage.',
      angry(20),
      every(4),
      hit(1.7),
      lingers(4, 0.5),
      rage(10),
    ],
    rampage: [
      'You stop choosing. Deals heavy damage to all enemies and raises your attack and spell power for 3 turns.',
      angry(45),
      every(5),
      on('all_enemies'),
      hit(1.9),
      self(3, { power: 1.5 }),
    ],
  },
  shields: {
    bulwark_bash: [
      'With your weight behind the flat of the shield, you hit an enemy and gain 10 rage. It turns on you.',
      free,
      every(2),
      hit(1.4),
      rage(10),
      taunts,
    ],
    thunderous_guard: [
      'You beat on the shield until all enemies look at you. You take 30% less damage for 3 turns.',
      angry(15),
      every(5),
      on('all_enemies'),
      hit(0.7),
      self(3, { taken: 0.7 }),
      taunts,
    ],
    shield_ram: [
      'Runs an enemy into the nearest wall. It is hurt and misses its next turn.',
      angry(25),
      every(4),
      hit(1.9),
      stun(2),
    ],
    bulwark: [
      'A blow, and then a wall. Damages an enemy. For 4 turns, a shield absorbs damage to you, and whoever hits you takes damage.',
      angry(35),
      every(6),
      hit(2),
      self(4, { back: 0.5, is: { retaliationLabel: 'pushes back' } }),
      self(4, { shield: 1.5, as: 'shield' }),
      rule({ threatModifier: 3 }),
    ],
  },
};

/** Hammers are slow. What they cost is the time until the next one. */
const hammers = school('two_handed_maces', MELEE, {
  hammer_blow: ['Up takes a while. Down does not. Deals heavy damage to an enemy.', every(2), hit(1.8)],
  ground_slam: [
    'Hits the floor instead. All enemies were standing on it.',
    every(3),
    on('all_enemies'),
    hit(1.1),
  ],
  concuss: [
    'A tap on the helmet, by hammer standards. The enemy is hurt and misses its next turn.',
    every(5),
    hit(1.8),
    stun(2),
  ],
  earthshatter: [
    'Leaves a hole. Deals heavy damage to all enemies, and each may miss its next turn.',
    every(6),
    on('all_enemies'),
    hit(1.9),
    stun(2, 0.4),
  ],
});

/** A knife needs no strength. Cooks can do the first trick as well as assassins. */
const daggers = school(
  'daggers',
  { ...MELEE, stat: 'dex' },
  {
    quick_slice: [
      'In and out before the sting. Hits an enemy, costs nothing and builds a combo point.',
      free,
      every(2),
      hit(1.4),
      combo(),
    ],
    gut_stab: [
      'Low, and then sideways. The enemy bleeds for 4 turns.',
      tiring(15),
      every(4),
      hit(1.1),
      lingers(4, 0.35),
    ],
    twin_fang: [
      'Two holes a finger apart. Does 50% more damage to an enemy at half health or less.',
      tiring(20),
      every(2),
      hit(1.8, { bonusIfHpBelow: { threshold: 0.5, extraMultiplier: 1.5 } }),
    ],
    exsanguinate: [
      'Finds the one vein that matters. The enemy bleeds for 5 turns, and more with every turn.',
      tiring(30),
      every(5),
      hit(1.5),
      bane(5, { tick: 0.6, is: { rampingTickDamage: true }, as: 'bleed' }),
    ],
  },
);

/** Casters swing a staff with the mind as much as with the arm. */
const staves = school(
  'staves',
  { ...MELEE, power: 'sp', stat: 'int', cost: mana(0.8) },
  {
    kinetic_bash: [
      'Lets a charge run down the staff as it lands. Hits an enemy, and it may miss its next turn.',
      every(3),
      hit(1.5),
      stun(2, 0.4),
    ],
    whirling_staff: [
      'Round and round. Hits all enemies with one end or the other.',
      every(2),
      on('all_enemies'),
      hit(0.9),
    ],
    concussive_crack: [
      'The sound arrives inside the helmet. The enemy takes 20% more damage for 3 turns.',
      every(3),
      hit(2),
      bane(3, { taken: 1.2 }),
    ],
    runic_detonation: [
      'Carved lines light up from the bottom. Deals heavy damage to all enemies.',
      by({ deals: 'energy', weapon: null }),
      mana(1.4),
      every(4),
      on('all_enemies'),
      hit(1.9),
    ],
  },
);

/** Four abilities per melee weapon, after the basic attack: harder, wider, nastier, last. */
export const meleeWeapons: readonly Made[] = [
  ...Object.entries(ARMS).map(([skill, lessons]) => school(skill, MELEE, lessons)),
  hammers,
  daggers,
  staves,
];
