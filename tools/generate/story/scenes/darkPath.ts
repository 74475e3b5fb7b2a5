import type { DialogueEffect } from '../../../../Engine/types';
import {
  assign,
  commune,
  complete,
  fight,
  flag,
  gralor,
  meeting,
  narrator,
  ondura,
  standing,
  unflag,
  viza,
  voice,
} from '../graph';

const SEWERS = ['dark_path', 'colonial_sewers', 'merq'];
const merq = voice('merq');
const runner = voice('ledger_runner');

/** Whoever swears to the Darkmoon is a friend of the house from that hour, and no friend of the gods. */
const sworn: DialogueEffect = {
  type: 'setReputation',
  changes: [
    { factionId: 'darkmoon_slavers', atLeast: 30000 },
    { factionId: 'ceta_canaashen', atMost: -45000 },
    ...['alaaga', 'liquimetal_god', 'trael', 'bukaga', 'caelith'].map((factionId) => ({
      factionId,
      atMost: -15000,
    })),
  ],
};

/**
 * Whoever is struck from the book is the house's enemy again, and the god can look at him. The Tally House opens at
 * -1; the rest keeps it open when the party later talks with the house's people.
 */
const struck: DialogueEffect = {
  type: 'setReputation',
  changes: [
    { factionId: 'darkmoon_slavers', atMost: -5000 },
    { factionId: 'ceta_canaashen', atLeast: -15000 },
  ],
};

/** Once he has fought Merq, Viza is no customer any more. */
const unfought = { flag: 'merq_fought', value: false };

/** Merq sells news, and the Darkmoon keeps its friends in the same book as everybody else. */
export const darkPath = [
  meeting(
    'merq_offer',
    ['companion', ...SEWERS],
    merq(
      "Careful, that step's loose. There you are. And mind your head, this room was built for Gobs. No, no, you don't owe me for it. A stranger would pay now.",
    ),
    merq(
      "You're the one who went down for the big thing in the Deepline. Everybody says so. They say you took a tag off it and wrote a name down, so that it stood somewhere. That was decent of you, Vuza.",
    ),
    viza('One person calls me that. Nobody else has ever heard it.'),
    merq(
      "I've heard it. She said it at my door, the night they walked her past, with a man at each elbow. They'd stopped to settle up with me, as they do. She asked me for water, and she asked me to tell Vuza something. I gave her the water.",
    ),
    merq(
      "Walked, I said. On her feet. And I've kept the message, word for word, as if it was my own. Nobody ever wrote that down, so there's only the one copy. That's worth a great deal to somebody. Let's not talk about money yet.",
      {
        choices: [
          { label: 'I have to think. Stay where I can find you.', next: 'n_decline' },
          { label: 'Then talk about it. What do you want?', next: 'n6' },
          {
            label: 'Take your news and go. (Merq leaves for good)',
            requires: unfought,
            effects: [flag('merq_dismissed')],
            next: 'n_dismiss',
          },
          { label: '⚠ No one sells me my sister. (Fight Merq)', next: 'n_kill' },
        ],
      },
    ),
    merq(
      "A word, that's all. You give it to me and I pass it up. From then on you stand with the Darkmoon, and our people go by you on the road as if you were a tree. The gods won't like it. Has any of them brought you a word from her?",
      {
        choices: [
          {
            label: '⚠ You have my word. Tell me. (Angers the gods)',
            requires: unfought,
            effects: [assign('q_shes_alive'), flag('dark_path_sworn')],
            next: 'n_sworn',
          },
          { label: 'Not for that price. Not today.', next: 'n_decline' },
          { label: '⚠ You let them walk her past. (Fight Merq)', next: 'n_kill' },
        ],
      },
    ),
    merq(
      "There, it didn't hurt. A small thing before I tell it. My private way is full of vermin, eight at the least, and I can't do a story justice with something chewing. Clear it, friend, and come back to me.",
      { id: 'n_sworn', next: null },
    ),
    merq(
      "Of course, of course. I'd never press a friend. News like that keeps for years. I can't answer for her, mind.",
      {
        id: 'n_decline',
        next: null,
      },
    ),
    merq(
      "As you like, Vuza. I go, and it goes with me, every word. You'll remember that I never asked you for a thing.",
      {
        id: 'n_dismiss',
        next: null,
      },
    ),
    narrator(
      'The room has one door, and Viza is standing in it. Merq looks at the door and then at him. He opens his mouth to name a price, and for once he does not have one.',
      { id: 'n_kill', effects: [assign('q_kill_merq'), flag('merq_fought'), fight('merq_cornered')] },
    ),
  ),
  meeting(
    'merq_slain',
    [...SEWERS, 'reputation'],
    viza(
      'He made me three offers on the way down, each lower than the last. I never heard the message. But he said that she was walking, before he had thought of a price for it, and nobody can take that back.',
      {
        effects: [
          complete('q_kill_merq'),
          flag('merq_dead'),
          standing({ darkmoon_slavers: -2500, rath_population: 2500 }),
        ],
      },
    ),
  ),
  meeting(
    'merq_payoff',
    [...SEWERS, 'reputation'],
    merq(
      "Eight. I counted the squeaks. You keep your word, Vuza, it's a rare thing in a drain. And now it's ours, isn't it? I've told them upstairs to expect it.",
    ),
    merq(
      "Hand up. The other one, it's only for the book. There. The Darkmoon is glad of you. The gods have been informed. It's a formality, but I'd stay off whales for a while.",
      { effects: [sworn, flag('dark_path')] },
    ),
    viza('You have been paid. Now I want all of it, from the door on.'),
    merq(
      "Lodestone Station, the docks. They wrote her off as drowned and sold her the same week. And the message, that's yours, I wouldn't charge for it. Tell Vuza I'll be late. That was all. Now, I'd better come along. You'll want somebody to owe.",
      { effects: [{ type: 'recruitCompanion', companionId: 'merq' }] },
    ),
  ),
  commune(
    'gralor_bench',
    ['companion', 'dark_path', 'gralor'],
    gralor(
      'I am in the guildhall. You stand with the people who make the chains, so I do not stand with you. I do not fight you either. When the god can look at you again, I get up from this chair.',
    ),
  ),
  commune(
    'gralor_walkout',
    ['companion', 'dark_path', 'gralor', 'hardcore'],
    gralor(
      'I leave now. I say it from the road, because at the door I would have broken something, and it is a good door. My bed is made. I owe the cook for an egg.',
    ),
    gralor(
      'We opened a number of gates together, and people walked out of them. I do not forget those gates. I do not come back.',
    ),
  ),
  commune(
    'ondura_bench',
    ['companion', 'dark_path', 'ondura'],
    ondura(
      'There is supper on the stove in the guildhall, and I am sitting next to it. I do not carry bread for people who sell mouths. Come when you are somebody I can feed.',
    ),
  ),
  commune(
    'ondura_walkout',
    ['companion', 'dark_path', 'ondura', 'hardcore'],
    ondura(
      'I packed while you were asleep. There are three loaves on the table, and the stove is out. Eat them today, they do not keep.',
    ),
    ondura(
      'Those I have nursed, I see through their eyes. You I only fed, so I do not have to watch what you do next. I did not think that I would ever be glad of that.',
    ),
  ),
  meeting(
    'darkmoon_betrayal',
    ['story', 'dark_path'],
    runner(
      "Dedade? Found you! Sign here, and here. It's only a receipt. You've been such a good friend to the house, they've put you in the book.",
    ),
    viza(
      'It says one greyskin, male, sound, counts well. To be collected. The hand is tidy, and the price is lower than I would have guessed.',
    ),
    runner(
      "Well, yes. It's one book. Friends at the front, stock at the back, and the front's full. But a quarter of the price goes to you! A third! I could ask for a third.",
      {
        choices: [
          {
            label: 'Strike out that line, or I strike out the page.',
            effects: [struck],
            next: 'n_struck',
          },
          { label: 'I collect. I am not collected. Tell them that.', next: 'n_kept' },
        ],
      },
    ),
    runner(
      "Struck! Look, struck, there's nobody there, there's a blot. They'll hear of it, mind. I'd go round the wagons from now on. Or through them, if you can't break the habit.",
      { id: 'n_struck', next: null },
    ),
    runner(
      "Ha! That's what they like about you. I'll put you down as on loan. If you ever want the line out, I do my sums at the Old Stones. Mind how you go after dark.",
      // Until this answer he comes again whenever the house counts the party among its friends.
      { id: 'n_kept', effects: [flag('darkmoon_betrayed'), flag('darkmoon_on_loan')] },
    ),
  ),
  meeting(
    'darkmoon_on_loan',
    ['story', 'dark_path'],
    runner(
      "The one on loan! Mind the ink, this is the only flat stone of the seven. You're down as out, not back, no date. It's untidy, but it's allowed.",
    ),
    runner(
      "So, which is it? I can copy you onto the next page, that's a copper. Or there's a blot. Blots are free. Half a copper!",
      {
        choices: [
          {
            label: 'A blot. Make it a large one.',
            effects: [struck, unflag('darkmoon_betrayed'), unflag('darkmoon_on_loan')],
            next: 'n_struck',
          },
          { label: 'Leave it. I was passing.', next: 'n_kept' },
        ],
      },
    ),
    runner(
      "There, nobody! The biggest nobody on the page. They'll want to know who that was, so if you meet a wagon, be somebody else.",
      { id: 'n_struck', next: null },
    ),
    runner("Out, not back, no date. I'm here until the light goes. The stones never ask for a receipt.", {
      id: 'n_kept',
    }),
  ),
];
