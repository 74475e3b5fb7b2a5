/*
 * Builds the closing scenes of the Darkmoon arc as plain data, with progress kept in effects hung
 * on single lines. Freeing the children sets ondura_nurslings_freed partway through its scene, and
 * the victory scene hands the founders' debts to verdict. No boss is passed there, so each of the
 * three answers leads on to the line with id 'n_end'. That line completes the quest, sets
 * arc_darkmoon_done, pays 10000 and names darkmoon_epilogue to come afterwards, so the name must
 * match the epilogue's id. The epilogue's last line then sets rath_arc_complete and clears
 * darkmoon_on_loan.
 */
import {
  afterwards,
  complete,
  flag,
  gralor,
  log,
  meeting,
  narrator,
  ondura,
  pay,
  unflag,
  viza,
  voice,
} from '../graph';
import { verdict } from '../shapes';

/**
 * Goes in unchanged for the first two scenes and is spread where a scene needs one more label:
 * 'reputation' where the verdict is, then 'epilogue' and 'rez'. A spread builds a new array, so
 * ['story', 'arc_darkmoon', 'rez'] leaves ARC at two entries; pushing onto ARC would carry the
 * extra label into scenes built later. The same two entries are written out again in theToll.ts
 * and throughTheirEyes.ts, so a rename has to be made in all three. The flag arc_darkmoon_done is
 * a separate string and does not follow such a rename.
 */
const ARC = ['story', 'arc_darkmoon'];
/**
 * Opens the victory scene and puts its question. verdict copies the question line and then sets
 * choices on it, so choices added by hand would be replaced. With weight 20000, striking the debts
 * out moves rath_population by 20000 and darkmoon_slavers by -20000. Judging them gives the 20000
 * to ceta_canaashen, with the same loss for the slavers. Collecting them gives the slavers 20000
 * and takes 20000 from each of the other two. No bribe is passed, so the scene's only coin is the
 * 10000 on 'n_end', the gold piece of the text.
 */
const vaskar = voice('vaskar');

/** The Tally House, its ledger, and what is written under D. */
export const tallymansDue = [
  meeting(
    'tallymans_due_intro',
    ARC,
    viza(
      'The door opened before I had knocked. Friends of the house are asked to use the office at the back. Enemies get the front entrance, since they are expected to stay. There is a mat.',
    ),
    ondura(
      "They are close. It was always like a lamp behind a blanket, and now somebody has taken the blanket down. It is so clear that I keep stepping over Wenn's feet.",
    ),
    gralor(
      'When I was small I wore a chain with the stamp of this house. I have looked for the door since then. I am calm. I tell you this so that you are not surprised by what I do to it.',
    ),
  ),
  meeting(
    'tallymans_due_nurslings',
    ARC,
    narrator(
      "Behind the auditor's table is a door with a goat painted on it. Inside are straw and a lamp. There is no window. Five children sit against the far wall, the smallest in the middle. Four of them are already looking at the door.",
    ),
    ondura(
      'Oh. There I am, four times over. I look terrible, and I have flour on my trunk, and none of you is to laugh until I have sat down. Has everybody eaten?',
    ),
    viza(
      'Five children, six loaves. Ondura was right about Dob. He asked for his second before he had opened his eyes.',
      {
        effects: [flag('ondura_nurslings_freed')],
      },
    ),
    ondura(
      'You can open them now, Dob. There. Am I as tall as that? Then I had better stand up straight. Take hands and go down the steps, on the side where the edges are new. At the bottom a woman is waiting with the soup. Ask what her name is. She likes to be asked. I come home when this house is shut.',
    ),
  ),
  meeting(
    'tallymans_due_victory',
    [...ARC, 'reputation'],
    vaskar(
      '*He closes the ledger and lines it up with the edge of the desk.* You will find that every column balances. In all my time at this desk I have not told a lie, Dedade. I have also never been asked a question.',
    ),
    viza(
      'I have read the first page. One berth on the first ship, for seven years of labor. He worked nine. It says here that he died owing twelve, with the water. His daughter signed for the rest. It is a thumb, and a small one.',
    ),
    ...verdict({
      weight: 20000,
      question: vaskar(
        "The founders' debts. The house bought them lawfully, and they pass from parent to child. By this book half of Rath is still owed. It can be struck out, or judged, or collected. I ask only that somebody close it properly. Which is it to be?",
      ),
      rath: [
        'Struck out. All of it. Find me something to write with.',
        ondura(
          'It is a long book. Everybody who was behind a fence this morning gets a page and a pen, and before that they get supper. Nobody strikes out a debt on an empty stomach. He can hold the lamp.',
        ),
      ],
      order: [
        "Judged. The god's court can have the book, and you with it.",
        gralor(
          'I carry the book, and I carry him. It is a long road. He says that he answers what he is asked. I have a question for each line, and I begin with the first page.',
        ),
      ],
      dark: [
        'Collected. If half of Rath is owed, it can be owed to me.',
        gralor(
          'Then the house stays open, and the name on the door is yours. I came here to break the last chain. I do not stop because I know who holds it.',
        ),
      ],
    }),
    viza(
      'A gold piece lay on his desk in a twist of paper, marked wages. I have taken it. Before anything else happens to the book I am going to read one page. It will be near the front, under D.',
      {
        id: 'n_end',
        effects: [
          complete('q_the_tallymans_due'),
          flag('arc_darkmoon_done'),
          pay(10000),
          afterwards('darkmoon_epilogue'),
        ],
      },
    ),
  ),
  meeting(
    'darkmoon_epilogue',
    [...ARC, 'epilogue'],
    viza(
      'Dedade, Emira, sewerwalker. Entered on the night I put a plate over her supper. Struck off the next morning. Cause, drowned. Tag left in the Deepline, where it would be found. Somebody has put a tick beside that, on the day I found it.',
    ),
    viza(
      'There is a second line, in smaller writing. Nobody looks for the drowned, so they travel without trouble. One, sound, reads and counts. One lamp, with hook, which she would not let go of. To Lodestone Station, carriage paid. It is the best price on the page.',
    ),
    viza(
      'They make each person sign the line that sells them. Most press a thumb, and the page is grey with them. Hers is not a thumb. She pressed so hard that it can be read on the next page as well.',
    ),
    viza('Two strokes. On a drain it means come back to this one.', {
      // The runner has no book to carry after this.
      effects: [flag('rath_arc_complete'), unflag('darkmoon_on_loan')],
    }),
  ),
  log(
    'tallymans_due_rez',
    [...ARC, 'rez'],
    viza(
      'People who got out of this house last winter carried me out of it tonight. They would come no further than the third step. They told me which stair creaks, and then they wished me luck.',
    ),
  ),
];
