/*
 * Builds the scenes of the toll gate, where the decision comes before the fight. The gate scene
 * ends in a verdict that has a boss, so each reply starts the darkmoon_gatekeeper fight and has
 * null as its next; that is why the scene needs no 'n_end' line. The reward sits apart in
 * the_toll_victory, whose last line completes the quest, sets the_toll_done and pays 3500
 * whichever answer was given. The log the_toll_rez_boss sets gatekeeper_attempted.
 */
import { complete, flag, gralor, log, meeting, ondura, pay, viza, voice } from '../graph';
import { verdict } from '../shapes';

/**
 * Extra labels are added by spreading, which leaves these two entries as they are for the next
 * scene. The gate scene takes both 'boss' and 'reputation', since its one verdict call moves the
 * standings and also starts the fight. The two rez logs take 'rez', and the remaining scenes use
 * the list unchanged.
 */
const ARC = ['story', 'arc_darkmoon'];
/**
 * Names the speaker only: the fight is 'darkmoon_gatekeeper' and the flag 'gatekeeper_attempted',
 * so renaming one leaves the others behind. He puts the question and also gives the dark reply.
 * That answer moves darkmoon_slavers by 5000, ceta_canaashen and rath_population by -5000 each,
 * then pays the bribe of 500, his five silver at 100 to the silver, and the fight still follows.
 * With a boss, verdict writes the fight over whatever effects a reply has, so an effect added to a
 * reply here would be lost. The bribe survives because it sits on the choice.
 */
const gatekeeper = voice('gatekeeper');

/** One gate closes the mountain road, and one traveller in ten stays there. */
export const theToll = [
  meeting(
    'the_toll_intro',
    ARC,
    gralor(
      'This is the only road. I look for another, because I am wide and it is not. A shepherd watches me look. He does not help, and he does not laugh.',
    ),
    viza(
      'The shepherd at the last bend told me about the gate. One traveller in ten stays there. He said it the way people mention rain. Then he asked how many we were, and took his hat off.',
    ),
    ondura(
      'Wenn has seen this bend. From lower down, so the rock looked taller, but it is this rock. It was dark, and they were holding on to each other. For most of the road I saw sleeve.',
    ),
    gralor(
      'One in ten. We are fewer than ten. So nobody stays. I explain this at the gate, and if the man there cannot count, I help him.',
    ),
  ),
  log(
    'the_toll_beat3',
    ARC,
    viza(
      'The tariff hangs at every bend, printed, behind glass. Persons on foot, one in ten. Persons in carts, one in ten and the cart. Infants travel as luggage. At the bottom they ask for patience at the busy times.',
    ),
    viza(
      'At the last bend before the gate there is a bench, for the nine who wait to hear about the tenth. The seat is worn hollow. Somebody has carved a board for a game into one end, and left it with a move to make.',
    ),
  ),
  meeting(
    'the_toll_gate',
    [...ARC, 'boss', 'reputation'],
    gatekeeper(
      "Persons on foot, one in ten. We round up, so that's one of you. You can pick which. It saves time, and people like to be asked.",
    ),
    ondura(
      'Five children came through here. Ombu, Tarra, Issa, Wenn and Dob. They will have said good evening, because I taught them to. What did you write them down as?',
    ),
    ...verdict({
      weight: 5000,
      question: gatekeeper(
        "*He turns the card over.* Last through was livestock, small, five, duty payable at the house. I don't do names. There's no column. Anything to declare?",
      ),
      rath: [
        'This road belongs to whoever has to walk it. Open up.',
        viza(
          'There is a bench at your last bend. I am going to carry it up here, and anybody who likes can sit on it and watch this gate stand open. You will have to move first.',
        ),
      ],
      order: [
        "A free road. That is the god's law, and older than your card.",
        viza(
          'It is one line long. Whoever is on foot may pass. Your card has two sides, and I have not heard that from either. Step away from the hinges.',
        ),
      ],
      dark: [
        'An interest. What do you pay people who saw nothing?',
        gatekeeper(
          "Gratuities, outgoing, five silver, one to a customer. It's entered. Only now you've seen the petty cash, and that's trespass, and trespass is one in one. It's on the back of the card.",
        ),
      ],
      bribe: pay(500),
      boss: 'darkmoon_gatekeeper',
    }),
  ),
  meeting(
    'the_toll_victory',
    ARC,
    gralor(
      'The gate is off its hinges. I lay it across the ditch, where people can walk on it. A shepherd has gone over it twice already, there and back, for no reason. It is a better bridge than it was a gate.',
    ),
    ondura(
      'Issa is looking at a lamp. There is straw. Before the straw there was a door with a goat painted on it, and a woman at a table, adding up. They are in the house above the stairs. Dob still has his eyes shut.',
    ),
    viza(
      'Nine years of tolls lie in one chest, sorted. Thirty-five silver have no name on them, so I have taken those. There is a sigil too, for a door that opens before you knock. I looked at the game on the bench. Somebody has made the next move.',
      { effects: [complete('q_the_toll'), flag('the_toll_done'), pay(3500)] },
    ),
  ),
  log(
    'the_toll_rez',
    [...ARC, 'rez'],
    viza(
      'Shepherds carried me up by a path that is on no map, with a sack over my head. I counted the turns from habit. I am not going to write down how many.',
    ),
  ),
  log(
    'the_toll_rez_boss',
    [...ARC, 'rez'],
    viza(
      'The gate is shut again, and he is back under the arch. He reads from the card even when nobody is there. While he reads he does not look up.',
      { effects: [flag('gatekeeper_attempted')] },
    ),
  ),
];
