export { AiBehaviorSection, type AiBehaviorSectionProps } from './AiBehavior';
export { CharacterScreen, type CharacterScreenProps } from './CharacterScreen';
export { EffectRow, type EffectRowProps } from './Effects';
export { buffEffectLines, buffModifierText } from './effectText';
export { GearSlotList, type GearSlotListProps } from './GearSlotList';
export { MemberSheet, type MemberSheetProps } from './MemberSheet';
export { PetSelector, type PetSelectorProps } from './PetSelector';
export { SkillList, type SkillListProps } from './SkillList';
export { skillTooltipEntry } from './skillText';
