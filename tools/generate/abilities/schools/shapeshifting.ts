import type { Buff } from '../../../../Engine/types';
import {
  at,
  bane,
  boon,
  by,
  combo,
  type Does,
  every,
  free,
  grows,
  hit,
  mana,
  named,
  on,
  type Part,
  pays,
  rage,
  rule,
  stun,
  taunts,
} from '../parts';
import { school } from '../school';

/** Can be used in any form, this one included. */
const anytime = rule({ isShapeshiftControl: true });

/**
 * Taking a form is a blow in itself: some forms know nothing else at first, and a fighter in a form can
 * use no weapon. Better forms strike harder, so that automatic play never leaves one for a lesser.
 */
const becomes = (formId: string, blows: number, does: Does, is: Partial<Buff> = {}): Part[] => [
  free,
  anytime,
  (place) => {
    const whole: Does = {
      ...does,
      as: 'buff',
      is: { isShapeshift: true, formId, immuneToPolymorph: true, ...is },
    };
    const { buff } = boon('infinite', whole)(place);
    return { buff, effect: { type: 'shapeshift', buffId: `${place.id}_buff` } };
  },
  hit(blows),
];

const inForm = (requiresForm: string) => rule({ requiresForm });
const avian = inForm('avian');
const feline = inForm('feline');
const ursine = inForm('ursine');
const draconic = inForm('draconic');

/** Five other bodies. Each fights like what it is. */
export const shapeshifting = school(
  'shapeshifting',
  { power: 'sp', stat: 'spi', deals: 'physical', manner: 'melee', cost: mana(0.5) },
  {
    avian_form: [
      'You become a bird and hit an enemy from above. Until you change again, you dodge 15% more physical blows.',
      ...becomes('avian', 1.1, { dodge: 0.15 }),
    ],
    humanoid_form: [
      'Hands, two of them. Ends any other form.',
      free,
      anytime,
      on('self'),
      () => ({ effect: { type: 'end_shapeshift' } }),
    ],
    aquatic_form: [
      'Fins suit you. You hit an enemy, and while you keep the form, you regain health every turn and take 10% less damage.',
      ...becomes('aquatic', 1.15, { taken: 0.9, mend: 0.3 }),
    ],
    feline_form: [
      'A big cat hits an enemy, claws first, and it is you. While you keep the form, you deal more damage and have stamina and combo points to spend.',
      ...becomes('feline', 1.25, { power: 1, dodge: 0.1 }, { grantsResources: ['stamina', 'combo_points'] }),
    ],
    ursine_form: [
      'As a bear, you fall on an enemy and hurt it. You have 30% more health and much more armor, and blows put you in a rage.',
      ...becomes(
        'ursine',
        1.35,
        { armor: 2 },
        { isBearForm: true, maxHpMultiplier: 1.3, grantsResources: ['rage'], tickRage: 5 },
      ),
    ],
    draconic_form: [
      'The thing in the stories lands on an enemy for heavy damage. You are that thing. While you keep the form, you deal more damage and take 20% less damage.',
      ...becomes('draconic', 1.5, { power: 3, ward: 1, taken: 0.8 }),
    ],
    eye_peck: [
      'Straight for the shiny part. The enemy takes 15% more damage for 2 turns. Needs avian form.',
      avian,
      hit(1.3),
      bane(2, { taken: 1.15 }),
    ],
    talon_slash: [
      'Two sets of four. Deals heavy damage to an enemy. Needs avian form.',
      avian,
      every(2),
      hit(1.8),
    ],
    dive_bomb: [
      'You go up and then stop flying. Heavy damage to an enemy. Needs avian form.',
      avian,
      every(3),
      hit(2.2),
    ],
    wing_buffet: [
      'Feathers and dust in every face. All enemies are hurt, and some of them miss their next turn. Needs avian form.',
      avian,
      every(4),
      on('all_enemies'),
      hit(1.1),
      stun(2, 0.25),
    ],
    claw: [
      'One paw, four lines. Deals heavy damage to an enemy and builds a combo point. Needs feline form.',
      named("Cat's Claw"),
      feline,
      pays('stamina', 15),
      hit(1.7),
      combo(),
    ],
    rake: [
      'Both back feet. The enemy bleeds for 4 turns, more with each, and you build a combo point. Needs feline form.',
      feline,
      pays('stamina', 20),
      every(4),
      hit(1.1),
      grows(4, 0.45),
      combo(),
    ],
    feline_pounce: [
      'You were only looking. Hits an enemy, and it misses its next turn. Builds 2 combo points. Needs feline form.',
      feline,
      pays('stamina', 25),
      every(5),
      hit(1.6),
      stun(2),
      combo(2),
    ],
    savage_bite: [
      'By the neck, and shake. Heavy damage, and more for every combo point. Spends them all. Needs feline form.',
      feline,
      pays('stamina', 25),
      every(3),
      hit(2.3, { comboFinisher: true, bonusPerComboPoint: 35 }),
    ],
    ursine_maul: [
      'You lean on an enemy with both paws. It takes heavy damage, and you gain 20 rage. Needs ursine form.',
      ursine,
      free,
      hit(1.7),
      rage(20),
    ],
    ursine_swipe: [
      'One arm hits all enemies. Needs ursine form.',
      ursine,
      pays('rage', 20),
      on('all_enemies'),
      hit(1.4),
    ],
    thick_hide: [
      'Fat, fur and patience. You take 40% less damage for 4 turns. Needs ursine form.',
      ursine,
      pays('rage', 15),
      every(6),
      on('self'),
      at(4),
      boon(4, { taken: 0.6 }),
    ],
    ursine_roar: [
      'All enemies find you the most interesting thing in the valley, and take 15% more damage for 3 turns. Needs ursine form.',
      ursine,
      pays('rage', 15),
      every(5),
      on('all_enemies'),
      hit(0.8),
      taunts,
      bane(3, { taken: 1.15 }),
    ],
    mangle: [
      'Nobody has found a nicer word. The enemy bleeds for 4 turns. Needs ursine form.',
      ursine,
      pays('rage', 35),
      every(4),
      hit(2.7),
      bane(4, { tick: 0.5, as: 'dot' }),
    ],
    dragon_breath: [
      'You breathe in. Then all enemies wish you had not. Heavy fire damage to all of them. Needs draconic form.',
      by({ deals: 'pyro' }),
      draconic,
      mana(1.2),
      every(3),
      on('all_enemies'),
      hit(2.2),
    ],
    dragon_claw: [
      'One claw is as long as a scythe, and you have twenty. Crushing damage to an enemy. Needs draconic form.',
      draconic,
      mana(0.8),
      every(2),
      hit(2.8),
    ],
    draconic_fury: [
      'Teeth, tail, wings and weight. Enormous damage to all enemies. Needs draconic form.',
      draconic,
      mana(1.8),
      every(6),
      on('all_enemies'),
      hit(3.2),
    ],
  },
);
