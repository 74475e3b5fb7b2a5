/*
 * Builds views by running the engine itself: a definition is registered, a save is made with the
 * given tiles and standing units, and the engine's own view of it is returned.
 */
import { withField } from '../../../Engine/battlefields/field';
import { fieldSave, putFieldDef, stateOf } from '../../../Engine/battlefields/testField';
import { getBattlefieldView } from '../../../Engine/battlefields/views';
import type { ActiveFieldView } from '../../../Engine/host/api';
import { putMember } from '../../../Engine/services/testParty';
import type { BattlefieldDef, BattlefieldState, CompanionInstance } from '../../../Engine/types';

/** The engine's view of a 3 x 3 field whose command post is at "0,0". All units are alike. */
export function fieldView(
  tiles: Parameters<typeof fieldSave>[0] = {},
  standing: Parameters<typeof fieldSave>[1] = {},
  def: Partial<BattlefieldDef> = {},
  { stockpile = {}, ...unit }: Partial<CompanionInstance & Pick<BattlefieldState, 'stockpile'>> = {},
): ActiveFieldView {
  const { id } = putFieldDef(def);
  const save = fieldSave(tiles, standing);
  for (const unitId of Object.keys(standing)) putMember(unitId, unit);
  // The stockpile belongs to the field and not to a unit, so it is laid over the field's state
  // here; when left out it is empty.
  const view = getBattlefieldView(withField(save, id, { ...stateOf(save), stockpile }), id);
  if (!view?.initialized) throw new Error('The field was not set up.');
  return view;
}

/**
 * `as const` keeps 'enemy' a literal type instead of a plain string.
 */
export const gnawers = (count: number) => ({ control: 'enemy', enemyPop: { sprawl_gnawer: count } }) as const;
export const HELD = { control: 'player' } as const;
