import type { Part } from '../parts';
import { at, bane, catching, every, finishes, free, grows, hit, lingers, on, stun } from '../parts';
import { school } from '../school';

/** Venom counts as poison: a purifying hand takes it away. */
const VENOM = { debuffType: 'poison' };

const venom = (turns: number, tick: number): Part => lingers(turns, tick, VENOM);

/** Brewed in the morning, so it costs nothing now. Kills by arithmetic. */
export const poisons = school(
  'poisons',
  { power: 'ap', stat: 'dex', deals: 'bio', cost: free, manner: 'nature' },
  {
    toxic_coating: [
      'Something on the edge, wiped on with a rag you no longer own. Damages an enemy and poisons it for 3 turns.',
      every(3),
      hit(0.8),
      venom(3, 0.3),
    ],
    crippling_poison: [
      'Goes to the knees. An enemy takes 15% more damage and is poisoned for 3 turns.',
      every(4),
      bane(3, { tick: 0.5, taken: 1.15, is: VENOM }),
    ],
    venom_strike: [
      'The needle does the work, and the fist delivers it. Damages an enemy and poisons it for 3 turns.',
      every(3),
      hit(1.1),
      venom(3, 0.35),
    ],
    poison_cloud: [
      'You break a flask and hold your breath. All enemies are poisoned for 4 turns.',
      every(4),
      on('all_enemies'),
      venom(4, 0.45),
    ],
    numbing_poison: [
      'Fingers forget what they were holding. Hurts an enemy, and it makes no physical attacks for 2 turns.',
      every(5),
      hit(1),
      bane(2, { flags: ['disarmed'], is: VENOM }),
    ],
    deadly_venom: [
      'Vellet keeps it on a shelf that she needs a ladder for. Poisons an enemy for 5 turns.',
      every(3),
      venom(5, 0.75),
    ],
    corrosive_toxin: [
      'Eats buckles, then what they were buckled to. An enemy takes 20% more damage for 4 turns, and it hurts.',
      every(4),
      bane(4, { tick: 0.5, taken: 1.2, armor: -1, is: VENOM }),
    ],
    poison_spray: [
      'From the mouth, which takes practice. Hurts all enemies and poisons them for 2 turns.',
      every(3),
      on('all_enemies'),
      hit(0.9),
      venom(2, 0.3),
    ],
    paralytic_poison: [
      'They can hear everything. An enemy loses its next turn and is poisoned for 3.',
      every(6),
      hit(0.8),
      stun(2),
      venom(3, 0.4),
    ],
    virulent_strike: [
      'A good blow with bad company. Damages an enemy and poisons it for 3 turns.',
      every(3),
      hit(1.7),
      venom(3, 0.45),
    ],
    plague_poison: [
      'It passes from cup to cup. All enemies are poisoned for 5 turns, and every turn is worse.',
      every(6),
      on('all_enemies'),
      grows(5, 0.5, VENOM),
    ],
    debilitating_toxin: [
      'The stomach first, then the will. An enemy takes 30% more damage for 3 turns and may miss its next one.',
      every(5),
      hit(1),
      bane(3, { taken: 1.3, is: VENOM }),
      stun(2, 0.35),
    ],
    toxic_burst: ['Two harmless things meet in one enemy. Crushing damage.', every(4), hit(2.8)],
    lethal_dose: [
      'The label says how much is too much. Damages an enemy, 120% more at 30% health or less.',
      every(3),
      hit(1.9, finishes(0.3, 2.2)),
    ],
    miasma: [
      'Green and in no hurry. All enemies take 15% more damage for 4 turns and choke meanwhile.',
      every(6),
      on('all_enemies'),
      bane(4, { tick: 0.5, taken: 1.15, is: VENOM }),
    ],
    wracking_venom: [
      'They will wish it had ended sooner. Poisons an enemy for 4 turns, worse in each.',
      every(4),
      grows(4, 1.1, VENOM),
    ],
    envenom: [
      'You paint your own coat. For 5 turns, whoever lands a physical blow on you is poisoned for 4.',
      every(8),
      on('self'),
      at(4),
      ...catching(4, { tick: 0.6, is: VENOM }, 5),
    ],
    pandemic_toxin: [
      'By supper it will have a name. All enemies are poisoned for 5 turns.',
      every(6),
      on('all_enemies'),
      venom(5, 0.7),
    ],
    necrotic_venom: [
      'What dies in them feeds you. Poisons an enemy for 4 turns and heals you by what it loses.',
      every(5),
      lingers(4, 1.1, { ...VENOM, tickDrain: true }),
    ],
    apocalypse_venom: [
      'You have one bottle and a rule about it. Deals heavy damage to all enemies and poisons them for 4 turns, worse in each.',
      every(7),
      on('all_enemies'),
      hit(1.4),
      grows(4, 0.7, VENOM),
    ],
  },
);
