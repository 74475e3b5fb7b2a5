import { use, useState } from 'react';
import type { PartyMemberView } from '../../../Engine/host/api';
import type { Buff } from '../../../Engine/types';
import { CharacterScreen } from '../../screens/character';
import { type GalleryGame, useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

const buffs = globalThis.gameOfGallery?.then(() => globalThis.gameAPI?.getBuffCatalog());

/** One who has something of everything, one who fell, one who was hired, and one whose record is lost. */
function company({ now }: GalleryGame['longGame']): readonly PartyMemberView[] {
  const known = now.partyInstances.flatMap((member) => (member.classId === undefined ? [] : [member]));
  const [hero, ...others] = known;
  if (!hero) return [];
  const pieces = (now.save?.inventory ?? []).flatMap((row) => (row.uid === undefined ? [] : [row]));
  const gear = Object.fromEntries(pieces.map(({ slot = 'none', ...piece }) => [slot, piece]));
  const [first, second, ...skills] = Object.entries(hero.sheet.skills);
  const cap = { level: 99, atMax: true, xpToNext: null };
  return [
    {
      ...hero,
      unspentStatPoints: 2,
      gear: { ...hero.gear, ...gear },
      enchants: { chest: 'constructor' },
      activeBuffs: [
        { id: 'furnace_scorch_dot', remainingDuration: 3 },
        { id: 'campfire_warmth_3', remainingDuration: 500 },
        { id: 'inspired_performance_1', remainingDuration: 99 },
        'unheard_of',
      ],
      skills: { ...hero.skills, zoology: 12 },
      sheet: {
        ...hero.sheet,
        paragon: 3,
        paragonInto: 250_000,
        skills: Object.fromEntries([
          ...(first ? [[first[0], { ...first[1], ...cap, paragon: 2, paragonInto: 250_000 }]] : []),
          ...(second ? [[second[0], { ...second[1], ...cap }]] : []),
          ...skills,
        ]),
      },
    },
    ...others.map((member, place) => ({
      ...member,
      ...(place === 0 && { deathState: 'downed' as const, rezCost: 2_500 }),
      ...(place === 1 && { generic: true }),
    })),
    { instanceId: 'lost', name: 'lost', sheet: hero.sheet },
  ];
}

function Character() {
  const { itemCatalog, longGame } = useGalleryGame();
  const buffCatalog: Readonly<Record<string, Buff>> = (buffs && use(buffs)) ?? {};
  const [told, setTold] = useState('');
  const tell =
    (what: string) =>
    (...about: unknown[]) =>
      setTold([what, ...about.map((one) => JSON.stringify(one))].join(' '));
  const screen = (title: string, partyInstances: readonly PartyMemberView[], currency: number) => (
    <Pane title={title}>
      <CharacterScreen
        partyInstances={partyInstances}
        itemCatalog={itemCatalog}
        buffCatalog={buffCatalog}
        inventory={longGame.now.save?.inventory ?? []}
        currency={currency}
        onEquip={tell('equip')}
        onUnequip={tell('unequip')}
        onRez={tell('revive')}
        onAllocate={tell('allocate')}
        onOpenSockets={tell('sockets')}
        onOpenEnchant={tell('enchant')}
        onSetAiProfile={tell('profile')}
        onRename={tell('rename')}
      />
    </Pane>
  );
  return (
    <div className="gallery-panes">
      {screen(`A company ${told}`, company(longGame), 1_204_711)}
      {screen('As it was left, without coin', longGame.now.partyInstances, 46)}
      {screen('Nobody', [], 0)}
    </div>
  );
}

export const section: GallerySection = { title: 'Character', View: Character };
