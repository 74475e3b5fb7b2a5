import type { Register } from '../types';

export type ParleyOutcome = 'friendly' | 'parley_success' | 'parley_fail' | 'hostile';

/** A group's reactions by speech register: two lines per outcome. */
export const NARRATION: Readonly<
  Record<Register, Readonly<Record<ParleyOutcome, readonly [string, string]>>>
> = {
  crude: {
    friendly: [
      "The pack sizes you up, spits, and decides you're not worth the blood.",
      "One of them barks a laugh — you're speaking their language, and the knives stay sheathed.",
    ],
    parley_success: [
      'Your talker leans into the gutter cant just right; the crew eases off, grinning.',
      "A few coarse words, a shared understanding of who's not worth robbing — they wave you through.",
    ],
    parley_fail: [
      'Your talker fumbles the slang; the crew reads it as weakness and closes in.',
      'Wrong word, wrong tone — they smell an outsider and reach for steel.',
    ],
    hostile: [
      'No talking. They come at you the moment they clock the party.',
      "The pack doesn't parley — they charge.",
    ],
  },
  fancy: {
    friendly: [
      'A measured bow is returned; the matter settles without a blade drawn.',
      'They find your bearing agreeable and lower their guard with cool courtesy.',
    ],
    parley_success: [
      "Your envoy's manners land perfectly — polite, deferent, disarming. They stand down.",
      'The right courtesies at the right beats; they concede the encounter with a thin smile.',
    ],
    parley_fail: [
      "Your envoy's courtesy rings a beat too shallow; offended, they answer with steel.",
      'A breach of form they will not forgive — the parley curdles into a fight.',
    ],
    hostile: [
      'They deign you no words at all, only the flat contempt of a drawn weapon.',
      'Formalities are beneath them today; they attack.',
    ],
  },
  neutral: {
    friendly: [
      "They weigh you, decide you're no threat worth the trouble, and let it lie.",
      'A wary nod passes between the groups; no one wants this fight.',
    ],
    parley_success: [
      'Your negotiator threads the needle between rough and refined — they relent.',
      'Read right and answered right, they step back and let you pass.',
    ],
    parley_fail: [
      'Your negotiator misjudges them; the words land wrong and hands go to weapons.',
      'The overture falls flat — they take offense and the talking ends.',
    ],
    hostile: [
      "There's no opening to talk; they commit to violence on sight.",
      'They give you no chance to speak and attack.',
    ],
  },
};
