import type { Ability, DamageType, EffectEntry, StatKey, Targeting } from '../../../../Engine/types';
import { titled } from '../names';

/**
 * Creature abilities are written as two lines each: what it does, then how it reads.
 *
 *     haymaker: one physical melee str 1.5 +6, stun 25%
 *         He tells you the punch is coming. It comes anyway.
 *
 * `one` and `all` strike enemies, `self` and `allies` give a buff, and `every 5` sets another cooldown
 * than the usual one of its kind.
 */
interface Line {
  readonly id: string;
  readonly reach: string;
  readonly words: readonly string[];
  readonly debuff?: { readonly buffId: string; readonly chance?: number };
  readonly cooldown?: number;
  readonly text: string;
}

const REACH: Readonly<Record<string, Targeting>> = {
  one: 'single_enemy',
  all: 'all_enemies',
  self: 'self',
  allies: 'all_allies',
};
const MANNERS = ['melee', 'spell', 'ranged'];

const STAT_NAMES: Readonly<Record<string, string>> = {
  str: 'Strength',
  dex: 'Dexterity',
  con: 'Constitution',
  int: 'Intellect',
  spi: 'Spirit',
  wis: 'Wisdom',
  spd: 'Speed',
  cha: 'Charisma',
} satisfies Record<StatKey, string>;

const NAMES: Readonly<Record<string, string>> = {
  compact_stand: 'Compact Procedure',
  kings_decree: "King's Decree",
  no_off_switch: 'No Off-Switch',
  someone_elses_soul: "Someone Else's Soul",
};

function read(source: string): Line[] {
  return [...source.matchAll(/^(\w+): (\w+) (.+)\n\s+(.+)$/gm)].map(
    ([, id = '', reach = '', rest = '', text = '']) => {
      const [head = '', ...more] = rest.split(', ');
      const every = more.find((part) => part.startsWith('every '));
      const [given, another] = more.filter((part) => part !== every);
      if (another) throw new Error(`${id} gives "${another}" too, but a line has room for one debuff.`);
      const [buffId, chance] = given?.split(' ') ?? [];
      return {
        id,
        reach,
        words: head.split(' '),
        ...(buffId && { debuff: { buffId, ...(chance && { chance: Number.parseInt(chance, 10) / 100 }) } }),
        ...(every && { cooldown: Number(every.slice(6)) }),
        text,
      };
    },
  );
}

function record(
  { id, reach, words, debuff, cooldown, text }: Line,
  usual: (reach: string) => number,
): Ability {
  const targeting = REACH[reach];
  if (!targeting) throw new Error(`${id} reaches ${reach}`);
  const wide = reach === 'all' || reach === 'allies' ? ['aoe'] : [];
  const shared = {
    id,
    name: NAMES[id] ?? titled(id),
    resourceCost: {},
    cooldown: cooldown ?? usual(reach),
    castTime: 0,
  };
  if (reach === 'self' || reach === 'allies') {
    const effect: EffectEntry = { type: 'buff', buffId: words[0] };
    return { ...shared, targeting, effects: [effect], tags: ['buff', 'mob', ...wide], description: text };
  }

  const stats = words.flatMap((word, place) => (STAT_NAMES[word] ? [[word, Number(words[place + 1])]] : []));
  const damage: EffectEntry = {
    type: 'damage',
    damageType: words[0] as DamageType,
    scaling: Object.fromEntries(stats),
    flatBonus: Number(words.at(-1)),
  };
  const manner =
    words.find((word) => MANNERS.includes(word)) ?? (words[0] === 'physical' ? undefined : 'spell');
  const effects: readonly EffectEntry[] = debuff ? [damage, { type: 'debuff', ...debuff }] : [damage];
  return {
    ...shared,
    targeting,
    effects,
    tags: [words[0] ?? '', ...(manner && !words.includes('plain') ? [manner] : []), 'mob', ...wide],
    description: text,
  };
}

/** Attacks whose descriptions have no numbers. */
export const plainSeries = (source: string): Ability[] =>
  read(source).map((line) => record(line, (reach) => (reach === 'all' ? 4 : 3)));

/** How a formula sentence speaks of the flat amount, of everybody hit, and of the stun. */
export interface Wording {
  readonly flat: 'word' | 'number';
  readonly precise?: boolean;
}

/** Attacks whose descriptions end with their generated formula, so text and effect cannot diverge. */
export function statedSeries(source: string, wording: Wording): Ability[] {
  return read(source)
    .map((line) => record(line, (reach) => (wording.precise && reach === 'all' ? 4 : 3)))
    .map((ability) => ({ ...ability, description: `${ability.description} ${formula(ability, wording)}` }));
}

export function formula({ effects, targeting, id }: Ability, { flat, precise }: Wording): string {
  const [damage, stun] = effects;
  const [[stat = '', factor = 0] = []] = Object.entries(damage?.scaling ?? {});
  const sum = `${Number.isInteger(factor) ? factor.toFixed(1) : factor} x ${STAT_NAMES[stat]}`;
  const added = flat === 'word' ? 'flat' : damage?.flatBonus;
  const everybody = precise && id !== 'rally_the_lie' ? ' to all enemies' : ' to all';
  const reach = targeting === 'all_enemies' ? everybody : '';
  const chance = precise ? `${Math.round((stun?.chance ?? 0) * 100)}% to stun` : 'chance to stun';
  const coda = precise ? ' Free; paced by cooldown (mob).' : '';
  return `Damage = ${sum} + ${added}${reach}${stun ? `, ${chance}` : ''}.${coda}`;
}
