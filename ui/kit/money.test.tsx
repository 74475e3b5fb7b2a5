import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { Coins, type CoinsProps, formatMoney } from './money';

test.each([
  { copper: 1_020_304, text: '1p 2g 3s 4c' },
  { copper: 10_000, text: '1g' },
  { copper: 150_000_000, text: '150p' },
  { copper: 9_007_199_254_740_991, text: '9007199254p 74g 9s 91c' },
  { copper: 1_010_000, options: { compact: true }, text: '1p' },
  { copper: 0, text: '0c' },
  { copper: 0, options: { zero: 'free', empty: '—' }, text: 'free' },
  { copper: undefined, options: { zero: 'free', empty: '—' }, text: '—' },
  { copper: -5, text: '0c' },
])('$copper copper reads "$text"', ({ copper, options, text }) => {
  expect(formatMoney(copper, options)).toBe(text);
});

/** The chips as text, each coin as its name. */
const chips = (props: CoinsProps) =>
  renderToStaticMarkup(<Coins {...props} />)
    .replace(/<svg.*?aria-label="(\w+)".*?<\/svg>/g, ' $1;')
    .replace(/<[^>]+>/g, '');

test.each<{ props: CoinsProps; shown: string }>([
  { props: { copper: 1_000_050, sign: '+' }, shown: '+1 platinum;50 copper;' },
  { props: { copper: 1_000_050, compact: true }, shown: '1 platinum;' },
  { props: { copper: 0 }, shown: '0 copper;' },
  { props: { copper: 0, zero: 'free' }, shown: 'free' },
  { props: { copper: -5, zero: 'free' }, shown: '0 copper;' },
  { props: { copper: null, empty: '—' }, shown: '—' },
])('coins of $props show $shown', ({ props, shown }) => {
  expect(chips(props)).toBe(shown);
});
