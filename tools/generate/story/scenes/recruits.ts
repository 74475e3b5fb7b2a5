import { type Offer, type Partner, partnerScene, recruitScene } from '../shapes';

/** Wedge digs and Biggs talks. Whichever is found first keeps asking for the other. */
const partners: Readonly<Record<string, Partner>> = {
  wedge: {
    partner: 'biggs',
    says: [
      "Hello. This wall's eleven feet thick. I know because I've done nine.",
      "Other side's a seam. Or a drain. I worked eleven years for a company that moved the seam on its map, so now I don't use a map.",
      "I dig with a Gob. Biggs. He talks, I dig, it comes out even. I've heard nothing since yesterday, and I can't dig when it's that quiet. Got room for one?",
    ],
    join: [
      'One shovel is one more than we have. Come along.',
      "One it is. Two, when we find him. He'll say he wasn't lost.",
    ],
    reunion: [
      'Biggs is with me. That noise is him.',
      "*He listens.* That's him. He's telling it wrong. Two of us, then. Back to even.",
    ],
    decline: ['Finish your wall first.', 'Two feet to go. Call it a day. You know where I am.'],
    dismiss: [
      'I have no use for a miner, now or later.',
      "Right. That's a clear answer. I'll go and be no use somewhere drier.",
    ],
  },
  biggs: {
    partner: 'wedge',
    says: [
      "You there! You've got the look of somebody who owns a ship. No? Technically nobody owns one until they've signed.",
      "I'm a pilot. Best on Rath, I've asked around. They'll tell you I crashed the last one. It was grounded, technically. The ground came up, and I was in it.",
      "My partner's called Wedge. He's large, he digs, he answers in numbers. The pair of us are practically a shipping line. All it lacks is him, and a ship. You could be in at the start!",
    ],
    join: [
      'You can start by carrying something.',
      "Cargo! You all heard it, that's cargo. Technically we've launched.",
    ],
    reunion: [
      'Wedge is with us. He has counted you missing.',
      "How many times? Four? He only goes up to four when he's worried. Wedge! I wasn't lost, I was looking at property!",
    ],
    decline: [
      'Ask me again when you have the ship.',
      "When, you said. You didn't say if. I'm writing that down as a yes with the date left open.",
    ],
    dismiss: [
      'I will never board anything that you fly.',
      "Never's a long time, technically. No. All right. I heard how you said it.",
    ],
  },
};

const SEWERS = 'colonial_sewers';
const GRASSLANDS = 'east_rathian_grasslands';
const DESERT = 'east_rathian_desert';
const MOUNTAINS = 'north_rathian_mountains';

const offers: Readonly<Record<string, Offer & { readonly zone: string }>> = {
  essik: {
    zone: SEWERS,
    says: [
      'Wait. Your left foot. There is a wire under it, and it is one of mine. Lift. Do not step.',
      'I lay them where the slavers walk. You do not walk like one. You look at the walls, at the height where a sewerwalker leaves her chalk.',
      'Wait. Six boots, two drains over. I have gone round them for three winters, so that the children can use the dry ledges. I am tired of going round.',
    ],
    join: [
      'Then we go through. Show me where not to step.',
      'Step where I stepped. When I stop, you have already stopped.',
    ],
    decline: [
      'I would only tread on the rest of your wires.',
      'Then leave by the way you came. Exactly the way you came, please.',
    ],
  },
  brog: {
    zone: GRASSLANDS,
    says: [
      "Evening. You're thin. Who feeds you? I've had calves turn up in better coat than that, and they'd been lost a week.",
      "I had a field. The Authority leased it to another fellow while I was behind the plough. I finished the row. You don't leave a row. Then I pulled up the gatepost and put a blade on it.",
      "There's bad stock loose on this road. I don't mean the bovines. It wants somebody to walk up to it slowly and not let it see you're cross. You've a steady look. Show me your teeth.",
    ],
    join: [
      'All there, last time I counted. Bring the gatepost.',
      'Good lad. You walk in the middle. The nervous ones do better in the middle.',
    ],
    decline: [
      'My teeth are busy. Good evening.',
      "That's all right. You come back when you're hungry. They all do.",
    ],
  },
  veya: {
    zone: GRASSLANDS,
    says: [
      'You are standing on shineleaf. It was here first. Step off it backwards, if you would be so kind.',
      'Thank you for your patience. I was speaking to the shineleaf. You may stay where you are.',
      'I am writing down every plant on Rath. I have four hundred. My desert pages are empty, because each time I kneel there somebody arrives with a rope. You look to me like a person who interrupts people with ropes.',
    ],
    join: [
      'I do little else at present. Bring the book.',
      'Very well. You may carry the press. It is heavy, and you will find that it improves the posture. Mind the seedlings.',
    ],
    decline: [
      'I will keep to the path. Good day to you both.',
      'The path is over there. It has nothing left to lose. Good day.',
    ],
  },
  fenk: {
    zone: GRASSLANDS,
    says: [
      "Down. Down! Two riders, east. One asleep. Haven't seen you. I saw you an hour ago.",
      'Best hill on the plain, that one. Saw the wagons from there. Eleven. Ran all night, told a caravan. Caravan laughed. Different caravan now. Same wagons.',
      "You got down when I said down. Nobody does that. Want to go on in front of you. See it first, shout, and somebody believes it. That's all. Yes?",
    ],
    join: [
      'You look, and I will believe you. Go on.',
      'Already gone! See that hill? No, next one. Wave when you get there.',
    ],
    decline: [
      'I can see the road from here, thank you.',
      "Can't, though. Sleepy one's awake. Go left. Go now.",
    ],
  },
  nibb: {
    zone: GRASSLANDS,
    says: [
      "Stand still, class. What do we see? Spines up, tail flat, one eye shut. That's Lumpy. He only bites friends.",
      'I had a school once. They let me go for bringing the lesson indoors. It ate the register. I maintain that it was the best-attended lesson of the year.',
      "Now, no false dragon has ever trusted a person. Four of them have bitten me, which is how it starts. For the fifth I'd like people standing by who are good with bandages. Are there any questions?",
    ],
    join: [
      'One. Which end do we hold?',
      'Neither! An excellent question. Walk in pairs, and whoever has the sausage, give it to Lumpy now.',
    ],
    decline: [
      'May I be excused from this lesson?',
      "You may. Leave slowly, by the gap in the thorns, and don't turn your back. He takes it personally.",
    ],
  },
  sorren: {
    zone: DESERT,
    says: [
      'Caravan, two points south of stupid. I informed its master that the well on that bearing is dry. He has steered for it ever since.',
      'I can place this rock among the stars to within the length of a boat. I lack only the boat. One guides caravans, one saves, and the fare off this world rises a little faster than one saves.',
      'You, on the other hand, have been steering for trouble since dawn and have not corrected once. I find that restful to watch. I could give you a shorter line to it.',
    ],
    join: [
      'Set the course, and I will see to the trouble.',
      'Splendid. Bear left of the tall dune, and say nothing until the second star is up. I am fixing our position. It is poor.',
    ],
    decline: [
      'I know where I am going, more or less.',
      'More or less. I see. Then keep the sun on your right ear until it sets. After that I cannot be responsible.',
    ],
  },
  vess: {
    zone: DESERT,
    says: [
      "What a lovely bag. Does it shut properly? No, it doesn't, does it. I've shut it for you.",
      'There is a slaver down the road with a lovelier one. He has a tent with another tent inside it, and a belt with his own face on the buckle. I want to leave him standing in the sand in his socks.',
      'I can get both tents by talking. For the buckle I need somebody to walk in at the worst possible moment, holding a weapon. You have such a natural way of walking in.',
    ],
    join: [
      'So I have been told. Which tent?',
      "The tall one. Walk as if they'd sent for you. And here's your purse, darling. I never rob people I arrive with.",
    ],
    decline: [
      'Keep the spoon. I am going the other way.',
      "You noticed the spoon! What beautiful attention to detail. I'll think of it whenever I have soup.",
    ],
  },
  ruk: {
    zone: DESERT,
    says: [
      "Sorry! I thought you were slavers. Sorry about the tent pole. It's a good pole, you can still see which bit was straight.",
      "Forty fights, and I've won the lot. People say well done. It's like always being served first. You never find out if you'd have minded waiting.",
      'You look like you lose now and then. Sorry, I mean it nicely! You get up again, is what I mean, and whoever knocked you down is still out there. He sounds lovely. Can I meet him?',
    ],
    join: [
      'He is twice your size. You will like him.',
      "Twice! Oh, sorry, I'm hugging you. Was that a rib? I'll carry your things. Which way is he?",
    ],
    decline: [
      'We only had the one tent pole. Sorry.',
      "No, no, quite right. I'd be cross too. I'll leave you mine. It's an axe handle, mostly. Sorry.",
    ],
  },
  ratch: {
    zone: DESERT,
    says: [
      '*A kite drops out of the sky behind you.* Two hundred and forty paces. It wanted your bread.',
      'I had a watchtower. Nobody came. Then they hung a bell in it.',
      "You've said nothing the whole time I've been talking. That's rare. I could walk behind people like that.",
    ],
    join: ['Nod, and say nothing.', "Good. Sixty paces back. If you hear me, something's gone wrong."],
    decline: [
      'I count out loud. It would drive you mad.',
      "I know. I heard you from a hundred and ninety. Go north, it's noisy there already.",
    ],
  },
  ashan: {
    zone: MOUNTAINS,
    says: [
      'One. Two. Forgive me. I was about to wish you good morning, and then I saw the toll flags behind you. Three.',
      'They burned the house where I learned to sit still. I forgive them every day at sunrise. By noon I have to do it again.',
      'There is a post behind the ruin that I hit on the way down. It has never done anything to me. I would sooner hit the people who did, and then stop. I should like somebody there for the stopping.',
    ],
    join: [
      'I will count the last ones with you.',
      'Thank you. In. Out. If I pass ten, take hold of my sleeve.',
    ],
    decline: [
      'Keep breathing. I have a road to finish.',
      'Of course. One. It is only a small disappointment. Two. There, it has gone. Three.',
    ],
  },
  dolm: {
    zone: MOUNTAINS,
    says: [
      "Don't stand there. She's shifting. No. No, she's settled. Eat something. You never know how long you've got.",
      "She kept my crew. Eight of them. I'd gone down to fetch lunch. I came back with nine portions and there wasn't a door any more.",
      "The slavers dig where she told us not to. Green props, and people on a chain to hold them up. She'll shut on that lot too, and she won't ask who had the key. I want the ones on the chain out first.",
    ],
    join: [
      'Then we go in while she is quiet. Bring the hammer.',
      'Eat first. Then we go. I always eat first now.',
    ],
    decline: [
      'Not under this mountain. Not today.',
      "Nobody ever means today. Keep off the east face. She's been clearing her throat.",
    ],
  },
  hargan: {
    zone: MOUNTAINS,
    says: [
      "Look at that toll crew. Brass rivets on a strap that carries weight. Not a drop of oil since spring. It's a disgrace, and I made it.",
      'Two hundred breastplates, ordered by letter, paid on the day. I put my mark on every one. Nobody mentioned who would be standing inside.',
      "I want the mark back. Under the left arm, size of a thumb. They won't take the thing off when you ask them. You seem to have a way of getting people to lie down.",
    ],
    join: [
      'Left arm. I will remember. Bring a file.',
      "Two files. And stand up straight, that buckle's in the wrong hole. Who dressed you? Never mind, hold still.",
    ],
    decline: [
      'I do not collect armor. Good luck with yours.',
      'Then at least pull that strap tight. I can hear it from here, and so can they.',
    ],
  },
  milla: {
    zone: MOUNTAINS,
    says: [
      'Sit. Two silver for the cut, three if you flinch. You had not noticed a cut? Then it is two.',
      'I treat whoever is carried in, and I send the bill to whoever did it. The toll crews owe me nineteen gold and a door.',
      'They do not open my letters. I have decided to present the account in person. I am told that you are going that way, armed, and that you do not always duck. We could be useful to each other.',
    ],
    join: [
      'We have clean cloth. You will have to share it.',
      'Clean cloth. Say that again, slowly. No, walk. You can say it while you walk.',
    ],
    decline: [
      'Put the two silver on their bill. I am fine.',
      'You are two silver short of fine. Keep it dry, and do not let anybody lick it.',
    ],
  },
};

export const recruits = [
  ...Object.entries(partners).map(([id, offer]) => partnerScene(id, SEWERS, offer)),
  ...Object.entries(offers).map(([id, offer]) => recruitScene(id, offer.zone, offer)),
];
