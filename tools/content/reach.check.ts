import { type ContentCheck, eachRecord } from './check';
import { CONTENT, reachOf } from './reach';

/** What no game can bring yet, by the reason. */
const REST: Readonly<Record<string, readonly string[]>> = {
  'its class is taught on another world': [
    'q_butcher_1',
    'q_pilot_2',
    ...['butcher_plains_cut', 'honest_cleaver', 'butchers_leathers', 'nothing_suffers_charm'],
    ...['pilot_drive_regulator', 'scramjet_pistol', 'ace_vest', 'redline_token'],
    ...['fisher_firstshoal_catch', 'zoo_mountain_specimen', 'trap_prime_pelt'],
    ...['farm_rath_grain', 'herb_bittergreen', 'miner_voidmetal'],
  ],
  'no skill teaches the spell that makes it': ['healthstone'],
  'no work needs it': ['philology', 'visual_arts'],
  'it lives on another world': ['rot_anomaly'],
  'it is fought by ships, not by the party': ['the_assembler'],
  'no party can pay for the ore': [
    ...['titanium_ore', 'electrum_ore'],
    ...['electro_titanium_ingot', 'electro_titanium_hand_axe'],
  ],
};
const EXCUSED = new Map(Object.entries(REST).flatMap(([reason, ids]) => ids.map((id) => [id, reason])));

const KINDS = ['skills', 'items', 'recipes', 'buildings', 'quests', 'creatures'] as const;

export const checks: readonly ContentCheck[] = [
  {
    name: 'everything can be had in an ordinary game, save what waits for a reason',
    faults: () => {
      const reach = reachOf();
      return KINDS.flatMap((kind) =>
        eachRecord<unknown>(CONTENT[kind], (_, id) => {
          const reason = EXCUSED.get(id);
          if (reach[kind].has(id)) return reason && `can be had now, though ${reason}`;
          return !reason && `is out of reach (${kind})`;
        }),
      );
    },
  },
];
