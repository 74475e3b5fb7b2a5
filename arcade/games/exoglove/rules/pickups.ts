import { retain } from '../../../frame/lists';
import type { Point } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { EXO_COLORS } from '../tables/colors';
import { GLOVE_MOD_BY_ID, GLOVE_MODS, gloveStats, pickMod } from '../tables/mods';
import type { ShopEffects } from '../tables/shop';
import { EXO_TUNING as T } from '../tables/tuning';
import type { ExoPickup } from './bodies';
import { heal } from './crawler';
import { cue, msg, pitchedCue, poof, pop } from './feedback';
import { cellCenter, distanceToCell } from './floors/grid';
import { crawlerPoint, hasLineOfSight } from './geometry';
import type { ExoRun } from './state';

/** What the crawler picks up or buys. */

const PICKUP_REACH = 0.6;
const TREASURE_RUN_SECONDS = 1.1;
const SALVAGE_POINTS = 300;
const PEDESTAL_REACH = 0.55;
const PEDESTAL_LOCK = { refused: 1.2, bought: 0.6 } as const;

/** What the hull cannot take becomes shield. */
function eatFood(run: ExoRun, at: Point): void {
  const healed = heal(run, T.foodHeal);
  const shieldGain = (T.foodHeal - healed) * T.shieldFromFood;
  if (shieldGain > 0) {
    if (run.shield <= 0.01) cue(run, 'shieldUp');
    run.shield = Math.min(T.shieldMax, run.shield + shieldGain);
    pop(run, at, `+${Math.round(shieldGain)} SHIELD`, EXO_COLORS.shield);
  } else {
    pop(run, at, `+${Math.round(healed)}`, EXO_COLORS.heal);
  }
  cue(run, 'chomp');
}

function takeTreasure(run: ExoRun, at: Point): void {
  run.score += T.treasurePts;
  pop(run, at, `+${T.treasurePts}`, EXO_COLORS.treasure);
  poof(run, at, EXO_COLORS.treasure);
  if (run.treasureStepT <= 0) run.treasureStep = 0;
  pitchedCue(run, 'treasure', run.treasureStep++);
  run.treasureStepT = TREASURE_RUN_SECONDS;
}

export function takeMod(run: ExoRun, id: string | undefined, at: Point): void {
  const mod = GLOVE_MOD_BY_ID.get(id ?? '') ?? GLOVE_MODS[0];
  const stacks = run.mods.get(mod.id) ?? 0;
  if (stacks >= mod.max) {
    run.score += SALVAGE_POINTS;
    pop(run, at, `SALVAGED +${SALVAGE_POINTS}`, ARCADE_PALETTE.gold);
    msg(run, `${mod.label} AT CAPACITY — SALVAGED`);
    cue(run, 'buy');
    return;
  }
  run.mods.set(mod.id, stacks + 1);
  run.glove = gloveStats(run.cls, run.mods);
  cue(run, 'modUp');
  poof(run, at, mod.color, 16, 3);
  pop(run, at, mod.label, mod.color);
  msg(run, `${mod.label} — ${mod.blurb}`);
}

function take(run: ExoRun, pickup: ExoPickup): void {
  const at = cellCenter(pickup.cx, pickup.cy);
  switch (pickup.kind) {
    case 'food':
      eatFood(run, at);
      break;
    case 'treasure':
      takeTreasure(run, at);
      break;
    case 'key':
      run.keysHeld++;
      cue(run, 'key');
      pop(run, at, 'KEYCARD', EXO_COLORS.keycard);
      break;
    case 'cell':
      run.cellsHeld++;
      cue(run, 'cellUp');
      msg(run, 'OVERCHARGE CELL — E BLAST · Q PLACE');
      break;
    case 'mod':
      takeMod(run, pickup.modId, at);
  }
}

/** The magnet does not pull through walls. */
function inReach(run: ExoRun, pickup: ExoPickup): boolean {
  const away = distanceToCell(run.px, run.py, pickup);
  if (away >= PICKUP_REACH + run.glove.magnet) return false;
  return away < PICKUP_REACH || hasLineOfSight(run, run.px, run.py, pickup.cx + 0.5, pickup.cy + 0.5);
}

export function handlePickups(run: ExoRun): void {
  retain(run.pickups, (pickup) => {
    if (!inReach(run, pickup)) return true;
    take(run, pickup);
    return false;
  });
}

export function shopEffects(run: ExoRun): ShopEffects {
  return {
    heal: (amount) => heal(run, amount),
    addKey: () => run.keysHeld++,
    addCell: () => run.cellsHeld++,
    addMaxHull(amount) {
      run.maxHull += amount;
      run.hull += amount;
    },
    addMod: () => takeMod(run, pickMod(run.mods, run.random).id, crawlerPoint(run)),
  };
}

export function handlePedestals(run: ExoRun): void {
  if (run.purchLockT > 0) return;
  const pedestal = run.pedestals.find(
    (one) => !one.bought && distanceToCell(run.px, run.py, one) < PEDESTAL_REACH,
  );
  if (!pedestal) return;
  const { item, price } = pedestal;
  if (run.score < price) {
    run.purchLockT = PEDESTAL_LOCK.refused;
    cue(run, 'denied');
    msg(run, `NEED ${price} PTS`);
    return;
  }
  run.score -= price;
  pedestal.bought = true;
  run.purchLockT = PEDESTAL_LOCK.bought;
  cue(run, 'buy');
  pop(run, { x: pedestal.cx + 0.5, y: pedestal.cy - 0.4 }, `-${price}`, ARCADE_PALETTE.red);
  item.apply(shopEffects(run));
  msg(run, `BOUGHT: ${item.label}`);
}
