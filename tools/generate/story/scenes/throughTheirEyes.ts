/*
 * Builds the scenes of the desert pens, with the fight and the decision kept in separate scenes.
 * The pens scene ends on a line whose effect starts the darkmoon_desert_overseer fight, and the
 * verdict waits for the victory scene, where it has no boss. Its three replies therefore meet
 * again at 'n_end', which completes the quest, sets through_their_eyes_done and pays 2000. In
 * meet_ondura the recruiting sits on the line 'n_join' and not on a choice. The 'n_sight' line
 * names no next of its own and stands directly before 'n_join', so the two should stay in that
 * order.
 */
import { complete, fight, flag, gralor, log, meeting, ondura, pay, recruit, viza, voice } from '../graph';
import { verdict } from '../shapes';

/**
 * Spread into a new list where a scene needs more. The pens scene adds 'boss' and the victory
 * scene 'reputation', because the fight is in one and the verdict in the other, while the gate
 * scene of theToll.ts carries both at once. meet_ondura puts 'companion' in front, the place it
 * also has in the recruiting scenes of shapes.ts, which gives ['companion', 'story',
 * 'arc_darkmoon'].
 */
const ARC = ['story', 'arc_darkmoon'];
/**
 * Has a single line, spoken just before the fight. Three ids belong to him and are written
 * separately: 'desert_overseer' as speaker, 'darkmoon_desert_overseer' for the fight and
 * 'desert_overseer_attempted' for the flag set in the last log. The coin in his hat is paid on
 * 'n_end' as 2000, which is the twenty silver of the text at 100 to the silver, so the sentence
 * and the amount have to change together.
 */
const overseer = voice('desert_overseer');
/**
 * Opens the victory scene, then serves verdict twice, as the question and as the rath reply.
 * verdict sets id and next on each reply itself, so either one written on such a line would be
 * replaced; with no boss it leaves a reply's effects alone. At weight 5000 the rath answer moves
 * rath_population by 5000 and darkmoon_slavers by -5000, and the order answer moves ceta_canaashen
 * up in place of rath_population. The dark answer raises the slavers and lowers the other two by
 * 5000 each. It has no bribe, so it changes standings and pays no coin.
 */
const captive = voice('freed_captive');

/** A matron finds the desert pens by what five children look at. */
export const throughTheirEyes = [
  meeting(
    'through_their_eyes_intro',
    ARC,
    gralor(
      'Each well in this desert has a warden, and each warden has a book. Whoever drinks is written in it. I am written in it. It says: one, large. I ask whether that is all, and he adds: polite.',
    ),
    viza(
      'I read the book at the first well. Some columns drink by number. Twenty, then twenty, then nineteen. I asked the warden for their names. He said that nobody had offered any, and that he had not liked to press. I borrowed the pen and left a free line after each number.',
    ),
    gralor(
      'I stand at his well and say the names that I keep. Since last night the last is Emira. Then I ask the warden where the columns go, and he points at the whole desert. He is an honest man. When they leave he looks into the bucket, so that he need not know.',
    ),
    gralor(
      "Somebody else follows them. At each well there is a loaf under a flat stone, and there are a matron's footprints, and they go on. I do not know why she leaves bread. I take it as good news.",
    ),
  ),
  meeting(
    'meet_ondura',
    ['companion', ...ARC],
    ondura(
      "Have you eaten? Sit down, all of you, the stone is still warm. It is yesterday's bread, but yesterday was a good day for bread. You fight like people who have missed a meal.",
    ),
    gralor('Matron. I am Gralor. I sit now. I have not eaten.'),
    ondura(
      'I am Ondura. I nursed five who are not mine, and I put them on the caravan myself, with clean collars. It did not arrive. Ombu, Tarra, Issa, Wenn, and Dob, who is the smallest and bites.',
    ),
    ondura(
      'A matron sees a little through the eyes of any child she has nursed. It is faint, like a lamp behind a blanket. Four of them are looking at a fence. Dob keeps his eyes shut, so from Dob I only get the dark.',
    ),
    viza('What is behind the fence? Rock, or a well, or anything that casts a shadow.'),
    ondura(
      'Red rock, with a piece out of the top like a bitten loaf. Each evening the sun goes down in the bite. I have walked toward that since the caravan was due. I would be quicker in company, and so would the bread.',
      {
        choices: [
          { label: 'Then we walk toward the bite. Which rock is it?', next: 'n_join' },
          { label: 'What is it like, to see through somebody else?', next: 'n_sight' },
        ],
      },
    ),
    ondura(
      'Like standing in the street outside your own house when the lamps are lit. I see them. They do not see me, and I cannot knock. So I look as hard as I can, in case some of it gets through. Now help me up.',
      { id: 'n_sight' },
    ),
    ondura(
      'Good. You take the bag with the knot in it, and you eat when you are hungry. The bag with the ribbon is for some people whom you have not met yet.',
      { id: 'n_join', effects: recruit('ondura') },
    ),
    viza(
      'I have counted the bag with the ribbon. Six loaves for five. She says that Dob always asks for a second.',
      {
        id: 'n_out',
      },
    ),
  ),
  meeting(
    'through_their_eyes_pens',
    [...ARC, 'boss'],
    ondura(
      'That is the fence. I know it plank by plank, and I have never stood here. There are five blankets on it, folded small. I taught them that. They are not here. These last nights I have seen only sleeve, and stones going by. But there are others in there, and nobody looks through their eyes. So we go in.',
    ),
    gralor(
      'I see guards and a gate. I open the gate. It is quick, and it is loud. After that you do not need to whisper.',
    ),
    overseer(
      "Nobody sits down here. You rest on the far side, same as them. It's a long way to the last well, and I've only ever lost those who sat. Up. You look fit to carry.",
    ),
    viza('Forty people are standing in the sun, and one man has a hat. I am going to start with the hat.', {
      effects: [fight('darkmoon_desert_overseer')],
    }),
  ),
  meeting(
    'through_their_eyes_victory',
    [...ARC, 'reputation'],
    captive(
      'Forty-one. No. Ilen. My name is Ilen. They called it out this morning, forty-one, and I said here. Please ask me again in a while, so that I can practice.',
    ),
    ondura(
      'Ilen. That is a good name, and this is bread. Small bites, and the water first. My children folded the blankets on that fence, Ilen. Which way did they take them?',
    ),
    ...verdict({
      weight: 5000,
      question: captive(
        'The small ones went to the mountains, two nights ago. One of them never opened his eyes. This is the deepest well in the desert, the one behind me. We dug it, and they sold the water. Whose is it now?',
      ),
      rath: [
        'It belongs to the people who dug it. So it is yours.',
        captive(
          'I know that rope. It burns the left hand. Everybody in that pen knows it. Write on the post that the water is free, and that you have to bring the bucket back. Put the names under it. I will spell them for you.',
        ),
      ],
      order: [
        "Nobody's. By the god's law it goes to whoever is thirsty.",
        ondura(
          'Then nobody owns it, and everybody has to be polite there. I like that law. I leave a loaf under the stone there, since a law should have something to offer.',
        ),
      ],
      dark: [
        'Mine. The Darkmoon can rent it from me, by the barrel.',
        viza(
          'They will send a new crew within the month, with my leave or without it. This way they pay for every barrel, and I hear of each column before it gets here. I have asked for the first quarter in advance.',
        ),
      ],
    }),
    viza(
      'The Overseer had his orders in cipher, and the key to it in his hat. Livestock, small, five, sent north two days ago to the mountain gate. He kept twenty silver in there as well. It is a good hat.',
      {
        id: 'n_end',
        effects: [complete('q_through_their_eyes'), flag('through_their_eyes_done'), pay(2000)],
      },
    ),
  ),
  log(
    'through_their_eyes_rez',
    [...ARC, 'rez'],
    viza(
      'Wellwardens found me before the kites did. Their book says: one, greyskin, carried in, two cups. I have asked them to correct it. It was three.',
    ),
  ),
  log(
    'through_their_eyes_rez_boss',
    [...ARC, 'rez'],
    viza(
      'He does not chase anybody past the fence. It would mean walking. So the pens are where they were, and he is where he was, with his back to the shade.',
      { effects: [flag('desert_overseer_attempted')] },
    ),
  ),
];
