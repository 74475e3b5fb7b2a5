import { DataStore } from '../../Engine/datalayer';
import type { GameAPI, Snapshot } from '../../Engine/host/api';
import { ItemsData } from '../../Engine/itemsdata';
import { Rng } from '../../Engine/rng';
import { grantSkill, PROFESSION_SKILLS, SKILL_MAX_LEVEL } from '../../Engine/skills';
import { Sockets } from '../../Engine/sockets';
import type { CompanionInstance, InventoryEntry, Save } from '../../Engine/types';
import type { LongGame } from '../../ui/gallery/game';
import { grown } from './company';
import { longRecords } from './records';

const BENCH = ['pozzo', 'ondura', 'hargan', 'milla', 'vess', 'dolm', 'snik', 'karg', 'veya', 'sorren'];
const SHOPS = ['durms_forge', 'vellets_apothecary', 'obbos_sundry'];
const BAG_SIZE = 300;
const UNIQUE = 12;

/** Ends with the party at home, so later API calls see this state. */
export async function playLongGame(
  api: GameAPI,
  arrive: (change: Partial<Save>) => Promise<Snapshot>,
): Promise<LongGame> {
  BENCH.forEach((id, place) => {
    const fallen = id === 'snik' && { deathState: 'downed' as const, currentHp: 0, rezCost: 2_500 };
    const member = { ...grown(id, id), ...fallen };
    // Everybody has picked up a few crafts on the way.
    const crafts = PROFESSION_SKILLS.filter((_, craft) => craft % BENCH.length === place);
    DataStore.write(
      `instances/companions/${id}`,
      crafts.reduce((one, craft) => learned(one, craft), member),
    );
  });
  const belongings = {
    currency: 1_204_711,
    inventory: fullBag(),
    roster: BENCH.map((id) => ({ instanceId: id, templateId: id })),
  };
  const shops = [];
  for (const currentZone of SHOPS) {
    await arrive({ ...belongings, currentZone });
    shops.push(await api.getShopData('gralor'));
  }
  return {
    now: await arrive({ ...belongings, ...longRecords() }),
    shops,
    crafting: await api.getCraftingData(),
    getAddSocketInfo: api.getAddSocketInfo,
  };
}

function learned(member: CompanionInstance, craft: string): CompanionInstance {
  const able = grantSkill(member, craft);
  const level = 1 + Math.floor(Rng.random() * SKILL_MAX_LEVEL);
  return { ...able, skills: { ...able.skills, [craft]: { level, xp: 20 * level } } };
}

/** A few of nearly everything, and some gear with gems in it. */
export function fullBag(): InventoryEntry[] {
  const items = Object.values(ItemsData.items);
  const gems = items.filter(({ type }) => type === 'socketable').map(({ id }) => id);
  const gear = items.filter(Sockets.isSocketableEquipment);
  const some = (count: number) => Math.floor(Rng.random() * count);
  const step = items.length / (BAG_SIZE - UNIQUE);
  const stacks = Array.from({ length: BAG_SIZE - UNIQUE }, (_, place) => items[Math.floor(place * step)]);
  return [
    ...stacks.flatMap((item) => (item ? [{ itemId: item.id, qty: 1 + some(40) }] : [])),
    ...Array.from({ length: UNIQUE }, (_, place) => {
      const sockets = 1 + (place % Sockets.MAX_SOCKETS);
      return {
        itemId: gear[some(gear.length)]?.id ?? '',
        qty: 1 as const,
        uid: `unique_${place}`,
        sockets,
        gems: Array.from({ length: sockets }, (_, socket) =>
          socket % 2 ? null : (gems[place % gems.length] ?? null),
        ),
      };
    }),
  ];
}
