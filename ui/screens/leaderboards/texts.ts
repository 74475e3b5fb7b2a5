/*
 * Turns ids and figures from the server into the words shown on the boards. The label functions
 * fall back to the id itself, so a value not listed here still shows as something. `receiptNote`
 * joins separately built sentences with spaces, so each must end in its own full stop.
 */
import type { ProgressReceipt } from '../../../Engine/host/api';
import { counted, localeNumber, MISSING } from '../../kit/locale';
import { own } from '../../kit/own';
import { ACHIEVEMENT_CATEGORIES } from '../achievements/categories';

export const LADDER_MODES = [
  { id: 'normal', label: 'Standard' },
  { id: 'hardcore', label: 'Hardcore' },
] as const;

export const RUN_MODIFIER_OPTIONS = [
  { id: 'solo', label: 'Solo' },
  { id: 'chosenOne', label: 'Chosen One' },
  { id: 'ironman', label: 'Ironman' },
  { id: 'turtle', label: 'Turtle' },
] as const;

/** The empty category is the overall board. */
const ACH_BOARD_LABELS = { '': 'Overall', ...ACHIEVEMENT_CATEGORIES };

/**
 * The empty string finds "Overall" in the table and is not a fallback case; only a category absent
 * from it is shown as it stands.
 */
export const achBoardLabel = (category: string): string => own(ACH_BOARD_LABELS, category) ?? category;

export const ladderLabel = (mode: string): string =>
  LADDER_MODES.find(({ id }) => id === mode)?.label ?? mode;

export const modifierLabel = (modifier: string): string =>
  RUN_MODIFIER_OPTIONS.find(({ id }) => id === modifier)?.label ?? modifier;

export const COUNT_VERBS = { kill: 'killed', item: 'collected' } as const;

/**
 * Level 99 with paragon 3 gives "99 ✦3", and paragon 0 adds nothing. Only an absent level becomes
 * `MISSING`; level 0 is printed.
 */
export function levelWithParagon(level: number | undefined, paragon = 0): string {
  return `${level ?? MISSING}${paragon > 0 ? ` ✦${paragon}` : ''}`;
}

/** What the server made of a submitted save. */
export function receiptNote(receipt: ProgressReceipt): string {
  const { otherFindings = 0 } = receipt;
  const warnings = otherFindings > 0 ? [`${counted(otherFindings, 'unrelated save warning')} ignored.`] : [];
  return [submitted(receipt), improvements(receipt), ...warnings].join(' ');
}

function submitted(receipt: ProgressReceipt): string {
  // An absent mode or an empty list of modifiers drops its phrase altogether, while absent figures
  // are printed as 0.
  const { mode, skillsFound = 0, countsFound = 0, achievementPoints = 0, modifiers = [] } = receipt;
  const ladder = mode ? ` to ${ladderLabel(mode)}` : '';
  const found = [
    `${localeNumber(skillsFound)} skills`,
    `${localeNumber(countsFound)} collection entries`,
    `${localeNumber(achievementPoints)} achievement points`,
  ];
  return `Submitted${ladder}: ${found.join(', ')}${modifiers.length > 0 ? ` (${modifiers.join(', ')})` : ''}.`;
}

function improvements({
  improved = [],
  countsImproved = 0,
  achievementsImproved = 0,
}: ProgressReceipt): string {
  // `improved` is a list, the other two are counts. One skill and two records sum to 3, so all
  // three figures are then named, even the 0 achievement boards.
  if (improved.length + countsImproved + achievementsImproved === 0)
    return 'Nothing beat your existing bests.';
  const skills = counted(improved.length, 'skill');
  const records = counted(countsImproved, 'collection record');
  return `${skills}, ${records} and ${counted(achievementsImproved, 'achievement board')} improved.`;
}
