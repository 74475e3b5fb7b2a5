import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { CountButtons } from './CountButtons';
import { ReviveButton } from './ReviveButton';

/** The buttons as text; disabled ones in brackets. */
const buttons = (markup: string) =>
  [...markup.matchAll(/<button(.*?)>(.*?)<\/button>/g)].map(([, attributes = '', label]) =>
    / disabled=/.test(attributes) ? `[${label}]` : label,
  );

test.each([
  { most: 0, disabled: true, expected: ['[Buy]', '[5×]', '[10×]', '[100×]', '[All]'] },
  { most: 1, disabled: false, expected: ['Buy', '[5×]', '[10×]', '[100×]', '[All]'] },
  { most: 3, disabled: false, expected: ['Buy', '5×', '10×', '100×', 'All (3)'] },
  { most: Number.POSITIVE_INFINITY, disabled: false, expected: ['Buy', '5×', '10×', '100×', '[All]'] },
])('with $most possible the count row offers $expected', ({ most, disabled, expected }) => {
  const row = (
    <CountButtons most={most} disabled={disabled} onPick={() => {}}>
      Buy
    </CountButtons>
  );
  expect(buttons(renderToStaticMarkup(row))).toEqual(expected);
});

test.each([
  { member: { name: 'Biggs', level: 3 }, currency: 1_100, title: 'Revive Biggs for 11s' },
  { member: { name: 'Biggs', level: 3 }, currency: 900, title: 'Not enough coin — you have 9s' },
  { member: { name: 'Biggs', level: 3, rezCost: 40 }, currency: 900, title: 'Revive Biggs for 40c' },
])('with $currency copper a revival says "$title"', ({ member, currency, title }) => {
  const markup = renderToStaticMarkup(
    <ReviveButton member={member} currency={currency} onRevive={() => {}} />,
  );
  expect(markup).toContain(`title="${title}"`);
  expect(markup.includes(' disabled=')).toBe(title.startsWith('Not'));
});
