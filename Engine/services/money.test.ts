import { expect, test } from 'vitest';
import { Currency } from './money';
import { testSave } from './testParty';

test.each([
  [0, '0c'],
  [100, '1s'],
  [10_203, '1g 2s 3c'],
  [1_000_005, '1p 5c'],
  [43_001_020_304, '43001p 2g 3s 4c'],
])('%i copper reads %s', (copper, text) => {
  expect(Currency.toString(copper)).toBe(text);
});

test('the purse never goes negative or non-finite', () => {
  expect(Currency.deduct(testSave({ currency: 500 }), 700).currency).toBe(0);
  expect(Currency.add(testSave({ currency: undefined }), 5).currency).toBe(5);
  expect(Currency.add(testSave({ currency: 5 }), Number.NaN).currency).toBe(5);
});
