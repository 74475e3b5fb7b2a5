import { fieldSave, putFieldDef } from '../../../Engine/battlefields/testField';
import { getBattlefieldView } from '../../../Engine/battlefields/views';
import type { ActiveFieldView } from '../../../Engine/host/api';
import type { BattlefieldDef } from '../../../Engine/types';

/** The engine's view of a 3 x 3 field whose command post is at "0,0". */
export function fieldView(
  tiles: Parameters<typeof fieldSave>[0] = {},
  standing: Parameters<typeof fieldSave>[1] = {},
  def: Partial<BattlefieldDef> = {},
): ActiveFieldView {
  const { id } = putFieldDef(def);
  const view = getBattlefieldView(fieldSave(tiles, standing), id);
  if (!view?.initialized) throw new Error('The field was not set up.');
  return view;
}

export const gnawers = (count: number) => ({ control: 'enemy', enemyPop: { sprawl_gnawer: count } }) as const;
export const HELD = { control: 'player' } as const;
