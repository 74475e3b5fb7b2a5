import { type CSSProperties, useState } from 'react';
import { createPortal } from 'react-dom';
import { EntityTooltip, longPressTip, type PointerPoint, tooltipAnchor } from '../../../../ui/kit/tips';
import type { EffectiveStats } from '../rules/battle';
import { POSITION_SIGNS, type Position } from '../rules/state';
import { SHARK_ATTRIBUTES, type SharkCardRecord, sharkBodyOf } from '../tables';
import { SharkPicture } from './SharkPicture';
import './card.css';

export interface SharkCardFaceProps {
  readonly card?: SharkCardRecord | undefined;
  readonly small?: boolean;
  readonly faceDown?: boolean;
  /** The numbers of a shark on the field. */
  readonly eff?: EffectiveStats | undefined;
}

/** A card for a screen reader, which cannot see its colour and signs. */
export function describeCard({ name, attribute, attack, defense }: SharkCardRecord | EffectiveStats): string {
  return `${name}, ${SHARK_ATTRIBUTES[attribute].label}, attack ${attack}, defense ${defense}`;
}

export function SharkCardFace({ card, small = false, faceDown = false, eff }: SharkCardFaceProps) {
  const [pressedAt, setPressedAt] = useState<PointerPoint>();
  const className = small ? 'shark-card shark-card--small' : 'shark-card';
  if (!card || faceDown) {
    return (
      <span className={`${className} shark-card--back`}>
        <SharkPicture attribute="order" />
      </span>
    );
  }

  const { name, attribute, evoCost, description } = card;
  const { main, dark, label } = SHARK_ATTRIBUTES[attribute];
  const style: CSSProperties & Record<`--${string}`, string | number> = {
    '--main': main,
    '--dark': dark,
    '--evo': evoCost,
  };
  const heading = evoCost > 0 ? `${name} — Evo ×${evoCost}` : name;
  const abilities = [...new Set(card.abilities.map(({ text }) => text))].join(' ');
  const tip = { name: heading, kindLabel: label, lines: abilities ? [abilities] : [], desc: description };
  return (
    <span
      className={className}
      style={style}
      data-evo={evoCost || undefined}
      title={`${heading}\n${description}${abilities && `\n\n${abilities}`}`}
      {...longPressTip(setPressedAt, () => setPressedAt(undefined))}
    >
      <span className="shark-face">
        <span className="shark-name">{name}</span>
        <span className="shark-art">
          <SharkPicture attribute={attribute} body={sharkBodyOf(card)} />
        </span>
        <span className="shark-attribute">{label}</span>
        <span className="shark-stats">
          <Stat stat="attack" card={card} eff={eff} />
          <Stat stat="defense" card={card} eff={eff} />
        </span>
        {abilities && <span className="shark-abilities">{abilities}</span>}
      </span>
      {evoCost > 0 && (
        <span className="shark-stars" title={`Tribute ${evoCost} of your sharks to play`}>
          {'★'.repeat(evoCost)}
        </span>
      )}
      {/* Inside the card the tooltip would turn and move with it. */}
      {pressedAt && createPortal(<EntityTooltip entry={tip} {...tooltipAnchor(pressedAt)} />, document.body)}
    </span>
  );
}

interface StatProps {
  readonly stat: Position;
  readonly card: SharkCardRecord;
  readonly eff: EffectiveStats | undefined;
}

function Stat({ stat, card, eff }: StatProps) {
  const value = (eff ?? card)[stat];
  return (
    <span data-change={Math.sign(value - card[stat])}>
      {POSITION_SIGNS[stat]} {value}
    </span>
  );
}
