/*
 * Turns two tables of dialogue into the scenes in which characters offer to join without asking
 * for a quest first. The partners table holds a pair who name each other, so either can be met
 * first and the second has a reunion exchange for when the other is already along. The offers
 * table holds those who come alone. The export at the end walks both tables and picks the builder
 * by table, partnerScene for the pair and recruitScene for the rest. An entry's key serves as its
 * id, so renaming wedge or biggs also means changing the partner field of the other.
 */
import { type Offer, type Partner, partnerScene, recruitScene } from '../shapes';

/** Wedge digs and Biggs talks. Whichever is found first keeps asking for the other. */
const partners: Readonly<Record<string, Partner>> = {
  wedge: {
    partner: 'biggs',
    says: [
      "Hello. This wall's ten feet thick. I know because I've done eight. Mind the heap. It's sorted, big ones at the back.",
      "Other side's a seam. Or a drain. I dug eleven years for a company that moved the seam on its map and left it where it was in the ground. So I don't use maps now. I use the wall.",
      "I dig with a Gob. Biggs. He talks, I dig, it comes out even. I've heard nothing since yesterday, and I can't keep count when it's that quiet. Did one foot twice. Got room for me?",
    ],
    join: [
      'One shovel is one more than we have. Come along.',
      "One of me, then. Two, when we find him. He'll say he wasn't lost. Let him. It's quicker by half.",
    ],
    reunion: [
      'Biggs is with me. That noise is him.',
      "*He puts down the shovel and listens.* That's him. That's the one about the grounded ship, and he's telling it wrong. Two of us, then. Back to even.",
    ],
    decline: [
      'Finish your wall first.',
      "Two feet to go. That's a day. If you think again, knock on it. I'm the one who'll be on the other side.",
    ],
    dismiss: [
      'I have no use for a miner, now or later.',
      "Right. That's a clear answer, and I've had worse by letter. I'll go and be no use somewhere drier.",
    ],
  },
  biggs: {
    partner: 'wedge',
    says: [
      "You there! You've got the look of somebody who owns a ship. No? A share in a ship? Technically nobody owns one until they've signed, so you and me are level.",
      "I'm a pilot. Best on Rath, I've asked around. They'll tell you I crashed the last one. It was grounded, technically. The ground came up, and I was in it, and I'd like it noted that I was the last to leave.",
      "My partner's called Wedge. Large, digs, answers in numbers. The pair of us are practically a shipping line already. All it lacks is him, and a ship. You could be in at the start! People pay for that.",
    ],
    join: [
      'You can start by carrying something.',
      "Cargo! You heard yourself, that's cargo. A bag, outbound, with a named pilot. Technically we've launched.",
    ],
    reunion: [
      'Wedge is with us. He has counted you missing.',
      "How many times? Four? He only goes up to four when he's worried. Wedge! Over here! I wasn't lost, I was looking at property!",
    ],
    decline: [
      'Ask me again when you have the ship.',
      "When, you said. You didn't say if. I'm writing that down as a yes with the date left open.",
    ],
    dismiss: [
      'I will never board anything that you fly.',
      "Never's a long time, technically. It could still. No. All right. I heard how you said it.",
    ],
  },
};

/**
 * Reaches the scenes by two routes. Essik carries it in her own entry, while wedge and biggs have
 * no zone field and receive it as an argument in the export below. Giving one of the pair a
 * different zone therefore takes more than an edit to the table: the first map call hands the same
 * zone to both. Changing the string here moves all three together, but not pozzo in favours.ts,
 * who has the same id written out as a literal.
 */
const SEWERS = 'colonial_sewers';
/**
 * Used by brog, veya, fenk and nibb. For brog the value travels like this: his entry stores it as
 * zone, the export reads offer.zone, and the call becomes recruitScene with 'brog',
 * 'east_rathian_grasslands' and the entry itself. The speeches lean on the place, so giving
 * someone another zone means reading their lines again. Veya says that her grassland pages are
 * done and her desert pages are empty, and fenk points out the best hill on the plain. Karg in
 * favours.ts repeats this id as a literal.
 */
const GRASSLANDS = 'east_rathian_grasslands';
/**
 * Used by sorren, vess, ruk and ratch, and written out again for gruv in favours.ts. Using a
 * constant means that a misspelt name fails to compile, whereas the zone field accepts any string,
 * so a slip inside the quotes here would pass the type check and reach four scenes at once. Sorren
 * steers by a tall dune and vess wants a man left standing in the sand, so their lines would not
 * survive a move to another zone unchanged.
 */
const DESERT = 'east_rathian_desert';
/**
 * Used by ashan, dolm, hargan and milla, and written out again for snik in favours.ts. Dolm's
 * refusal names this mountain and its east face, which ties the text to the zone as firmly as the
 * field does. The constants stand above the offers table because its entries read them while the
 * object is being built. Declared after it, they would throw a ReferenceError as the module loads.
 */
const MOUNTAINS = 'north_rathian_mountains';

/**
 * The intersection adds zone to what Offer already asks for, so an entry here without a zone does
 * not compile. Each entry has three opening speeches, then join and decline as pairs: the player's
 * side speaks first and the recruit answers. Reversing a pair still compiles, since both halves
 * are strings, but puts the words in the wrong mouths. Unlike the partners, nobody here has a
 * dismiss pair. Prices and counts in the speeches are only words: milla asks two silver for the
 * cut, yet her entry holds no amount and no effect, so nothing in this table charges it.
 */
const offers: Readonly<Record<string, Offer & { readonly zone: string }>> = {
  essik: {
    zone: SEWERS,
    says: [
      'Wait. Your left foot. There is a wire under it, and it is one of mine. Lift. Do not step. The bell on that one carries as far as the sump.',
      'I lay them where the slavers walk. You do not walk like one. You look at the wall, at the height where a sewerwalker leaves her chalk. I knew the one on this line. She stepped over my wires without looking down.',
      'Wait. Boots, in the next drain. Between them and us is the ledge where the children sleep. Winter after winter I have led those boots round by the long way. I am tired of the long way.',
    ],
    join: [
      'Then we go through. Show me where not to step.',
      'Step where I stepped. When I stop, you have already stopped. The children will want to see your lamp. Let them hold it. They have never dropped one.',
    ],
    decline: [
      'I would only tread on the rest of your wires.',
      'Then leave by the way you came. Exactly the way you came, please. I have only just wound that bell.',
    ],
  },
  brog: {
    zone: GRASSLANDS,
    says: [
      "Evening. You're thin. Who feeds you? I've had calves come home in better coat than that, and they'd been lost a week. That's cheese, there. Don't bolt it.",
      "I had a field. The Authority leased it to another fellow while I was behind the plow. I finished the row. You don't leave a row. Then I pulled up the gatepost and put a blade on the end.",
      "There's bad stock loose on this road, and I don't mean the bovines. It wants people who'll walk up to it slowly and not show they're cross. You've a steady look about you. Show me your teeth.",
    ],
    join: [
      'All there, last time I counted. Bring the gatepost.',
      "Good lad. You walk in the middle. The nervous ones always do better in the middle. I'll take the back. That's where a herd gets thin.",
    ],
    decline: [
      'My teeth are busy with the cheese. Good evening.',
      "That's all right. You finish that and come back when you're hungry again. They all do.",
    ],
  },
  veya: {
    zone: GRASSLANDS,
    says: [
      'You are standing on shineleaf. It was here first, and it has had a difficult spring. Step off it backwards, if you would be so kind.',
      'Thank you for your patience. I was speaking to the shineleaf. You may stay where you are. Veya Nuram, herbalist. I do not shake hands while I am holding somebody.',
      'I am putting every plant on Rath into one book. The grasslands are done. The desert pages are empty, because each time I kneel down there somebody arrives with a rope. I require company that will see to the rope while I see to the root.',
    ],
    join: [
      'I do little else at present. Bring the book.',
      'Agreed. You may carry the press. It is heavy, and you will find that it improves the posture. Mind the seedlings.',
    ],
    decline: [
      'I will keep to the path. Good day to you both.',
      'The path is over there, and there is nothing left on it that you can hurt. Good day.',
    ],
  },
  fenk: {
    zone: GRASSLANDS,
    says: [
      "Down. Down! Two riders, east. One asleep. Haven't seen you. I saw you an hour ago. Nice lamp. Put it out.",
      'Best hill on the plain, that one. Saw the wagons from there. Long line of them. Ran all night, told a caravan. Caravan laughed. Went back next morning. Fire still warm. No caravan.',
      'You got down when I said down. Nobody does that. Want to run on in front, see it first, shout, and have somebody believe it. Only that. Food too. Mostly that. Yes?',
    ],
    join: [
      'You look, and I will believe you. Go on.',
      "Already gone! See that hill? No, next one. Wave when you're there. I'll be on the one after. If I'm not waving, don't come. If I'm running, run.",
    ],
    decline: [
      'I can see the road from here, thank you.',
      "Can't, though. Sleepy one's awake. Coming round the back of you. Go left. Go now.",
    ],
  },
  nibb: {
    zone: GRASSLANDS,
    says: [
      "Stand still, class. What do we see? Spines up, tail flat, one eye shut. That's Lumpy. He only bites friends, so it's perfectly all right for you to breathe.",
      'I taught at a school once. They let me go for bringing the lesson indoors. It ate the register. I maintain that nobody has ever been marked present so thoroughly.',
      "Now. No false dragon has ever trusted a person. Several have bitten me, which is how it starts. For the next I'd like people standing by who are good with bandages. Are there any questions?",
    ],
    join: [
      'One. Which end do we hold?',
      'Neither! An excellent question. Walk in pairs, hands where he can see them, and whoever has the sausage, give it to Lumpy now.',
    ],
    decline: [
      'May I be excused from this lesson?',
      "You may. Leave slowly, by the gap in the thorns, and don't turn your back on him. He takes it personally.",
    ],
  },
  sorren: {
    zone: DESERT,
    says: [
      'Caravan, two points south of stupid. I informed its master that the well on that bearing is dry. He has steered for it ever since, I believe to spite me.',
      'I can place this rock among the stars to within the length of a boat. I lack only the boat. One guides caravans, one saves, and the fare off this world rises a little faster than one saves.',
      'You, on the other hand, have held a course for trouble since dawn and have not corrected once. I find it restful to watch. I could give you a shorter line to it, for my keep and a clear view of the sky.',
    ],
    join: [
      'Set the course, and I will see to the trouble.',
      'Splendid. Bear left of the tall dune, and say nothing until the second star is up. I am fixing our position. It is poor.',
    ],
    decline: [
      'I know where I am going, more or less.',
      'More or less. I see. Then keep the sun on your right ear until it sets. After that I cannot be responsible for you.',
    ],
  },
  vess: {
    zone: DESERT,
    says: [
      "What a lovely bag. Does it shut properly? No, it doesn't, does it. I've shut it for you. You had rather a lot of string.",
      "There's a slaver down the road with a lovelier one. He has a tent with another tent inside it, and a belt with his own face on the buckle. I want to leave him standing in the sand in his socks.",
      "I can get both tents by talking. For the buckle I need a husband who walks in at the worst possible moment, armed and disappointed. He needn't say a word. I'd be crying enough for both of us.",
    ],
    join: [
      'I can look disappointed. Which tent is it?',
      "The tall one. Come in on the second sob. And here's your purse, darling. I never rob the people I arrive with.",
    ],
    decline: [
      'Keep the string. I am going the other way.',
      "You noticed the string! What beautiful attention to detail. I'll think of it whenever I tie something up.",
    ],
  },
  ruk: {
    zone: DESERT,
    says: [
      "Sorry! I thought you were slavers. Sorry about the tent pole. It's a good pole, you can still see which bit was straight.",
      "I've won every fight I ever had. People say well done. It's like always being served first. You never find out if you'd have minded waiting. Sorry, that sounds like boasting. It's more of a worry.",
      'You look like you lose now and then. Sorry, I mean it nicely! You get up again, is what I mean, and whoever knocked you down is still out there. He sounds lovely. Could I meet him?',
    ],
    join: [
      'He is twice your size. You will like him.',
      "Twice! Oh, sorry, I'm hugging you. Was that a rib? I'll carry your things. I'll carry you, if it was a rib.",
    ],
    decline: [
      'We only had the one tent pole. Sorry.',
      "No, no, quite right. I'd be cross too. Here, have mine. It's an axe handle, mostly. It's an axe. Sorry.",
    ],
  },
  ratch: {
    zone: DESERT,
    says: [
      '*A kite drops out of the sky behind you.* Two hundred and forty paces. It wanted your bread.',
      'I had a watchtower. For years. Nobody came up, and nothing was said. Then they hung a bell in it.',
      "You've said nothing the whole time I've been talking. No humming. No advice about the wind. I could walk behind people like that.",
    ],
    join: [
      'Nod, and say nothing.',
      "Good. I'll be sixty paces back. If you hear me, something has gone wrong. If you don't, it went wrong for them.",
    ],
    decline: [
      'I count out loud. It would drive you mad.',
      "I know. I heard you from a hundred and ninety. Go north. It's noisy there already.",
    ],
  },
  ashan: {
    zone: MOUNTAINS,
    says: [
      'One. Two. Forgive me. I was about to wish you good morning, and then I saw the toll flags behind you. Three. Good morning.',
      'They burned the house where I learned to sit still. I carry water up to it every day, which no longer helps the house. I forgive them at sunrise. By noon I have to do it again.',
      'There is a post behind the ruin that I hit on my way down. It has never done anything to me. I would sooner hit the people who did, and then stop. I should like somebody to be there for the stopping.',
    ],
    join: [
      'I will count the last ones with you.',
      'Thank you. In. Out. Should I pass ten, take hold of my sleeve. Should I pass twenty, let go of it.',
    ],
    decline: [
      'Keep breathing. I have a road to finish.',
      'Of course. One. It is only a small disappointment. Two. There, it has gone. Three. It has come back.',
    ],
  },
  dolm: {
    zone: MOUNTAINS,
    says: [
      "Don't stand there. She's shifting. No. No, she's settled. Eat something while you can. You never know how long she'll give you.",
      "She kept my crew. I'd gone down to fetch lunch. I came back with the basket, and there wasn't a way in. I still listen. She doesn't say.",
      "The slavers dig where she told us not to. Green props, and people on a chain to carry out the stone. She'll shut on that lot too, and she won't ask who had the key. I want the ones on the chain out first.",
    ],
    join: [
      'Then we go in while she is quiet. Bring the hammer.',
      "Eat first. Then we go. I always eat first now. There's enough for everyone, there always is.",
    ],
    decline: [
      'Not under this mountain. Not today.',
      "Nobody ever means today. Keep off the east face, then. She's been clearing her throat.",
    ],
  },
  hargan: {
    zone: MOUNTAINS,
    says: [
      "Look at that toll crew. Brass rivets on a strap that carries weight. Not a drop of oil since spring. It's a disgrace to the trade, and I made it.",
      'A wagonload of breastplates, ordered by letter, paid on the day. I put my mark on all of them. Nobody mentioned who would be standing inside, and I never asked. It was good money for brass.',
      "I want the mark back. Under the left arm, size of a thumb. They won't take the thing off when you ask them. You've a way of getting people to lie down.",
    ],
    join: [
      'Left arm. I will remember. Bring a file.',
      "I've brought a spare. And stand up straight, that buckle's in the wrong hole. Who dressed you? Never mind. Hold still.",
    ],
    decline: [
      'I do not collect armor. Good luck with yours.',
      'Then at least pull that strap tight before you go. I can hear it from here, and so can they.',
    ],
  },
  milla: {
    zone: MOUNTAINS,
    says: [
      'Sit. Two silver for the cut, three if you flinch. You had not noticed that there was a cut? Then it is two.',
      'I treat whoever is carried in, and I send the bill to whoever did it. The toll crews owe me nineteen gold and a door. I have torn up my last good sheet for bandages. It was the one with the bill on it.',
      'They do not open my letters in any case. I am going up there to present the account in person. My terms are clean cloth, boiled water, and that whoever is hit tells me at once and not after supper.',
    ],
    join: [
      'We have clean cloth. You will have to share it.',
      'Clean cloth. Say that again, slowly. No, walk. You can say it while you walk. And give me that hand, I saw how you held the cup.',
    ],
    decline: [
      'Put the two silver on their bill. I am fine.',
      'You are two silver short of fine. Keep it dry, and scream if you like when it itches. That part is free.',
    ],
  },
};

/**
 * Partners come first and the single recruits after them, each table in the order it is written:
 * wedge, biggs, essik and so on down to milla. Two results from the first map and thirteen from
 * the second make a list of fifteen. Plain map is enough because one entry gives one result,
 * unlike favours.ts, which flattens. The two spreads join the lists; without them the export would
 * be a pair of arrays. Both callbacks pass id, zone and entry in that order, and as id and zone
 * are both strings, swapping them might go unnoticed by the compiler. A new entry in either table
 * is picked up here without further wiring.
 */
export const recruits = [
  ...Object.entries(partners).map(([id, offer]) => partnerScene(id, SEWERS, offer)),
  ...Object.entries(offers).map(([id, offer]) => recruitScene(id, offer.zone, offer)),
];
