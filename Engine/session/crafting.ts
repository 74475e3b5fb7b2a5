import { Loader, Modifiers } from '../datalayer';
import { ItemSuffixes } from '../itemsuffixes';
import { detail } from '../lines';
import { own } from '../own';
import { firstEntryQty, takeItems } from '../services/bag';
import { TimeSystem } from '../services/clock';
import { Currency } from '../services/money';
import type { Quantity } from '../services/shop';
import { grantPartySkillXp, workXp } from '../services/skillGains';
import { grantShip, SHIP_DEFS } from '../ships';
import { Sockets } from '../sockets';
import type { ItemQty, Recipe, Save } from '../types';
import type { Session } from './context';
import { type Crafter, chooseCrafter } from './crafters';
import { missingInputs, renderCrafting } from './recipeBook';
import { printRefusal, type Refusal } from './refusal';

/** Crafts recipes from the materials in the bag. */
export function craftingOperations(session: Session) {
  return {
    renderCrafting: (): void => renderCrafting(session),
    craftItem: (recipeId: string, crafterId?: string | null, qty: Quantity = 1): void =>
      printRefusal(session, craftItem(session, recipeId, crafterId, qty)),
  };
}

function craftItem(
  session: Session,
  recipeId: string,
  crafterId: string | null | undefined,
  qty: Quantity,
): Refusal {
  const { internals } = session;
  const recipe = Loader.load(`templates/recipes/${recipeId}`, 'recipe').data;
  if (!recipe) return `Unknown recipe: ${recipeId}`;
  const { requiredProfession, minSkillLevel = 0, producesShip } = recipe;
  const crafter = requiredProfession ? chooseCrafter(session.save, requiredProfession, crafterId) : null;
  if (requiredProfession && !crafter) {
    return crafterId
      ? "That crafter isn't on your roster, or is down."
      : "No one you've recruited can craft this.";
  }
  if (crafter && crafter.level < minSkillLevel) {
    const { member, level } = crafter;
    return `${member.name} needs ${requiredProfession} skill ${minSkillLevel} (has ${level}).`;
  }
  const missing = missingInputs(session.save, recipe);
  if (missing.length > 0)
    return `Missing: ${missing.map(({ itemId, qty: n }) => `${n}x ${itemId}`).join(', ')}`;
  if (producesShip && !own(SHIP_DEFS, producesShip)) {
    const grant = grantShip(session.save, producesShip);
    if (!grant.ok) return grant.error;
  }

  const count = unitsToCraft(session.save, recipe, qty);
  session.save = withoutInputs(session.save, recipe, count);
  const made = makeOutputs(session, recipe, count);
  internals.completeCollectQuests();
  const summary = [
    ...made.map(({ itemId, qty: n }) => `${n}x ${itemId}`),
    ...(producesShip ? [buildShip(session, producesShip)] : []),
    ...payRewards(session, recipe, count),
  ];

  const xp = requiredProfession ? workXp(recipe.xp, minSkillLevel) * count : 0;
  if (crafter && requiredProfession) {
    session.save = grantPartySkillXp(session.save, requiredProfession, xp, crafter.member.instanceId);
  }
  session.printLine(detail(`✓ ${successLine(recipe, crafter, summary, count, xp)}`));
  session.save = Modifiers.codexFire(session.save, 'first_craft');
  session.save = passDays(session.save, TimeSystem.COSTS.craft * count);
  internals.bumpStoryCounter('total_crafts', count);
  internals.recordCollections([], made);
  internals.unlockAchievements();
  internals.autoSave();
  return null;
}

/** The requested amount, limited by the scarcest input, and at least one. */
function unitsToCraft({ inventory }: Save, { inputs, producesShip }: Recipe, asked: Quantity): number {
  if (producesShip) return 1;
  const most = Math.min(
    ...inputs.map(({ itemId, qty }) => Math.floor(firstEntryQty(inventory, itemId) / qty)),
  );
  const count = asked === 'all' ? most : Math.min(most, Math.max(1, Math.floor(asked)));
  return Number.isFinite(count) ? count : 1;
}

function withoutInputs(save: Save, { inputs }: Recipe, count: number): Save {
  const inventory = inputs.reduce(
    (bag: Save['inventory'], { itemId, qty }) => takeItems(bag, itemId, qty * count),
    save.inventory,
  );
  return { ...save, inventory };
}

/** Each unit may roll a better variant; identical results are grouped. */
function makeOutputs(session: Session, { output }: Recipe, count: number): ItemQty[] {
  if (!output) return [];
  const made = new Map<string, number>();
  for (let unit = 0; unit < count; unit++) {
    const itemId = ItemSuffixes.maybeApplySuffix(output.itemId, ItemSuffixes.CRAFT_ROLL_CHANCE);
    session.save = Sockets.grantItem(session.save, itemId, output.qty);
    made.set(itemId, (made.get(itemId) ?? 0) + output.qty);
  }
  return [...made].map(([itemId, qty]) => ({ itemId, qty }));
}

/** Day by day: in one step, every wave that is due would meet the same unrested garrison. */
function passDays(save: Save, ticks: number): Save {
  let now = save;
  for (let left = ticks; left > 0; left -= TimeSystem.TICKS_PER_DAY) {
    now = TimeSystem.advanceTime(now, Math.min(left, TimeSystem.TICKS_PER_DAY), 'craft');
  }
  return now;
}

function buildShip(session: Session, shipId: string): string {
  session.save = Modifiers.codexFire(grantShip(session.save, shipId).save, 'first_ship');
  return `the ${own(SHIP_DEFS, shipId)?.name ?? shipId} (bare frame → fit it in the Fleet Manager)`;
}

function payRewards(session: Session, { rewards }: Recipe, count: number): string[] {
  const { currency = 0, reputation = [] } = rewards ?? {};
  const coin = currency * count;
  if (coin > 0) session.save = Currency.add(session.save, coin);
  const standings = reputation.flatMap(({ factionId, amount }) => {
    if (!factionId || !amount) return [];
    const total = amount * count;
    session.save = Modifiers.addReputation(session.save, factionId, total);
    return [`${total > 0 ? '+' : ''}${total} ${session.internals.factionName(factionId)} rep`];
  });
  return [...(coin > 0 ? [Currency.toString(coin)] : []), ...standings];
}

function successLine(
  { name, requiredProfession }: Recipe,
  crafter: Crafter | null,
  summary: readonly string[],
  count: number,
  xp: number,
): string {
  const who = crafter ? `${crafter.member.name} crafted` : 'Crafted';
  const crafts = count > 1 ? ` (${count} crafts)` : '';
  const learned = xp > 0 ? `  (+${xp} ${requiredProfession} xp)` : '';
  return `${who} ${summary.join(', ') || name}${crafts}.${learned}`;
}
