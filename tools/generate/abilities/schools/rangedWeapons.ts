import { bane, by, combo, every, hit, lingers, mana, named, on, self, stun, tiring } from '../parts';
import { type Made, type Rows, type Style, school } from '../school';

const RANGED: Style = { power: 'ap', stat: 'dex', deals: 'physical', weapon: 'ranged' };

const ARMS: Readonly<Record<string, Rows>> = {
  thrown: {
    throwing_blade: [
      'Balanced for the trip. Deals more damage to an enemy than a plain throw.',
      tiring(15),
      every(2),
      hit(1.9),
    ],
    twin_throw: [
      'One from each hand. Hits the first two enemies.',
      tiring(20),
      every(2),
      on('cleave'),
      hit(1.2),
    ],
    barbed_throw: [
      'Goes in easily. The barbs make an enemy bleed for 4 turns.',
      tiring(20),
      every(4),
      hit(1.5),
      lingers(4, 0.4),
    ],
    lethal_throw: [
      'Thrown to end a conversation. Does 80% more damage to an enemy at 30% health or less.',
      tiring(30),
      every(3),
      hit(2.4, { bonusIfHpBelow: { threshold: 0.3, extraMultiplier: 1.8 } }),
    ],
  },
  bows: {
    aimed_shot: [
      'One breath longer than a plain shot. Deals heavy damage to an enemy.',
      tiring(15),
      every(2),
      hit(1.9),
    ],
    multi_shot: [
      'Hits all enemies with an arrow each. Prennt would like them back.',
      tiring(25),
      every(2),
      on('all_enemies'),
      hit(0.9),
    ],
    crippling_shot: [
      'Through the calf. The enemy takes 20% more damage for 3 turns and may miss its next one.',
      tiring(20),
      every(3),
      hit(1.7),
      bane(3, { taken: 1.2 }),
      stun(2, 0.3),
    ],
    piercing_arrow: [
      'Goes through the first enemy and keeps its appointment with the second. Heavy damage to both.',
      tiring(30),
      every(3),
      on('cleave'),
      hit(2),
    ],
  },
  crossbows: {
    heavy_bolt: ['A bolt as thick as a thumb. Deals heavy damage to an enemy.', tiring(15), every(2), hit(2)],
    scatter_bolts: [
      'Four short bolts from one groove. Hits all enemies.',
      tiring(25),
      every(2),
      on('all_enemies'),
      hit(0.9),
    ],
    pinning_shot: [
      'Nails a coat to a wall, with the owner in it. The enemy is hurt and misses its next turn.',
      tiring(25),
      every(4),
      hit(1.5),
      stun(2),
    ],
    siege_bolt: ['Made for gates. Crushing damage to one enemy.', tiring(35), every(4), hit(3.4)],
  },
  guns: {
    quick_shot: [
      'Fired from the hip. Hits an enemy and builds a combo point.',
      tiring(15),
      every(2),
      hit(1.6),
      combo(),
    ],
    double_tap: ['Two bullets, one hole. Heavy damage to an enemy.', tiring(25), every(2), hit(2.1)],
    deadeye_shot: [
      'You waited for the gap. Damages an enemy and raises your attack and spell power for 3 turns.',
      tiring(20),
      every(4),
      hit(2),
      self(3, { power: 1.2 }),
    ],
    killshot: [
      'For whoever is nearly finished. Damages an enemy, twice as much at 25% health or less.',
      tiring(30),
      every(3),
      hit(2.4, { bonusIfHpBelow: { threshold: 0.25, extraMultiplier: 2 } }),
    ],
  },
  artillery: {
    shell: ['A shell with a short fuse. Deals heavy damage to one enemy.', tiring(15), every(2), hit(2)],
    barrage: [
      'You walk the shells up to the enemies and back again. Hits all of them.',
      named('Rolling Barrage'),
      tiring(25),
      every(2),
      on('all_enemies'),
      hit(1),
    ],
    concussive_round: [
      'More noise than iron. All enemies are hurt, and half of them miss their next turn.',
      tiring(30),
      every(5),
      on('all_enemies'),
      hit(0.9),
      stun(2, 0.5),
    ],
    devastator_round: [
      'The crate says to stand well back. Crushing damage to all enemies.',
      tiring(40),
      every(5),
      on('all_enemies'),
      hit(2.3),
    ],
  },
};

const wands = school(
  'wands',
  { ...RANGED, power: 'sp', stat: 'int', cost: mana(0.8) },
  {
    charged_bolt: [
      'You hold it until the wand hums. Deals heavy damage to an enemy, and more in each of the next 2 turns.',
      by({ deals: 'energy' }),
      every(2),
      hit(1.7),
      bane(2, { tick: 0.35, as: 'static' }),
    ],
    forked_bolt: [
      'One bolt that cannot decide. Hits the first two enemies.',
      every(2),
      on('cleave'),
      hit(1.3),
    ],
    piercing_lance: [
      'A thin beam that armor does not notice. Heavy damage to one enemy.',
      mana(1.1),
      every(2),
      hit(2.4),
    ],
    prismatic_barrage: [
      'Every color the wand knows. Deals heavy damage to all enemies.',
      mana(1.5),
      every(4),
      on('all_enemies'),
      hit(1.9),
    ],
  },
);

/** Four abilities per ranged weapon, after the basic shot. */
export const rangedWeapons: readonly Made[] = [
  ...Object.entries(ARMS).map(([skill, lessons]) => school(skill, RANGED, lessons)),
  wands,
];
