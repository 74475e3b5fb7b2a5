import { complete, flag, meeting, narrator, viza } from '../graph';

/** The first ship, found on arrival at the battlefield over Rath. */
export const deadLetter = [
  meeting(
    'dead_letter',
    ['story', 'space'],
    narrator(
      'The ore tender lets the party off at the hangar ring and leaves without cutting its engine. Most of the clamps are empty. The last holds a mail frigate with frost on her ports. Further out, something as big as the colony is taking a freighter apart.',
    ),
    viza(
      "The ring's fees are in Vaskar's ledger, under Sundries. One frigate, seized for eleven days of unpaid berth. He has charged her for nine years since. Nobody is coming to collect.",
    ),
    narrator(
      'Darkmoon cutters hold the lane outside. Their crews have had no pay since Vaskar put down his pen, and they stop whatever flies. Inside the frigate the sorting racks are still bolted down. A letter is left in them.',
    ),
    viza(
      'Her name is Driftrunner. Three guns, all charged. I have signed for her, and for the letter. It is addressed to Lodestone Station, so it can come with me.',
      {
        effects: [
          { type: 'grantShip', shipId: 'driftrunner' },
          flag('first_ship'),
          complete('q_dead_letter'),
        ],
      },
    ),
    narrator(
      'Viza puts the letter back in its rack and chalks two strokes beside it. The lane to Lodestone Station is not open yet. This chapter ends here.',
    ),
  ),
];
