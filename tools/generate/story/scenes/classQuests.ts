import { meeting, narrator, voice } from '../graph';

const BUTCHER = ['class_quest', 'butcher', 'last_tread'];
const PILOT = ['class_quest', 'pilot', 'slagside'];
const grosk = voice('grosk');
const fizk = voice('fizk');

/** Two masters who teach one lesson here and the next on another world. */
export const classQuests = [
  meeting(
    'butcher_1_offer',
    BUTCHER,
    narrator(
      'A Trob kneels beside a dead grazer and has closed its eyes. He wipes his cleaver, sharpens it, and then wipes it again.',
    ),
    grosk(
      'Nothing suffers. That is the whole trade. Somebody has been through this herd who cut for practice and left them standing.',
    ),
    grosk(
      "One of yours is a butcher. I can tell by how they looked at the knife and then at the animal. Four are still out there, hurting. One cut each. If you need two, you weren't ready.",
    ),
  ),
  meeting(
    'butcher_1_victory',
    BUTCHER,
    narrator('Grosk turns each cut to the light and runs a thumb along the edge of it. He finds nothing.'),
    grosk(
      "Clean. They never knew. There isn't much that anybody can do for them by then, and most people don't do that.",
    ),
    grosk(
      "There's a place on another world, the Quiet Works, where they do it by the shipload and want it done faster. I'm going there to say no. Bring your butcher, when you have a ship.",
    ),
  ),
  meeting(
    'pilot_2_offer',
    PILOT,
    narrator(
      'A Gob sits on half a wing with a watch in her hand. She holds up three fingers, then two, then one. A slag-drone hits the wall behind her.',
    ),
    fizk(
      "On time. It gave three seconds' warning. A pilot needs two. So there's one spare, and most people spend it screaming.",
    ),
    fizk(
      "Five regulators. Pull them out while the thing is running, or you'll learn nothing. Three seconds each. Use two.",
    ),
  ),
  meeting(
    'pilot_2_victory',
    PILOT,
    narrator(
      'Fizk counts the fingers of whoever hands them over before she counts the regulators. Then she lays all five on the wing and stops her watch.',
    ),
    fizk(
      "Five pulled, no fingers lost. Now you know what goes first. It's always the part you'd stopped looking at.",
    ),
    fizk(
      "Next lesson's at the Long Fair. Other world, real speed. Walk to the ship when you find one. Don't run. People who run skip the checks.",
    ),
  ),
];
