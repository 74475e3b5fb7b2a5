/*
 * Makes the entropy abilities and their buffs from a table, through one call to school() at load.
 * For each row, school() finds the level at which the skill table unlocks that id, counting 1
 * where none is given, and hands it to the parts together with the style. The parts run twice: the
 * first pass settles name and attack style, the second builds the effects with them. A row without
 * on() aims at a single enemy, and cooldown and cast time are 0 unless a part sets them. Moving an
 * unlock to another level can therefore change an ability although its row stays the same.
 */
import { bane, casts, every, finishes, free, grows, hit, lingers, mana, on, strips } from '../parts';
import { school } from '../school';

/**
 * Extra settings for hit(), used by the three rows whose text promises a soul shard. unravel
 * passes the object itself, while annihilate and unmaking spread it into a new one together with
 * finishes(), so the shared object is not altered. In finishes() the first number is the share of
 * health and the second the whole factor, not the surplus: (0.35, 1.8) belongs to "80% more at 35%
 * health or less", and (0.25, 2) to "twice as much at 25%". Writing 0.8 for 80% more would no
 * longer fit that reading.
 */
const KEEPS = { drainSoul: true };

/** Everything comes apart in the end. This school brings the end, and keeps what is left in a bottle. */
export const entropy = school(
  'entropy',
  { power: 'sp', stat: 'int', deals: 'chaos', cost: mana(1) },
  {
    decay_bolt: ['A little of next year arrives early. Hurts an enemy.', free, hit(1.1)],
    rot: ['It began somewhere under the sleeve. Hurts an enemy for 4 turns.', mana(0.8), lingers(4, 0.5)],
    chaos_bolt: ['Went round a corner to get here. Heavy damage to an enemy.', every(2), hit(2.2)],
    entropic_wave: [
      'Buttons fall off, then larger things. Hurts all enemies.',
      every(2),
      on('all_enemies'),
      hit(1.05),
    ],
    unmake: [
      'You undo the last thing that was done for an enemy. Hurts it and removes one of its buffs.',
      every(2),
      hit(1.7),
      strips,
    ],
    entropic_wither: [
      'The enemy gets older while you watch. It takes 20% more damage for 4 turns.',
      every(4),
      hit(1.1),
      bane(4, { taken: 1.2 }),
    ],
    entropic_corruption: [
      'It spreads like damp. Hurts an enemy for 5 turns, more with each.',
      every(2),
      grows(5, 0.6),
    ],
    entropy_nova: [
      'Nothing in the room holds together, except you. Hurts all enemies.',
      mana(1.3),
      every(3),
      on('all_enemies'),
      hit(1.4),
    ],
    unravel: [
      'You find the loose end and pull. Heavy damage to an enemy. If it dies of this, you keep its soul as a shard.',
      every(2),
      hit(2, KEEPS),
    ],
    chaos_blast: [
      'Nobody has ever seen the same one twice. Heavy damage to an enemy.',
      mana(1.2),
      every(2),
      hit(2.5),
    ],
    annihilate: [
      'There is a small clap where they were. Damages an enemy, twice as much at 25% health or less, and you keep the soul as a shard if it dies.',
      mana(1.2),
      every(3),
      hit(2, { ...KEEPS, ...finishes(0.25, 2) }),
    ],
    creeping_decay: [
      'Shoelaces first. Hurts all enemies for 4 turns.',
      mana(1.3),
      every(4),
      on('all_enemies'),
      lingers(4, 0.5),
    ],
    entropic_storm: [
      'Weather from the far end of time. Deals heavy damage to all enemies.',
      mana(1.5),
      every(4),
      on('all_enemies'),
      hit(1.7),
    ],
    entropic_disintegrate: [
      'It was one thing, and now it is many. Crushing damage to an enemy.',
      mana(1.3),
      every(3),
      hit(2.8),
    ],
    void_collapse: [
      'A hole opens where they stood. All enemies are hurt, and take 20% more damage for 3 turns while they climb out.',
      mana(1.5),
      every(5),
      on('all_enemies'),
      hit(1.3),
      bane(3, { taken: 1.2 }),
    ],
    maelstrom_of_chaos: [
      'Up and down change places. Damages all enemies at once and for 3 turns after.',
      mana(1.6),
      every(5),
      on('all_enemies'),
      hit(1.3),
      lingers(3, 0.35),
    ],
    oblivion_bolt: [
      'What it hits, it also forgets. Deals heavy damage to an enemy and removes one of its buffs.',
      mana(1.4),
      every(4),
      hit(3.2),
      strips,
    ],
    mass_corruption: [
      'By evening nothing in here will have an edge. Hurts all enemies for 5 turns, more with each.',
      mana(1.7),
      every(5),
      on('all_enemies'),
      grows(5, 0.6),
    ],
    chaos_cataclysm: [
      'You say it for 1 turn and then cannot take it back. Enormous damage to all enemies.',
      mana(2),
      every(6),
      casts(1),
      on('all_enemies'),
      hit(3.4),
    ],
    unmaking: [
      'The last word of the alphabet. Damages an enemy, 80% more at 35% health or less, and you keep the soul as a shard if it dies.',
      mana(2),
      every(6),
      hit(3.8, { ...KEEPS, ...finishes(0.35, 1.8) }),
    ],
  },
);
