export { measureIconsAhead } from './extent';
export { GameIcon, type GameIconProps } from './GameIcon';
export { Glyph } from './Glyph';
export { gameIcons, type IconName, iconRecord, isIconName } from './gameIcons';
export * from './palette';
export type { IconRecord } from './pen';
