import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import type { CampView } from '../../../Engine/host/api';
import { Campfire } from './Campfire';
import { Performing } from './Performing';

const cold: CampView = {
  cumTicks: 0,
  capTicks: 1000,
  tier: 0,
  tierAt: [25, 250, 500, 750, 1000],
  skillAt: [1, 20, 40, 60, 80],
  bestFiremaking: 20,
  logsNeeded: 2,
  tendTicks: 25,
  skillCap: 2,
  nextPlan: { tier: 1, fuel: 2, tends: 1, ticks: 25 },
  maxPlan: { tier: 2, fuel: 29, tends: 10, ticks: 250 },
  wood: [{ itemId: 'log', name: 'Softwood Log', qty: 5 }],
  performers: [],
  ticksPerDay: 100,
};
const held = { cumTicks: 250, tier: 1, bestFiremaking: 19, logsNeeded: 3, nextPlan: null, maxPlan: null };

const nothing = () => {};

/** The campfire's texts, and its buttons with their hints; disabled ones in brackets. */
function fire(change: Partial<CampView>, inCombat = false) {
  const markup = renderToStaticMarkup(
    <Campfire
      camp={{ ...cold, ...change }}
      inCombat={inCombat}
      loading={false}
      fuelId="log"
      onPickFuel={nothing}
      onTendFire={nothing}
      onTendFireUntil={nothing}
    />,
  );
  const text = (html = '') => html.replace(/<[^>]+>/g, '');
  return {
    says: [...markup.matchAll(/<p(?: [^>]*)?>(.*?)<\/p>/g)].map(([, line]) => text(line)),
    buttons: [...markup.matchAll(/<button(.*?)title="(.*?)">(.*?)<\/button>/g)].map(
      ([, off = '', hint, label]) => (off.includes('disabled') ? `[${label}] ${hint}` : `${label}: ${hint}`),
    ),
  };
}

test('a cold fire can be lit; what takes more fuel than there is says so', () => {
  expect(fire({})).toEqual({
    says: [
      'Cold ashes — light a fire to start a camp.',
      'Next: Warmth I at 0.25 days',
      'The party rests and recovers while tending; the fire eats more fuel as it grows.',
    ],
    buttons: [
      'Light Fire (2 fuel · ¼ day): Burn 2 fuel, camp a quarter-day',
      'Burn to Warmth I (2 fuel · 0.25 days): 1 tend — 2 fuel, 0.25 days of world time',
      '[Burn to Max (II) (29 fuel · 2.50 days)] Needs 29 Softwood Log (have 5)',
    ],
  });
});

test("a fire's heat is capped by the Firemaking skill", () => {
  const { says, buttons } = fire(held);
  expect(says.slice(0, 2)).toEqual([
    'Camp time: 2.50 / 10.00 daysCampfire Warmth I',
    'Next: Warmth II at 2.50 days (needs firemaking 20)',
  ]);
  expect(buttons).toEqual(['Tend Fire (3 fuel · ¼ day): Burn 3 fuel, camp a quarter-day']);
});

test('nobody tends a fire in a fight', () => {
  expect(fire(held, true).buttons).toEqual(['[Tend Fire (3 fuel · ¼ day)] Needs 3 fuel']);
});

test('the selectors stay enabled during an action, which would close an open one', () => {
  const busy = { inCombat: false, loading: true };
  const performers = [{ instanceId: 'm', name: 'Merq', performingLevel: 3 }];
  const markup = renderToStaticMarkup(
    <>
      <Campfire
        {...busy}
        camp={cold}
        fuelId="log"
        onPickFuel={nothing}
        onTendFire={nothing}
        onTendFireUntil={nothing}
      />
      <Performing
        {...busy}
        camp={{ performers }}
        performerId="m"
        onPickPerformer={nothing}
        onPerform={nothing}
      />
    </>,
  );
  const disabled = [...markup.matchAll(/<(select|button)[^>]* disabled=/g)].map(([, tag]) => tag);
  expect(disabled).toEqual(['button', 'button', 'button', 'button']);
});

test.each([
  [{ bestFiremaking: 0 }, 'No one in the party knows firemaking.'],
  [{ wood: [] }, 'Nothing in the bag will burn — chop some wood or gather leaves first.'],
])('without %o there is nothing to press', (change, lack) => {
  const { says, buttons } = fire(change);
  expect([says.at(-1), buttons]).toEqual([lack, []]);
});
