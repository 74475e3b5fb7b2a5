import { classQuests } from './scenes/classQuests';
import { collectionRoutes } from './scenes/collectionRoutes';
import { darkPath } from './scenes/darkPath';
import { deadLetter } from './scenes/deadLetter';
import { favoursAsked } from './scenes/favours';
import { places } from './scenes/places';
import { recruits } from './scenes/recruits';
import { shops } from './scenes/shops';
import { tallymansDue } from './scenes/tallymansDue';
import { theToll } from './scenes/theToll';
import { throughTheirEyes } from './scenes/throughTheirEyes';
import { underRath } from './scenes/underRath';

/** Every scene of the game: the story from the drains to the Tally House, then whom and what one meets beside it. */
const scenes = [
  ...underRath,
  ...collectionRoutes,
  ...throughTheirEyes,
  ...theToll,
  ...tallymansDue,
  ...deadLetter,
  ...darkPath,
  ...recruits,
  ...favoursAsked,
  ...shops,
  ...places,
  ...classQuests,
];

export const dialogues = Object.fromEntries(scenes.map((scene) => [scene.id, scene]));
