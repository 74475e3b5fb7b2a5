import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import type { InventoryRowView } from '../../../Engine/host/api';
import type { ItemTemplate } from '../../../Engine/types';
import { EnchantOverlay } from './EnchantOverlay';

const item = (name: string, tags: readonly string[]): ItemTemplate => ({
  id: name,
  name,
  type: 'consumable',
  slot: 'none',
  tags,
  statBonuses: { str: 2 },
});
const CATALOG = {
  edge: item('Keen Edge', ['enchant']),
  both: item('Humming Rib', ['enchant', 'cybernetic']),
  ore: item('Ore', ['material']),
};
const BAG: readonly InventoryRowView[] = [
  { itemId: 'ore', qty: 9 },
  { itemId: 'both', qty: 1 },
  { itemId: 'edge', qty: 3 },
];

test.each([
  {
    when: 'nothing',
    worn: undefined,
    bag: [],
    words:
      'Enchant — Main Hand ✕ ✦ No enchant or implant on this slot Choose an enchant or implant ' +
      'No enchants or implants in your bag. Craft them with Enchanting or Cybernetics.',
  },
  {
    when: 'an implant',
    worn: 'both',
    bag: BAG,
    words:
      'Enchant — Main Hand ✕ ✦ Humming Rib +2 Strength ⚙ implant ' +
      'Replace (the old one is destroyed — no refund) ⚙ Humming Rib ×1 +2 Strength ✦ Keen Edge ×3 +2 Strength',
  },
])('a slot with $when on it', ({ worn, bag, words }) => {
  const markup = renderToStaticMarkup(
    <EnchantOverlay
      target={{ instanceId: 'viza', slot: 'mainhand' }}
      inventory={bag}
      partyInstances={[{ instanceId: 'viza', enchants: { mainhand: worn } }]}
      itemCatalog={CATALOG}
      onApply={() => {}}
      onClose={() => {}}
    />,
  );
  const shown = markup.replace(/<svg.*?<\/svg>/gs, '').replace(/<[^>]+>/g, ' ');
  expect(shown.replace(/\s+/g, ' ').trim()).toBe(words);
});
