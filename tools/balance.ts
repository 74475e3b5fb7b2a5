/**
 * Auto-fights through every zone and prints the results: node tools/run.mjs tools/balance.ts [zone] [fights].
 * A zone suits its levels when about four fights in five are won and one enemy is a real threat.
 */
import { CombatBridge, flushCombatEvents } from '../Engine/combat';
import { buildCompanionInstance, COMPANIONS } from '../Engine/companions';
import { Loader } from '../Engine/datalayer';
import { EncounterGenerator } from '../Engine/encounters';
import { ClassDB } from '../Engine/equipment';
import { ItemsData } from '../Engine/itemsdata';
import { addXp, allocateStat, xpToNextLevel } from '../Engine/leveltables';
import { Rng } from '../Engine/rng';
import { rollCurrencyDrop } from '../Engine/services/loot';
import { SyntheticGameData } from '../Engine/services/newGame';
import { startingSkills } from '../Engine/skills';
import type { CombatUnit, CompanionInstance, EncounterTable, ItemTemplate, Save } from '../Engine/types';

/**
 * The first argument is matched against any part of a zone's id; the second is the number of
 * fights at each level.
 */
const [wanted = '', fights = '200'] = process.argv.slice(2);
const HERO = 'vuza_riruvi';
/** The companions that a player is likely to have, each from the level after joining. */
const FRIENDS = ['wedge', 'gralor', 'karg', 'ondura'];
/** No fight of the game should last this long. */
const TURN_LIMIT = 60;

/**
 * The hero always comes first. The comparison is strict, so a companion with joinLevel 5 first
 * fights at level 6; one without a joinLevel counts as joining at 1.
 */
const party = (level: number): CompanionInstance[] =>
  [HERO, ...FRIENDS.filter((id) => (COMPANIONS[id]?.joinLevel ?? 1) < level)].map((id) => grown(id, level));

/** A character who put two points in three into the main stat and went shopping now and then. */
function grown(id: string, level: number): CompanionInstance {
  const template = COMPANIONS[id];
  if (!template) throw new Error(`No companion ${id}`);
  let member = buildCompanionInstance(template, id);
  // Hands over just the xp that the current level asks for, again and again, so the loop relies on
  // addXp raising the level each time.
  while (member.level < level) member = addXp(member, xpToNextLevel(member.level));
  const [main = 'str'] = ClassDB.get(member.classId)?.coreStats ?? [];
  // Every third point goes to con: five points are spent as main, main, con, main, main. A class
  // without core stats uses str as its main stat.
  for (let point = 0; member.unspentStatPoints > 0; point++) {
    member = allocateStat(member, point % 3 === 2 ? 'con' : main);
  }
  // Only slots that hold an item id are upgraded; the others keep their value.
  const gear = Object.fromEntries(
    Object.entries(member.gear).map(([slot, worn]) => [
      slot,
      typeof worn === 'string' ? better(worn, member) : worn,
    ]),
  );
  // Read after levelling and spending points, so that the member starts with full pools for the
  // final level.
  const { maxHp, maxMp } = member;
  return {
    ...member,
    gear,
    skills: startingSkills(member.classId, level),
    currentHp: maxHp,
    currentMp: maxMp,
  };
}

/** The best crafted piece of the same kind that the member may use. */
function better(worn: string, { classId, level }: CompanionInstance): string {
  const old = ItemsData.items[worn];
  // Pieces without a weaponType match on slot alone. The armour type need not equal the old one's;
  // the class must only be able to wear it.
  const fits = (item: ItemTemplate) =>
    item.slot === old?.slot &&
    item.weaponType === old.weaponType &&
    item.tags?.includes('crafted') === true &&
    (item.reqLevel ?? 1) <= level &&
    (!item.armorType || ClassDB.canWearArmor(classId, item.armorType));
  // Item level decides, and armour or damage only breaks ties: level 12 with 80 damage is worth
  // 12.008 and beats level 11 with 900, worth 11.09. This holds while those values stay below
  // 10,000.
  const worth = (item: ItemTemplate) =>
    (item.itemLevel ?? 0) + (item.statBonuses?.armor ?? item.maxDamage ?? 0) / 1e4;
  // filter returns a new array, so sorting leaves the catalogue's own order alone.
  const [best] = Object.values(ItemsData.items)
    .filter(fits)
    .sort((a, b) => worth(b) - worth(a));
  // Keeps the worn piece when nothing fits.
  return best?.id ?? worn;
}

/**
 * The outcome of one fight, with both sides as they stood after its last step.
 */
interface Fight {
  readonly won: boolean;
  readonly turns: number;
  readonly party: readonly CombatUnit[];
  readonly enemies: readonly CombatUnit[];
}

/**
 * The enemies are rolled for the size of the party, so a level at which a companion joins can also
 * change the groups that are met.
 */
function fight(table: EncounterTable, members: readonly CompanionInstance[], save: Save): Fight {
  const group = EncounterGenerator.rollCombatGroup(table, members.length, save, Loader);
  if (!group.ok) throw new Error(group.errors.join(', '));
  let state = CombatBridge.startCombat({ zoneId: table.id, enemies: group.enemies }, members);
  for (;;) {
    const step = CombatBridge.stepTurn(state, [], { mode: 'auto' });
    flushCombatEvents();
    // A fight that reaches the limit without an outcome counts as not won.
    if (step.outcome || step.turn >= TURN_LIMIT) {
      return { won: step.outcome === 'victory', turns: step.turn, party: step.party, enemies: step.enemies };
    }
    // Each step's result is the next step's input. Emptying allLogs keeps the log from growing
    // over a long fight.
    state = { ...step, allLogs: [] };
  }
}

/**
 * An empty list gives 0 instead of NaN, because the divisor is at least 1.
 */
const mean = (values: readonly number[]) =>
  values.reduce((sum, n) => sum + n, 0) / Math.max(1, values.length);
const percent = (share: number) => `${Math.round(100 * share)}%`.padStart(4);

/** The enemy that the party loses to most often. */
function feared(fought: readonly Fight[]): string {
  // A set, because a group may hold several enemies of one name and many fights share them.
  const names = new Set(fought.flatMap(({ enemies }) => enemies.map(({ name }) => name)));
  // A fight counts once for each name in it, so a loss to a wolf and a bear weighs on both. The
  // index i still matches the names because sorting comes last. Ties go to the name met first.
  const [worst] = [...names]
    .map((name) => fought.filter(({ enemies }) => enemies.some((enemy) => enemy.name === name)))
    .map((against, i) => ({ name: [...names][i], wins: mean(against.map(({ won }) => Number(won))) }))
    .sort((a, b) => a.wins - b.wins);
  // The figure in brackets is the share of fights won against that enemy: three wins in four print
  // as 75%.
  return worst && worst.wins < 1 ? `${worst.name} (${percent(worst.wins).trim()})` : 'nobody';
}

SyntheticGameData.seed();
const save = Loader.load('saves/save_slot_start', 'save').data;
if (!save) throw new Error('No new game to play');

for (const zone of Loader.loadAll('templates/zones/', 'zone').items) {
  const table = Loader.load(`templates/encounter_tables/${zone.encounterTableId}`, 'encounterTable').data;
  // Zones that are not for combat, or whose encounter table does not load, are passed over
  // silently.
  if (zone.zoneType !== 'combat' || !table || !zone.id.includes(wanted)) continue;
  console.log(`\n${zone.name}`);
  for (let level = zone.minPartyLevel ?? 1; level <= (zone.maxPartyLevel ?? 1); level++) {
    // Reseeding for each zone and level keeps its draws from Rng independent of what was played
    // before, so one zone run alone starts from the same seed as in a full run.
    Rng.setSeed(`${zone.id} ${level}`);
    const members = party(level);
    const fought = Array.from({ length: Number(fights) }, () => fight(table, members, save));
    const won = fought.filter((one) => one.won);
    // Only won fights earn xp and coin, but both are spread over all fights below, so losses make
    // levelling slower.
    const xp = won.reduce(
      (sum, { enemies }) => sum + enemies.reduce((all, { xpValue }) => all + xpValue, 0),
      0,
    );
    const coin = won.reduce((sum, { enemies }) => sum + rollCurrencyDrop(enemies), 0);
    // Health left is averaged over every party member of every fight, lost ones included. Fights
    // to next level is the xp needed divided by the mean xp of a fight: 1000 needed and 40,000
    // earned in 200 fights gives 5.
    console.log(
      `  level ${String(level).padStart(2)}, party of ${members.length}: won ${percent(won.length / fought.length)}`,
      `health left ${percent(mean(fought.flatMap((one) => one.party.map(({ hp, maxHp }) => hp / maxHp))))}`,
      `turns ${mean(fought.map(({ turns }) => turns))
        .toFixed(1)
        .padStart(4)}`,
      `fights to next level ${Math.round((xpToNextLevel(level) * fought.length) / xp)
        .toString()
        .padStart(3)}`,
      `copper ${Math.round(coin / fought.length)
        .toString()
        .padStart(4)}`,
      ` feared: ${feared(fought)}`,
    );
  }
}
