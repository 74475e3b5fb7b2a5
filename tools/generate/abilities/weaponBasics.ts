import type { Ability, EffectEntry } from '../../../Engine/types';

type Basic = readonly [name: string, skill: string, stat: string, factors: readonly number[], text: string];

const LIGHT = [0.3, 0.3, 0.2];
const HEAVY = [0.4, 0.4, 0.3];

const MELEE: Readonly<Record<string, Basic>> = {
  unarmed_strike: ['Strike', 'unarmed', 'str', LIGHT, 'A straight punch from the shoulder.'],
  sword_slash: ['Slash', 'one_handed_swords', 'str', LIGHT, 'One clean cut across the body.'],
  greatsword_slash: ['Great Slash', 'two_handed_swords', 'str', HEAVY, 'Both hands go into a long cut.'],
  axe_chop: ['Chop', 'one_handed_axes', 'str', LIGHT, 'A short chop, as if at kindling.'],
  greataxe_chop: ['Great Chop', 'two_handed_axes', 'str', HEAVY, 'The axe goes up, and then it comes down.'],
  mace_bash: ['Bash', 'one_handed_maces', 'str', LIGHT, 'A swing that needs no edge.'],
  greatmace_smash: ['Great Smash', 'two_handed_maces', 'str', HEAVY, 'The whole back swings the hammer.'],
  dagger_stab: ['Stab', 'daggers', 'dex', LIGHT, 'Step in and stab.'],
  polearm_thrust: ['Thrust', 'polearms', 'str', HEAVY, 'The point arrives before you do.'],
  staff_strike: ['Staff Strike', 'staves', 'str', HEAVY, 'One end feints and the other one lands.'],
};

const RANGED: Readonly<Record<string, Basic>> = {
  gun_shot: ['Gunshot', 'guns', 'dex', LIGHT, 'Breathe out, then pull.'],
  bow_shot: ['Arrow Shot', 'bows', 'dex', LIGHT, 'Draw to the ear and let go.'],
  crossbow_shot: ['Bolt Shot', 'crossbows', 'dex', LIGHT, 'Level it and squeeze.'],
  thrown_hurl: ['Hurl', 'thrown', 'dex', LIGHT, 'A flat throw from the wrist.'],
  wand_zap: ['Zap', 'wands', 'int', LIGHT, 'Point the wand and mean it.'],
  artillery_barrage: ['Barrage', 'artillery', 'dex', LIGHT, 'Cover your ears and fire.'],
};

function blow(
  id: string,
  [name, skill, stat, factors, description]: Basic,
  usesWeapon: EffectEntry['usesWeapon'],
) {
  const [power = 0, own = 0, trained = 0] = factors;
  const effect: EffectEntry = {
    type: 'damage',
    damageType: 'physical',
    scaling: { ap: power, [stat]: own, [skill]: trained },
    flatBonus: 0,
    usesWeapon,
  };
  const record: Ability = {
    id,
    name,
    resourceCost: {},
    cooldown: 0,
    castTime: 0,
    targeting: 'single_enemy',
    effects: [effect],
    tags: ['physical', usesWeapon === 'ranged' ? 'ranged' : 'melee'],
    description,
  };
  return record;
}

/** The free basic ability of every weapon. */
export const weaponBasics: readonly Ability[] = [
  ...Object.entries(MELEE).map(([id, basic]) => blow(id, basic, 'melee')),
  ...Object.entries(RANGED).map(([id, basic]) => blow(id, basic, 'ranged')),
  {
    ...blow(
      'shield_smack',
      ['Shield Smack', 'shields', 'str', [0.2, 0.3, 0.2], 'The rim of the shield, at chin height.'],
      'none',
    ),
    threatModifier: 1.5,
    requiresOffhandType: 'shield',
  },
];

/** For creatures and the unarmed: the weapon's damage, if any, plus the fighter's own scaling. */
export const basicAttack: Ability = {
  id: 'basic_attack',
  name: 'Basic Attack',
  resourceCost: {},
  cooldown: 0,
  castTime: 0,
  targeting: 'single_enemy',
  effects: [
    {
      type: 'damage',
      damageType: 'physical',
      scaling: { ap: 0.3, str: 0.5, dex: 0.2, unarmed: 0.2 },
      flatBonus: 1,
      usesWeapon: 'melee',
    },
  ],
  tags: ['physical', 'melee'],
  description: 'Whatever is at hand, or the hand.',
};
