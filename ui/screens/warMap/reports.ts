import type { IconName } from '../../kit/icons';
import type { Tone } from './words';

export type ReportKind = 'victory' | 'defend' | 'loss' | 'enemy' | 'build' | 'recruit' | 'resource' | 'info';

interface ReportLook {
  readonly kind: ReportKind;
  readonly icon: IconName;
  readonly tone: Tone;
}

export interface Report extends ReportLook {
  readonly text: string;
}

/** The first match wins. A phrase also matches inside a longer word. */
export const REPORT_PATTERNS: readonly (ReportLook & { readonly phrases: RegExp })[] = [
  {
    kind: 'victory',
    icon: 'banner',
    tone: 'good',
    phrases: /victory|seized|captured|claimed|has been taken|has been won|cleared|driven off the field/i,
  },
  { kind: 'defend', icon: 'shield', tone: 'good', phrases: /repelled|held|repulsed|drove back|stood firm/i },
  {
    kind: 'loss',
    icon: 'skull',
    tone: 'bad',
    phrases: /overran|has fallen|routed|the attack broke|is lost|wiped/i,
  },
  {
    kind: 'enemy',
    icon: 'swords',
    tone: 'warn',
    phrases: /made camp|infested|amassing|reinforced|surged|swarm/i,
  },
  {
    kind: 'build',
    icon: 'tools',
    tone: 'neutral',
    phrases: /built|raised|constructed|completed|fortif|upgraded|tier/i,
  },
  {
    kind: 'recruit',
    icon: 'banner',
    tone: 'neutral',
    phrases: /recruit|signed on|mustered|joined the garrison|enlist/i,
  },
  {
    kind: 'resource',
    icon: 'crate',
    tone: 'neutral',
    phrases: /mined|collected|stockpile|salvage|extracted|harvest/i,
  },
];

const INFO: ReportLook = { kind: 'info', icon: 'banner', tone: 'neutral' };

interface ReportFilter {
  readonly id: string;
  readonly label: string;
  /** Null shows every kind. */
  readonly kinds: readonly ReportKind[] | null;
}

export const REPORT_FILTERS: readonly ReportFilter[] = [
  { id: 'all', label: 'All', kinds: null },
  { id: 'combat', label: 'Combat', kinds: ['victory', 'defend', 'loss', 'enemy'] },
  { id: 'build', label: 'Muster', kinds: ['build', 'recruit'] },
  { id: 'supply', label: 'Supply', kinds: ['resource'] },
];

const LEADING_SYMBOLS = /^(?:[\s\u2600-\u27BF\u{1F000}-\u{1F7FF}\u{1F900}-\u{1F9FF}]|\uFE0F|\u200D)+/u;

export function classifyReport(line: string): Report {
  const { kind, icon, tone } = REPORT_PATTERNS.find(({ phrases }) => phrases.test(line)) ?? INFO;
  return { kind, icon, tone, text: line.replace(LEADING_SYMBOLS, '').trim() || line };
}
