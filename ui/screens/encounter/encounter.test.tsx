import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { EncounterBar, type EncounterBarProps } from './EncounterBar';

const act = () => {};
const IDLE: EncounterBarProps = {
  gameState: 'home',
  loading: false,
  autoRun: false,
  autoEngage: false,
  autoFlee: false,
  autoEat: false,
  autoDrink: false,
  bindings: { run_encounter: 'shift+x', engage_combat: 'e', try_flee: '' },
  onRunEncounter: act,
  onEngage: act,
  onFlee: act,
  onCheckTraps: act,
  onGoToEvent: act,
  onToggleAutoRun: act,
  onToggleAutoEngage: act,
  onToggleAutoFlee: act,
  onToggleAutoEat: act,
  onToggleAutoDrink: act,
};
const SWITCHES = ['Auto-Encounter', 'Auto-Engage', 'Auto-Run', 'Auto-Eat', 'Auto-Drink'];
const safe = { rollsEncounters: false, zoneType: 'lore' };

test.each<{ now: Partial<EncounterBarProps>; buttons: string[] }>([
  { now: {}, buttons: ['EncounterShift+X', ...SWITCHES] },
  { now: safe, buttons: ['Find a ZoneShift+X', ...SWITCHES] },
  { now: { ...safe, gameState: 'in_combat' }, buttons: ['Flee—', ...SWITCHES] },
  { now: { gameState: 'combat_pending', trapsReady: 2 }, buttons: ['EngageE', 'Flee—'] },
  {
    now: { trapsReady: 2, eventPending: true },
    buttons: ['EncounterShift+X', ...SWITCHES, 'Traps (2)', 'Event'],
  },
])('with $now the bar offers $buttons', ({ now, buttons }) => {
  const markup = renderToStaticMarkup(<EncounterBar {...IDLE} {...now} />);
  const offered = [...markup.matchAll(/<button.*?<\/button>/gs)].map(([button]) =>
    button.replace(/<[^>]*>/g, ''),
  );
  expect(offered).toEqual(buttons);
});
