/*
 * Holds a battlefield's building orders and starts them as soon as they can go ahead. enqueue
 * checks and appends an order, then calls runBuildQueue at once, so a new order may start within
 * the same call. The runner hands an order whose tile is free to buildStructure or
 * upgradeBuilding, and their answer decides: success starts it, a refusal with a code keeps it
 * waiting, and a refusal without one drops it.
 */
import type { BuildingDef, BuildOrder, Save } from '../types';
import {
  builderOn,
  buildStructure,
  missingSkill,
  NOT_BUILDABLE,
  NOT_YOUR_GROUND,
  siteRefusal,
  upgradeBuilding,
} from './construction';
import {
  type Field,
  type FieldCommandResult,
  logField,
  lookupField,
  onField,
  type Refused,
  refusal,
  tileAt,
  withField,
  withNotices,
} from './field';
import { buildingById } from './tables';

/**
 * An order joins the queue before it can start, so a full queue refuses even one that could start
 * at once.
 */
const BUILD_QUEUE_MAX = 24;

/**
 * Queued orders wait for their tile and their materials; they reserve nothing. Only one can wait for a tile, although
 * older saves hold more.
 */
export function queueBuild(
  save: Save,
  bfId: string,
  tileKey: string,
  buildingId: string,
  builderInstanceId: string,
): FieldCommandResult {
  return enqueue(
    save,
    bfId,
    { kind: 'build', tileKey, buildingId, builderInstanceId },
    buildingById(buildingId),
  );
}

export function queueUpgrade(
  save: Save,
  bfId: string,
  tileKey: string,
  builderInstanceId: string,
): FieldCommandResult {
  // No building is passed, so queueRefusal makes no skill check for an upgrade.
  return enqueue(save, bfId, { kind: 'upgrade', tileKey, builderInstanceId });
}

/**
 * Omit is applied to each kind by itself: on the union it would keep only the shared fields and
 * lose buildingId.
 */
type NewOrder =
  Omit<Extract<BuildOrder, { kind: 'build' }>, 'id'> | Omit<Extract<BuildOrder, { kind: 'upgrade' }>, 'id'>;

function enqueue(save: Save, bfId: string, order: NewOrder, building?: BuildingDef): FieldCommandResult {
  return onField(save, bfId, (field) => {
    const refused = queueRefusal(save, field, order, building);
    if (refused) return refused;
    const { buildQueue, queueSeq } = field.state;
    // queueSeq is not lowered when orders leave, so ids are not reused: at 7 the order becomes q7
    // and the next one q8.
    const state = {
      ...field.state,
      buildQueue: [...buildQueue, { ...order, id: `q${queueSeq}` }],
      queueSeq: queueSeq + 1,
    };
    return { save: runBuildQueue(withField(save, bfId, state), bfId) };
  });
}

/** Only the basic checks: the rest run when the order starts. */
function queueRefusal(save: Save, { state }: Field, order: NewOrder, building?: BuildingDef): Refused | null {
  if (state.buildQueue.length >= BUILD_QUEUE_MAX) return refusal('The construction queue is full.');
  if (order.kind === 'build' && (!building || building.buildable === false)) return refusal(NOT_BUILDABLE);
  const tile = tileAt(state, order.tileKey);
  if (tile?.control !== 'player') return refusal(NOT_YOUR_GROUND);
  if (state.buildQueue.some(({ tileKey }) => tileKey === order.tileKey)) {
    return refusal('That tile already has an order in the queue.');
  }
  const taken = order.kind === 'build' ? siteRefusal(tile) : null;
  if (taken) return taken;
  const builder = builderOn(save, state, order.builderInstanceId);
  if (builder?.deathState !== 'alive') return refusal('That builder cannot work here.');
  const lacking = building && missingSkill(builder, building);
  return lacking ? refusal(`${builder.name} needs ${lacking.skillId} ${lacking.level}.`) : null;
}

export function cancelQueuedBuild(save: Save, bfId: string, orderId: string): FieldCommandResult {
  return onField(save, bfId, ({ state }) => {
    const buildQueue = state.buildQueue.filter(({ id }) => id !== orderId);
    // An unchanged length means that no order had this id.
    if (buildQueue.length === state.buildQueue.length) return refusal('That order is no longer queued.');
    return { save: withField(save, bfId, { ...state, buildQueue }) };
  });
}

/** Starts every order whose tile is free and whose materials are there, and drops those that cannot succeed. */
export function runBuildQueue(save: Save, bfId: string): Save {
  const state = lookupField(save, bfId)?.state;
  if (!state || state.buildQueue.length === 0) return save;
  const busy = new Set(Object.keys(state.tiles).filter((key) => state.tiles[key]?.underConstruction));
  const waiting: BuildOrder[] = [];
  const dropped: string[] = [];
  let now = save;
  // Materials are spent in queue order, through the save in now: with 10 planks and two orders for
  // 6, the first leaves 4 and the second waits. A later order for 4 can still start.
  for (const order of state.buildQueue) {
    const { kind, tileKey, builderInstanceId } = order;
    if (busy.has(tileKey)) {
      waiting.push(order);
      continue;
    }
    const result =
      order.kind === 'build'
        ? buildStructure(now, bfId, tileKey, order.buildingId, builderInstanceId)
        : upgradeBuilding(now, bfId, tileKey, builderInstanceId);
    if (result.ok) {
      now = result.save;
      // In a queue with two orders for this tile, the second now has to wait for the work just
      // started.
      busy.add(tileKey);
    } else if (result.code) {
      waiting.push(order);
    } else {
      dropped.push(`A queued ${kind} at ${tileKey} was dropped — ${result.error}`);
    }
  }
  const after = lookupField(now, bfId);
  // Equal lengths mean that nothing was started or dropped, so there is nothing to record.
  if (!after || waiting.length === state.buildQueue.length) return now;
  // Built on after.state, which holds the work just started; the state read at the top would undo
  // it.
  const left = withField(now, bfId, logField({ ...after.state, buildQueue: waiting }, now, ...dropped));
  return withNotices(left, ...dropped.map((line) => `⚠ ${after.def.name}: ${line}`));
}
