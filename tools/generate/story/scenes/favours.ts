/*
 * Holds the dialogue of characters who want a quest done before they will travel with the player,
 * and turns it into scenes. The data runs one way: each entry of the table goes with its key to
 * favourScenes, and the results are joined into one exported list. An entry follows a favour
 * through two stages. Its outer fields cover the asking and the replies to it, with joinLate for
 * an invitation made once the quest is long over, while done covers the handing-over and has its
 * own choice between joining now and later. All of it runs while the module loads, and the table
 * is only read.
 */
import { type Favour, favourScenes } from '../shapes';

/**
 * In accept, joinLate, decline, dismiss and the join and later of done, the first string is spoken
 * by the player's side and the second is the answer, so swapping them gives both lines to the
 * wrong speaker. An entry may leave dismiss out: pozzo has one, the other three do not. Amounts
 * are spoken text and no field repeats them. Pozzo asks for six legs and the others for five
 * fangs, so a quest that changes its amount needs says, accept, joinLate and done read again.
 * Words between asterisks inside a string describe an action, not speech.
 */
const favours: Readonly<Record<string, Favour>> = {
  pozzo: {
    zone: 'colonial_sewers',
    questId: 'q_crunchy_legs',
    name: 'pozzo_legs',
    says: [
      "You! Hands clean? Then stir. Left to right, scrape the bottom, and don't let it think. If it spits, spit back. It respects that.",
      "Half the ledge eats out of this pot. Years of it, on a hot valve, with a ladle and no door. Some day I'll have a kitchen with a door in it, and I'll shut it in people's faces until it's ready.",
      "It all starts with the legs. Six, off the big roaches, crunchy. Give a cook six good legs and he'll cook anywhere you like, up a tree, on a whale. Well? It's catching! Stir!",
    ],
    accept: [
      'Six legs. I will listen for the crunch.',
      'Bend each one by your ear. Quiet ones go back. Pull from the hip, count of forty, then run, because the rest of the roach will want a word.',
    ],
    joinLate: [
      'You have had your six legs. Come and cook for us.',
      "Took you long enough! Fire down, lid on, ladle in belt. I've been simmering since you left, and I don't reduce well.",
    ],
    decline: [
      'I have already eaten, thank you.',
      "Eaten what? When? That wasn't eating, that was chewing. Come back when you're hungry, and wash first.",
    ],
    dismiss: [
      'Keep the ladle. I will never want a cook.',
      'Never want a cook. Take one proud fool, add cold beans, repeat until old. Off my ledge! Leave the spoon.',
    ],
    done: {
      says: [
        'Quiet. Everybody, quiet. *He bends a leg until it snaps.* There! You heard that? All the way to the back ledge. That is supper.',
        "Tonight they eat, and what's left over gets dried and hung out of the children's reach. I've still got no kitchen, so I'll take a road. One fire, hungry people, season to taste. Am I coming or not?",
      ],
      join: [
        'Bring the pot. We have the hungry people.',
        'Rule one, nobody touches the ladle. Rule two, everybody washes. Rule three, I saw that, put the ladle down.',
      ],
      later: [
        'Feed the ledge first. I will come back.',
        "Good. Some things want a second day. Lid on, low heat, and I'll be here. The valve isn't going anywhere.",
      ],
    },
  },
  karg: {
    zone: 'east_rathian_grasslands',
    questId: 'q_kargs_rite',
    name: 'karg_rite',
    says: [
      'I have followed you since the barrow. I stepped on a twig. I say that, since you did not hear it.',
      'In my clan you hunt the false dragon once, and then you are a hunter. I threw four times. One throw missed, and nobody saw it. I told them at the fire. They talked until morning, and they gave me no rite.',
      'The rite is five fangs. The hunter does not bring them. They are brought by somebody who trusts his aim. In the clan that is a brother. Mine voted.',
    ],
    accept: [
      'Five fangs. I trust your aim well enough.',
      'Then count your own blows while you are at it, also the ones that miss. I will ask. It is the only part of the rite that I am sure of.',
    ],
    joinLate: [
      'The rite is done, and I was there. Walk with us.',
      'I come. I should have come when you first asked me. That was a miss. I say that too.',
    ],
    decline: [
      'I have let one person down this month already.',
      'That is an honest answer. I stay near the barrow. If you change your mind, you will hear a twig.',
    ],
    done: {
      says: [
        'Five fangs. I hold them, and nothing happens. I had thought that there would be a feeling. *He waits.* There. It is a small one. It is enough.',
        'A hunter walks with whoever brought the fangs, for as long as they will have him. I have missed seventeen throws this year, one of them at a barn. You should know that before you answer.',
      ],
      join: [
        'I have missed more than that. Come.',
        'Good. I walk behind you, and I tell you what I miss. You need not say anything. It helps to be heard.',
      ],
      later: [
        'Hunt on your own for a while first.',
        'That is right too. I have nobody to tell the misses to, so I cut them in a stick. Bring a new stick when you come.',
      ],
    },
  },
  gruv: {
    zone: 'east_rathian_desert',
    questId: 'q_gruvs_cache',
    name: 'gruv_cache',
    says: [
      "Sit. You're spending water by standing.",
      "I ran dry out here once. Then, a stranger's canteen, buried, with a note. It said drink. So I bury water for whoever's next. A mouthful is somebody's whole afternoon.",
      'Dunes walk. Five basker fangs in a row, and at noon they light up and show you the lid. No fangs, no lid. Just sand with water in it.',
    ],
    accept: [
      'Five fangs. I have the water for that.',
      "That's a four-sip walk. You have three. Sip late, and don't look a basker in the back at noon.",
    ],
    joinLate: ['Your fangs are in the sand. Walk with us.', 'Right. I bring my own cup. It holds one.'],
    decline: ['I need what water I have.', 'Sensible. Walk at night. Breathe through your nose.'],
    done: {
      says: [
        '*He sets the fangs in the sand and waits for noon.* There. Five lights, one lid. Nobody has been at it.',
        "Barrels and a spade. We take a cup each and shut it again, and I write the note. I could come along after that. I don't use much.",
      ],
      join: [
        'I have had thirstier guests. Come along.',
        "Half a sip to that. The other half's for when we get there.",
      ],
      later: [
        'Bury the next one first.',
        "I'd thought so too. Two sips east of here, by the flat rock. You'll see the fangs.",
      ],
    },
  },
  snik: {
    zone: 'north_rathian_mountains',
    questId: 'q_sniks_mark',
    name: 'snik_mark',
    says: [
      'See this ear? There was more! Ridgeback, big as a barn, spear points all down its back. Bit the top clean off and chipped a fang doing it. On my ear!',
      "This one on the shoulder's a kite. That one's another kite. This here's a door, but you should have seen the door. This one I can't show you, but it was a shaghorn, and I'd said something about its fleece.",
      "Every hut on this pass has heard about the chip, and not one of them believes it. Five ridgeback fangs on a table, with the chipped one in the middle! They'd have to look at me while they said sorry. It's all I ask!",
    ],
    accept: [
      'Five fangs. I will check them for ear.',
      "Ha! It hunts along the crest, where the wind takes the stink away from you. If it sniffs at you, tell it that Snik's got another one!",
    ],
    joinLate: [
      'They have said sorry by now. Come with us.',
      "Twice, some of them! About time you asked. I've got a whole left side with nothing on it!",
    ],
    decline: [
      'My ears are fine the way they are.',
      "Fine now! That's how mine started! You come and find me when there's less of them!",
    ],
    done: {
      says: [
        '*He goes along the row with one finger.* No. No. No. Not that one. Oh.',
        "That's it. That's the chip. It's a bit smaller than I've been telling it. You needn't mention that to anybody. I'd be so obliged to you that I'd come along and be loud about something else.",
      ],
      join: [
        'I saw it. It was enormous. Come on.',
        "Enormous! You heard him! He was there! Which way are we going? Doesn't matter, they'll hear us coming!",
      ],
      later: [
        'Show it to the huts first.',
        "Every hut! Twice! I'll be on the pass after that, you can't miss me. Nothing ever has!",
      ],
    },
  },
};

/**
 * Object.entries keeps these keys in written order, so pozzo's scenes come first, then those of
 * karg, gruv and snik; a key that looked like a whole number would jump to the front. flatMap
 * matters when favourScenes returns an array. With two scenes for each favour the export would be
 * one list of eight, where map would leave four lists of two. It flattens a single level and no
 * deeper. The call runs as the module loads, so the table has to stay above it: placed below,
 * reading favours would throw a ReferenceError and nothing would be exported.
 */
export const favoursAsked = Object.entries(favours).flatMap(([id, favour]) => favourScenes(id, favour));
