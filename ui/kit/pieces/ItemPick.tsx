import type { InventoryRowView } from '../../../Engine/host/api';
import type { ItemTemplate } from '../../../Engine/types';
import { GameIcon } from '../icons';
import { bagIconFor } from '../itemIcons';
import { statBonusText } from '../tips/labels';
import { PickRow } from './PickRow';

export interface ItemPickProps {
  readonly row: InventoryRowView;
  readonly template: ItemTemplate;
  /** Shown before the name. */
  readonly sign?: string;
  readonly onPick: (itemId: string) => void;
}

/** A stack of the bag that can be chosen for what it adds: "Flawed Topaz ×2 — +2 Speed". */
export function ItemPick({ row: { itemId, qty }, template, sign = '', onPick }: ItemPickProps) {
  const { name, quality = 'common', statBonuses } = template;
  return (
    <PickRow
      icon={<GameIcon name={bagIconFor({}, template)} quality={quality} />}
      name={`${sign}${name || itemId} ×${qty}`}
      quality={quality}
      note={statBonusText(statBonuses)}
      onClick={() => onPick(itemId)}
    />
  );
}
