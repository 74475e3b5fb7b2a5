import { type Favour, favourScenes } from '../shapes';

const favours: Readonly<Record<string, Favour>> = {
  pozzo: {
    zone: 'colonial_sewers',
    questId: 'q_crunchy_legs',
    name: 'pozzo_legs',
    says: [
      "You! Hands clean? Then stir. Left to right, scrape the bottom, and don't let it think.",
      "Half the ledge eats out of this pot. Six years on a hot valve, one ladle, no door. One day I'll have a kitchen with a door, and I'll shut it in people's faces.",
      "It all starts with the legs. Six, off the big roaches, crunchy. Give a cook six legs and he'll cook anywhere you like. Well? It's catching, stir!",
    ],
    accept: [
      'Six legs. I will listen for the crunch.',
      'Bend each one by your ear. Quiet ones go back. Then a count of forty, then run, because the rest of the roach will want a word.',
    ],
    joinLate: [
      'You have had your six legs. Come and cook for us.',
      "Took you long enough! Fire down, lid on, ladle in belt. I've been simmering since you left.",
    ],
    decline: [
      'I have already eaten, thank you.',
      "Eaten what? When? That wasn't eating, that was chewing. Come back when you're hungry.",
    ],
    dismiss: [
      'Keep the ladle. I will never want a cook.',
      'Never want a cook. Take one proud fool, add cold beans, repeat until old. Out of my ledge!',
    ],
    done: {
      says: [
        'Quiet. Everybody, quiet. *He bends a leg until it snaps.* There! You heard that? That is supper.',
        "The ledge eats tonight, and what's over gets dried. I've no kitchen yet, so I'll take a road. One fire, hungry people, season to taste. Am I coming or not?",
      ],
      join: [
        'Bring the pot. We have the hungry people.',
        'Rule one, nobody touches the ladle. Rule two, wash. Rule three, I saw that, put the ladle down.',
      ],
      later: [
        'Feed the ledge first. I will come back.',
        "Good. Let it stand, stir once a day. I'll be here. The valve isn't going anywhere.",
      ],
    },
  },
  karg: {
    zone: 'east_rathian_grasslands',
    questId: 'q_kargs_rite',
    name: 'karg_rite',
    says: [
      'I have followed you since the barrow. I stepped on two twigs. I say that, since you did not hear them.',
      'In my clan you hunt the false dragon once, and then you are a hunter. I threw four times. One throw missed, and nobody saw. I said it. They gave me no rite.',
      "The rite is five fangs. They are brought by somebody who trusts the hunter's aim. In the clan that is a brother. Mine voted.",
    ],
    accept: [
      'Five fangs. I trust your aim well enough.',
      'Count your own blows while you are at it, also the ones that miss. I will ask.',
    ],
    joinLate: [
      'The rite is done, and I was there. Walk with us.',
      'I come. I should have come when you first asked. That was a miss. I say that too.',
    ],
    decline: [
      'I have a brother to let down as it is.',
      'That is an honest answer. I stay near the barrow. You will hear two twigs.',
    ],
    done: {
      says: [
        'Five fangs. I hold them, and nothing happens. I had thought there would be a feeling. *He waits.* There. A small one.',
        'A hunter walks with whoever brought the fangs, for as long as they will have him. I have missed eleven throws this year. You should know that before you answer.',
      ],
      join: ['I have missed more than that. Come.', 'Good. I walk behind you, and I tell you what I miss.'],
      later: [
        'Hunt on your own for a while first.',
        'That is right too. I have nobody to tell the misses to, so I write them down.',
      ],
    },
  },
  gruv: {
    zone: 'east_rathian_desert',
    questId: 'q_gruvs_cache',
    name: 'gruv_cache',
    says: [
      "Sit. You're spending water by standing.",
      "I had nine days out here with nothing. Now I bury water for whoever's next. A mouthful is somebody's whole afternoon.",
      'Dunes walk. Five basker fangs in a row, and at noon they show you the lid. No fangs, no lid. Just sand with water in it.',
    ],
    accept: ['Five fangs. I have the water for that.', "That's a four-sip walk. You have three. Sip late."],
    joinLate: ['Your fangs are in the sand. Walk with us.', 'Right. I bring my own cup.'],
    decline: ['I need what water I have.', 'Sensible. Walk at night.'],
    done: {
      says: [
        '*He sets the fangs in the sand and waits for noon.* There. Five lights, one lid. Nobody has been at it.',
        "Two barrels. One spade. We take a cup each and shut it again. I could come along. I don't use much.",
      ],
      join: ['I have had thirstier guests. Come along.', 'Half a sip to that.'],
      later: ['Bury the next one first.', "Two sips' walk east, then. You'll see the fangs."],
    },
  },
  snik: {
    zone: 'north_rathian_mountains',
    questId: 'q_sniks_mark',
    name: 'snik_mark',
    says: [
      'See this ear? There was more! Ridgeback, big as a barn, two spear points in its back. Bit the top off and chipped a fang doing it. On my ear!',
      "This one on the shoulder's a kite. That one's another kite. This here's a door, but you should have seen the door.",
      "Every hut on this pass has heard about the chip, and not one of them believes it. Five ridgeback fangs on a table, and the chipped one in the middle! They'd have to look at me while they said sorry. It's all I ask!",
    ],
    accept: [
      'Five fangs. I will check them for ear.',
      "Ha! It hunts along the crest, with the wind behind it. If it sniffs at you, tell it Snik's got another one!",
    ],
    joinLate: [
      'They have said sorry by now. Come with us.',
      "About time! I've got a whole left side with nothing on it!",
    ],
    decline: ['My ears are fine the way they are.', "Fine now! That's how mine started!"],
    done: {
      says: [
        'Quiet a moment. Let me look. No. No. No. Not that one. Oh.',
        "That's the one. That's the chip. It's a bit smaller than I've been telling it. You needn't mention that. I'd be so obliged to you that I'd come along and be loud about something else.",
      ],
      join: ['I saw it. It was enormous. Come on.', 'Enormous! You heard him! He was there!'],
      later: [
        'Show it to the huts first.',
        "Every hut! Twice! I'll be on the pass, you can't miss me. Nothing ever has!",
      ],
    },
  },
};

export const favoursAsked = Object.entries(favours).flatMap(([id, favour]) => favourScenes(id, favour));
