import type { BattlefieldDefView } from '../../../Engine/host/api';
import { own } from '../../kit/own';

/** The colour of a figure or a report. */
export type Tone = 'good' | 'warn' | 'bad' | 'neutral';

const FIELD_TYPES = {
  warfront: {
    label: 'Warfront',
    blurb: 'Prebuilt enemy stronghold. Clear every enemy tile and the field is permanently won.',
  },
  frontier: {
    label: 'Frontier',
    blurb: 'Unclaimed wilds under fog. Build from your first hex — the waves off the edges never stop.',
  },
  charnelhoard: {
    label: 'Charnelhoard',
    blurb: 'A fortified, endless mass. Battles here are resolved by total power — never fought by hand.',
  },
};

type FieldKind = Pick<BattlefieldDefView, 'battlefieldType' | 'domain'>;

/** "Warfront" or "Space Frontier"; `unknown` replaces the label of a type without one. */
export function typeTag({ battlefieldType, domain }: FieldKind, unknown = ''): string {
  const label = own(FIELD_TYPES, battlefieldType)?.label ?? unknown;
  return domain === 'space' ? `Space ${label}` : label;
}

export function typeBlurb({ battlefieldType }: FieldKind): string | undefined {
  return own(FIELD_TYPES, battlefieldType)?.blurb;
}

export const capitalize = (text = ''): string => text.charAt(0).toUpperCase() + text.slice(1);

export const percent = (fraction: number): number => Math.round(fraction * 100);

/** The rounded share of a whole, or `otherwise` when the whole is 0. */
export function percentOf(part: number, whole: number, otherwise: number): number {
  return whole > 0 ? Math.round((100 * part) / whole) : otherwise;
}
