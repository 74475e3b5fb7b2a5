/*
 * Makes the manipulation abilities and their buffs by passing a table of rows to school() at load.
 * The first eight rows name their mana with pays() and their tags with shown(); the others take
 * the style's mana(1), or replace it, and get their tags from their effects. WAKES decides whether
 * a hit ends a hold: it goes under `is` in bane() and third in stun(), where veil_of_the_unmind
 * passes undefined to hold the second place. rigid_hold leaves it out, so hitting the victim
 * changes nothing. A row may not lay two buffs with one id, or school() throws; the second boon of
 * projected_image carries as: 'shield'.
 */
import { at, bane, boon, casts, every, fear, free, hit, mana, on, pays, rule, stun } from '../parts';
import { school } from '../school';

/** A trance ends when somebody hits the dreamer. Nightmares and stumbles hurt without waking it. */
const WAKES = { removedOnDamage: true };

/**
 * Tags given here replace the derived ones completely, because tagsOf() runs only when no part has
 * set any. The string must therefore name everything the ability needs, and the skill itself is
 * added at the end: 'psychic cc' becomes ['psychic', 'cc', 'manipulation']. Order matters, since
 * the first two go on the badges: hypnotic_pattern shows psychic and aoe, while tagsOf() would put
 * cc before aoe. It also allows 'fear', a tag that tagsOf() does not make. Duplicates and empty
 * tags are not filtered out as they are there, so separate the words with single spaces.
 */
const shown = (tags: string) => rule({ tags: [...tags.split(' '), 'manipulation'] });

/** Takes enemies out of the fight one by one, and lets them hurt themselves meanwhile. */
export const manipulation = school(
  'manipulation',
  { power: 'sp', stat: 'int', deals: 'psychic', cost: mana(1) },
  {
    chromaburst: [
      "Colors go off in an enemy's face. If it has not acted yet, it loses this turn, unless somebody hits it again.",
      pays('mana', 15),
      hit(2),
      bane(1, { flags: ['stunned'], is: WAKES, as: 'daze' }),
      shown('psychic spell'),
    ],
    hypnotism: [
      'Talks an enemy into a trance for up to 3 turns. Any hit wakes it. Bad dreams do not.',
      pays('mana', 25),
      every(3),
      bane(3, { flags: ['stunned'], is: WAKES, as: 'trance' }),
      shown('psychic cc'),
    ],
    phantasmal_force: [
      'After 1 turn of casting, something strikes that only its victim can see. Damages an enemy at once and for 4 turns after.',
      pays('mana', 25),
      casts(1),
      hit(3, { scaling: { sp: 0.9, int: 0.9, manipulation: 1.2 }, flatBonus: 25 }),
      bane(4, { tick: 0.4, as: 'dot' }),
      shown('psychic dot spell'),
    ],
    blur: [
      'Your outline wanders off. For 3 turns, you take 30% less damage, and nobody sees your own blows coming: they hit harder.',
      pays('mana', 20),
      every(4),
      on('self'),
      boon(3, { taken: 0.7, power: 2 }),
      shown('psychic buff'),
    ],
    blindness: [
      'Blinds an enemy for 3 turns. It walks into things, which hurts, swings without force and takes 25% more damage.',
      pays('mana', 30),
      every(3),
      bane(3, { tick: 0.7, taken: 1.25, power: -4, as: 'debuff' }),
      shown('psychic debuff'),
    ],
    mirror_image: [
      'Copies of you take the blows for up to 4 turns. While any of them stands, you take 50% less damage.',
      pays('mana', 35),
      every(6),
      on('self'),
      boon(4, { shield: 2.5, taken: 0.5 }),
      shown('psychic buff absorb'),
    ],
    hypnotic_pattern: [
      'A slow pattern holds all enemies for up to 2 turns. Whoever is hit looks away.',
      pays('mana', 45),
      every(5),
      on('all_enemies'),
      bane(2, { flags: ['stunned'], is: WAKES, as: 'daze' }),
      shown('psychic aoe cc'),
    ],
    phantasmal_terror: [
      'Shows the first two enemies what waits behind them. For 2 turns, they can only stare.',
      pays('mana', 35),
      every(4),
      on('front_2_enemies'),
      bane(2, { flags: ['stunned', 'feared'], as: 'debuff' }),
      shown('psychic fear cc'),
    ],
    spectral_force: [
      'A blow that lands only because its victim believes in it. Damages an enemy at once and for 3 turns after, without waking it.',
      every(3),
      hit(1.7),
      bane(3, { tick: 0.35, as: 'dot' }),
    ],
    rigid_hold: [
      'Tells every muscle of an enemy to stay as it is. It stands still for 2 turns, and hitting it changes nothing.',
      mana(1.2),
      every(5),
      stun(2),
    ],
    suggestion: [
      'Suggests to an enemy that its weapon is too heavy. It drops it for 2 turns and takes 20% more damage. Costs nothing.',
      free,
      every(4),
      bane(2, { flags: ['disarmed'], taken: 1.2 }),
    ],
    improved_invisibility: [
      'You are gone for 2 turns, also while you attack. Enemies have to pick somebody else.',
      mana(1.3),
      every(8),
      on('self'),
      at(10),
      boon(2, { is: { isFaded: true } }),
    ],
    confusion: [
      'Hurts all enemies with questions that have no answer. About half of them lose their next turn over it.',
      mana(1.4),
      every(5),
      on('all_enemies'),
      hit(0.8),
      stun(2, 0.5, WAKES),
    ],
    phantasmal_killer: [
      'Sends the thing an enemy has run from all its life. It does 80% more damage to one at 35% health or less.',
      mana(1.3),
      every(3),
      hit(2.1, { bonusIfHpBelow: { threshold: 0.35, extraMultiplier: 1.8 } }),
    ],
    shade_conjuration: [
      'Shadows of your friends hit all enemies. They have no opinion about the plan.',
      mana(1.4),
      every(4),
      on('all_enemies'),
      hit(1.25),
    ],
    chaos_phantasm: [
      'A dream that begins as a small worry. Damages an enemy for 5 turns, more in each.',
      mana(1.2),
      every(2),
      bane(5, { tick: 0.7, is: { rampingTickDamage: true }, as: 'dot' }),
    ],
    maze: [
      'Puts an enemy into a maze for 3 turns. Nobody can reach it there, and it reaches nobody. Bosses know the way out.',
      mana(1.5),
      every(8),
      bane(3, { is: { banished: true } }),
    ],
    projected_image: [
      'Sends a picture of you to the front. It absorbs damage and halves the rest for 3 turns. Costs nothing.',
      free,
      every(9),
      on('self'),
      at(7),
      boon(3, { taken: 0.5 }),
      boon(3, { shield: 1.5, as: 'shield' }),
    ],
    weird: [
      'Every enemy meets its own worst fear, all in the same room. All enemies take damage for 3 turns, and most miss their next turn.',
      mana(2),
      every(7),
      on('all_enemies'),
      fear(2, 0.6),
      bane(3, { tick: 0.5, as: 'dot' }),
    ],
    veil_of_the_unmind: [
      'Draws a curtain across a mind. The damage is heavy, and the enemy stands empty for 2 turns unless it is hit.',
      mana(2),
      every(6),
      hit(3.6),
      stun(2, undefined, WAKES),
    ],
  },
);
