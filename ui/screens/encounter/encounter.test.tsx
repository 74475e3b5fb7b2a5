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

test.each<{ now: Partial<EncounterBarProps>; keys: string[] }>([
  { now: {}, keys: ['EncounterShift+X', ...SWITCHES] },
  { now: safe, keys: ['Find a ZoneShift+X', ...SWITCHES] },
  { now: { ...safe, gameState: 'in_combat' }, keys: ['Flee—', ...SWITCHES] },
  { now: { gameState: 'combat_pending', trapsReady: 2 }, keys: ['EngageE', 'Flee—'] },
  {
    now: { trapsReady: 2, eventPending: true },
    keys: ['EncounterShift+X', ...SWITCHES, 'Traps (2)', 'Event'],
  },
])('with $now the bar offers $keys', ({ now, keys }) => {
  const markup = renderToStaticMarkup(<EncounterBar {...IDLE} {...now} />);
  const offered = [...markup.matchAll(/<button.*?<\/button>/gs)].map(([key]) => key.replace(/<[^>]*>/g, ''));
  expect(offered).toEqual(keys);
});
