import type { EventView } from '../../../Engine/host/api';

export const EVENT_KINDS: Readonly<
  Record<EventView['kind'], { readonly icon: string; readonly title: string; readonly verb: string }>
> = {
  terminal: { icon: 'terminal', title: 'Terminal', verb: 'Hack' },
  disarm: { icon: 'trap', title: 'Trap', verb: 'Disarm' },
  climb: { icon: 'climb', title: 'Climb', verb: 'Climb' },
  swim: { icon: 'swim', title: 'Swim', verb: 'Swim' },
};

const ODDS = [
  [0.85, 'near-certain'],
  [0.65, 'favourable'],
  [0.45, 'even'],
  [0.25, 'risky'],
] as const;

export const oddsWord = (chance: number): string => ODDS.find(([from]) => chance >= from)?.[1] ?? 'dire';
