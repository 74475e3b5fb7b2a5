import type { Dialogue, DialogueChoice, DialogueEffect } from '../../../Engine/types';
import { assign, fight, flag, type Line, meeting, recruit, standing, voice } from './graph';

/** What Viza says, and what comes back. */
export type Answer = readonly [label: string, reply: string];

/** Three lines before the question, then the two ways it can go. */
export interface Offer {
  readonly says: readonly [string, string, string];
  readonly join: Answer;
  readonly decline: Answer;
}

/** Somebody on the road who would come along. */
export function recruitScene(id: string, zone: string, { says, join, decline }: Offer): Dialogue {
  const say = voice(id);
  return meeting(
    `recruit_${id}`,
    ['companion', zone],
    say(says[0]),
    say(says[1]),
    say(says[2], {
      choices: [
        { label: join[0], effects: recruit(id), next: 'n_join' },
        { label: decline[0], next: 'n_decline' },
      ],
    }),
    say(join[1], { id: 'n_join', next: null }),
    say(decline[1], { id: 'n_decline' }),
  );
}

/** One of two who belong together: whoever is found second hears that the other is already here. */
export interface Partner extends Offer {
  readonly partner: string;
  readonly reunion: Answer;
  readonly dismiss: Answer;
}

export function partnerScene(id: string, zone: string, offer: Partner): Dialogue {
  const { says, join, decline, partner, reunion, dismiss } = offer;
  const say = voice(id);
  return meeting(
    `recruit_${id}`,
    ['companion', zone],
    say(says[0]),
    say(says[1]),
    say(says[2], {
      choices: [
        { label: join[0], effects: recruit(id), next: 'n_join' },
        {
          label: reunion[0],
          requires: { flag: `${partner}_recruited`, companionId: partner },
          effects: recruit(id),
          next: 'n_reunion',
        },
        { label: decline[0], next: 'n_decline' },
        dismissal(id, dismiss),
      ],
    }),
    say(join[1], { id: 'n_join', next: null }),
    say(reunion[1], { id: 'n_reunion', next: null }),
    say(decline[1], { id: 'n_decline', next: null }),
    say(dismiss[1], { id: 'n_dismiss' }),
  );
}

const dismissal = (id: string, [label]: Answer, requires?: DialogueChoice['requires']): DialogueChoice => ({
  label,
  ...(requires ? { requires } : {}),
  effects: [flag(`${id}_dismissed`)],
  next: 'n_dismiss',
});

/** Somebody who wants a thing done first, and comes back to it when it is done. */
export interface Favour {
  readonly zone: string;
  readonly questId: string;
  /** Begins the two flags of the favour and names its last scene. */
  readonly name: string;
  /** These three lines also open every later meeting, so they hold before and after the favour. */
  readonly says: readonly [string, string, string];
  readonly accept: Answer;
  readonly joinLate: Answer;
  readonly decline: Answer;
  readonly dismiss?: Answer;
  readonly done: {
    readonly says: readonly [string, string];
    readonly join: Answer;
    readonly later: Answer;
  };
}

export function favourScenes(id: string, favour: Favour): Dialogue[] {
  const { zone, questId, name, says, accept, joinLate, decline, dismiss, done } = favour;
  const [accepted, finished] = [`${name}_accepted`, `${name}_done`];
  const open = { flag: accepted, value: false };
  const say = voice(id);
  const first = meeting(
    `recruit_${id}`,
    ['companion', zone, ...(dismiss ? [id] : [])],
    say(says[0]),
    say(says[1]),
    say(says[2], {
      choices: [
        { label: accept[0], requires: open, effects: [assign(questId), flag(accepted)], next: 'n_accept' },
        { label: joinLate[0], requires: { flag: finished }, effects: recruit(id), next: 'n_join_late' },
        { label: decline[0], next: 'n_decline' },
        ...(dismiss ? [dismissal(id, dismiss, open)] : []),
      ],
    }),
    say(accept[1], { id: 'n_accept', next: null }),
    say(joinLate[1], { id: 'n_join_late', next: null }),
    say(decline[1], { id: 'n_decline', next: null }),
    ...(dismiss ? [say(dismiss[1], { id: 'n_dismiss' })] : []),
  );
  const last = meeting(
    finished,
    ['companion', zone, id],
    say(done.says[0], { effects: [flag(finished)] }),
    say(done.says[1], {
      choices: [
        { label: done.join[0], effects: recruit(id), next: 'n_join' },
        { label: done.later[0], next: 'n_later' },
      ],
    }),
    say(done.join[1], { id: 'n_join', next: null }),
    say(done.later[1], { id: 'n_later' }),
  );
  return [first, last];
}

type Side = readonly [label: string, reply: Line];

/** A question with three answers: for the people of Rath, for the gods' law, for the slavers' coin. */
export interface Verdict {
  /** How far every standing moves. */
  readonly weight: number;
  readonly question: Line;
  readonly rath: Side;
  readonly order: Side;
  readonly dark: Side;
  /** Who else is pleased by the law. */
  readonly lawful?: string;
  /** Coin that the slavers pay at once. */
  readonly bribe?: DialogueEffect;
  /** The fight that follows whatever is said; without one all three answers lead to "n_end". */
  readonly boss?: string;
}

export function verdict({ weight, question, lawful, boss, ...sides }: Verdict): Line[] {
  const moved = {
    rath: standing({ rath_population: weight, darkmoon_slavers: -weight }),
    order: standing({
      ceta_canaashen: weight,
      ...(lawful ? { [lawful]: weight } : {}),
      darkmoon_slavers: -weight,
    }),
    dark: standing({ darkmoon_slavers: weight, ceta_canaashen: -weight, rath_population: -weight }),
  };
  const answers = ['rath', 'order', 'dark'] as const;
  return [
    {
      ...question,
      choices: answers.map((side) => ({
        label: sides[side][0],
        effects: [moved[side], ...(side === 'dark' && sides.bribe ? [sides.bribe] : [])],
        next: `n_${side}`,
      })),
    },
    ...answers.map((side) => ({
      ...sides[side][1],
      id: `n_${side}`,
      ...(boss ? { effects: [fight(boss)], next: null } : { next: 'n_end' }),
    })),
  ];
}

/** What a keeper says to a face that has not been in the shop before. */
export const greeting = (keeper: string, ...says: readonly [string, string]): Dialogue =>
  meeting(`shop_${keeper}`, ['shop', 'rath'], ...says.map((text) => voice(keeper)(text)));
