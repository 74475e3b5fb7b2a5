import { paragonAsserts } from '../paragon';
import { progressionAsserts } from '../progression';
import { type SelfTestResult, selfTest } from '../selfTest';
import { addSkillXp, getSkillLevel, normSkill, skillParagon, skillProgress, skillXpToNext } from './growth';
import { ABILITY_SKILL, SKILL_MAX_LEVEL, WEAPON_TYPE_SKILL } from './tables';
import {
  abilitiesFromSkills,
  canEquipWeaponType,
  equippedWeaponSkills,
  grantSkill,
  skillForAbilityUse,
  startingSkills,
  trainableSkills,
  weaponSkillOfAbility,
} from './training';

/** Self-test against the real tables. */
export function runSkillTests(): SelfTestResult {
  return selfTest((check) => {
    check(
      'weapon types know their skills',
      WEAPON_TYPE_SKILL.sword_1h === 'one_handed_swords' &&
        WEAPON_TYPE_SKILL.staff === 'staves' &&
        WEAPON_TYPE_SKILL.unarmed === 'unarmed' &&
        WEAPON_TYPE_SKILL.fist === undefined,
    );
    check(
      'abilities know their skills, the basic attack has none',
      ABILITY_SKILL.sword_slash === 'one_handed_swords' &&
        ABILITY_SKILL.bow_shot === 'bows' &&
        ABILITY_SKILL.basic_attack === undefined,
    );

    const swordsAt = (level?: number) => normSkill(startingSkills('armsman', level).one_handed_swords).level;
    check('an armsman starts with swords at level 1', swordsAt() === 1);
    check(
      'joining later starts higher, within the cap',
      swordsAt(40) === 40 && swordsAt(500) === 99 && swordsAt(0) === 1,
    );

    const armsman = { skills: startingSkills('armsman') };
    const illusionist = { skills: startingSkills('illusionist') };
    check('swords at level 1 unlock the first slash', abilitiesFromSkills(armsman).includes('sword_slash'));
    check(
      'a weapon needs its skill',
      canEquipWeaponType(armsman, 'sword_1h') &&
        !canEquipWeaponType(illusionist, 'sword_1h') &&
        canEquipWeaponType(illusionist, 'staff'),
    );

    const first = addSkillXp({ skills: { mining: { level: 1, xp: 0 } } }, 'mining', skillXpToNext(1));
    check(
      'the exact cost brings the next level and no paragon',
      first.levelUps.length === 1 &&
        first.levelUps[0]?.level === 2 &&
        !('paragonXp' in normSkill(first.inst.skills.mining)),
    );

    const capped = {
      skills: { mining: { level: SKILL_MAX_LEVEL, xp: 0 }, fishing: { level: SKILL_MAX_LEVEL, xp: 0 } },
    };
    const banked = addSkillXp(capped, 'mining', 400_000);
    check('past the cap experience is banked in silence', banked.levelUps.length === 0);
    const paragon = addSkillXp(banked.inst, 'mining', 1_000_000);
    const { xpToNext, pct, paragonInto } = skillProgress(paragon.inst, 'mining');
    check(
      'enough of it is announced as paragon 1',
      paragon.levelUps.length === 1 &&
        paragon.levelUps[0]?.paragon === true &&
        paragon.levelUps[0].level === 1,
    );
    check(
      'a capped skill shows its way to the next paragon',
      xpToNext === Number.POSITIVE_INFINITY && pct === 100 && paragonInto === 400_000,
    );
    check('each skill banks for itself', skillParagon(paragon.inst, 'fishing') === 0);

    check(
      'a used ability trains its own skill, the basic attack the weapon in hand',
      skillForAbilityUse('basic_attack', 'dagger') === 'daggers' &&
        skillForAbilityUse('basic_attack') === 'unarmed' &&
        skillForAbilityUse('sword_slash', 'dagger') === 'one_handed_swords' &&
        skillForAbilityUse('bow_shot', null, 'bow') === 'bows',
    );
    check(
      'only weapon abilities need a weapon',
      weaponSkillOfAbility('sword_slash') === 'one_handed_swords' &&
        weaponSkillOfAbility('basic_attack') === null &&
        weaponSkillOfAbility('ember') === null,
    );
    check(
      'weapons in hand name their skills',
      [...equippedWeaponSkills(['sword_1h', null, 'bow'])].join() === 'one_handed_swords,bows' &&
        [...equippedWeaponSkills([], true)].join() === 'shields',
    );
    check('an older entry is a plain level', getSkillLevel({ skills: { mining: 40 } }, 'mining') === 40);
    const granted = grantSkill(armsman, 'pyromancy');
    check(
      'a granted skill can be trained',
      getSkillLevel(granted, 'pyromancy') === 1 && trainableSkills('armsman', granted).includes('pyromancy'),
    );

    progressionAsserts(check);
    paragonAsserts(check);
  });
}
