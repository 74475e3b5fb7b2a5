/*
 * Builds Viza's journal entries about the old sites, and one meeting at a slot that takes dockets.
 * Each log call gets an id, a list of tags and the entry's passages in reading order, and an
 * effect hangs on the passage whose words explain it. Viza decides to try the distance as the hint
 * flag is set, finds the tin as the money is paid, and reads of the stolen badges or the hidden
 * notes as quests are assigned. Moving a passage therefore moves its effect too. The meeting
 * branches instead: each choice names the node it leads to, and those ids must match.
 */
import { assign, flag, log, meeting, narrator, pay, viza } from '../graph';

/**
 * Tags shared by the journal entries. Some calls pass this very array, so changing it in place
 * would show in each entry that kept the reference. Entries that need more spread it into a new
 * array, which leaves this one as it is: the counting house ends up with lore, rath, side_quest
 * and arc_darkmoon, in that order. The docket meeting writes its own list, since it shares rath
 * but is not lore. Figures in the texts depend on each other as well. Four scratched lines become
 * four hundred paces in the cache entry, whose eight silver is paid as 800, so edit such pairs
 * together.
 */
const LORE = ['lore', 'rath'];

/** What the old places let out, bit by bit: the founders owed years, and the debts were never struck off. */
export const places = [
  log(
    'lore_founders_gate',
    LORE,
    viza(
      'Two hundred and twelve names are cut into the gate, in order of arrival. The first are deep and even. By the end they were using whatever was sharp. The last is at the height of my belt, where a child would put it.',
    ),
    viza(
      'A number follows each name. Seven, seven, nine, seven. At the lamp school we were told that these were lucky numbers. It must have been a lucky ship.',
    ),
    viza(
      'I asked the clerk in the gatehouse what the numbers count. He asked me which form the question was on. There is a form for the names. The numbers are considered part of the wall.',
    ),
    viza(
      'Dedade is in the fourth row, with a nine. When we were small, Emira put her finger in the loop of it each time we came past. It is smoother than the others.',
    ),
  ),
  log(
    'lore_old_stones',
    LORE,
    viza(
      'Seven stones stand in the grass, in no line that I can find. I counted them again from the far side and got seven, which the drovers tell me is unusual.',
    ),
    viza(
      'They were here before the first ship. Whoever set them up had walked, or had never been asked to pay for the ride. There is not a number on any of them.',
    ),
    viza(
      'The smallest has a scratch near the ground, and it is fresh. An arrow, the head of a bovine, and four lines. Somebody knelt here to do it, and took care over the horns.',
    ),
    viza(
      'Four of something, toward the herds. I shall try it in hundreds of paces, the next time I am out in the grass.',
      { effects: [flag('rath_cache_hint')] },
    ),
  ),
  log(
    'lore_rath_cache',
    [...LORE, 'cache'],
    viza(
      'Four hundred paces from the smallest stone the grass lies the wrong way. I had tried four, and then forty, in front of a bovine.',
    ),
    viza(
      "A drover's tin, with eight silver in it and a note. IF I AM NOT BACK BY SHEARING IT IS YOURS. The tin has rusted through three winters.",
      { effects: [pay(800)] },
    ),
    viza(
      'I have put the tin back, with the note inside. Somebody else may have to leave something before shearing.',
    ),
  ),
  log(
    'lore_first_berth',
    LORE,
    viza(
      'This is the first ship. The Authority paints the bow each spring, where visitors stand. The goats have the rest, and keep it cleaner than I had been told.',
    ),
    viza(
      'There are forty bunks in the hold. I lay down in one of them. It was built for somebody who was not expected to turn over. On the board above, at reading distance, a thumbnail has cut fifty-one weeks.',
    ),
    viza(
      'Under the straw are rings, let into the floor in four rows of fifteen. The records say that she carried settlers and seed, and that the seed was in sacks.',
    ),
    viza(
      'I thought of rope first. Rope leaves a groove on one side. These are polished all the way round, the way a doorstep is, by something soft that moved a great deal.',
    ),
  ),
  log(
    'lore_east_watch',
    [...LORE, 'side_quest'],
    viza(
      'The tower door stands open, and the table is laid for six. The plates are clean. They washed up after the last meal, and the cloth is still hanging over the tap.',
    ),
    viza(
      'Their log is kept to the end. A caravan came through with thirty people on one rope. The watch untied the rope and sent for relief. They sent for it eight times more, on numbered copies.',
    ),
    viza(
      'Six hooks hang by the door, with a name under each. The badges are gone. The slavers out here wear them to make caravans stop, and have not troubled to scratch the names off.',
      { effects: [assign('q_the_last_watch')] },
    ),
    viza(
      'The last line in the log asks when the relief is due. I sharpened the pencil, since they had left a knife for it, and wrote underneath: today.',
    ),
  ),
  log(
    'east_watch_done',
    [...LORE, 'side_quest'],
    viza(
      'Three badges are back on their hooks. I had to bend the pins straight. Then I wound the clock, and it goes. Three hooks are still empty.',
    ),
    viza(
      'A caravan passed below while I was trimming the lamp. The man in front stopped and called his count up to the window, as they must have done once. Nineteen. I wrote it in the log.',
    ),
  ),
  log(
    'lore_dry_canal',
    LORE,
    viza(
      'Nine miles of canal, cut square and faced with stone. I tried a lock gate. It still moves under one hand, and there is nothing for it to hold back.',
    ),
    viza(
      "The diggers cut a stroke into the wall for each day, and at the head of each row stands a number. Seven. Seven. Nine. They are the numbers on the Founders' Gate.",
    ),
    viza(
      'So it is years. They owed years of work for the passage, and somebody had to think of work. They were set to dig toward a river that nobody had gone to look at.',
    ),
    viza(
      'I counted out one of the nines. The strokes go on for fourteen years. After that they go on in a smaller hand.',
    ),
  ),
  log(
    'lore_counting_house',
    [...LORE, 'side_quest', 'arc_darkmoon'],
    viza(
      "Three hundred steps. The right side is worn hollow by people going up. On the left, where they would have come down, the mason's chisel marks are still sharp. I walked on the left.",
    ),
    viza(
      "Halfway hangs a receipt in a frame. The founders' debts, all families, sold in one lot together with a cabinet. So nobody ever finished paying. The book only changed hands.",
    ),
    viza(
      'Three notes are tucked behind the frame, where only somebody who dusts would find them. One is from the Authority and avoids the word slaver. One is from a clerk who leaves out his name. The third is signed by fourteen families.',
      {
        effects: [
          assign('q_the_reconcilers_bounty'),
          assign('q_the_tally_house_ledgers'),
          assign('q_break_the_pens'),
        ],
      },
    ),
    viza(
      'I have taken all three. I mean to come down these steps again, in company, on the side with the new edges.',
    ),
  ),
  meeting(
    'turnin_rath_colonial_authority',
    ['turnin', 'faction', 'rath'],
    narrator(
      'A brass slot by the stairs is marked INCIDENTS. It draws a little air, so the pipe to the Authority must still be open. The plate says that dockets are read in bundles of five.',
      {
        choices: [
          {
            label: 'Fill them in, all of them, and post the bundles.',
            effects: [
              {
                type: 'turnIn',
                items: [{ itemId: 'incident_docket', count: 5 }],
                all: true,
                reputation: [{ factionId: 'rath_colonial_authority', amount: 500 }],
              },
            ],
            next: 'n_given',
          },
          { label: 'Keep the dockets. They are signed, after all.', next: 'n_kept' },
        ],
      },
    ),
    narrator(
      "The pipe takes the bundle out of Viza's hand. A long way off something comes down with a stamp.",
      {
        id: 'n_given',
        next: null,
      },
    ),
    narrator('The slot goes on breathing.', { id: 'n_kept' }),
  ),
];
