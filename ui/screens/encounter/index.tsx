export { EncounterBar, type EncounterBarProps } from './EncounterBar';
export { isThumbLayout, ThumbActionButton, type ThumbActionButtonProps } from './ThumbActionButton';
