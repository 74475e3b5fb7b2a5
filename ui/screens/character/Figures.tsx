import type { CSSProperties } from 'react';
import type { CharacterSheet, PartyMemberView } from '../../../Engine/host/api';
import type { Element } from '../../../Engine/types';
import { own } from '../../kit/own';
import { gearItemId } from '../../kit/skills';
import type { ItemCatalog } from '../../kit/tips';

interface Figure {
  readonly label: string;
  readonly value: string | number;
  /** High enough to be highlighted. */
  readonly high?: boolean;
}

function FigureSection({ title, figures }: { readonly title: string; readonly figures: readonly Figure[] }) {
  return (
    <section className="section">
      <h3 className="section-head">{title}</h3>
      <ul className="pairs">
        {figures.map(({ label, value, high }) => (
          <li key={label}>
            {label}
            <b data-high={high || undefined}>{value}</b>
          </li>
        ))}
      </ul>
    </section>
  );
}

export function formatPercent(value: number, decimals: number): string {
  return `${value.toFixed(decimals)}%`;
}

export interface CombatFiguresProps {
  readonly member: PartyMemberView;
  readonly itemCatalog: ItemCatalog;
}

/** The member's combat stats, as the sheet computes them. */
export function CombatFigures({ member, itemCatalog }: CombatFiguresProps) {
  const { derived, resources } = member.sheet;
  const usesMana = resources.includes('mana');
  return (
    <>
      <FigureSection title="Resources" figures={pools(member)} />
      <FigureSection
        title="Offense"
        figures={[
          ...weaponDamage(member, itemCatalog),
          { label: 'Attack Power', value: derived.attackPower },
          { label: 'Melee Crit', value: formatPercent(derived.meleeCrit, 2), high: derived.meleeCrit >= 10 },
          ...(derived.penetration > 0
            ? [{ label: 'Penetration', value: formatPercent(derived.penetration, 2) }]
            : []),
          ...(usesMana || derived.spellPower > 0
            ? [
                { label: 'Spell Power', value: derived.spellPower },
                {
                  label: 'Spell Crit',
                  value: formatPercent(derived.spellCrit, 2),
                  high: derived.spellCrit >= 10,
                },
              ]
            : []),
        ]}
      />
      <FigureSection
        title="Defense"
        figures={[
          { label: 'Armor', value: derived.armor },
          { label: 'Mitigation', value: formatPercent(derived.mitPct, 1), high: derived.mitPct >= 30 },
          { label: 'Dodge', value: formatPercent(derived.dodge, 2) },
        ]}
      />
      {usesMana && (
        <FigureSection
          title="Regeneration"
          figures={[{ label: 'Mana Regen', value: `${derived.manaRegen} / turn` }]}
        />
      )}
    </>
  );
}

/**
 * Only health and mana last between fights; the other pools begin each one as they do here. What gear adds to a
 * maximum exists in fights alone, so that a rested member is full.
 */
export function pools({ sheet: { derived, resources }, ...member }: PartyMemberView): Figure[] {
  const { maxHp = derived.maxHp, maxMp = derived.maxMp, currentHp = maxHp, currentMp = maxMp } = member;
  const starts: Readonly<Record<string, Figure>> = {
    mana: { label: 'Mana', value: `${currentMp} / ${maxMp}` },
    rage: { label: 'Rage', value: '0 / 100' },
    stamina: { label: 'Stamina', value: '100 / 100' },
    combo_points: { label: 'Combo Points', value: '0 / 5' },
  };
  return [
    { label: 'Health', value: `${currentHp} / ${maxHp}` },
    ...resources.map((kind) => own(starts, kind) ?? { label: kind, value: '' }),
  ];
}

function weaponDamage({ gear }: PartyMemberView, itemCatalog: ItemCatalog): Figure[] {
  const { minDamage, maxDamage, weaponSpeed } = own(itemCatalog, gearItemId(gear?.mainhand)) ?? {};
  if (minDamage === undefined || maxDamage === undefined) return [];
  const speed = weaponSpeed ? `  (${weaponSpeed.toFixed(1)} spd)` : '';
  return [{ label: 'Weapon Dmg', value: `${minDamage}–${maxDamage}${speed}` }];
}

const ELEMENTS: readonly (readonly [Element, string])[] = [
  ['pyro', 'Pyro'],
  ['cryo', 'Cryo'],
  ['hydro', 'Hydro'],
  ['chaos', 'Chaos'],
  ['order', 'Order'],
  ['bio', 'Bio'],
  ['energy', 'Energy'],
  ['psychic', 'Psychic'],
];

export type ResistancesProps = Pick<CharacterSheet['derived'], 'resistances' | 'resistPct'>;

export function Resistances({ resistances, resistPct }: ResistancesProps) {
  return (
    <section className="section">
      <h3 className="section-head">Resistances</h3>
      <ul className="resists">
        {ELEMENTS.map(([element, label]) => {
          const rating = Math.round(resistances[element]);
          const share = formatPercent(resistPct[element], 1);
          const light: CSSProperties & Record<'--c', string> = { '--c': `var(--${element})` };
          return (
            <li
              key={element}
              style={light}
              data-some={rating > 0 || undefined}
              title={`${rating} ${label} resistance — reduces incoming ${label} damage by ${share}`}
            >
              {label}
              <span>
                <b>{rating}</b> {share}
              </span>
            </li>
          );
        })}
      </ul>
    </section>
  );
}
