import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { buildCompanionInstance, COMPANIONS } from '../../../Engine/companions';
import { GuildhallPanel, type GuildhallPanelProps, xpNote } from './GuildhallPanel';

const roster = Object.values(COMPANIONS)
  .slice(0, 2)
  .map((template, place) => ({
    ...buildCompanionInstance(template, template.id),
    professions: [],
    inParty: place === 0,
    generic: true,
  }));

const fallen = roster.map((one) => ({ ...one, deathState: 'downed' as const, rezCost: 900 }));

function render(change: Partial<GuildhallPanelProps>) {
  const nothing = () => {};
  return renderToStaticMarkup(
    <GuildhallPanel
      roster={roster}
      loading={false}
      gameState="home"
      soloLocked={false}
      onSwap={nothing}
      onBench={nothing}
      onRecruit={nothing}
      onRename={nothing}
      currency={900}
      onRez={nothing}
      {...change}
    />,
  );
}

/** The enabled buttons. */
function open(change: Partial<GuildhallPanelProps>) {
  const buttons = [...render(change).matchAll(/<button([^>]*)>(?:<span>)?([^<]+)/g)];
  return buttons.flatMap(([, attributes = '', label]) => (attributes.includes(' disabled=') ? [] : [label]));
}

test.each<{ change: Partial<GuildhallPanelProps>; buttons: string[] }>([
  { change: {}, buttons: ['✎', '→ Bench', '✎', '← Recruit'] },
  { change: { soloLocked: true }, buttons: ['✎', '→ Bench', '✎'] },
  { change: { loading: true }, buttons: ['✎', '✎'] },
  { change: { gameState: 'combat_pending' }, buttons: ['✎', '✎'] },
  { change: { gameState: 'event_pending' }, buttons: ['✎', '→ Bench', '✎', '← Recruit'] },
  { change: { roster: fallen, soloLocked: true }, buttons: ['✎', 'Revive — ', '→ Bench', '✎', 'Revive — '] },
  { change: { roster: fallen, gameState: 'in_combat' }, buttons: ['✎', '✎'] },
])('with $change the guildhall offers $buttons', ({ change, buttons }) => {
  expect(open(change)).toEqual(buttons);
});

test('no card moves when a fight begins or ends', () => {
  const cards = (gameState: GuildhallPanelProps['gameState']) =>
    render({ gameState })
      .replace(/.*?(?=<div class="panel-body">)/s, '')
      .replaceAll(' disabled=""', '');
  expect(cards('in_combat')).toBe(cards('home'));
});

test.each([
  [5, ''],
  [6, ' — XP ×80%'],
  [8, ' — XP ×40%'],
  [11, ' — XP ×0%'],
])('a party of %d reads "%s"', (members, note) => {
  expect(xpNote(members)).toBe(note);
});
