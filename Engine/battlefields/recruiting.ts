/*
 * Turns a recruiting order into a paid, stationed unit, or into a refusal with its reason. The
 * checks run from the tile to the building, tier, race, free room and money, and change nothing.
 * Only then does recruitGeneric make the unit; it also stores the companion record, so a check
 * placed after it could leave a record that belongs to no battlefield.
 */
import { own } from '../own';
import { Currency } from '../services/money';
import type { Save } from '../types';
import {
  type FieldCommandResult,
  logField,
  onField,
  refusal,
  tileAt,
  unitCountOnTile,
  withField,
} from './field';
import { recruitGeneric } from './recruits';
import { buildingById, tilePopMax } from './tables';
import { recruitLevelAtTier } from './tiers';

/** Recruits a soldier or worker for a signing bonus. Higher building tiers give higher levels. */
export function recruitUnit(
  save: Save,
  bfId: string,
  tileKey: string,
  classId: string,
  raceId: string,
): FieldCommandResult<{ readonly instanceId: string }> {
  return onField(save, bfId, ({ def, state }) => {
    const tile = tileAt(state, tileKey);
    if (tile?.control !== 'player' || !tile.buildingId) return refusal('No recruiting building there.');
    const building = buildingById(tile.buildingId);
    const option = building?.recruits?.find((recruit) => recruit.classId === classId);
    if (!building || !option) {
      return refusal(`The ${building?.name ?? 'building'} does not recruit that class.`);
    }
    const { minTier = 1, cost } = option;
    // A missing tier counts as 1 on both sides, so an option without minTier is open at an
    // unupgraded building.
    const tier = tile.buildingTier ?? 1;
    if (tier < minTier) {
      return refusal(
        `${building.name} must be upgraded to tier ${minTier} to recruit that class (currently tier ${tier}).`,
      );
    }
    // A class with its own race table ignores the default one; with neither table, no race is
    // accepted.
    const races = def.recruitRaceTables ?? {};
    if (!(own(races, classId) ?? races.default ?? []).includes(raceId)) {
      return refusal('That race does not sign on here.');
    }
    if (unitCountOnTile(state, tileKey) >= tilePopMax(def)) {
      return refusal(`Tile is at its population limit (${tilePopMax(def)}).`);
    }
    const bonus = cost?.currency ?? 0;
    if (!Currency.canAfford(save, bonus)) return refusal('Not enough coin to pay the signing bonus.');
    const recruit = recruitGeneric(classId, raceId, recruitLevelAtTier(def, tier));
    if (!recruit) return refusal('Recruitment failed.');

    const { instanceId, templateId, name } = recruit;
    // The battlefield keeps just the template id and tile; the full record stays in the data
    // store.
    const units = { ...state.units, [instanceId]: { templateId, tileKey } };
    const news = `${name} signed on at the ${building.name} (${tileKey}).`;
    const signed = logField({ ...state, units }, save, news);
    return { save: withField(Currency.deduct(save, bonus), bfId, signed), instanceId };
  });
}
