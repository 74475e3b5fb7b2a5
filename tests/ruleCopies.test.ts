/**
 * The screens may not load the engine's code, so they keep copies of the rules that they show. A failing test
 * here means that one side was changed alone.
 */
import { expect, test } from 'vitest';
import { SHARKS_DECK_SIZE, SHARKS_MAX_COPIES } from '../arcade/games/space_sharks/tables';
import abilitiesTable from '../Data/abilities.json';
import { MANUAL_SIDE_CAP } from '../Engine/battlefields/assault';
import { routExpedition } from '../Engine/battlefields/rout';
import { fieldSave, putFieldDef, stateOf } from '../Engine/battlefields/testField';
import { withDeathNotice } from '../Engine/battlefields/units';
import { bearing, fighter } from '../Engine/combat/fixtures';
import { wieldedSkills } from '../Engine/combat/gear';
import { fitsForm } from '../Engine/combat/requirements';
import { buildUnit } from '../Engine/combat/units';
import * as arcadeRecord from '../Engine/host/arcadeRecord';
import { launch } from '../Engine/host/testHost';
import { ItemsData } from '../Engine/itemsdata';
import { AUTO_SAVED, block, detail } from '../Engine/lines';
import * as reputation from '../Engine/reputation';
import { TimeSystem } from '../Engine/services/clock';
import { DeathHandler } from '../Engine/services/death';
import { changeMember, HERO } from '../Engine/services/members';
import { partyXpShare } from '../Engine/services/rewards';
import { ShopSystem } from '../Engine/services/shop';
import { putMember, testSave } from '../Engine/services/testParty';
import { abilitiesFromSkills, isTrainedAlone, SKILL_DEFS, weaponSkillOfAbility } from '../Engine/skills';
import { Sockets } from '../Engine/sockets';
import type { Gear } from '../Engine/types';
import { isSoloLocked } from '../shell/frame/derived';
import { INITIAL_STATE } from '../shell/game/state';
import { headlinePlace } from '../ui/kit/log/useHeadline';
import { revivalPrice } from '../ui/kit/pieces/ReviveButton';
import * as screenSkills from '../ui/kit/skills';
import { TICKS_PER_DAY } from '../ui/kit/worldTime';
import { isHarmful } from '../ui/screens/character/effectText';
import * as combatMenu from '../ui/screens/combat/abilities';
import { MAX_SOCKETS, socketGear } from '../ui/screens/crafting/socketGear';
import { xpNote } from '../ui/screens/guildhall/GuildhallPanel';
import { standingEffects, standingProgress, TIERS } from '../ui/screens/reputation/standing';
import { discountOf } from '../ui/screens/vendors/trade';
import { MANUAL_CAP } from '../ui/screens/warMap/side/EnemyTile';

const abilities = Object.values(abilitiesTable.abilities).filter((entry) => typeof entry !== 'string');
const buffs = Object.values(abilitiesTable.buffs);
const items = Object.values(ItemsData.items);

test('the numbers are the same', () => {
  expect({
    ticksPerDay: TICKS_PER_DAY,
    mostSockets: MAX_SOCKETS,
    fightersByHand: MANUAL_CAP,
    deck: SHARKS_DECK_SIZE,
    copiesOfCard: SHARKS_MAX_COPIES,
    revival: [1, 40].map(revivalPrice),
  }).toEqual({
    ticksPerDay: TimeSystem.TICKS_PER_DAY,
    mostSockets: Sockets.MAX_SOCKETS,
    fightersByHand: MANUAL_SIDE_CAP,
    deck: arcadeRecord.SHARKS_DECK_SIZE,
    copiesOfCard: arcadeRecord.SHARKS_MAX_COPIES,
    revival: [1, 40].map(DeathHandler.rezCostForLevel),
  });
});

test('the guildhall shows the XP share of a large party', () => {
  const notes = [1, 5, 6, 8, 10, 12].map((size) => {
    const share = partyXpShare(size);
    return share < 1 ? ` — XP ×${Math.round(share * 100)}%` : '';
  });
  expect([1, 5, 6, 8, 10, 12].map(xpNote)).toEqual(notes);
});

test("a shop shows the trader's discount", () => {
  const party = [putMember('trader', { skills: { trading: 40 } })];
  const discount = 1 - ShopSystem.traderMult(testSave({ party }), 'trader');
  expect(discountOf(40)).toBe((discount * 100).toFixed(1));
});

test('the reputation tab has the tiers, their prices and the paragon steps', () => {
  const tiers = reputation.REP_TIERS.map(({ key, label, min }) => ({
    key,
    label,
    floor: min,
    buy: reputation.buyMultiplier(min),
    sell: reputation.sellMultiplier(min),
  }));
  expect(TIERS).toEqual(tiers);
  for (const standing of [420_000, 519_999, 520_000, 3_000_000]) {
    expect(standingProgress(standing)).toMatchObject({
      paragon: reputation.paragonLevel(standing),
      into: reputation.paragonProgress(standing),
      width: reputation.paragonCycleWidth(standing),
    });
  }
});

test('the reputation tab says what a standing closes and opens', () => {
  const edges = [-60_000, -30_000, 0, 30_000, 90_000].flatMap((edge) => [edge - 1, edge]);
  for (const standing of edges) {
    const told = standingEffects(standing, false)
      .map(({ text }) => text)
      .join();
    expect({
      standing,
      hunted: /on sight/.test(told),
      closed: /No trade|closed/.test(told),
      truce: /truce/.test(told),
    }).toEqual({
      standing,
      hunted: reputation.attacksOnSight(standing),
      closed: reputation.refusesTrade(standing),
      truce: reputation.inTruce(standing),
    });
  }
  const dearer = Math.round((reputation.buyMultiplier(-1) - 1) * 100);
  const less = Math.round((1 - reputation.sellMultiplier(-1)) * 100);
  expect(standingEffects(-1, false)[0]?.text).toBe(`+${dearer}% prices, −${less}% sell at their counters`);
});

test('the same items can have sockets', () => {
  const offered = items.filter(
    ({ id: itemId }) => socketGear([], [{ itemId, qty: 1 }], ItemsData.items).length > 0,
  );
  expect(offered).toEqual(items.filter(Sockets.isSocketableEquipment));
});

test('the same buffs are harmful', () => {
  const harming = buffs.filter(({ id }) => bearing(fighter('a'), id).debuffs.length > 0);
  expect(buffs.filter(isHarmful)).toEqual(harming);
});

test('a form allows the same abilities', () => {
  const forms = [null, ...buffs.flatMap(({ formId }) => formId ?? [])];
  for (const form of forms) {
    const allowed = abilities.filter((ability) => fitsForm(ability, { form }));
    expect(abilities.filter((ability) => combatMenu.fitsForm(ability, form))).toEqual(allowed);
  }
});

test('abilities come from the same skills and need the same weapons', () => {
  for (const { id } of abilities) {
    expect([id, screenSkills.weaponSkillOfAbility(id)]).toEqual([id, weaponSkillOfAbility(id)]);
  }
  for (const skillId of Object.keys(SKILL_DEFS)) {
    const skills = { [skillId]: 50 };
    const shown = screenSkills.unlockedAbilityEntries({ skills }).map(({ id }) => id);
    expect(shown).toEqual(abilitiesFromSkills({ skills }));
    for (const ironman of [false, true]) {
      const isAlike = screenSkills.isTrainedAlone(skillId, ironman) === isTrainedAlone(skillId, ironman);
      expect([skillId, isAlike]).toEqual([skillId, true]);
    }
  }
  const weapons = items.filter(({ slot }) => ['mainhand', 'offhand', 'ranged'].includes(slot));
  const outfits: Gear[] = [{}, ...weapons.map(({ id, slot }) => ({ [slot]: id }))];
  for (const gear of outfits) {
    const usable = screenSkills.usableWeaponSkillsOf({ gear }, ItemsData.items);
    expect([gear, usable]).toEqual([gear, wieldedSkills(buildUnit({ name: 'Ann', gear }))]);
  }
});

test.each([
  { skillId: 'running', isLocked: true },
  { skillId: 'gaming', isLocked: false },
])('a solo run whose hero has mastered all but $skillId: locked $isLocked', async ({ skillId, isLocked }) => {
  const { api } = await launch();
  await api.init({ solo: true });
  changeMember(HERO, (hero) => {
    const mastered = Object.keys(hero.skills).map((id) => [id, { level: id === skillId ? 98 : 99, xp: 0 }]);
    return { ...hero, skills: Object.fromEntries(mastered) };
  });
  const { messages } = await api.addToParty('nobody');
  expect(messages.join().includes('Solo run')).toBe(isLocked);
  const view = await api.getCurrentView();
  expect(isSoloLocked({ ...INITIAL_STATE, autoSpeed: 500, textScale: 'normal', ...view })).toBe(isLocked);
});

test('the log finds the losses among the news of a battlefield', () => {
  const def = putFieldDef();
  const save = fieldSave();
  const { instanceId } = putMember('ann', { permadead: true });
  const losses = [routExpedition(save, stateOf(save), def), withDeathNotice(save, def, [instanceId])];
  for (const { battlefieldNotices = [] } of losses) {
    const lines = [block('🏆 VICTORY'), ...battlefieldNotices.map(detail), detail(AUTO_SAVED)];
    expect(headlinePlace(lines, lines.length)).toBe(1);
  }
});
