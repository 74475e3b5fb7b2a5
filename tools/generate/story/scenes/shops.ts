/*
 * Gives each shopkeeper a greeting of two speeches, then adds one meeting in which glaag takes
 * brand-irons in exchange for standing with the townspeople. Greetings need only an id and the two
 * strings, and greeting does the rest. The meeting is built by hand because it branches. Its first
 * node offers two choices whose next values, n_given and n_kept, must match the ids of the nodes
 * after it. Only the first choice carries the turnIn effect, with 5 as the count and 500 as the
 * reputation, so refusing costs nothing. The explicit null sits on n_given, which has the other
 * branch's reply listed right after it.
 */
import { meeting, voice } from '../graph';
import { greeting } from '../shapes';

/**
 * Gives back a function that makes a node from a speech and optional settings, and the meeting
 * calls it three times so that its nodes share one speaker. The greeting for the same keeper takes
 * the plain string 'glaag' instead, so a rename has to change both. The other eight keepers need
 * no such function, as they speak only through greeting. It must be set before the list below,
 * which calls it while being built. The ids n_given and n_kept also appear in the docket meeting
 * in places.ts, so look them up within their own meeting.
 */
const glaag = voice('glaag');

/** The nine keepers inside the walls, and what the first of them does with brand-irons. */
export const shops = [
  greeting(
    'glaag',
    'Come in. Tins on the left are food. Tins on the right are lamp oil, or the other way about. I packed them in the dark.',
    "If you open one, come back and tell me what it was. I write it on the lid. I've lost customers by not asking.",
  ),
  greeting(
    'durm',
    "New face. Good arm, bad grip. Who taught you that? Doesn't matter. He's wrong. Thumb here. There. You've just got a bit older.",
    'Knives are like my aunt, quick and never sorry. An axe is my uncle coming home. Pick a relative. If you bring it back notched I want to hear what it hit.',
  ),
  greeting(
    'semble',
    'Forty-one across the chest, and the left shoulder hangs two fingers low. You carry a lamp on that side. Do not look surprised, please. It changes the measurement.',
    'I fit a suit to the worst day that its owner will have. So tell me what you expect to be hit with, and from how high up.',
  ),
  greeting(
    'ninnu',
    'Stop there, under the lamp. Oh. Oh, that poor elbow. How long has it been like that? And nobody said anything?',
    "I'm all right. It's only that sleeves never complain. Everything on this rail is new, nothing has ever happened to it. Please be gentle when you happen to it.",
  ),
  greeting(
    'vellet',
    'You will sneeze for an hour, and dogs will not care for your shadow. Good day. That is the headache powder. The one for the stomach I would rather show you than describe.',
    'Nobody is obliged to buy a second time. I do ask that you come back and describe the first. I keep a notebook, and some of its pages still have hope.',
  ),
  greeting(
    'harl',
    'That hide on the end took me all spring. It has my name on it, low on the flank, where you have to bend down. Go on, bend down. Harl.',
    "The smell costs nothing. You stop noticing on the third day, and then your friends notice for you. If you're in a hurry, be in it somewhere else. Leather isn't.",
  ),
  greeting(
    'prennt',
    "You're the ninth today. Six of them left with more arrows than sense. One had his bow strung backwards, and I let him get as far as the door.",
    'Two dozen to begin with. Bring back the misses. I count them, and I look at the points, and then I know where you were standing when you got nervous.',
  ),
  greeting(
    'obbo',
    "Twelve! You haven't asked yet. What is it? No, it doesn't matter what it is. Eleven. You drive a hard bargain for somebody who's still wiping his feet.",
    "Eleven's robbery, you're right. Nine, and I carry it to the door. Nine and you carry it! Eight, and we both walk next to it looking hurt. See what you made me do? Come in, come in.",
  ),
  greeting(
    'grusk',
    "Stand there a moment and let them look at you. I know everything about everyone in these cages. It's the ones who come in by the door I can't speak for.",
    "The grey one's come to the front. He doesn't do that for just anybody. He did it for a thief once. If you take one home, it eats before you do.",
  ),
  meeting(
    'turnin_rath_population',
    ['turnin', 'faction', 'rath'],
    glaag(
      "Your bag clanks. That'll be brand-irons. There's a smith who makes hinges of them. People round here like a door.",
      {
        choices: [
          {
            label: 'Make hinges of them. Take every five I have.',
            effects: [
              {
                type: 'turnIn',
                items: [{ itemId: 'slavers_brand_iron', count: 5 }],
                all: true,
                reputation: [{ factionId: 'rath_population', amount: 500 }],
              },
            ],
            next: 'n_given',
          },
          { label: 'I am keeping them for the moment.', next: 'n_kept' },
        ],
      },
    ),
    glaag("I'll say who brought them. You won't get a receipt. You might get a chair, here and there.", {
      id: 'n_given',
      next: null,
    }),
    glaag("As you like. Don't put them near the tins. I'm nearly sure which ones are oil.", { id: 'n_kept' }),
  ),
];
