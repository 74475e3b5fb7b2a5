import { useEffect, useState } from 'react';
import items from '../../../Data/items/materials.json';
import type { EntityCatalog } from '../../../Engine/host/catalogViews';
import { CombatLog } from '../../kit/log';
import type { GallerySection } from '../section';

const CATALOG: EntityCatalog = {
  abilities: {
    taunt: {
      name: 'Taunt',
      resourceCost: { rage: 15 },
      cooldown: 3,
      tags: ['shout'],
      description: 'The target forgets everybody else.',
      passive: false,
    },
    phantasmal_force: {
      name: 'Phantasmal Force',
      resourceCost: { mana: 25 },
      cooldown: 3,
      tags: ['magic'],
      description: 'A blow that never happened hurts all the same.',
      passive: false,
    },
  },
  zones: {},
  regions: {},
  mobs: {},
};

/** A fight with everything that lines can hold. */
const FIGHT = [
  '\n⚡ Encounter: Sable, the Route-Captain, Scrawny False Dragon',
  '   Flee chance: 62%  |  Running (party avg): 4.5',
  '⚔️ Combat started — Sable, the Route-Captain, Scrawny False Dragon',
  '\n── T1',
  '  Viza Dedade → phantasmal force',
  '    ↳ Sable, the Route-Captain: 41 [CRIT] psychic damage',
  '  Gralor → taunt',
  '  Scrawny False Dragon → raking dive',
  '    ↳ Wedge: 12 physical damage',
  '\n── Encounter Results ──',
  '   Outcome:   VICTORY',
  '   XP gained: +86 (each member)',
  "    ✧ Viza Dedade's manipulation skill reached 21",
  '   Currency:  +1s 14c',
  '   Loot:      2x \u27E6item:light_hide\u27E7, 1x \u27E6item:small_bone\u27E7, 1x \u27E6item:no_such_thing\u27E7',
  '   🐾 Butchered 1 beast corpse: 1x \u27E6item:raw_reptile_meat\u27E7',
  '   ✓ Auto-saved.',
  '   ✗ Save failed: the disk is full.',
  '',
  '📜 Quest offered: Karg’s Rite <b>is no markup</b>',
];

const fights = (lines: number) =>
  Array.from({ length: lines }, (_, line) => FIGHT[line % FIGHT.length] ?? '');

function Log() {
  const [buffer, setBuffer] = useState({ lines: fights(20), dropped: 0 });
  const [running, setRunning] = useState(false);
  const append = (count: number) =>
    setBuffer(({ lines, dropped }) => {
      const next = Array.from(
        { length: count },
        (_, line) => FIGHT[(dropped + lines.length + line) % FIGHT.length] ?? '',
      );
      const all = [...lines, ...next];
      const cut = Math.max(0, all.length - 10_000);
      return { lines: all.slice(cut), dropped: dropped + cut };
    });
  useEffect(() => {
    if (!running) return;
    const timer = setInterval(() => append(1), 50);
    return () => clearInterval(timer);
  });
  const show = (lines: number, dropped: number) => setBuffer({ lines: fights(lines), dropped });
  return (
    <>
      <div className="buttons">
        <button type="button" className="btn btn--sm" onClick={() => append(1)}>
          One line
        </button>
        <button
          type="button"
          className="btn btn--sm"
          aria-pressed={running}
          onClick={() => setRunning(!running)}
        >
          20 a second
        </button>
        <button type="button" className="btn btn--sm" onClick={() => show(10_000, 300)}>
          10,000 lines
        </button>
        <button type="button" className="btn btn--sm" onClick={() => show(0, 0)}>
          None
        </button>
      </div>
      <div className="frame-log gallery-log">
        <CombatLog
          messages={buffer.lines}
          firstLineNo={buffer.dropped}
          itemCatalog={items.items}
          entityCatalog={CATALOG}
        />
      </div>
    </>
  );
}

export const section: GallerySection = { title: 'Log', View: Log };
