import type { EquipCheck, PartyMemberView } from '../../../Engine/host/api';
import type { ItemTemplate } from '../../../Engine/types';
import { levelWanting } from '../../kit/itemLevel';

export interface Wearer extends Pick<EquipCheck, 'instanceId' | 'name' | 'ok'> {
  readonly reason?: string | undefined;
}

/** Who can wear the item now: whoever could by class and skill may still have to grow into it. */
export function wearers(
  checks: readonly EquipCheck[],
  item: Pick<ItemTemplate, 'reqLevel'> | undefined,
  party: readonly Pick<PartyMemberView, 'instanceId' | 'level'>[] = [],
): readonly Wearer[] {
  return checks.map((check) => {
    const member = party.find(({ instanceId }) => instanceId === check.instanceId);
    const wanting = check.ok && member ? levelWanting(item, member.level) : null;
    return wanting === null ? check : { ...check, ok: false, reason: `needs level ${wanting}` };
  });
}
