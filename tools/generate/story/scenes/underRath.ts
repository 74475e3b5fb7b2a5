/*
 * Tells the first arc mostly as log entries in Viza's voice and ends it in one conversation with
 * choices. Three logs labelled 'tutorial' each close on a line with a hint: the bag, the shops,
 * then the character. The discovery log starts the sewer_mutant fight from its last line. The
 * victory log completes q_under_rath, sets arc_under_rath_done and names meet_gralor to come
 * afterwards, so that string has to match the id of the meeting below it. Both choices in that
 * meeting arrive at 'n_join', which recruits Gralor, one of them by way of 'n_why', the line
 * placed just before it.
 */
import { afterwards, complete, fight, flag, gralor, log, meeting, narrator, recruit, viza } from '../graph';

/**
 * Has its own arc label, unlike the scenes that share 'arc_darkmoon'. meet_gralor spreads it
 * between two others, giving ['companion', 'story', 'arc_under_rath', 'epilogue']. That meeting
 * also holds the hint 'zones' without the label 'tutorial', so a hint does not imply the label. On
 * its line 'n_join', recruit('gralor') is already the whole list of effects, whereas flag, fight
 * and complete each give one effect and stand inside brackets; a further effect there means
 * spreading recruit's result into a new list. Recruiting on that line, not on a choice, lets one
 * call serve both answers.
 */
const ARC = ['story', 'arc_under_rath'];

/** Emira does not come home, and Viza goes down after her. */
export const underRath = [
  log(
    'under_rath_intro',
    ARC,
    viza(
      'Emira comes off second shift at six. It is past ten. My sister is never late. She is sometimes early, to see whether I have started on her half. Her supper stands on the table with a plate over it, and I have stopped lifting the plate.',
    ),
    viza(
      'At the drain office they looked her up and told me that a lamp is missing. One lamp, sewerwalker issue, with hook. The form has been filled in. I asked for the form for a person. They said that it is the same one, with the hook crossed out. I signed it.',
    ),
    viza(
      'She walks ten miles of drain in a shift and chalks each arch that she has checked. One stroke means sound. Two strokes mean come back to this one. She has never left two strokes overnight. She says it is like going to bed with a tap running.',
    ),
    viza(
      'I have her spare lamp, and six pieces of roach that she grilled on her day off and tied up with a label saying VUZA, NOT YOURS YET. The grate is behind the house. I am going down.',
    ),
  ),
  log(
    'under_rath_beat1',
    [...ARC, 'tutorial'],
    viza(
      'Fourth junction. Her chalk is on the wall at the height of her shoulder, one stroke, dry. Under it somebody has scratched a row of beads into the brick, each one separate, like a necklace. Emira does not draw.',
    ),
    viza(
      'I have not eaten since noon. Her roach is in the bag, and the label still says not yet. I had better see what else I carry while the lamp is full.',
      { hint: 'bag' },
    ),
  ),
  log(
    'under_rath_beat3',
    [...ARC, 'tutorial'],
    viza(
      'A man came along the ledge with a brand-iron through his belt. I stood in a side drain and let him go by, and I could feel from there that the iron was warm. Nobody keeps cattle under the colony.',
    ),
    viza(
      'There are nine shops inside the walls. They buy what I cannot carry, and some of them sell things that go between a person and an iron. I could be up there and back before this lamp wants oil.',
      { hint: 'shops' },
    ),
  ),
  log(
    'under_rath_beat5',
    [...ARC, 'tutorial'],
    viza(
      'An old woman mends nets by the last lamp. I asked her what the beads are. She put her thumb on the first one and said a name, and then she did the next. She did not stop at the end of the row, so I stayed until she had finished.',
    ),
    viza(
      'I have passed fourteen rows by now. I stand steadier than I did at the first, and I hit harder. I should sit down for a moment and find out what else has changed.',
      { hint: 'character' },
    ),
  ),
  log(
    'under_rath_discovery',
    [...ARC, 'boss'],
    viza(
      'The Deepline. It is the lowest drain on the map. The map stops at the ladder, and so does the pay. Emira has written beside it: goes on.',
    ),
    viza('Her chalk is on the arch. Two strokes.'),
    narrator(
      "The ladder ends a body's length above the water. Somebody has tied a rope where the last rungs were. Below, something has stopped swimming.",
    ),
    viza('I called her name down the shaft. It came back three times, and then the rope moved.'),
    narrator(
      "It comes up under the lamp without a splash, with one hand on the rope. It has four eyes, of four sizes. A work tag hangs from its wrist on a sewerwalker's cord, close enough to read.",
    ),
    viza('E. Dedade. Second shift.'),
    viza('Later.', { effects: [fight('sewer_mutant')] }),
  ),
  log(
    'under_rath_victory',
    ARC,
    viza(
      'It is dead. The water went on moving for a while, and then it stopped. I sat on the lowest rung and counted bricks until I could hold the lamp still. It took most of the wall.',
    ),
    viza(
      'The thing was wearing her work tag. I searched the nest until the oil ran out and found nothing else of hers. The drain office is right about the lamp. It is missing. Emira Dedade, sewerwalker, second shift. I write it here so that it is written somewhere.',
    ),
    viza(
      'I climbed out in the dark. I found her two strokes on the arch all the same, because I know how tall she is. I wiped them off with my sleeve. Nobody has to come back to this one.',
      {
        effects: [complete('q_under_rath'), flag('arc_under_rath_done'), afterwards('meet_gralor')],
      },
    ),
  ),
  meeting(
    'meet_gralor',
    ['companion', ...ARC, 'epilogue'],
    gralor(
      "*He sets a broken door against the wall, out of people's way.* I come to fight what guards this drain, and it is dead. I thank you. I am also sorry to be late.",
    ),
    viza(
      "It was not guarding anything. It was an animal in the wrong place, and it was wearing my sister's tag.",
    ),
    gralor(
      'Then I am sorry for that first. I say it again tomorrow, when you can hear it. I am Gralor. I keep the names of the people who did not come back from this road, and I say them when I walk. It takes until noon. Tell me hers when you want to.',
    ),
    gralor(
      'A bead is a person. The rows come down to here from every drain in the colony, and here there is a ring for a boat. So this drain carries people out, and somebody is paid by the bead. A sewerwalker sees such a thing. I think that yours saw it.',
    ),
    gralor(
      'I follow this road to its end, and I break each chain that I find on it. It is heavy work alone, and I am large, so people see me coming. You they do not see. Do you come?',
      {
        choices: [
          { label: 'If it has an end, I want to see it.', next: 'n_join' },
          { label: 'What brings a Dizozuv down our drains?', next: 'n_why' },
        ],
      },
    ),
    gralor(
      "The god Ceta'Canaashen turns back for the drowning. The god is also the size of a world and does not fit in here. I fit in most places. So I am sent, and now I ask you again, and I take it that you come.",
      { id: 'n_why' },
    ),
    gralor(
      'Good. I walk in front. If something hits me, that is my work, and you need not apologize. If something hits you, tell me, because I do not always hear it.',
      {
        id: 'n_join',
        effects: recruit('gralor'),
      },
    ),
    viza(
      'The water goes east. There is nothing east of the colony but grass, and a road that nobody admits to using. I have lived here all my life and never been as far as the first hill.',
      {
        id: 'n_out',
        hint: 'zones',
      },
    ),
    gralor(
      'First we go up. You have not eaten. Also I must find out who owns that door, and tell them what I did to it.',
    ),
  ),
  log(
    'under_rath_rez_tunnels',
    [...ARC, 'rez'],
    viza(
      'I woke on a dry ledge under a coat made of rats. The underfolk had pulled me out by the boots and set the boots beside me, in a pair. They asked for nothing. I am going back down.',
    ),
  ),
  log(
    'under_rath_rez_boss',
    [...ARC, 'rez'],
    viza(
      'It does not leave the water. It turns to the left, because of the small eye. I have her lamp, and I know the way now. It is shorter the second time.',
      { effects: [flag('sewer_mutant_attempted')] },
    ),
  ),
];
