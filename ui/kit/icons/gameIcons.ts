import type { IconRecord } from './pen';
import { actions } from './set/actions';
import { coins } from './set/coins';
import { goods } from './set/goods';
import { materials } from './set/materials';
import { places } from './set/places';
import { weapons } from './set/weapons';
import { worn } from './set/worn';

const set = { ...weapons, ...worn, ...materials, ...goods, ...places, ...actions, ...coins };

export type IconName = keyof typeof set;

/** Every icon of the game by its name. */
export const gameIcons: Readonly<Record<IconName, IconRecord>> = set;

export const isIconName = (name: string): name is IconName => Object.hasOwn(gameIcons, name);

/** The crate is the fallback for unknown names. */
export const iconRecord = (name: string): IconRecord => gameIcons[isIconName(name) ? name : 'crate'];
