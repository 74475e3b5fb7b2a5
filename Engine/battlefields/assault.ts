/*
 * Carries out attacks on enemy tiles, either settled at once by comparing power or fought by hand
 * and then applied here. planAssault checks an attack and gathers its figures for both the preview
 * and the power assault, which goes on to winTile or loseForce; a manual result enters through
 * onTileBattleResolved. Battlefield state is handed on as new values, but wounds, deaths and XP
 * are written to the unit records by id as the code runs, so the order of steps matters.
 */
import { addXpToInst } from '../leveltables';
import { Currency } from '../services/money';
import type {
  BattlefieldDef,
  BattlefieldState,
  CombatResult,
  CombatUnit,
  EnemyPop,
  EnemyRecord,
  Save,
} from '../types';
import {
  enemyPower,
  garrisonCasualties,
  killUnits,
  popTotal,
  resolvePowerBattle,
  spoilsOf,
  survivingPop,
  withoutKilled,
} from './battle';
import {
  checkCleared,
  enemyHold,
  type Field,
  type FieldCommandResult,
  logField,
  lookupField,
  moveUnits,
  NO_FIELD,
  onField,
  type Refused,
  refusal,
  revealField,
  tileAt,
  unitCountOnTile,
  unitsOnTile,
  withField,
  withTile,
} from './field';
import { neighborsOf } from './grid';
import { freshSuffix } from './recruits';
import { mobById, tilePopMax } from './tables';
import { changeUnit, garrisonPower, isAble, withDeathNotice } from './units';

/** The most fighters on either side of a manual fight. */
export const MANUAL_SIDE_CAP = 40;

/** The share of a normal fight's XP that survivors of an assault by power earn. */
const POWER_XP_SHARE = 0.25;

/**
 * The figures before any luck. Walls are kept apart in fortBonus, because resolvePowerBattle
 * applies them together with its random draws.
 */
export interface AssaultPlan {
  readonly def: BattlefieldDef;
  /** The able units on the attacking tile. */
  readonly garrison: readonly string[];
  readonly popCount: number;
  readonly manualAllowed: boolean;
  readonly attackPower: number;
  /** Enemies only, without fortifications. */
  readonly defendPower: number;
  readonly fortBonus: number;
}

/**
 * An empty garrison still gives a plan with ok: true; attackTilePower refuses it by itself.
 */
export type TileAttackPlan =
  ({ readonly ok: true } & AssaultPlan) | { readonly ok: false; readonly error: string };

export interface AssaultResult {
  readonly attackerWins: boolean;
  /**
   * Rounded for display: 100.4 against 100.3 shows as 100 each, yet the attacker has won.
   */
  readonly attEff: number;
  readonly defEff: number;
  readonly lost: number;
  /** XP earned by each surviving attacker. */
  readonly xp: number;
  readonly currency: number;
}

export function prepareTileAttack(
  save: Save,
  bfId: string,
  fromKey: string,
  targetKey: string,
): TileAttackPlan {
  const field = lookupField(save, bfId);
  if (!field) return { ok: false, error: NO_FIELD };
  const plan = planAssault(field, fromKey, targetKey);
  // A refusal is recognised by its error field, so AssaultPlan must not gain a field of that name.
  return 'error' in plan ? { ok: false, error: plan.error } : { ok: true, ...plan };
}

function planAssault({ def, state }: Field, fromKey: string, targetKey: string): AssaultPlan | Refused {
  if (tileAt(state, fromKey)?.control !== 'player') return refusal('Attacks launch from ground you control.');
  const target = tileAt(state, targetKey);
  if (target?.control !== 'enemy') return refusal('There is no enemy on that tile.');
  if (!neighborsOf(fromKey, def).includes(targetKey)) {
    return refusal('That tile is out of reach — attack from an adjacent tile.');
  }
  const popCount = popTotal(target.enemyPop);
  return {
    def,
    garrison: unitsOnTile(state, fromKey).filter(isAble),
    popCount,
    manualAllowed: def.manualCombat !== false && popCount <= MANUAL_SIDE_CAP,
    attackPower: garrisonPower(state, fromKey),
    defendPower: enemyPower(target.enemyPop, def),
    fortBonus: target.fortBonus ?? 0,
  };
}

/** Resolves the assault at once: the target is taken, or the strike force falls. */
export function attackTilePower(
  save: Save,
  bfId: string,
  fromKey: string,
  targetKey: string,
): FieldCommandResult<{ readonly result: AssaultResult }> {
  return onField(save, bfId, (field) => {
    const plan = planAssault(field, fromKey, targetKey);
    if ('error' in plan) return plan;
    // resolvePowerBattle counts a power of 0 as 1, so an empty garrison would otherwise get a
    // battle of its own.
    if (plan.garrison.length === 0) return refusal('No able garrison on the attacking tile.');
    // Example with both luck factors at 1: 300 against 100 with a bonus of 0.5 becomes 300 against
    // 150, and the winner's fraction is 0.4 x 0.5 x 0.5 = 0.1.
    const battle = resolvePowerBattle(plan.attackPower, plan.defendPower, plan.fortBonus);
    const { attackerWins, winnerCasualtyFrac } = battle;
    // The fraction belongs to the winner: it sets the attackers' casualties in winTile and the
    // defenders' in loseForce.
    const { state, gains } = attackerWins
      ? winTile(save, field, plan, targetKey, winnerCasualtyFrac)
      : loseForce(save, field, plan, targetKey, winnerCasualtyFrac);
    const result = {
      attackerWins,
      attEff: Math.round(battle.attEff),
      defEff: Math.round(battle.defEff),
      ...gains,
    };
    // The coin goes into the save first and the new field state on top of it; building on the old
    // save here would lose the coin.
    const after = withField(Currency.add(save, gains.currency), bfId, state);
    return { save: withDeathNotice(after, plan.def, plan.garrison), result };
  });
}

interface Settled {
  readonly state: BattlefieldState;
  readonly gains: Pick<AssaultResult, 'lost' | 'xp' | 'currency'>;
}

function winTile(
  save: Save,
  { def, state }: Field,
  { garrison }: AssaultPlan,
  targetKey: string,
  losses: number,
): Settled {
  // Read before occupy empties the tile, or there would be nothing to pay for.
  const spoils = spoilsOf(tileAt(state, targetKey)?.enemyPop ?? null);
  const fought = garrisonCasualties(save, state, garrison, losses);
  // The same filter as in the plan, but after the casualties, so it now leaves out the fallen.
  const survivors = garrison.filter(isAble);
  // 100 XP among three survivors is 100 x 0.25 / 3 = 8.33, so 8 each. All attackers can die in a
  // won assault; the test avoids a division by 0, and the tile is then taken with nobody moving
  // in.
  const xp = survivors.length > 0 ? Math.floor((spoils.xp * POWER_XP_SHARE) / survivors.length) : 0;
  if (xp > 0) for (const id of survivors) changeUnit(id, (unit) => addXpToInst(unit, xp).inst);

  const lost = fought.lost > 0 ? ` (${fought.lost} lost)` : '';
  const seized = spoils.copper > 0 ? `, ${spoils.copper}c seized` : '';
  const news = `⚔ Assault on ${targetKey} in ${def.name}: VICTORY${lost}${seized}.`;
  const taken = logField(occupy(fought.state, def, targetKey, survivors), save, news);
  // checkCleared comes last because it has to judge the field with this tile already taken.
  return {
    state: checkCleared(save, revealField(taken, def), def),
    gains: { lost: fought.lost, xp, currency: spoils.copper },
  };
}

function loseForce(
  save: Save,
  { def, state }: Field,
  { garrison }: AssaultPlan,
  targetKey: string,
  losses: number,
): Settled {
  // Null once no defender is left, which enemyHold turns into neutral ground.
  const enemyPop = survivingPop(tileAt(state, targetKey)?.enemyPop ?? null, losses);
  const beaten = withTile(killUnits(save, state, garrison), targetKey, enemyHold(def, enemyPop));
  const news = `☠ Assault on ${targetKey} in ${def.name}: the attack broke. The strike force has fallen.`;
  return { state: logField(beaten, save, news), gains: { lost: 0, xp: 0, currency: 0 } };
}

/** The tile changes hands with its building, and units move in up to its capacity. */
function occupy(
  state: BattlefieldState,
  def: BattlefieldDef,
  key: string,
  force: readonly string[],
): BattlefieldState {
  // Without the floor of 0 an overfull tile would give a negative count, and slice(0, -1) would
  // let in all but the last unit.
  const room = Math.max(0, tilePopMax(def) - unitCountOnTile(state, key));
  return moveUnits(withTile(state, key, { control: 'player', enemyPop: null }), force.slice(0, room), key);
}

/** A tile's enemies as fighters: bosses first, then the strongest, up to the cap of a fight. */
export function expandPopForEncounter(pop: EnemyPop | null, cap = MANUAL_SIDE_CAP): EnemyRecord[] {
  // Kinds are sorted before they are spread into single fighters and cut, so the cut removes the
  // weakest. Ids missing from the tables are dropped on the way.
  return Object.entries(pop ?? {})
    .flatMap(([mobId, count]) => {
      const mob = mobById(mobId);
      return mob ? [{ mob, count }] : [];
    })
    .sort(
      (a, b) =>
        Number(b.mob.isBoss === true) - Number(a.mob.isBoss === true) ||
        (b.mob.level ?? 0) - (a.mob.level ?? 0),
    )
    .flatMap(({ mob, count }) => Array.from({ length: count }, (_, index) => ({ mob, index })))
    .slice(0, cap)
    .map(({ mob, index }) => ({ ...mob, instanceId: `${mob.id}_${index}_${freshSuffix()}` }));
}

/** Applies the outcome of a manual fight to its tile. */
export function onTileBattleResolved(
  save: Save,
  bfId: string,
  fromKey: string,
  targetKey: string,
  outcome: CombatResult['outcome'],
  { kills }: { readonly kills: readonly Pick<CombatUnit, 'id' | 'templateId'>[] },
): Save {
  // Nothing changes unless the tile is still in enemy hands, so a victory applied twice counts
  // once. No XP, coin or casualties among the units are settled here.
  const field = lookupField(save, bfId);
  const target = field && tileAt(field.state, targetKey);
  if (!field || target?.control !== 'enemy') return save;
  const { def, state } = field;
  if (outcome === 'victory') {
    const taken = occupy(state, def, targetKey, unitsOnTile(state, fromKey).filter(isAble));
    const told = logField(taken, save, `⚔ ${def.name}: ${targetKey} taken by force of arms.`);
    return withField(save, bfId, checkCleared(save, revealField(told, def), def));
  }
  const killed = new Map<string, number>();
  for (const { templateId, id } of kills) {
    const mobId = templateId ?? id;
    killed.set(mobId, (killed.get(mobId) ?? 0) + 1);
  }
  // With 3 enemies and 2 kills, 1 remains; kills of a kind that is not on the tile have no effect.
  const enemyPop = withoutKilled(target.enemyPop, killed);
  const held = withTile(state, targetKey, enemyHold(def, enemyPop));
  return withField(
    save,
    bfId,
    logField(held, save, `${def.name}: the assault on ${targetKey} was thrown back.`),
  );
}
