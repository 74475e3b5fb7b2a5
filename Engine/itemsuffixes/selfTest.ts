import { DataStore } from '../datalayer';
import { type SelfTestResult, selfTest, selfTestReport } from '../selfTest';
import { type ItemTemplate, STAT_KEYS } from '../types';
import {
  buildVariant,
  buildVariantForId,
  generateAllVariants,
  maybeApplySuffix,
  parseVariantId,
  SUFFIX_KEYS,
} from './variants';

const helm: ItemTemplate = {
  id: 'suffix_test_helm',
  name: 'Test Helm',
  type: 'armor',
  slot: 'head',
  itemLevel: 20,
  value: 50,
  quality: 'common',
  tags: ['randomEnchant'],
};

/** Self-test. Stores a test helm while it runs. */
export function runSuffixTests(): SelfTestResult {
  const key = `templates/items/${helm.id}`;
  DataStore.write(key, helm);
  const result = selfTest((check) => {
    const variants = generateAllVariants({ helm, plain: { ...helm, tags: [] } });
    const variant = (suffixKey: string) => variants.find(({ id }) => id === `${helm.id}__${suffixKey}`);
    const { str = 0, con = 0 } = variant('brute')?.statBonuses ?? {};

    check(
      'an item has one variant for each suffix, a plain one none',
      variants.length === SUFFIX_KEYS.length,
    );
    check('a paired suffix raises both its stats', str > 0 && con > 0);
    check('a single suffix raises its stat', (variant('constitution')?.statBonuses?.con ?? 0) > 0);
    check('the suffix ends the name', variant('brute')?.name === 'Test Helm of the Brute');
    check(
      'a suffix grants nothing but stats',
      variants.every(({ statBonuses = {} }) =>
        Object.keys(statBonuses).every((stat) => STAT_KEYS.some((k) => k === stat)),
      ),
    );
    check(
      'a variant is uncommon',
      variants.every(({ quality }) => quality === 'uncommon'),
    );
    check(
      'a variant sells for half as much again',
      variants.every(({ value }) => value === 75),
    );
    check('a certain roll gives a variant', parseVariantId(maybeApplySuffix(helm.id, 1))?.baseId === helm.id);
    check('an impossible roll gives the item', maybeApplySuffix(helm.id, 0) === helm.id);
    const parsed = parseVariantId(`${helm.id}__brute`);
    check('an id names its base and suffix', parsed?.baseId === helm.id && parsed.suffixKey === 'brute');
    check(
      'any other id is no variant',
      parseVariantId(`${helm.id}__excalibur`) === null && parseVariantId(helm.id) === null,
    );
    check(
      'an id builds its variant',
      JSON.stringify(buildVariantForId(`${helm.id}__brute`, () => helm)) ===
        JSON.stringify(buildVariant(helm, 'brute')),
    );
    check('without a base there is no variant', buildVariantForId(`${helm.id}__brute`, () => null) === null);
  });
  DataStore.remove(key);
  return result;
}

export function reportSuffixTests(result: SelfTestResult): string {
  return selfTestReport(
    'ITEM SUFFIX TESTS',
    result,
    result.results.filter(({ ok }) => !ok),
  );
}
