import { underRath } from './scenes/underRath';

/** Every scene of the game, in the order in which a player can meet them. */
const scenes = [...underRath];

export const dialogues = Object.fromEntries(scenes.map((scene) => [scene.id, scene]));
