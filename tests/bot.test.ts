import { expect, test } from 'vitest';
import { Bot } from './bot';

test('four thousand random operations break nothing', () => {
  expect(new Bot('a long winter').play(4000).findings).toEqual([]);
});
