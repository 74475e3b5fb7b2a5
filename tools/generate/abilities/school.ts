import skillsTable from '../../../Data/skills.json';
import { own } from '../../../Engine/own';
import type { Ability, Buff, DamageType, EffectEntry } from '../../../Engine/types';
import { titled } from './names';
import type { Addition, Part, Place } from './parts';

/** How the abilities of one skill are made. */
export interface Style {
  readonly power: 'ap' | 'sp';
  readonly stat: string;
  readonly deals: DamageType;
  readonly weapon?: 'melee' | 'ranged';
  /** What an ability costs unless it says otherwise. */
  readonly cost?: Part;
  /** What the badges say in place of the damage type and of the manner in which it is dealt. */
  readonly badge?: string;
  readonly manner?: string;
}

/** The description, then the parts in the order in which they act. */
export type Row = readonly [string, ...Part[]];
export type Rows = Readonly<Record<string, Row>>;

export interface Made {
  readonly abilities: Readonly<Record<string, Ability>>;
  readonly buffs: Readonly<Record<string, Buff>>;
}

/** The abilities that a skill teaches, each as strong as the level at which it opens. */
export function school(skill: string, style: Style, rows: Rows): Made {
  const levels = new Map(
    own(skillsTable.skills, skill)?.abilities.map((unlock) => [unlock.id, unlock.skillLevel ?? 1]),
  );
  const made = Object.entries(rows).map(([id, row]) => {
    const level = levels.get(id);
    if (level === undefined) throw new Error(`${skill} does not teach ${id}`);
    return ability(id, row, { ...style, skill, level });
  });
  return {
    abilities: Object.fromEntries(made.map(({ record }) => [record.id, record])),
    buffs: Object.fromEntries(made.flatMap(({ buffs }) => buffs.map((buff) => [buff.id, buff]))),
  };
}

function ability(id: string, [description, ...parts]: Row, style: Style & { skill: string; level: number }) {
  const bare: Place = { ...style, id, name: titled(id) };
  const all = style.cost ? [style.cost, ...parts] : parts;
  const first = all.map((part) => part(bare));
  const place = first.reduce(shifted, bare);
  const additions = all.map((part) => part(place));

  const effects = additions.flatMap(({ effect }) => effect ?? []);
  const buffs = additions.flatMap(({ buff }) => buff ?? []);
  const twice = buffs.find((buff, i) => buffs.findIndex((other) => other.id === buff.id) < i);
  if (twice) throw new Error(`${id} lays two buffs called ${twice.id}`);
  const given: Partial<Ability> = Object.assign({}, ...additions.map(({ fields }) => fields));
  const {
    name,
    targeting = 'single_enemy',
    tags,
    resourceCost = {},
    cooldown = 0,
    castTime = 0,
    ...rest
  } = given;
  const record: Ability = {
    id,
    name: name ?? place.name,
    resourceCost,
    cooldown,
    castTime,
    targeting,
    effects,
    tags: tags ?? tagsOf(effects, buffs, { ...style, ...place, targeting }),
    description,
    ...rest,
  };
  return { record, buffs };
}

/** An ability may override the name and the attack style of its context. */
function shifted(place: Place, { fields, growth }: Addition): Place {
  const { weapon, ...rest } = growth ?? {};
  return {
    ...place,
    ...rest,
    ...(fields?.name && { name: fields.name }),
    ...(weapon !== undefined && { weapon: weapon ?? undefined }),
  };
}

interface Look extends Place {
  readonly targeting: string;
  readonly badge?: string;
  readonly manner?: string;
}

/**
 * The first two tags are shown on the spellbook's badges; "physical" and "ranged" also decide who can use it.
 */
function tagsOf(
  effects: readonly EffectEntry[],
  buffs: readonly Buff[],
  { deals, weapon, targeting, badge, manner = weapon ?? 'spell', skill }: Look,
): string[] {
  const has = (type: string) => effects.some((effect) => effect.type === type);
  const strikes = has('damage');
  const tags = [
    badge ?? (strikes || !weapon ? deals : ''),
    strikes ? manner : '',
    has('heal') || buffs.some(({ tickHeal }) => tickHeal) ? 'heal' : '',
    has('buff') || has('self_buff') || has('shapeshift') ? 'buff' : '',
    buffs.some(({ tickDamage }) => tickDamage) ? 'dot' : '',
    buffs.some(({ ccFlags }) => ccFlags) ? 'cc' : '',
    buffs.some(({ absorbShield }) => absorbShield) ? 'absorb' : '',
    has('debuff') && !strikes ? 'debuff' : '',
    has('threat') ? 'taunt' : '',
    targeting === 'all_enemies' || targeting === 'all_allies' ? 'aoe' : '',
    skill,
  ];
  return [...new Set(tags.filter(Boolean))];
}
