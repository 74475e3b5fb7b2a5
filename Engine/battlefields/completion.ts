import { own } from '../own';
import { trainMember } from '../services/skillGains';
import type { Save, ScheduledEvent } from '../types';
import { runBuildQueue } from './buildQueue';
import { logField, revealField, tileAt, withField, withTile } from './field';
import { BATTLEFIELD_DEFS, buildingById } from './tables';
import { buildingHpAtTier, fortBonusAtTier } from './tiers';

/**
 * Completes the construction that is due. A job lost with its tile may leave a stale event behind, so the
 * event must match the current job.
 */
export function onBuildDone(save: Save, event: ScheduledEvent): Save {
  const { bfId, tileKey, buildingId, toTier } = event.payload;
  if (typeof bfId !== 'string' || typeof tileKey !== 'string' || typeof buildingId !== 'string') return save;
  const def = own(BATTLEFIELD_DEFS, bfId);
  const state = own(save.battlefields ?? {}, bfId);
  const building = buildingById(buildingId);
  const tile = state && tileAt(state, tileKey);
  const job = tile?.underConstruction;
  if (!def || !state || !building || tile?.control !== 'player' || !job) return save;
  const { dueTick = job.completesAtTick } = event;
  if (job.buildingId !== buildingId || job.toTier !== toTier || job.completesAtTick !== dueTick) return save;

  const tier = job.toTier ?? 1;
  const built = withTile(state, tileKey, {
    buildingId,
    buildingTier: tier,
    buildingHp: buildingHpAtTier(building, tier),
    fortBonus: fortBonusAtTier(building, tier),
    underConstruction: null,
  });
  for (const [skillId, xp] of Object.entries(building.grantsXp ?? {})) {
    trainMember(job.builderInstanceId, skillId, job.toTier ? Math.round(xp / 2) : xp);
  }
  const news = job.toTier
    ? `${building.name} at ${tileKey} upgraded to tier ${tier}.`
    : `${building.name} completed at ${tileKey} in ${def.name}.`;
  return runBuildQueue(withField(save, bfId, logField(revealField(built, def), save, news)), bfId);
}
