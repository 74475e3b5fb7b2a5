import { complete, fight, flag, gralor, log, meeting, pay, viza, voice } from '../graph';
import { verdict } from '../shapes';

const ARC = ['story', 'arc_darkmoon'];
const captain = voice('route_captain');
const runner = voice('ledger_runner');

/** Wagons collect travellers in the grasslands, by timetable. */
export const collectionRoutes = [
  meeting(
    'collection_routes_intro',
    ARC,
    gralor(
      'I put my hand on this ground. The grass is pressed flat, and it has dried flat. Something heavy goes over it each night and does not leave the line. Cattle leave the line. So it is wagons, and many of them.',
    ),
    viza(
      'The ruts going east are deeper than the ruts coming back. They go out full. Where they stop, the grass is cropped by animals standing in harness. There is no market to the east, and no mine. I looked at the map twice.',
    ),
    gralor(
      'I ask a drover what the wagons carry. He does not tell me. He calls his sons in from the grass and counts them, and then he thanks me for stopping.',
    ),
    viza(
      'Eleven wagons a night go past a walled colony, and none of them has ever been slow enough to meet a patrol. Somebody sits down with a lamp and a ruler and works that out.',
    ),
    gralor(
      'Then somebody also stands up when it goes wrong. I make it go wrong. I take the first wagon, and you take the second.',
    ),
  ),
  log(
    'collection_routes_beat3',
    ARC,
    viza(
      'A board is nailed to the back of a barrow, on the side where the drovers do not look. Eleven departures a night, in a neat hand. The last three are marked LATE.',
    ),
    viza(
      'Those three were mine. The letters are the ones they teach at the lamp school, with the long tail on the L. For four years I sat behind a girl who wrote like that, and she checked my sums. She will have to come and see what is keeping her wagons.',
    ),
  ),
  meeting(
    'collection_routes_ambush',
    [...ARC, 'boss'],
    captain(
      'Forty head, due at the first well by dusk, and it is past dusk. I have had three wagons late this week and a fourth on its side. I take it that you are the delay. Stand in the light, please. You are making me later.',
    ),
    viza('You sat in front of me at the lamp school and checked my sums. Check that one.'),
    captain(
      '*She runs a pencil down her list, and then along the wagons.* Thirty-eight. You are right, Dedade, and you never used to be. I have not delivered short since I took over this route. I shall make up the number from what is here.',
      { effects: [fight('darkmoon_route_captain')] },
    ),
  ),
  meeting(
    'collection_routes_victory',
    [...ARC, 'reputation'],
    runner(
      "Not the hands, I need the hands! I only carry the book. She's down, the wagons are open, lovely work, truly. But that manifest is house property, and the house pays for lost property. Pays well! Never asks who lost it.",
    ),
    viza(
      'It goes back to spring, in ruled columns. Four hundred and six people, by wagon, with their weight. I went through the sums, and there is not one mistake in them. The last column is for complaints. There are three, all of them about the axles.',
    ),
    ...verdict({
      weight: 5000,
      lawful: 'rath_colonial_authority',
      question: runner(
        "They're all out, they can walk home, I never saw them! Some only sit, they were at home when we came. But that book, friend. You can't stand there and hold it all night. What's to become of it?",
      ),
      rath: [
        'It gets read out in the colony. Every name, until it is done.',
        viza(
          'Four hundred families have been told that somebody ran off, or owed money. Tomorrow they will know which road to stand on. I shall need a box to climb on and something to drink.',
        ),
      ],
      order: [
        "It goes to the Authority, with the god's seal on the cover.",
        gralor(
          'The Authority opens a file and puts the file in a drawer. The god remembers which drawer. When the day comes to ask, nobody on Rath can say that they were not told.',
        ),
      ],
      dark: [
        'It is only paper now. What does the house pay for paper?',
        gralor(
          'He has no coin with him. He writes you down as a friend of the house, and for that you sell it. I watch your hands while you do it. I tell the god what I see. I do not make it larger, and I do not make it smaller.',
        ),
      ],
    }),
    viza(
      'I have kept a copy of the last page. From here the full wagons go on into the desert, from well to well. Her cash box holds eight silver for axle grease. The axles will have to go on complaining.',
      { id: 'n_end', effects: [complete('q_collection_routes'), flag('collection_routes_done'), pay(800)] },
    ),
  ),
  log(
    'collection_routes_rez',
    [...ARC, 'rez'],
    viza(
      'Drovers brought me in across the back of a bovine, face down. I now know every stone between the wagon track and their fire. They gave me broth, and the place nearest the door in case I wanted to leave early.',
    ),
  ),
  log(
    'collection_routes_rez_boss',
    [...ARC, 'rez'],
    viza(
      'She left on the minute, with what she had. That is the weak spot in a timetable. I know when she will be back.',
      { effects: [flag('route_captain_attempted')] },
    ),
  ),
];
