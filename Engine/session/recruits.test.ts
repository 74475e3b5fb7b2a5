import { expect, test } from 'vitest';
import { DataStore } from '../datalayer';
import { memberNow, putMember } from '../services/testParty';
import type { CompanionTemplate, PartySlot, Save } from '../types';
import { meetCompanion } from './finds';
import { testSession } from './testSession';

const wedge: CompanionTemplate = {
  id: 'wedge',
  name: 'Wedge',
  raceId: 'trob',
  classId: 'miner',
  joinLevel: 3,
  factionId: 'rath',
};
const crew = (count: number): PartySlot[] =>
  Array.from({ length: count }, (_, index) => putMember(`crew_${index}`));

test.each([
  {
    case: 'a sixth member thins the lessons',
    save: { party: crew(5) },
    lines: [
      '  ✦ Wedge (trob miner Lv3) joined the party! (6 members)',
      '  ⚠ Party size 6: XP reduced to 80%.',
      expect.stringMatching(/^ {2}Professions: .+/),
    ],
  },
  {
    case: 'a solo player has company in the guildhall only',
    save: { solo: true },
    lines: [
      "  ✦ Wedge heads to the guildhall — this is Vuza's story alone. (Solo)",
      expect.stringMatching(/^ {2}Professions: .+/),
    ],
  },
  { case: 'nobody joins twice', save: { roster: [{ instanceId: 'w', templateId: 'wedge' }] }, lines: [] },
  {
    case: 'who has left will not return',
    save: { walkouts: ['wedge'] },
    lines: ['  Wedge is gone from this story and will not return.'],
  },
  {
    case: 'a faction keeps its people back',
    save: { reputation: { rath: -30_001 } },
    lines: ['  ✦ Wedge: "Not while you stand where you stand with rath."'],
  },
])('$case', ({ save, lines }) => {
  const session = testSession(save);
  session.internals.recruitToParty(wedge);
  expect(session.flush()).toEqual(lines);
});

test('whoever the party hunts is met, whatever his people think of it', () => {
  DataStore.write('templates/dialogues/dlg_wedge', { id: 'dlg_wedge', nodes: [{ id: 'a' }] });
  const meet = (flags: Save['flags']) => {
    const session = testSession({ reputation: { rath: -30_001 }, flags });
    const companionRecruit = { ...wedge, encounterDialogue: 'dlg_wedge' };
    const nobody = { ok: true, zoneId: 'drain', enemies: [], gatheringNodes: [] } as const;
    meetCompanion(session, { ...nobody, encounterType: 'companion', companionRecruit });
    return session.save.sceneQueue?.length ?? 0;
  };
  expect([meet({}), meet({ wedge_fought: true })]).toEqual([0, 1]);
});

test.each([
  {
    mode: 'normal' as const,
    lines: ["  ✦ Wedge won't stand with you — they withdraw to the guildhall."],
    after: { party: ['ann'], roster: ['biggs', 'wedge'], walkouts: undefined, bag: [], chest: 'gift' },
  },
  {
    mode: 'hardcore' as const,
    lines: [
      '  ✦ Wedge walks out — gone from this run, and not coming back.',
      '  ✦ Biggs leaves the guildhall — gone from this run.',
    ],
    after: { party: ['ann'], roster: [], walkouts: ['wedge', 'biggs'], bag: ['gift'], chest: undefined },
  },
])("companions leave over the party's standing, in a $mode run", ({ mode, lines, after }) => {
  DataStore.write('templates/companions/wedge', wedge);
  DataStore.write('templates/companions/biggs', {
    ...wedge,
    id: 'biggs',
    name: 'Biggs',
    gear: { feet: 'own' },
  });
  const [ann, wed] = [putMember('ann'), putMember('wedge')];
  const biggs = putMember('biggs', { gear: { chest: 'gift', feet: 'own' } });
  const session = testSession({ mode, party: [ann, wed], roster: [biggs], reputation: { rath: -40_000 } });
  session.internals.checkWalkouts();
  expect(session.flush()).toEqual(lines);
  const ids = (slots?: readonly PartySlot[]) => slots?.map(({ templateId }) => templateId);
  const { party, roster, walkouts, inventory } = session.save;
  const bag = inventory.map(({ itemId }) => itemId);
  const { chest } = memberNow('biggs').gear;
  expect({ party: ids(party), roster: ids(roster), walkouts, bag, chest }).toEqual(after);
});

test('a companion of the story whom the standing keeps away waits in the guildhall', () => {
  const ondura = { ...wedge, id: 'ondura', name: 'Ondura', benchDialogue: 'dlg_bench' };
  DataStore.write('templates/companions/ondura', ondura);
  const session = testSession({ party: [putMember('ann')], reputation: { rath: -40_000 } });
  session.internals.recruitToParty(ondura);
  expect(session.save.party.map(({ templateId }) => templateId)).toEqual(['ann']);
  expect(session.save.roster?.map(({ templateId }) => templateId)).toEqual(['ondura']);
});

test.each(['normal', 'hardcore'] as const)(
  'when the last companion walks out of a %s run, the hero leaves the guildhall',
  (mode) => {
    DataStore.write('templates/companions/wedge', wedge);
    const hero = putMember('player_main', { name: 'Viza' });
    const session = testSession({
      mode,
      party: [putMember('wedge')],
      roster: [hero],
      reputation: { rath: -40_000 },
    });
    session.internals.checkWalkouts();
    expect(session.save.party).toEqual([hero]);
    expect(session.save.roster).not.toContainEqual(hero);
    expect(session.flush()).toContain('  ✦ Viza leaves the guildhall — someone has to hold the field.');
  },
);

test('the dead do not walk out, and cannot hold the field alone', () => {
  DataStore.write('templates/companions/wedge', wedge);
  DataStore.write('templates/companions/biggs', { ...wedge, id: 'biggs', name: 'Biggs' });
  const dead = putMember('wedge', { deathState: 'dead', permadead: true });
  const hero = putMember('player_main');
  const session = testSession({
    mode: 'hardcore',
    party: [dead, putMember('biggs')],
    roster: [hero],
    reputation: { rath: -40_000 },
  });
  session.internals.checkWalkouts();
  expect(session.save).toMatchObject({ party: [dead, hero], roster: [], walkouts: ['biggs'] });
});

test('a hostile faction ambushes in its own zones, and a story boss takes precedence', () => {
  DataStore.write('templates/factions/vermin', {
    id: 'vermin',
    name: 'The Vermin',
    territory: ['colonial_sewers'],
    hostileEnemies: ['tunnel_roach'],
  });
  const at = (standing: number, currentZone = 'colonial_sewers') =>
    testSession({ currentZone, reputation: { vermin: standing } });
  expect(at(-60_000).internals.rollFactionAmbush()).toBeNull();
  expect(at(-60_001, 'old_stones').internals.rollFactionAmbush()).toBeNull();
  const hunted = at(-60_001);
  expect(hunted.internals.rollFactionAmbush()?.enemies[0]?.id).toBe('tunnel_roach');
  expect(hunted.internals.startStoryBoss('nobody')).toBe(false);
  expect(hunted.internals.startStoryBoss('sewer_mutant')).toBe(true);
  expect(hunted.pendingFight).toMatchObject({ _storyBoss: 'sewer_mutant', encounterType: 'combat' });
  expect(hunted.flush()).toEqual([
    '\n⚠ The Vermin ambush!',
    '   (Story boss nobody failed to load.)',
    expect.stringMatching(/^\n⚡ Encounter: /),
  ]);
});
