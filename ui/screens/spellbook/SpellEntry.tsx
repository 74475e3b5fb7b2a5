/*
 * Renders one ability as a list item with its name, badges, costs, cooldown and the scaling of its
 * effects. The texts for costs and scaling come from spellText, and Tag draws the badges. A
 * passive ability shows neither costs, cooldown, scaling nor its own tags.
 */
import type { CSSProperties, ReactNode } from 'react';
import type { Ability } from '../../../Engine/types';
import { Glyph } from '../../kit/icons';
import { own } from '../../kit/own';
import { resourceCostsOf, scalingText } from './spellText';

/**
 * Melee shares the colour of physical, so the two look like one family.
 */
const TAG_COLOURS: Readonly<Record<string, string>> = {
  physical: 'var(--tag-physical)',
  melee: 'var(--tag-physical)',
  magic: 'var(--tag-magic)',
  ranged: 'var(--tag-ranged)',
  shout: 'var(--tag-shout)',
  holy: 'var(--tag-holy)',
  shadow: 'var(--tag-shadow)',
  fire: 'var(--tag-fire)',
  frost: 'var(--tag-frost)',
  nature: 'var(--tag-nature)',
};

/**
 * Whoever sets locked should also pass needs, since the tooltip and the badge print it as it is.
 */
export interface SpellEntryProps {
  readonly ability: Ability;
  /** The skill level that unlocked it. */
  readonly learnedAt: number;
  /** The weapon for it is not in hand. */
  readonly locked: boolean;
  /** The weapon skill it belongs to. */
  readonly needs?: string | undefined;
}

/** One ability of the spellbook. */
export function SpellEntry({ ability, learnedAt, locked, needs }: SpellEntryProps) {
  // The defaults let the markup treat a missing list as empty and a missing cooldown as none.
  const { name, passive, tags = [], cooldown = 0, effects } = ability;
  const costs = resourceCostsOf(ability);
  // Only damage and healing can have a scaling text. An effect without one becomes an empty list,
  // which flatMap drops, so no blank line appears.
  const scalings = effects.flatMap((effect) =>
    effect.type === 'damage' || effect.type === 'heal' ? (scalingText(effect) ?? []) : [],
  );
  // The data attributes fall back to undefined because React would write false out as text, and a
  // selector for the bare attribute would still match. At most two tags are shown. A dot goes
  // before each cost but the first, and before the cooldown only if there are costs.
  return (
    <li
      className="card spell"
      data-locked={locked || undefined}
      data-passive={passive || undefined}
      title={locked ? `Requires ${needs} equipped` : undefined}
    >
      <h4 className="row-name">
        <Glyph>{locked ? '🔒' : passive ? '◈' : '✦'}</Glyph> {name}
      </h4>
      <div className="chips">
        {locked && <Tag colour="var(--tag-needs)">needs {needs}</Tag>}
        {passive && <Tag>Passive</Tag>}
        {!passive &&
          tags.slice(0, 2).map((tag) => (
            <Tag key={tag} colour={own(TAG_COLOURS, tag)}>
              {tag}
            </Tag>
          ))}
        <Tag>Lv {learnedAt}</Tag>
      </div>
      {!passive && (costs.length > 0 || cooldown > 0) && (
        <p className="spell-cost">
          {costs.map(({ key, amount, label, color }, place) => (
            <span key={key}>
              {place > 0 && ' · '}
              <span style={{ color }}>
                {amount} {label ?? key}
              </span>
            </span>
          ))}
          {costs.length > 0 && cooldown > 0 && ' · '}
          {cooldown > 0 && `${cooldown}t cd`}
        </p>
      )}
      {!passive &&
        scalings.map(({ icon, text }, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two effects of one ability may scale alike
          <p key={place} className="row-note">
            {icon} {text}
          </p>
        ))}
    </li>
  );
}

function Tag({ colour, children }: { readonly colour?: string | undefined; readonly children: ReactNode }) {
  // The colour is handed to the stylesheet as a custom property, which CSSProperties does not
  // know, hence the wider type. Without a colour no style is set at all.
  const light: (CSSProperties & Record<'--badge', string>) | undefined = colour
    ? { '--badge': colour }
    : undefined;
  return (
    <span className="badge" style={light}>
      {children}
    </span>
  );
}
