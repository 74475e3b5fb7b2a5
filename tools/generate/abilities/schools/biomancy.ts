/*
 * Turns a table of rows into the biomancy abilities and the buffs they lay, in one call to
 * school() when the module loads. Each row is a description followed by parts, and school() runs
 * the parts in order and merges what they return. The style's mana(1) goes in front of a row's own
 * parts, and for a field set twice the later part wins, so mana(0.8) or free replaces it rather
 * than adding to it. A key that the skill table does not list under biomancy makes school() throw,
 * which stops the import.
 */
import {
  at,
  bane,
  boon,
  casts,
  every,
  free,
  grows,
  heal,
  hit,
  lingers,
  mana,
  on,
  rule,
  strips,
} from '../parts';
import { school } from '../school';

/**
 * One object marks the illnesses of eight rows, so a change here reaches them all. It is the last
 * argument of lingers() and grows(), but goes under `is` in wither, because bane() takes its
 * settings in a single object. Rows without it, such as corrosive_bolt and symbiosis, lay a bane
 * or a lingering effect that is not marked as a disease. In those settings `taken` is a factor
 * around 1: wither's 1.25 stands for the 25% more damage in its text, and corrosive_bolt's 1.1 for
 * 10%. The text is not derived from the numbers, so both have to be changed together.
 */
const SICK = { debuffType: 'disease' };
/** A druid can do it with paws. */
const inAnyForm = rule({ isShapeshiftControl: true });

/** Things that grow: in allies for their good, in enemies for yours. */
export const biomancy = school(
  'biomancy',
  { power: 'sp', stat: 'int', deals: 'bio', cost: mana(1) },
  {
    spore: ['It drifts over and makes itself at home. Hurts an enemy.', free, hit(1.1)],
    poison_spores: ['A pinch, in the breeze. Hurts an enemy for 4 turns.', mana(0.8), lingers(4, 0.5, SICK)],
    corrosive_bolt: [
      'Smokes where it lands. The enemy takes 10% more damage for 3 turns.',
      every(2),
      hit(2),
      bane(3, { taken: 1.1 }),
    ],
    contagion: [
      'One of them sneezes. All enemies are ill for 3 turns.',
      every(3),
      on('all_enemies'),
      lingers(3, 0.45, SICK),
    ],
    regeneration: [
      'The skin remembers how it was. Heals an ally for 4 turns. You can do it in any form.',
      every(4),
      on('single_ally'),
      at(4),
      boon(4, { mend: 0.8 }),
      inAnyForm,
    ],
    plague: [
      'It has been asleep in a jar since your grandmother. Hurts an enemy for 5 turns.',
      mana(1.1),
      every(2),
      lingers(5, 0.6, SICK),
    ],
    living_vigor: [
      'Sap for blood, more or less. An ally has more health for 6 turns.',
      every(7),
      on('single_ally'),
      at(1),
      boon(6, { health: 2 }),
    ],
    pestilence: [
      'Wings, then feet, then mouths. Hurts all enemies.',
      mana(1.3),
      every(3),
      on('all_enemies'),
      hit(1.4),
    ],
    mend_flesh: [
      'It closes while you watch, which not everybody likes. Heals an ally. You can do it in any form.',
      on('single_ally'),
      heal(2.3),
      inAnyForm,
    ],
    virulent_bolt: [
      'The bolt has passengers. Damages an enemy, and a disease goes on hurting it for 3 turns.',
      mana(1.2),
      every(3),
      hit(1.7),
      lingers(3, 0.4, SICK),
    ],
    epidemic: [
      'Doors are painted, too late. All enemies are ill for 5 turns, more with each.',
      mana(1.4),
      every(5),
      on('all_enemies'),
      grows(5, 0.5, SICK),
    ],
    necrosis: [
      'Farmers know it from pears. A disease damages an enemy for 5 turns, more in each. Costs nothing.',
      free,
      every(4),
      grows(5, 0.65, SICK),
    ],
    bloom: [
      'Flowers come up through the blood. Heals all allies.',
      mana(1.4),
      every(4),
      on('all_allies'),
      heal(1.5),
    ],
    wither: [
      'Leaves first. An enemy takes 25% more damage for 4 turns and dries out meanwhile.',
      mana(1.2),
      every(4),
      bane(4, { tick: 0.6, taken: 1.25, is: SICK }),
    ],
    symbiosis: [
      'One of you does well out of it. For 5 turns, what it takes from an enemy heals you.',
      mana(1.3),
      every(4),
      lingers(5, 0.75, { tickDrain: true }),
    ],
    plaguestorm: [
      'The cloud has eyes. Deals heavy damage to all enemies.',
      mana(1.6),
      every(4),
      on('all_enemies'),
      hit(1.95),
    ],
    corrode: [
      'Goes through steel, leather and good luck. Deals heavy damage to an enemy and removes one of its buffs.',
      mana(1.4),
      every(4),
      hit(2.9),
      strips,
    ],
    pandemic: [
      'Nobody can say who had it first. All enemies are ill for 5 turns. Costs nothing.',
      free,
      every(7),
      on('all_enemies'),
      lingers(5, 0.7, SICK),
    ],
    apocalypse_bloom: [
      'For 1 turn, there are buds on everything. Enormous damage to all enemies.',
      mana(2),
      every(6),
      casts(1),
      on('all_enemies'),
      hit(3.3),
    ],
    genesis: [
      'Whatever was broken is new, and slightly green. Restores a large amount of health to all allies at once.',
      mana(2),
      every(8),
      on('all_allies'),
      heal(3.2),
    ],
  },
);
